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

    private readonly WireWriter waiting = new();

    public int Id => peer.Id;
    public string Address => peer.Address.ToString();
    public int RoundTrip => peer.RoundTripTime;
    public object? Owner { get; set; }

    public void Send(ushort message, ReadOnlySpan<byte> content)
    {
        if (waiting.Length + content.Length > full)
            Flush();

        waiting.Packed(content.Length + sizeof(ushort));
        waiting.Short(message);
        waiting.Raw(content);
    }

    public void Close()
    {
        Flush();
        peer.Disconnect();
    }

    internal void Flush()
    {
        if (waiting.Length == 0)
            return;

        peer.Send(waiting.Content, DeliveryMethod.ReliableOrdered);
        waiting.Clear();
        if (peer.GetPacketsCountInReliableQueue(channelNumber: 0, ordered: true) > most)
            peer.Disconnect();
    }
}
