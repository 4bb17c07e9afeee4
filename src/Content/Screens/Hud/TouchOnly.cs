using Kerbline.Engine.Input;
using VirovovIror;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Shows controls for fingers while fingers are used, and the lever only to those who shift themselves.</summary>
public sealed class TouchOnly : Behaviour
{
    public SceneObject controls = null!;
    public SceneObject gearStick = null!;

    protected override void Created()
    {
        InputDevices.LastChanged += Follow;
        Follow(InputDevices.Last);
    }

    protected override void Destroyed() => InputDevices.LastChanged -= Follow;

    private void Follow(InputDevice device)
    {
        gearStick.Active = !PropertyKeys.AutomaticGears.Value;
        controls.Active = device == InputDevice.Touch;
    }
}
