using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>
/// A real pad as the game sees it. In menus sticks and triggers rest, so that choosing a button does not steer. While driving, a button
/// that the player has given a task of its own does nothing else.
/// </summary>
internal sealed class PadDevice(Pad pad) : IInputDevice
{
    private ProfileState profile;

    public Pad Pad => pad;

    public string Name => pad.Name;

    public float LeftStickX => Drives ? pad.Axis(PadAxis.LeftX) : 0;

    public float LeftStickY => Drives ? pad.Axis(PadAxis.LeftY) : 0;

    public float LeftStickButton => Strength(PadButton.LeftStick);

    public float RightStickX => Drives ? pad.Axis(PadAxis.RightX) : 0;

    public float RightStickY => Drives ? pad.Axis(PadAxis.RightY) : 0;

    public float RightStickButton => Strength(PadButton.RightStick);

    public float DPadX => Strength(PadButton.Right) - Strength(PadButton.Left);

    public float DPadY => Strength(PadButton.Up) - Strength(PadButton.Down);

    public float Action1 => Strength(PadButton.South);

    public float Action2 => Strength(PadButton.East);

    public float Action3 => Strength(PadButton.West);

    public float Action4 => Strength(PadButton.North);

    public bool Action1WasPressed => pad.WentDown(PadButton.South);

    public bool Action2WasPressed => pad.WentDown(PadButton.East);

    public bool Action3WasPressed => pad.WentDown(PadButton.West);

    public bool Action4WasPressed => pad.WentDown(PadButton.North);

    public float LeftTrigger => Drives ? pad.Axis(PadAxis.LeftTrigger) : 0;

    public float RightTrigger => Drives ? pad.Axis(PadAxis.RightTrigger) : 0;

    public float LeftBumper => Strength(PadButton.LeftShoulder);

    public float RightBumper => Strength(PadButton.RightShoulder);

    public float Command => pad.IsDown(PadButton.Start) ? 1 : 0;

    public bool CommandWasPressed => pad.WentDown(PadButton.Start);

    public void SetProfileState(ProfileState state) => profile = state;

    private bool Drives => profile == ProfileState.Gameplay;

    private float Strength(PadButton button) => Drives && pad.IsDown(button) && Bindings.UsedBy(button) == null ? 1 : 0;
}
