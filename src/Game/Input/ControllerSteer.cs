namespace VirovovIror.Controls;

/// <summary>The left stick of the pad steers, exactly as far as it is pushed; the cross does so in its place while the stick rests.</summary>
public sealed class ControllerSteer : PadControll
{
    public ControllerSteer() => name = ControlNames.Steer;

    protected override float Read(IInputDevice pad) => pad.LeftStickX != 0 ? pad.LeftStickX : pad.DPadX;
}
