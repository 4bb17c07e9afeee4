namespace Kerbline.Contracts.Rooms;

/// <summary>Something to do on the games of others.</summary>
/// <param name="From">Who calls. The server writes it, whatever the game has sent.</param>
/// <param name="To">One player; 0: all others.</param>
/// <param name="Method">One of a closed list; the server passes any on.</param>
/// <param name="Arguments">Packed count, then typed values. The server does not look inside.</param>
public readonly record struct RoomCall(int From, int To, string Method, byte[] Arguments) : IWireContent<RoomCall>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(From);
        writer.Packed(To);
        writer.Text(Method);
        writer.Bytes(Arguments);
    }

    public static RoomCall Read(ref WireReader reader) => new(reader.Packed(), reader.Packed(), reader.Text(), reader.Bytes());
}
