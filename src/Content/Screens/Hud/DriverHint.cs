using Kerbline.Engine.Interface;
using Velmorin;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Weather;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Names the key for the one thing that a driver has forgotten: engine, belt, lights, wipers. The first lessons name pedals and steering,
/// too, each until it was used. Says nothing when all is well.
/// </summary>
public sealed class DriverHint : Element
{
    private const int lessonsWithPedals = 2;

    /// <summary>Share of the full way from which on a control counts as used.</summary>
    private const float used = 0.3f;

    private bool knowsAccelerator;
    private bool knowsBrake;
    private bool knowsSteering;
    private SmartProperty<bool> runs = new(false);
    private SmartProperty<bool> isBelted = new(false);
    private SmartProperty<int> lights = new(0);

    public ElementGroup panel = null!;

    /// <summary>For everything that can be named.</summary>
    public KeyHint[] hints = [];

    protected override void Created() =>
        (runs, isBelted, lights) = (PropertyKeys.CanDrive.Property, PropertyKeys.Seatbelts.Property, PropertyKeys.HeadLights.Property);

    protected override void Frame()
    {
        bool isDriving = GameManager.Instance is { IsGameStarted: true };
        string forgotten = isDriving ? Forgotten() : "";
        bool isNew = isDriving && forgotten == "" && IsBeginner();
        bool isSeen = false;
        foreach (var hint in hints)
        {
            string action = hint.actions[0];
            bool isWanted = action == forgotten || isNew && IsNew(action);
            isSeen |= isWanted;
            hint.Object.Active = isWanted;
        }

        panel.Object.Active = isSeen;
    }

    /// <summary>One of <see cref="DriverActions"/>; empty when nothing is.</summary>
    private string Forgotten()
    {
        if (!runs.Value)
            return DriverActions.Engine;

        if (ComfortPoints.Instance is not { } points)
            return "";

        if (!isBelted.Value && !points.IsOff(ComfortPointsType.Seatbelt))
            return DriverActions.Belt;

        bool isWet = RainSystem.Instance is { stormPower: > 0.1f }; // in time: faults count only when it rains hard
        if ((points.isNightScenery || isWet) && lights.Value == 0 && !points.IsOff(ComfortPointsType.HeadLights))
            return DriverActions.Lights;

        return isWet && !PropertyKeys.Wipers.Value && !points.IsOff(ComfortPointsType.Wipers) ? DriverActions.Wipers : "";
    }

    private bool IsBeginner()
    {
        if (GameManager.Instance!.LevelIndex >= lessonsWithPedals || GameplaySettings.MissionPack.Value?.PackName != FirstWords.Lessons)
            return false;

        var hands = PlayerInput.Instance;
        knowsAccelerator |= hands.Throttle > used;
        knowsBrake |= hands.Brakes > used;
        knowsSteering |= Math.Abs(hands.Steer) > used || PropertyKeys.SteerWithMouse.Value;
        return true;
    }

    private bool IsNew(string action) => action switch
    {
        DriverActions.Accelerate => !knowsAccelerator,
        DriverActions.Brake => !knowsBrake,
        DriverActions.SteerLeft => !knowsSteering,
        _ => false
    };
}
