namespace VirovovIror.Controls;

public sealed class ControllerBrake : PadControll
{
    public ControllerBrake() => name = ControlNames.Brakes;

    protected override float Read(IInputDevice pad) =>
        pad.LeftTrigger > 0 ? pad.LeftTrigger : pad.Action4 > 0 || pad.LeftBumper > 0 ? 1 : 0;
}
