using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>
/// A real pad as the game sees it. In menus sticks and triggers rest, so that choosing a button does not steer. While driving, a button
/// that the player has given a task of its own does nothing else.
/// </summary>
internal sealed class PadDevice(Pad pad, InputManagerSettings? settings) : IInputDevice
{
    private ProfileState profile;
    private PadProfileAxis[] ownAxes = [];

    public Pad Pad => pad;

    public string Name => pad.Name;

    public float LeftStickX => Push(PadAxis.LeftX);

    public float LeftStickY => Push(PadAxis.LeftY);

    public float LeftStickButton => Strength(PadButton.LeftStick);

    public float RightStickX => Push(PadAxis.RightX);

    public float RightStickY => Push(PadAxis.RightY);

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

    public float LeftTrigger => Push(PadAxis.LeftTrigger);

    public float RightTrigger => Push(PadAxis.RightTrigger);

    public float LeftBumper => Strength(PadButton.LeftShoulder);

    public float RightBumper => Strength(PadButton.RightShoulder);

    public float Command => pad.IsDown(PadButton.Start) ? 1 : 0;

    public bool CommandWasPressed => pad.WentDown(PadButton.Start);

    public void SetProfileState(ProfileState state)
    {
        profile = state;
        ownAxes = settings?.Find(Name, state)?.axes ?? [];
    }

    private bool Drives => profile == ProfileState.Gameplay;

    private float Push(PadAxis axis)
    {
        if (!Drives)
            return 0;

        foreach (var own in ownAxes)
        {
            if (own.axis == axis)
                return own.Read(pad);
        }

        return pad.Axis(axis);
    }

    private float Strength(PadButton button) => Drives && pad.IsDown(button) && Bindings.UsedBy(button) == null ? 1 : 0;
}
