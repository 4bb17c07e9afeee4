namespace VirovovIror.Controls;

public sealed class ControllerThrottle : PadControll
{
    public ControllerThrottle() => name = ControlNames.Throttle;

    protected override float Read(IInputDevice pad) =>
        pad.RightTrigger > 0 ? pad.RightTrigger : pad.Action1 > 0 || pad.RightBumper > 0 ? 1 : 0;

    protected override void Taken() => ThrottlePress.Tell();
}
