namespace VirovovIror.Controls;

/// <summary>Gives a pad something to operate on the screen; rests while none is connected.</summary>
public abstract class ControllerButtonWrapper : Behaviour
{
    protected override void Created()
    {
        InputManager.DeviceConnected += HandleDeviceConnected;
        InputManager.DeviceDisconnected += HandleDeviceDisconnected;
    }

    protected override void Destroyed()
    {
        InputManager.DeviceConnected -= HandleDeviceConnected;
        InputManager.DeviceDisconnected -= HandleDeviceDisconnected;
    }

    private void HandleDeviceConnected(IInputDevice device)
    {
        if (InputManager.ConnectedDevices.Count == 1)
            Enabled = true;
    }

    private void HandleDeviceDisconnected(IInputDevice device)
    {
        if (InputManager.ConnectedDevices.Count == 0)
            Enabled = false;
    }
}
