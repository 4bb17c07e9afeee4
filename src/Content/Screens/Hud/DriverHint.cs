using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Weather;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Names the key for the one thing that a driver has forgotten: engine, belt, lights, wipers. The first lesson names the pedals, too, each
/// until it was used. Says nothing when all is well.
/// </summary>
public sealed class DriverHint : Element
{
    private const float heavyRain = 0.7f;

    private readonly DriverKey accelerator = new(DriverActions.Accelerate);
    private readonly DriverKey brake = new(DriverActions.Brake);

    private string shown = "";
    private bool knowsAccelerator;
    private bool knowsBrake;
    private SmartProperty<bool> runs = new(false);
    private SmartProperty<bool> isBelted = new(false);
    private SmartProperty<int> lights = new(0);

    public ElementGroup panel = null!;
    public KeySign key = null!;
    public Label words = null!;

    protected override void Created() =>
        (runs, isBelted, lights) = (PropertyKeys.CanDrive.Property, PropertyKeys.Seatbelts.Property, PropertyKeys.HeadLights.Property);

    protected override void Frame()
    {
        string action = GameManager.Instance is { IsGameStarted: true } ? Forgotten() : "";
        if (action == shown)
            return;

        shown = action;
        panel.Object.Active = action != "";
        if (Bindings.Get(action) is not { } binding)
            return;

        key.Shortcut = new Shortcut(
            (Keys)(binding.For(InputDevice.Keyboard)?.Code ?? 0), (PadButton)(binding.For(InputDevice.Pad)?.Code ?? 0));
        words.SetText("hudHint" + action);
    }

    /// <summary>One of <see cref="DriverActions"/>; empty when nothing is.</summary>
    private string Forgotten()
    {
        if (!runs.Value)
            return DriverActions.Engine;

        if (ComfortPoints.Instance is not { } points)
            return "";

        if (!isBelted.Value && IsJudged(points, ComfortPointsType.Seatbelt))
            return DriverActions.Belt;

        if (points.isNightScenery && lights.Value == 0 && IsJudged(points, ComfortPointsType.HeadLights))
            return DriverActions.Lights;

        bool isWet = RainSystem.Instance is { } rain && rain.stormPower >= heavyRain;
        return isWet && !PropertyKeys.Wipers.Value && IsJudged(points, ComfortPointsType.Wipers) ? DriverActions.Wipers : NewPedal();
    }

    private string NewPedal()
    {
        if (GameManager.Instance!.LevelIndex != 0 || GameplaySettings.MissionPack.Value?.PackName != FirstWords.Lessons)
            return "";

        knowsAccelerator |= accelerator.IsDown;
        knowsBrake |= knowsAccelerator && brake.IsDown;
        return !knowsAccelerator ? DriverActions.Accelerate : !knowsBrake ? DriverActions.Brake : "";
    }

    private static bool IsJudged(ComfortPoints points, ComfortPointsType type) =>
        !points.disabledScoringTypes[(int)type] && !points.disabledTemporalScoringTypes[(int)type];
}
