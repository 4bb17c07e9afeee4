using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Kerbline.Contracts.Rooms;

/// <summary>A link over UDP. A thread of its own keeps the connections alive while a game loads or is minimised.</summary>
public sealed class UdpLink : IMessageLink
{
    /// <summary>Milliseconds of silence after which somebody counts as gone.</summary>
    private const int Patience = 7000;

    /// <summary>Pieces of one large message; more are not put together.</summary>
    private const ushort MostPieces = 100;

    /// <summary>A host looks at his link very often: so long he gathers what goes to the same guest.</summary>
    private static readonly TimeSpan Gathering = TimeSpan.FromMilliseconds(7);

    /// <summary>Milliseconds between two looks of the thread at what is to be sent, and between two measurements of the way.</summary>
    private const int SendInterval = 5, PingInterval = 500;

    private readonly EventBasedNetListener listener = new();
    private readonly NetManager manager;
    private readonly List<ILinkPeer> peers = [];

    /// <summary>Finds the number that belongs to a host's name.</summary>
    private Task<IPAddress[]>? search;
    private int searchedPort;

    private readonly string key;
    private readonly bool hasThread;
    private readonly Stopwatch sinceUpdate = Stopwatch.StartNew();
    private TimeSpan gathering;
    private bool isPolling;
    private bool isOver;

    static UdpLink() => NetDebug.Logger = new Silence();

    private UdpLink(string key, bool hasThread = true)
    {
        (this.key, this.hasThread) = (key, hasThread);
        manager = new NetManager(listener)
        {
            DisconnectTimeout = Patience,
            UpdateTime = SendInterval,
            PingInterval = PingInterval,
            AutoRecycle = true,
            IPv6Enabled = false,
            EnableStatistics = true,
            MaxFragmentsCount = MostPieces
        };
        listener.ConnectionRequestEvent += request => request.AcceptIfKey(key);
        listener.PeerConnectedEvent += HandleConnected;
        listener.PeerDisconnectedEvent += HandleDisconnected;
        listener.NetworkReceiveEvent += HandleMessage;
    }

    public IReadOnlyList<ILinkPeer> Peers => peers;

    /// <summary>The port it listens on or sends from.</summary>
    public int Port => manager.LocalPort;

    /// <summary>Bytes in both directions since the start.</summary>
    public long Traffic => manager.Statistics.BytesSent + manager.Statistics.BytesReceived;

    public event Action<ILinkPeer>? Connected;
    public event Action<ILinkPeer, string>? Disconnected;
    public event LinkMessageHandler? Received;

    /// <summary>Null when the port is taken.</summary>
    /// <param name="port">0: any free one.</param>
    /// <param name="key">Only guests with the same one get in.</param>
    /// <param name="everywhere">False: only for programs on this machine.</param>
    public static UdpLink? Listen(int port, string key, bool everywhere)
    {
        var link = new UdpLink(key) { gathering = Gathering };
        var own = everywhere ? IPAddress.Any : IPAddress.Loopback;
        return link.manager.Start(own, IPAddress.IPv6Loopback, port) ? link : null;
    }

    /// <summary>Knocks for some seconds; <see cref="Connected"/> or <see cref="Disconnected"/> tells how it went.</summary>
    /// <param name="address">A number or a name.</param>
    /// <param name="port">0: there is no host, which is told like any other failure.</param>
    /// <param name="hasThread">False: all happens in <see cref="Poll"/>, for a program with hundreds of links.</param>
    public static UdpLink Connect(string address, int port, string key, bool hasThread = true)
    {
        var link = new UdpLink(key, hasThread);
        if (hasThread)
            link.manager.Start();
        else
            link.manager.StartInManualMode(0);

        link.searchedPort = port;
        link.search = port == 0 ? Task.FromResult<IPAddress[]>([])
            : IPAddress.TryParse(address, out var number) ? Task.FromResult<IPAddress[]>([number])
            : Dns.GetHostAddressesAsync(address, AddressFamily.InterNetwork);
        link.Knock();
        return link;
    }

    public void Poll()
    {
        isPolling = true;
        if (search != null && !Knock() && search.IsCompleted)
        {
            search = null;
            Disconnected?.Invoke(new NobodyPeer(), "UnknownHost");
        }

        manager.PollEvents();
        isPolling = false;
        if (isOver)
            manager.Stop();
        else if (sinceUpdate.Elapsed >= gathering)
            Flush();
    }

    public void Flush()
    {
        foreach (var peer in peers)
            ((UdpPeer)peer).Flush();

        if (hasThread)
            manager.TriggerUpdate(); // answers need not wait for the thread
        else
            manager.ManualUpdate((float)sinceUpdate.Elapsed.TotalMilliseconds);

        sinceUpdate.Restart();
    }

    /// <summary>Also from inside of <see cref="Poll"/>: what else has come in is not told then.</summary>
    public void Dispose()
    {
        isOver = true;
        if (!isPolling)
            manager.Stop();
    }

    /// <summary>False while the number of the host is not known.</summary>
    private bool Knock()
    {
        if (search is not { IsCompletedSuccessfully: true, Result: [var number, ..] })
            return false;

        search = null;
        manager.Connect(new IPEndPoint(number, searchedPort), key);
        return true;
    }

    private void HandleConnected(NetPeer peer)
    {
        var known = PeerOf(peer);
        peers.Add(known);
        if (!isOver)
            Connected?.Invoke(known);
    }

    private void HandleDisconnected(NetPeer peer, DisconnectInfo info)
    {
        var known = PeerOf(peer);
        peers.Remove(known);
        if (!isOver)
            Disconnected?.Invoke(known, info.Reason.ToString());
    }

    private void HandleMessage(NetPeer peer, NetPacketReader packet, byte channel, DeliveryMethod method)
    {
        var reader = new WireReader(packet.GetRemainingBytesSpan());
        while (!isOver)
        {
            var content = reader.Part(reader.Packed());
            if (content.Length is < sizeof(ushort) or > WireLimits.Message)
                return; // the end, or nonsense

            Received?.Invoke(PeerOf(peer), (ushort)(content[0] | content[1] << 8), content[2..]);
        }
    }

    /// <summary>The library would write a line for each packet of a stranger that is none. All that matters comes as an event.</summary>
    private sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args)
        {
        }
    }

    private static UdpPeer PeerOf(NetPeer peer) => (UdpPeer)(peer.Tag ??= new UdpPeer(peer));
}
