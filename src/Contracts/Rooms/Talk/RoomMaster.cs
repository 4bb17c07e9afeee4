namespace Kerbline.Contracts.Rooms;

/// <param name="Number">The player it is about.</param>
public readonly record struct RoomMaster(int Number) : IWireContent<RoomMaster>
{
    public void Write(WireWriter writer) => writer.Packed(Number);

    public static RoomMaster Read(ref WireReader reader) => new(reader.Packed());
}
