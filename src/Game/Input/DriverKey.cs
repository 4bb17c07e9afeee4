using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>One of the player's keys as the car feels it: silent while a window has the keys.</summary>
/// <param name="action">One of <see cref="DriverActions"/>.</param>
public sealed class DriverKey(string action)
{
    /// <summary>Index of the key used last where an action has several: 0 letters, 1 arrows.</summary>
    private static readonly PerRun<int> hand = new();

    private Binding? binding;

    /// <summary>0 to 1. A tap that is over before the next picture comes lasts for that one.</summary>
    public float Value
    {
        get
        {
            if (!IsFree || Binding is not { } known)
                return 0;

            float value = known.Value;
            if (value == 0)
                return known.WentDown ? 1 : 0;

            NoteHand(known);
            return value;
        }
    }

    public bool IsDown => IsFree && Binding is { IsDown: true };

    public bool WentDown => IsFree && Binding is { WentDown: true };

    /// <summary>The device whose keys are shown to the player: the one that he used last.</summary>
    public static InputDevice Shown => InputDevices.Last == InputDevice.Pad ? InputDevice.Pad : InputDevice.Keyboard;

    /// <summary>
    /// What the player presses or pushes for it on a device, for its sign; null when there is nothing. Sticks and triggers are no
    /// bindings: their ways are fixed.
    /// </summary>
    /// <param name="action">One of <see cref="DriverActions"/>.</param>
    /// <param name="device">Keyboard or pad.</param>
    public static InputSource? SourceOf(string action, InputDevice device) => (device, action) switch
    {
        (InputDevice.Keyboard, DriverActions.Accelerate) when DrivesWithMouse => MouseButton.Left,
        (InputDevice.Keyboard, DriverActions.Brake) when DrivesWithMouse => MouseButton.Right,
        (InputDevice.Pad, DriverActions.Accelerate) => InputSource.Of(PadAxis.RightTrigger, 1),
        (InputDevice.Pad, DriverActions.Brake) => InputSource.Of(PadAxis.LeftTrigger, 1),
        (InputDevice.Pad, DriverActions.SteerLeft) => InputSource.Of(PadAxis.LeftX, -1),
        (InputDevice.Pad, DriverActions.SteerRight) => InputSource.Of(PadAxis.LeftX, 1),
        (InputDevice.Pad, DriverActions.Doors) => Bindings.Get(DriverActions.Handbrake)?.For(device),
        (InputDevice.Keyboard, _) when Drives(action) && Bindings.Get(action) is { } binding && KeyAt(binding, ShownHand) is { } key => key,
        _ => Bindings.Get(action)?.For(device)
    };

    /// <summary>
    /// The same on the device that he used last. Where his pad has nothing for it, the key that does it; to the sides he looks with its stick.
    /// </summary>
    /// <param name="action">One of <see cref="DriverActions"/>.</param>
    public static InputSource? ShownSourceOf(string action) => SourceOf(action, Shown) ?? (Shown, action) switch
    {
        (InputDevice.Pad, DriverActions.LookLeft) => InputSource.Of(PadAxis.RightX, -1),
        (InputDevice.Pad, DriverActions.LookRight) => InputSource.Of(PadAxis.RightX, 1),
        _ => SourceOf(action, InputDevice.Keyboard)
    };

    /// <summary>Another key of the keyboard for the same; null when there is none.</summary>
    /// <param name="action">One of <see cref="DriverActions"/>.</param>
    public static InputSource? OtherKeyOf(string action) =>
        Drives(action) && !DrivesWithMouse && Bindings.Get(action) is { } binding ? KeyAt(binding, ShownHand == 0 ? 1 : 0) : null;

    /// <summary>Pedals for fingers wear arrows.</summary>
    private static int ShownHand => InputDevices.Last == InputDevice.Touch ? 1 : hand.Value;

    /// <summary>Only for these both hands have keys. Others have a second one on the number pad, which many keyboards lack.</summary>
    private static bool Drives(string action) =>
        action is DriverActions.Accelerate or DriverActions.Brake or DriverActions.SteerLeft or DriverActions.SteerRight;

    private static void NoteHand(Binding binding)
    {
        if (KeyAt(binding, 1) == null || binding.Held is not { Device: InputDevice.Keyboard } held)
            return;

        int place = 0;
        while (KeyAt(binding, place) is { } key && key != held)
            place++;

        hand.Value = place;
    }

    /// <summary>Null: there are not so many.</summary>
    private static InputSource? KeyAt(Binding binding, int place)
    {
        var sources = binding.Sources;
        for (int i = 0; i < sources.Count; i++)
        {
            if (sources[i].Device == InputDevice.Keyboard && place-- == 0)
                return sources[i];
        }

        return null;
    }

    private static bool DrivesWithMouse => Core.Data != null && PropertyKeys.SteerWithMouse.Value;

    private static bool IsFree => InputManager.ProfileState == ProfileState.Gameplay;

    private Binding? Binding => binding ??= Bindings.Get(action);
}
