namespace Kerbline.Contracts.Rooms;

/// <summary>Short ways to send and to read.</summary>
public static class WireSending
{
    /// <param name="writer">The sender's own; it is cleared first.</param>
    public static void Send<T>(this ILinkPeer peer, ushort message, T content, WireWriter writer) where T : IWireContent<T>
    {
        content.Write(writer.Clear());
        peer.Send(message, writer.Content);
    }

    public static void Send<T>(this ILinkPeer peer, RoomMessage message, T content, WireWriter writer) where T : IWireContent<T> =>
        peer.Send((ushort)message, content, writer);

    /// <summary>False: drop the message, and count it as a mistake of its sender.</summary>
    public static bool TryRead<T>(ReadOnlySpan<byte> bytes, out T content) where T : IWireContent<T>
    {
        var reader = new WireReader(bytes);
        content = T.Read(ref reader);
        return reader.IsWhole;
    }
}
