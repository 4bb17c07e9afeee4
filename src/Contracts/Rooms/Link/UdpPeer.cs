using LiteNetLib;

namespace Kerbline.Contracts.Rooms;

/// <summary>
/// Puts small messages together: only some dozen packets can be under way at once, which on a long way would not be enough for one
/// message each.
/// </summary>
internal sealed class UdpPeer(NetPeer peer) : ILinkPeer
{
    /// <summary>Bytes that every network carries in one piece.</summary>
    private const int full = 900;

    /// <summary>Packets that wait for him. Whoever takes no more for so long would fill the memory.</summary>
    private const int most = 5000;

    private readonly WireWriter waiting = new(), loose = new();

    public int Id => peer.Id;
    public string Address => peer.Address.ToString();
    public int RoundTrip => peer.RoundTripTime;
    public object? Owner { get; set; }

    public void Send(ushort message, ReadOnlySpan<byte> content)
    {
        if (waiting.Length + content.Length > full)
            FlushSafe();

        Add(waiting, message, content);
    }

    public void SendLoosely(ushort message, ReadOnlySpan<byte> content)
    {
        if (loose.Length + content.Length > full)
            FlushLoose();

        if (content.Length > full)
            Send(message, content); // in several pieces, so none may be missing
        else
            Add(loose, message, content);
    }

    public void Close()
    {
        Flush();
        peer.Disconnect();
    }

    internal void Flush()
    {
        FlushSafe();
        FlushLoose();
    }

    private static void Add(WireWriter packet, ushort message, ReadOnlySpan<byte> content)
    {
        packet.Packed(content.Length + sizeof(ushort));
        packet.Short(message);
        packet.Raw(content);
    }

    private void FlushLoose()
    {
        if (loose.Length == 0)
            return;

        peer.Send(loose.Content, DeliveryMethod.Unreliable);
        loose.Clear();
    }

    private void FlushSafe()
    {
        if (waiting.Length == 0)
            return;

        peer.Send(waiting.Content, DeliveryMethod.ReliableOrdered);
        waiting.Clear();
        if (peer.GetPacketsCountInReliableQueue(channelNumber: 0, ordered: true) > most)
            peer.Disconnect();
    }
}
