using Velmorin;

namespace VirovovIror.Controls;

/// <summary>
/// Steers with two keys. The wheels turn slowly at first, so that a tap is a small correction, come back faster than they went, and
/// at speed a pressed key asks for a brisk curve; who holds it on gets a tighter one.
/// </summary>
public sealed class KeySteer : InputControll
{
    // Seconds from straight to full lock and back, at the player's usual settings. Coming back is what counts: what the car still turns
    // after the key was let go is what players have to steer against.
    private const float LockTime = 0.5f;
    private const float BackTime = 0.12f;

    /// <summary>To full lock in a long vehicle that drives: a tap trims it, and it is not across the street before one has looked.</summary>
    private const float CalmLockTime = 0.6f;

    /// <summary>How fast the turn begins and ends, as shares of the middle speed.</summary>
    private const float FirstHaste = 0.8f;
    private const float LastHaste = 1.2f;

    /// <summary>Seconds in which a key that is held on steers as much again.</summary>
    private const float InsistTime = 2;

    private readonly DriverKey left = new(DriverActions.SteerLeft);
    private readonly DriverKey right = new(DriverActions.SteerRight);
    private readonly CurveReach reach = new();
    private readonly TrailerLead trailer = new();
    private SmartProperty<int> speed = new(PropertyKeys.KeySteeringSpeed.Default);
    private SmartProperty<int> straighten = new(PropertyKeys.KeyStraightening.Default);
    private SmartProperty<bool> lessWhenFast = new(PropertyKeys.LessSteeringWhenFast.Default);

    /// <summary>Share of the brisk curve; above 1 when the key is held on.</summary>
    private float turn;

    public KeySteer() => name = ControlNames.Steer;

    protected override void Started()
    {
        if (Core.Data == null)
            return;

        speed = PropertyKeys.KeySteeringSpeed.Property;
        straighten = PropertyKeys.KeyStraightening.Property;
        lessWhenFast = PropertyKeys.LessSteeringWhenFast.Property;
    }

    protected override void Frame()
    {
        float pressed = right.Value - left.Value;
        if (left.WentDown || right.WentDown || turn == 0 && pressed != 0) // they may have been held since before a window closed
            Register();

        float wanted = trailer.Steer(pressed);
        turn = wanted * turn < 0 || MathF.Abs(wanted) < MathF.Min(MathF.Abs(turn), 1) ? Straighten(wanted) : Turn(wanted);
        Value = Math.Clamp(lessWhenFast.Value ? turn * reach.ByKey : turn, -1, 1);
    }

    /// <summary>
    /// Seconds since the last frame, no more than the car has had. Hands are as quick as ever in the slow motion after a rewind, else the
    /// wheels would go on for a second as before the crash. In a pause they hold still.
    /// </summary>
    private static float HandTime => Clock.Scale == 0 ? 0 : Clock.Delta / Clock.Scale;

    private float Turn(float wanted)
    {
        if (MathF.Abs(turn) >= 1)
        {
            float most = lessWhenFast.Value ? reach.TightestByKey : 1;
            return Maths.MoveTowards(turn, wanted * most, HandTime / InsistTime);
        }

        float haste = Maths.Lerp(FirstHaste, LastHaste, MathF.Abs(turn));
        float time = Maths.Lerp(LockTime, CalmLockTime, reach.Calm);
        return Maths.MoveTowards(turn, wanted, haste * HandTime / time * speed.Value / PropertyKeys.KeySteeringSpeed.Default);
    }

    /// <summary>To the other side it goes through the middle first.</summary>
    private float Straighten(float wanted)
    {
        float target = wanted * turn < 0 ? 0 : wanted;
        return Maths.MoveTowards(turn, target, HandTime / BackTime * straighten.Value / PropertyKeys.KeyStraightening.Default);
    }
}
