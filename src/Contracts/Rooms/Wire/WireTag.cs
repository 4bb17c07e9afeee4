namespace Kerbline.Contracts.Rooms;

/// <summary>What kind of value follows. The numbers travel, so they never change.</summary>
public enum WireTag : byte
{
    Text = 0,
    Int = 1,
    Vector3 = 2,
    Bool = 3,
    Quaternion = 4,
    Vector2 = 5,
    Float = 6,

    /// <summary>One byte: the low half of the character.</summary>
    Char = 7,

    /// <summary>Not on the local network, where flags say what is missing.</summary>
    Nothing = 8,

    /// <summary>Only through the room server: an object to make.</summary>
    Bytes = 65,
}
