namespace Kerbline.Contracts.Rooms;

/// <summary>Where an object is and how it moves.</summary>
/// <param name="View">Its number; the server lets it pass when thousandth part and sender fit, or for room objects the master sends.</param>
/// <param name="Group">0: for everybody.</param>
/// <param name="State">As the view writes it.</param>
public readonly record struct RoomObjectState(int View, byte Group, byte[] State) : IWireContent<RoomObjectState>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(View);
        writer.Byte(Group);
        writer.Bytes(State);
    }

    /// <summary>Where something stands that drives: its state begins with its time and place. Null: it is none.</summary>
    public static Vector3? PlaceIn(ReadOnlySpan<byte> state)
    {
        var reader = new WireReader(state);
        reader.Float();
        var place = reader.Vector();
        return reader.IsBroken ? null : place;
    }

    public static RoomObjectState Read(ref WireReader reader) => new(reader.Packed(), reader.Byte(), reader.Bytes());
}
