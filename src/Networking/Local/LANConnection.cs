using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;
using Velmorin.Networking.Misc;
using Velmorin.Networking.Rooms;

namespace Velmorin.Networking.LAN;

/// <summary>
/// Players of one house: one of them is the host, number 0 and master; the others talk to him, and he passes on. Whoever comes
/// while a game runs can join it. When the host leaves, the game is over.
/// </summary>
public sealed partial class LANConnection : Connection
{
    /// <summary>Why a guest's game has ended, when the host has not closed it.</summary>
    public const string CutOffReason = "Host is silent";

    private const string ownWish = "Manual disconect";

    /// <summary>Milliseconds between two questions about the host's clock; the first ones come quickly.</summary>
    private const int pingDelay = 1000, firstPingDelay = 100, firstPings = 5;

    private readonly Dictionary<string, object> roomProperties = [];
    private readonly ServerClock clock = new();
    private LANPlayer[] known = [];
    private Server? server;
    private Client? client;

    /// <summary>For a guest, by view: what others have made in a game that he has not entered yet. Null: he makes it at once.</summary>
    private Dictionary<int, NetworkViewCreate>? ahead;
    private int pings;
    private int lastPing;

    public override int myID => server != null ? Server.serverPlayerId : client?.clientID ?? -1;
    public override IPlayer[] players => known;
    public override int SceneOwner => Networking.sceneObjectPlayerID;
    public override float StateInterval => 0.05f;

    public void ConnectAsServer()
    {
        gameTime = new NetworkGameTime(this);
        server = NetworkConnector.SetupAsServer(Networking.defaultMaxPlayers - 1); // he plays, too
        if (server == null)
        {
            End("Another game on this computer is the host already");
            return;
        }

        server.onClientConnected += Welcome;
        server.onClientLostConnection += gone => RemovePlayer(gone.playerId);
        server.Received = (from, id, content) => TryTake(from.playerId, id, content);
        AddPlayer(Server.serverPlayerId);
        SetStatus(ConnectionStatus.InRoom);
        TellCame(known[0]);
    }

    /// <summary>To the first host that is heard.</summary>
    public void ConnectAsClient()
    {
        gameTime = new NetworkGameTime(this);
        ahead = Networking.allowConnectAfterGameStart ? [] : null;
        client = NetworkConnector.SetupAsClient(stopListeningOnServerFound: true, connectAutomatically: true);
        client.Received = (id, content) => TryTake(Server.serverPlayerId, id, content);
        client.onDisconnected += () => Leave(client.IsCutOff ? CutOffReason : ownWish);
        SetStatus(ConnectionStatus.InLobby);
    }

    public override void Connect() => throw new NotSupportedException("Say as what: server or client.");

    public override int GetServerTime() => server != null ? clock.Own : clock.Now;

    public override bool IsMasterClient() => server != null;

    public override void StartGame()
    {
        if (server == null)
            return;

        int now = GetServerTime();
        server.SendMessageToAllClients(CustomMessages.startGame, new StartGame(now)); // before the property, which starts those who come late
        StartHere(now, StartGameMode.Normal);
        SetRoomProperty(StartGameTimeKey, now);
    }

    public override void Disconect() => Leave(ownWish);

    /// <summary>The host has told everything when this player came; now there is a place for it.</summary>
    public override void SyncObjects() => RunTask(MakeAhead());

    public override void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4)
    {
        if (MessageValues.CanWrite(param2, param3, param4))
            Send(CustomMessages.publicMessage, new PublicMessage(messageID, param2, param3, param4));
        else
            Journal.Error($"Unknown type in network message!!!! It is number {messageID}.");

        if (targets == NetworkTargets.All)
            TellMessage(messageID, param2, param3, param4);
    }

    public override void AddInput(NetworkInputData input)
    {
        input.executeTimestamp = gameTime.timestamp + inputDelay;
        GetPlayer(myID)?.input.RegisterInput(input);
        Send(CustomMessages.inputData, new InputData(myID, input.executeTimestamp, input.GetCompressedInput()));
    }

    public override void SendNow()
    {
        server?.Flush();
        client?.Flush();
    }

    /// <summary>A guest's stays with the host.</summary>
    public override void SendInternalMessage(InternalMessage message) => Send(CustomMessages.internalMessage, message);

    public override void SendState(NetworkingView view)
    {
        var state = view.MakeState();
        Send(CustomMessages.networkViewSyncData, new NetworkViewSyncData(
            view.viewID, state.position, state.rotation, state.velocity, state.angularVelocity, (float)state.sendTimestamp));
    }

    /// <summary>Only the one who moves it says that it is gone; the others were told.</summary>
    public override void ViewDestroyed(INetworkingView view)
    {
        bool isOwn = view.isControlledByMe && viewsList.ContainsKey(view.viewID);
        base.ViewDestroyed(view);
        if (isOwn)
            Send(CustomMessages.networkViewDestroy, new NetworkViewDestroy(view.viewID));
    }

    public override object? GetRoomProperty(string propertyName) => roomProperties.GetValueOrDefault(propertyName);

    /// <summary>Only the host may.</summary>
    public override bool SetRoomProperty(string propertyName, object? value)
    {
        if (server == null || !CanShare(propertyName, value))
            return false;

        roomProperties[propertyName] = value!;
        Send(CustomMessages.propertyChanged, new PropertyChanged(false, -1, propertyName, value));
        TellRoomProperty(propertyName, value);
        return true;
    }

    internal bool SetProperty(LANPlayer player, string name, object? value)
    {
        if (!CanShare(name, value))
            return false;

        if (ReferenceEquals(player.GetPlayerProperty(name), value))
            return true;

        player.Take(name, value!);
        Send(CustomMessages.propertyChanged, new PropertyChanged(true, player.actorID, name, value));
        TellPlayerProperty(player, name, value);
        return true;
    }

    protected override void SendCreated(string resourcePath, Vector3 position, Quaternion rotation, int viewID) =>
        Send(CustomMessages.networkViewCreate, new NetworkViewCreate(resourcePath, viewID, position, rotation));

    protected override void StartHere(int startTime, StartGameMode mode)
    {
        StartClock(startTime);
        if (!Networking.allowConnectAfterGameStart)
            server?.StopDiscovery();

        TellStart(startTime, mode);
    }

    protected override void Frame()
    {
        RunInputs();
        int now = clock.Own;
        if (client is not { clientID: >= 0 } || unchecked(now - lastPing) < (pings < firstPings ? firstPingDelay : pingDelay))
            return;

        (lastPing, pings) = (now, pings + 1);
        client.Send(CustomMessages.ping, new Ping(now, myID));
    }

    /// <summary>The program ends: nobody has to hear of it but the others.</summary>
    protected override void Destroyed()
    {
        if (server == null && client == null)
            return;

        (server, client) = (null, null);
        NetworkConnector.Disconnect();
    }

    private void Leave(string reason)
    {
        if (server == null && client == null)
            return;

        (server, client) = (null, null);
        NetworkConnector.Disconnect();
        End(reason);
    }

    private static bool CanShare(string name, object? value)
    {
        bool isFine = value != null && MessageValues.CanWrite(value);
        if (!isFine)
            Journal.Error($"Unknown type in network message!!!! \"{name}\" cannot be shared: {value?.GetType().Name ?? "nothing"} does not travel.");

        return isFine;
    }

    /// <summary>The host to all, a guest to the host.</summary>
    private void Send<T>(ushort id, T message) where T : IWireContent<T>
    {
        server?.SendMessageToAllClients(id, message);
        client?.Send(id, message);
    }

    private IEnumerator<Wait> MakeAhead()
    {
        yield return Wait.EndOfFrame; // whoever has loaded something finishes that first
        var things = ahead?.Values.ToArray() ?? [];
        ahead = null;
        foreach (var made in things)
            MakeEarlier(made.templatePath, made.position, made.rotation, made.networkViewID);

        TellSynced(true);
    }
}
