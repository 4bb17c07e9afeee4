namespace Kerbline.Contracts.Rooms;

/// <param name="Asked">Milliseconds of the game's own clock.</param>
public readonly record struct RoomClockQuestion(int Asked) : IWireContent<RoomClockQuestion>
{
    public void Write(WireWriter writer) => writer.Int(Asked);

    public static RoomClockQuestion Read(ref WireReader reader) => new(reader.Int());
}
