using LiteNetLib;

namespace Kerbline.Contracts.Rooms;

internal sealed class UdpPeer(NetPeer peer) : ILinkPeer
{
    private readonly WireWriter writer = new();

    public int Id => peer.Id;

    public string Address => peer.Address.ToString();

    public int RoundTrip => peer.RoundTripTime;

    public object? Owner { get; set; }

    public void Send(ushort message, ReadOnlySpan<byte> content)
    {
        writer.Clear().Short(message);
        writer.Raw(content);
        peer.Send(writer.Content, DeliveryMethod.ReliableOrdered);
    }

    public void Close() => peer.Disconnect();
}
