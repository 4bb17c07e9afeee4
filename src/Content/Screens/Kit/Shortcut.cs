using Kerbline.Engine.Input;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A key, and the pad button that does the same.</summary>
public readonly record struct Shortcut(Keys Key, PadButton Pad)
{
    /// <summary>Read by the window system: buttons only wear its sign.</summary>
    public static Shortcut Back => new(Keys.Escape, PadButton.East);

    /// <summary>Read by the control that has the focus, or by the screen's main button.</summary>
    public static Shortcut Confirm => new(Keys.Enter, PadButton.South);

    public static Shortcut Restart => new(Keys.R, PadButton.West);

    public static Shortcut Garage => new(Keys.G, PadButton.North);

    public static Shortcut Map => new(Keys.M, PadButton.Back);

    public static Shortcut Skip => new(Keys.K, PadButton.West);

    public static Shortcut NextMission => new(Keys.N, PadButton.RightShoulder);

    public static Shortcut City => new(Keys.C, PadButton.LeftShoulder);

    public static Shortcut PreviousPage => new(Keys.Q, PadButton.LeftShoulder);

    public static Shortcut NextPage => new(Keys.E, PadButton.RightShoulder);

    public static Shortcut Up => new(Keys.Up, PadButton.Up);

    public static Shortcut Down => new(Keys.Down, PadButton.Down);

    public static Shortcut Left => new(Keys.Left, PadButton.Left);

    public static Shortcut Right => new(Keys.Right, PadButton.Right);

    /// <summary>Somebody else answers these.</summary>
    public bool IsSignOnly => this == Back || this == Confirm;

    public bool WentDown => !Keyboard.Typing && Keyboard.WentDown(Key) || Pads.Current?.WentDown(Pad) == true;
}
