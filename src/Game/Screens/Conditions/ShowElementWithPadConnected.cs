using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>While a game pad is there.</summary>
public class ShowElementWithPadConnected : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => InputManager.ConnectedDevices.Count > 0;

    protected override void Listen(bool on)
    {
        if (on)
        {
            InputManager.DeviceConnected += HandleDevice;
            InputManager.DeviceDisconnected += HandleDevice;
        }
        else
        {
            InputManager.DeviceConnected -= HandleDevice;
            InputManager.DeviceDisconnected -= HandleDevice;
        }
    }

    private void HandleDevice(IInputDevice device) => SetState();
}
