namespace VirovovIror.Controls;

/// <summary>All that a pad says at one moment, whatever its maker.</summary>
public sealed class ControllerPacket
{
    public float leftStickX;
    public float leftStickY;
    public float rightStickX;
    public float rightStickY;

    // Sticks that are pressed.
    public bool leftAsDown;
    public bool rightAsDown;
    public bool butX;
    public bool butY;
    public bool butA;
    public bool butB;
    public bool up;
    public bool down;
    public bool left;
    public bool right;
    public bool leftTop;
    public float leftTrigger;
    public bool rightTop;
    public float rightTrigger;
    public bool pause;

    public ControllerPacket Copy() => (ControllerPacket)MemberwiseClone();
}

public enum ControllerButtons
{
    LAS_BUTTON = 0,
    RAS_BUTTON = 1,
    BUTX = 2,
    BUTY = 3,
    BUTA = 4,
    BUTB = 5,
    UP = 6,
    DOWN = 7,
    LEFT = 8,
    RIGHT = 9,
    LEFTTOP = 10,
    RIGHTTOP = 11,
    PAUSE = 12,
}

public enum ControllerAnalogs
{
    LEFTX = 0,
    LEFTY = 1,
    RIGHTX = 2,
    RIGHTY = 3,
    LEFTTRIGGER = 4,
    RIGHTTRIGGER = 5,
}
