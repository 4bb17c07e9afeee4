using Velmorin;

namespace VirovovIror.Controls;

/// <summary>
/// Steers with two keys. The wheels turn slowly at first, so that a tap is a small correction, come back faster than they went, and
/// at speed a held key asks only for a curve that the car can follow.
/// </summary>
public sealed class KeySteer : InputControll
{
    // Seconds from straight to full lock and back, at the middle of the player's settings.
    private const float LockTime = 0.35f;
    private const float BackTime = 0.2f;

    /// <summary>How fast the turn begins and ends, as shares of the middle speed.</summary>
    private const float FirstHaste = 0.6f;
    private const float LastHaste = 1.4f;

    private readonly DriverKey left = new(DriverActions.SteerLeft);
    private readonly DriverKey right = new(DriverActions.SteerRight);
    private readonly CurveReach reach = new();
    private SmartProperty<int> speed = new(PropertyKeys.KeySteeringSpeed.Default);
    private SmartProperty<int> straighten = new(PropertyKeys.KeyStraightening.Default);
    private SmartProperty<bool> lessWhenFast = new(PropertyKeys.LessSteeringWhenFast.Default);

    /// <summary>Share of what can be steered now.</summary>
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
        if (left.WentDown || right.WentDown)
            Register();

        float wanted = right.Value - left.Value;
        turn = wanted * turn < 0 || MathF.Abs(wanted) < MathF.Abs(turn) ? Straighten(wanted) : Turn(wanted);
        Value = lessWhenFast.Value ? turn * reach.Now : turn;
    }

    private float Turn(float wanted)
    {
        float haste = Maths.Lerp(FirstHaste, LastHaste, MathF.Abs(turn));
        return Maths.MoveTowards(turn, wanted, haste * Clock.Delta / LockTime * speed.Value / PropertyKeys.KeySteeringSpeed.Default);
    }

    /// <summary>To the other side it goes through the middle first.</summary>
    private float Straighten(float wanted)
    {
        float target = wanted * turn < 0 ? 0 : wanted;
        return Maths.MoveTowards(turn, target, Clock.Delta / BackTime * straighten.Value / PropertyKeys.KeyStraightening.Default);
    }
}
