namespace Kerbline.Contracts.Rooms;

/// <param name="Wish">What could not be had.</param>
/// <param name="Cause">One word for the log, such as "Full" or "NotFound".</param>
public readonly record struct RoomRefused(RoomWishKind Wish, string Cause) : IWireContent<RoomRefused>
{
    public void Write(WireWriter writer)
    {
        writer.Byte((byte)Wish);
        writer.Text(Cause);
    }

    public static RoomRefused Read(ref WireReader reader) => new((RoomWishKind)reader.Byte(), reader.Text());
}
