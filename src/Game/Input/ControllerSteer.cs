using Velmorin;

namespace VirovovIror.Controls;

/// <summary>
/// The left stick of the pad steers, exactly as far as it is pushed; the cross does so in its place while the stick rests. At speed its whole
/// way is there for the curves that the car can follow, or each tremble of a thumb would be felt.
/// </summary>
public sealed class ControllerSteer : PadControll
{
    private readonly CurveReach reach = new();
    private SmartProperty<bool> lessWhenFast = new(PropertyKeys.LessSteeringWhenFast.Default);

    public ControllerSteer() => name = ControlNames.Steer;

    protected override void Started()
    {
        if (Core.Data != null)
            lessWhenFast = PropertyKeys.LessSteeringWhenFast.Property;
    }

    protected override float Read(IInputDevice pad) => pad.LeftStickX != 0 ? pad.LeftStickX : pad.DPadX;

    protected override float Measure(float pushed) => lessWhenFast.Value ? pushed * reach.Now * reach.Tightest : pushed;
}
