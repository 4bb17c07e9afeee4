namespace Kerbline.Contracts.Rooms;

/// <summary>Somebody in a room.</summary>
/// <param name="Number">1, 2, 3 in order of coming; never given to another one.</param>
public readonly record struct RoomPlayer(int Number, IReadOnlyDictionary<string, object?> Properties) : IWireContent<RoomPlayer>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(Number);
        RoomProperties.Write(writer, Properties);
    }

    public static RoomPlayer Read(ref WireReader reader) => new(reader.Packed(), RoomProperties.ReadAll(ref reader));
}
