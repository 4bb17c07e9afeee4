using Kerbline.Engine.Input;
using VirovovIror.Cameras;
using VirovovIror.Controls;

namespace Kerbline.Content.Player;

/// <summary>Everything through which the player drives: keys, pad, mouse and fingers. The one that was used last counts.</summary>
internal static class PlayerHands
{
    public static void Add()
    {
        var hands = new SceneObject("Hands");
        hands.Add<KeySteer>();
        hands.Add<KeyPedal>(pedal => (pedal.name, pedal.action, pedal.quickShare) = (ControlNames.Throttle, DriverActions.Accelerate, 0.5f));
        hands.Add<KeyPedal>(pedal => (pedal.name, pedal.action, pedal.quickShare) = (ControlNames.Brakes, DriverActions.Brake, 0.6f));
        hands.Add<KeyPedal>(pedal => (pedal.name, pedal.action) = (ControlNames.HandBrake, DriverActions.Handbrake));
        hands.Add<ControllerSteer>();
        hands.Add<ControllerThrottle>();
        hands.Add<ControllerBrake>();
        hands.Add<ControllerFreeMoveCamWrapper>();
        hands.Add<SwitchKeys>();
        hands.Add<RewindKeys>();
        hands.Add<ToggleView>();
        hands.Add<Glance>();
        TouchControls.Add();
    }
}
