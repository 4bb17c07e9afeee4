using System.Globalization;
using System.Net.Sockets;
using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Velmorin.Networking.LAN;

/// <summary>The host of a local game: he is heard in the network, lets guests in, and passes on what they say to each other.</summary>
/// <param name="maxConnectedClients">More are sent away at once.</param>
public sealed class Server(int maxConnectedClients) : NetworkEntity
{
    /// <summary>Guests from one computer: else a single program could keep everybody out.</summary>
    private const int mostOfAddress = 3;

    private readonly Dictionary<int, Func<ClientInfo, string, bool>> dataHandlers = [];
    private readonly List<ClientInfo> clients = [];
    private readonly WireWriter writer = new();
    private HostCaller? caller;
    private IMessageLink? link;
    private int lastPlayerId;

    /// <summary>Of the host himself.</summary>
    public const int serverPlayerId = 0;

    /// <summary>From 1 on, no more guests than this get in either.</summary>
    public int maximumClientId { get; set; }

    /// <summary>In order of coming.</summary>
    public IReadOnlyList<ClientInfo> connectedClients => clients;

    public bool IsListening => link != null;

    private bool IsFull => clients.Count >= (maximumClientId < 1 ? maxConnectedClients : Math.Min(maximumClientId, maxConnectedClients));

    public event Action<ClientInfo>? onClientConnected;
    public event Action<ClientInfo>? onClientNameRecieved;
    public event Action<ClientInfo>? onClientReadyRecieved;
    public event Action<ClientInfo>? onClientLostConnection;

    /// <summary>What a guest says to the game. False: it cannot be read.</summary>
    internal Func<ClientInfo, ushort, ReadOnlySpan<byte>, bool>? Received { get; set; }

    public override void Initialize()
    {
        link = LinkQuality.Listen(NetworkConfiguration.connectionPort, NetworkConfiguration.Key, !NetworkConfiguration.OnlyHere);
        if (link == null)
        {
            NetworkLog("ERROR: Address already in use. Is another server running in localhost?");
            return;
        }

        link.Connected += PlayerConnected;
        link.Disconnected += (peer, _) => PlayerDisconnected(peer);
        link.Received += HandleMessage;
        NetworkLog($"Network Server is listening on port: {NetworkConfiguration.connectionPort} for maximum of {maxConnectedClients} connected clients.");
        try
        {
            caller = new HostCaller();
        }
        catch (SocketException error)
        {
            NetworkLog($"ERROR: Error while creating a server: {error.Message} Nobody will hear this host.");
        }
    }

    /// <summary>Another host has called in this network since the last look. Full ones are silent.</summary>
    /// <param name="refusers">Addresses of those who have sent him away. They count when they call again after a silence.</param>
    public bool HearsAnother(IReadOnlySet<string> refusers) => caller?.HearsAnother(refusers) == true;

    /// <summary>Calls no longer. Whoever knows where he is gets in all the same.</summary>
    public void StopDiscovery()
    {
        caller?.Dispose();
        caller = null;
    }

    public override void Disconnect()
    {
        StopDiscovery();
        clients.Clear();
        link?.Dispose();
        link = null;
    }

    /// <summary>For data of one kind from guests. The first handler of a code stays. It tells whether it could read the text.</summary>
    public void RegisterCustomMessage(int code, Func<ClientInfo, string, bool> handler) => dataHandlers.TryAdd(code, handler);

    public void UnregisterCustomMessage(int code) => dataHandlers.Remove(code);

    public void SendMessageToClient<T>(ClientInfo client, ushort id, T message) where T : IWireContent<T> =>
        client.Peer.Send(id, message, writer);

    public void SendMessageToAllClients<T>(ushort id, T message) where T : IWireContent<T> => SendMessageToOthers(id, message, null);

    /// <param name="sender">The one who need not hear it; null: all hear it.</param>
    public void SendMessageToOthers<T>(ushort id, T message, ClientInfo? sender) where T : IWireContent<T>
    {
        message.Write(writer.Clear());
        foreach (var client in clients)
        {
            if (client != sender)
                client.Peer.Send(id, writer.Content);
        }
    }

    internal void Flush() => link?.Flush();

    internal override void Poll()
    {
        link?.Poll();
        caller?.IsSilent = IsFull;
        for (int i = 0; i < clients.Count; i++)
            clients[i].Advance();
    }

    private void PlayerConnected(ILinkPeer peer)
    {
        if (IsFull || clients.Count(client => client.ipAdress == peer.Address) >= mostOfAddress)
        {
            peer.Close();
            return;
        }

        if (++lastPlayerId == Networking.sceneObjectPlayerID)
            lastPlayerId++; // that one owns the things of the room

        var client = new ClientInfo(peer, lastPlayerId);
        peer.Owner = client;
        NetworkLog($"Client connected from: {peer.Address} assigned id for this client: {client.playerId}");
        SendMessageToClient(client, CustomNetworkMessages.playerIdMessage, new NumberMessage(client.playerId));
        SendMessageToClient(client, CustomMessages.connectingInfo,
            new ConnectingInfo(client.playerId, [serverPlayerId, .. clients.Select(known => known.playerId)]));
        SendMessageToAllClients(CustomMessages.playerConnected, new PlayerConnected(client.playerId));
        clients.Add(client);
        onClientConnected?.Invoke(client);
    }

    private void PlayerDisconnected(ILinkPeer peer)
    {
        if (peer.Owner is not ClientInfo client)
        {
            NetworkLog("Client disconnectd, but wasn't registered in the first place");
            return;
        }

        if (!clients.Remove(client))
            return;

        client.status = ClientStatus.ConnectionLost;
        client.ControllerDisconnected();
        onClientLostConnection?.Invoke(client);
        SendMessageToAllClients(CustomMessages.playerDisconected, new PlayerDisconected(client.playerId));
        NetworkLog("Client lost connection!");
    }

    private void HandleMessage(ILinkPeer from, ushort id, ReadOnlySpan<byte> content)
    {
        if (from.Owner is not ClientInfo { Conduct.IsBearable: true } client || !clients.Contains(client))
            return;

        if (client.Conduct.MaySend(id == CustomMessages.networkViewSyncData, content.Length) && !TryHandle(client, id, content))
            client.Conduct.AddMistake();

        if (client.Conduct.IsBearable)
            return;

        NetworkLog($"WARNING: {client.ipAdress} sends what no game would, and is sent away.");
        PlayerDisconnected(from);
        from.Close();
    }

    private bool TryHandle(ClientInfo client, ushort id, ReadOnlySpan<byte> content)
    {
        switch (id)
        {
            case CustomNetworkMessages.playerReadyMessage when content.IsEmpty:
                client.status = ClientStatus.Ready;
                onClientReadyRecieved?.Invoke(client);
                return true;
            case CustomNetworkMessages.deviceNameMessage when WireSending.TryRead<TextMessage>(content, out var name):
                client.name = name.Value;
                onClientNameRecieved?.Invoke(client);
                return true;
            case CustomNetworkMessages.clientWillDisconnectMessage when content.IsEmpty:
                return client.willDisconnect = true;
            case CustomNetworkMessages.dataCounterResetEvent when content.IsEmpty:
                client.LastDataFrameId = 0;
                return true;
            case CustomNetworkMessages.dataMessage when WireSending.TryRead<TextMessage>(content, out var data):
                return TryHandleData(client, data.Value);
            default:
                return Received?.Invoke(client, id, content) ?? false;
        }
    }

    /// <summary>Number of the text, or -1, then its code, then whatever it says.</summary>
    private bool TryHandleData(ClientInfo client, string text)
    {
        if (text.Split(';', 3) is not [var first, var second, var content]
            || !int.TryParse(first, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int frame)
            || !ushort.TryParse(second, NumberStyles.None, CultureInfo.InvariantCulture, out ushort code))
        {
            return false;
        }

        if (frame >= 1)
        {
            if (client.LastDataFrameId > frame)
                return true; // overtaken by a newer one

            client.LastDataFrameId = frame;
        }

        bool isRead = !dataHandlers.TryGetValue(code, out var handler) || handler(client, content);
        client.TellData(code, content);
        return isRead;
    }
}
