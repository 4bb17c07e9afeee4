using System.Net;
using System.Net.Sockets;
using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Velmorin.Networking.LAN;

/// <summary>
/// A guest of a local game: he listens for hosts, goes to one of them, and hears what happens there. He can also be a mere set of
/// buttons for the host.
/// </summary>
/// <param name="stopListeningOnServerFound">One host is enough.</param>
/// <param name="connectAutomatically">He goes to the first one by himself.</param>
public sealed class Client(bool stopListeningOnServerFound, bool connectAutomatically) : NetworkEntity
{
    /// <summary>Real seconds between two searches.</summary>
    private const double searchPause = 1;

    private readonly List<ServerInfo> found = [];
    private readonly WireWriter writer = new();
    private HostListener? listener;
    private IMessageLink? link;
    private ILinkPeer? host;
    private double nextSearch;
    private bool isSearching;
    private int dataFrameId;

    /// <summary>-1 until the host has given one.</summary>
    public int clientID { get; private set; } = -1;

    /// <summary>Null while he is looked for.</summary>
    public ServerInfo? currentConnectedServer { get; private set; }

    /// <summary>Address of the last host who was there, but has not let him in; null: nobody has sent him away.</summary>
    public string? RefusedBy { get; private set; }

    /// <summary>The host has not said that he goes: perhaps he is still there, and only this player's connection is down.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>The host has begun the game of the buttons, and this player is still in it.</summary>
    public bool isAlive { get; private set; }

    /// <summary>Milliseconds there and back.</summary>
    public int RoundTrip => host?.RoundTrip ?? 0;

    public event Action? onServerFound;
    public event Action? onConnected;
    public event Action<int>? onPlayerIdMessageRecieved;

    /// <summary>The host has gone. Whom he did not let in looks for another one.</summary>
    public event Action? onDisconnected;

    // From games that are played with buttons alone
    public event Action? onGameStartedRecieved;
    public event Action? onGameEndedRecieved;
    public event Action? onPlayerDiedRecieved;
    public event Action<int>? onScoreReceived;
    public event Action<int>? onCurrentRankingReceived;
    public event Action? onScoreReset;

    /// <summary>What the host says to the game. False: it cannot be read.</summary>
    internal Func<ushort, ReadOnlySpan<byte>, bool>? Received { get; set; }

    public override void Initialize() => isSearching = true;

    public override void Disconnect()
    {
        StopDiscoveryService();
        link?.Dispose();
        (link, host, currentConnectedServer) = (null, null, null);
        found.Clear();
    }

    /// <summary>To the first host that was heard. False: there is none yet, and he is looked for.</summary>
    public bool ConnectIfAvalible()
    {
        if (currentConnectedServer != null)
            return true; // a second link would keep its place there

        if (found is not [var first, ..])
        {
            isSearching = true;
            return false;
        }

        ConnectToServer(first);
        return true;
    }

    public override void EnteredBackground()
    {
        listener?.Dispose();
        listener = null;
    }

    /// <summary>Says that he goes.</summary>
    public void WillDisconnect() => host?.Send(CustomNetworkMessages.clientWillDisconnectMessage, []);

    public void Send<T>(ushort id, T message) where T : IWireContent<T> => host?.Send(id, message, writer);

    public void SendInputDown(int button) => SendButton(CustomNetworkMessages.buttonDownMessage, button);

    public void SendInputUp(int button) => SendButton(CustomNetworkMessages.buttonUpMessage, button);

    /// <param name="useFrameId">It is worth nothing when a newer one has arrived.</param>
    public void SendData(ushort code, string data, bool useFrameId)
    {
        Send(CustomNetworkMessages.dataMessage, new TextMessage($"{(useFrameId ? dataFrameId : -1)};{code};{data}"));
        dataFrameId++;
    }

    public void ResetDataFrameId()
    {
        dataFrameId = 0;
        host?.Send(CustomNetworkMessages.dataCounterResetEvent, []);
    }

    internal void Flush() => link?.Flush();

    internal override void Poll()
    {
        if (isSearching)
            Search();

        link?.Poll();
    }

    private void SendButton(ushort code, int button) => SendData(code, $"{button};{Controller.Now}", useFrameId: false);

    private void StopDiscoveryService()
    {
        isSearching = false;
        EnteredBackground();
    }

    private void Search()
    {
        if (listener?.Hear() is { } address && !found.Exists(known => known.ipAdress == address))
            Take(new ServerInfo(address, address));

        if (!isSearching || listener != null || Clock.RealNow < nextSearch)
            return;

        try
        {
            listener = HostListener.Open();
        }
        catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            NetworkLog("Socket is already in use on this device, so the server is probably running on localhost. Connecting to localhost");
            ConnectToServer(new ServerInfo($"{IPAddress.Loopback}", "Localhost"));
        }
        catch (SocketException error)
        {
            NetworkLog($"ERROR: Error while creating a discovery client: {error.Message}");
            NetworkLog("Can't find server because of socket exception!");
            nextSearch = Clock.RealNow + searchPause;
        }
    }

    private void Take(ServerInfo server)
    {
        found.Add(server);
        if (stopListeningOnServerFound)
            StopDiscoveryService();

        onServerFound?.Invoke();
        if (connectAutomatically)
            ConnectToServer(server);
    }

    private void ConnectToServer(ServerInfo server)
    {
        StopDiscoveryService();
        NetworkLog($"Connecting to server on {server.ipAdress}:{NetworkConfiguration.connectionPort}");
        currentConnectedServer = server;
        link = LinkQuality.Connect(server.ipAdress, NetworkConfiguration.connectionPort, NetworkConfiguration.Key);
        link.Connected += HandleConnected;
        link.Disconnected += HandleDisconnected;
        link.Received += HandleMessage;
    }

    private void HandleConnected(ILinkPeer peer)
    {
        host = peer;
        onConnected?.Invoke();
        ResetDataFrameId();
        Send(CustomNetworkMessages.deviceNameMessage, new TextMessage(Environment.MachineName));
    }

    private void HandleDisconnected(ILinkPeer peer, string cause)
    {
        if (link == null)
            return; // by this guest's own wish

        bool wasThere = clientID >= 0;
        string? address = currentConnectedServer?.ipAdress;
        IsCutOff = cause != "RemoteConnectionClose";
        NetworkLog($"Disconnected event: {cause}");
        Disconnect();
        if (wasThere)
        {
            onDisconnected?.Invoke();
            return;
        }

        // Nobody is at home there, or there is no room. Some host may still call.
        (RefusedBy, isSearching, nextSearch) = (address, true, Clock.RealNow + searchPause);
    }

    private void HandleMessage(ILinkPeer from, ushort id, ReadOnlySpan<byte> content)
    {
        if (from == host && !TryHandle(id, content))
            NetworkLog($"WARNING: The host says something that cannot be understood: {id}");
    }

    private bool TryHandle(ushort id, ReadOnlySpan<byte> content)
    {
        switch (id)
        {
            case CustomNetworkMessages.playerIdMessage when WireSending.TryRead<NumberMessage>(content, out var number):
                onPlayerIdMessageRecieved?.Invoke(number.Value);
                clientID = number.Value;
                host?.Send(CustomNetworkMessages.playerReadyMessage, []);
                return true;
            case CustomNetworkMessages.gameStartedEvent when content.IsEmpty:
                isAlive = true;
                onGameStartedRecieved?.Invoke();
                return true;
            case CustomNetworkMessages.gameEndedEvent when content.IsEmpty:
                isAlive = false;
                onGameEndedRecieved?.Invoke();
                return true;
            case CustomNetworkMessages.playerDiedEvent when content.IsEmpty:
                isAlive = false;
                onPlayerDiedRecieved?.Invoke();
                return true;
            case CustomNetworkMessages.scoreUpdateMessage when WireSending.TryRead<NumberMessage>(content, out var score):
                onScoreReceived?.Invoke(score.Value);
                return true;
            case CustomNetworkMessages.rankingUpdateMessage when WireSending.TryRead<NumberMessage>(content, out var rank):
                onCurrentRankingReceived?.Invoke(rank.Value);
                return true;
            case CustomNetworkMessages.resetScoresMessage when content.IsEmpty:
                onScoreReset?.Invoke();
                return true;
            default:
                return Received?.Invoke(id, content) ?? false;
        }
    }
}
