namespace Kerbline.Contracts.Rooms;

/// <param name="Group">1 to 255.</param>
public readonly record struct RoomGroup(byte Group, bool On) : IWireContent<RoomGroup>
{
    public void Write(WireWriter writer)
    {
        writer.Byte(Group);
        writer.Bool(On);
    }

    public static RoomGroup Read(ref WireReader reader) => new(reader.Byte(), reader.Bool());
}
