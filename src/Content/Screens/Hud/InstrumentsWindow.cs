using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>All that the driver sees during the whole level. The level shows and hides its content.</summary>
public sealed class InstrumentsWindow : HudWindow
{
    public ElementGroup content = null!;

    // Beside the switches.
    public PointsSign engineSign = new();
    public PointsSign seatbeltSign = new();
    public PointsSign headLightsSign = new();
    public PointsSign wipersSign = new();
    public PointsSign leftBlinkerSign = new();
    public PointsSign rightBlinkerSign = new();

    protected override void Initialize()
    {
        base.Initialize();
        if (GameManager.Instance is { } level)
            level.hudWindowsToShow = [.. level.hudWindowsToShow, content];

        if (ComfortPoints.Instance is not { } points)
            return;

        (points.engineSign, points.seatbeltSign, points.headLightsSign) = (engineSign, seatbeltSign, headLightsSign);
        (points.wipersSign, points.leftBlinkerSign, points.rightBlinkerSign) = (wipersSign, leftBlinkerSign, rightBlinkerSign);
    }
}
