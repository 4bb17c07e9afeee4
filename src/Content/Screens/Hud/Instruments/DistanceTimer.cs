using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Begins to run each time it is shown, in level time, and tells when it has run out.</summary>
public sealed class DistanceTimer : Behaviour
{
    private float began;
    private bool isOver;

    public Slider bar = null!;

    protected override void Switched(bool on)
    {
        if (!on)
            return;

        began = GameManager.Instance?.ElapsedTime ?? 0;
        isOver = false;
        bar.value = 1;
    }

    protected override void Frame()
    {
        if (GameManager.Instance is not { FinishMonitor: FollowVehicleFinish finish } level || isOver)
            return;

        began = MathF.Min(began, level.ElapsedTime); // time was wound back
        bar.value = 1 - (level.ElapsedTime - began) / finish.warningZoneTimer;
        isOver = bar.value <= 0;
        if (isOver)
            FollowIndicator.Instance?.HandleTimePassedDistance();
    }
}
