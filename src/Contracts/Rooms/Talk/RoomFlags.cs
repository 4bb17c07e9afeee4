namespace Kerbline.Contracts.Rooms;

/// <param name="Open">Others may come in.</param>
/// <param name="Visible">And may find it by chance.</param>
public readonly record struct RoomFlags(bool Open, bool Visible) : IWireContent<RoomFlags>
{
    public void Write(WireWriter writer)
    {
        writer.Bool(Open);
        writer.Bool(Visible);
    }

    public static RoomFlags Read(ref WireReader reader) => new(reader.Bool(), reader.Bool());
}
