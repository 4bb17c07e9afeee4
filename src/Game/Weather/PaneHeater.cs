using VirovovIror.Vehicles;

namespace VirovovIror.Weather;

/// <summary>Warm air clears a frosted pane while the engine runs; while it rests, the frost comes back.</summary>
public sealed class PaneHeater : Behaviour
{
    /// <summary>Seconds until the pane is clear, and until it is white again.</summary>
    public float heating = 22, cooling = 60;

    public Drivetrain? engine;
    public FreezingWindow? pane;

    private float warmth, most, least;

    protected override void Started() => (most, least) = (pane?.maxValue ?? 0, pane?.minValue ?? 0);

    protected override void Frame()
    {
        if (pane.Alive() is not { } frost || engine.Alive() is not { } motor)
            return;

        bool isWarm = motor.startEngine && motor.rpm > 0;
        warmth = Maths.MoveTowards(warmth, isWarm ? 1 : 0, Clock.Delta / (isWarm ? heating : cooling));
        (frost.maxValue, frost.minValue) = (most * (1 - warmth), least * (1 - warmth));
    }
}
