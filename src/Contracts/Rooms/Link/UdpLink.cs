using System.Net;
using LiteNetLib;

namespace Kerbline.Contracts.Rooms;

/// <summary>A link over UDP. A thread of its own keeps the connections alive while a game loads or is minimised.</summary>
public sealed class UdpLink : IMessageLink
{
    /// <summary>Milliseconds of silence after which somebody counts as gone.</summary>
    private const int Patience = 8000;

    private readonly EventBasedNetListener listener = new();
    private readonly NetManager manager;
    private readonly List<ILinkPeer> peers = [];

    private UdpLink(string key)
    {
        manager = new NetManager(listener) { DisconnectTimeout = Patience, AutoRecycle = true, IPv6Enabled = false };
        listener.ConnectionRequestEvent += request => request.AcceptIfKey(key);
        listener.PeerConnectedEvent += HandleConnected;
        listener.PeerDisconnectedEvent += HandleDisconnected;
        listener.NetworkReceiveEvent += HandleMessage;
    }

    public IReadOnlyList<ILinkPeer> Peers => peers;

    /// <summary>The port it listens on or sends from.</summary>
    public int Port => manager.LocalPort;

    public event Action<ILinkPeer>? Connected;

    public event Action<ILinkPeer, string>? Disconnected;

    public event LinkMessageHandler? Received;

    /// <summary>Null when the port is taken.</summary>
    /// <param name="port">0: any free one.</param>
    /// <param name="key">Only guests with the same one get in.</param>
    /// <param name="everywhere">False: only for programs on this machine.</param>
    public static UdpLink? Listen(int port, string key, bool everywhere)
    {
        var link = new UdpLink(key);
        var own = everywhere ? IPAddress.Any : IPAddress.Loopback;
        return link.manager.Start(own, IPAddress.IPv6Loopback, port) ? link : null;
    }

    /// <summary>Knocks for some seconds; <see cref="Connected"/> or <see cref="Disconnected"/> tells how it went.</summary>
    /// <param name="address">A number or a name.</param>
    public static UdpLink Connect(string address, int port, string key)
    {
        var link = new UdpLink(key);
        link.manager.Start();
        link.manager.Connect(address, port, key);
        return link;
    }

    public void Poll() => manager.PollEvents();

    public void Dispose() => manager.Stop();

    private void HandleConnected(NetPeer peer)
    {
        var known = PeerOf(peer);
        peers.Add(known);
        Connected?.Invoke(known);
    }

    private void HandleDisconnected(NetPeer peer, DisconnectInfo info)
    {
        var known = PeerOf(peer);
        peers.Remove(known);
        Disconnected?.Invoke(known, info.Reason.ToString());
    }

    private void HandleMessage(NetPeer peer, NetPacketReader packet, byte channel, DeliveryMethod method)
    {
        var content = packet.GetRemainingBytesSpan();
        if (content.Length is >= 2 and <= WireLimits.Message)
            Received?.Invoke(PeerOf(peer), (ushort)(content[0] | content[1] << 8), content[2..]);
    }

    private static UdpPeer PeerOf(NetPeer peer) => (UdpPeer)(peer.Tag ??= new UdpPeer(peer));
}
