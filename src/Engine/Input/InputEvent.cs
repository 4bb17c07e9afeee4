namespace Kerbline.Engine.Input;

internal enum InputEventKind
{
    /// <summary>Somebody has taken it; nobody else sees it.</summary>
    Nothing,
    Down,
    Up,
    /// <summary>The strength of a pad axis.</summary>
    Pushed,
    Character,
    MouseMoved,
    WheelTurned,
    Finger,
    Plugged,
    Unplugged,
    /// <summary>The window has lost the player's hands: whatever is held counts as let go.</summary>
    AllReleased
}

/// <summary>One piece of news from a device. Which values count depends on the kind.</summary>
internal record struct InputEvent(InputEventKind Kind)
{
    public InputSource Source { get; init; }

    /// <summary>Pixels of the picture, from the lower left.</summary>
    public Vector2 Place { get; set; }

    /// <summary>Pixels, or notches of the wheel.</summary>
    public Vector2 Movement { get; set; }

    public int Finger { get; init; }

    public TouchPhase Phase { get; init; }

    public PadState? Pad { get; init; }

    public float Strength { get; set; }

    public char Character { get; init; }
}
