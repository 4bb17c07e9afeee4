namespace Velmorin.Networking.Rooms;

/// <summary>A player as the room server knows him. The same object as long as he is in the room.</summary>
public sealed class RoomMate(int number)
{
    public int Number => number;

    public Dictionary<string, object?> Properties { get; } = [];
}
