using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Velmorin.Networking.LAN;

/// <content>
/// What the others say. The host believes nobody about who he is or what he may, and passes on only what he has believed; so guests can
/// believe him.
/// </content>
public sealed partial class LANConnection
{
    /// <param name="from">Who has sent it; for a guest that is always the host.</param>
    private bool TryTake(int from, ushort id, ReadOnlySpan<byte> content)
    {
        if (ahead != null && TryNote(ahead, id, content))
            return true;

        switch (id)
        {
            case CustomMessages.publicMessage when WireSending.TryRead<PublicMessage>(content, out var told):
                if (server == null || MessageRights.MaySend(GetPlayer(from), told.messageID, told.parameter1))
                {
                    PassOn(from, id, told);
                    TellMessage(told.messageID, told.parameter1, told.parameter2, told.parameter3);
                }

                return true;
            case CustomMessages.internalMessage when WireSending.TryRead<InternalMessage>(content, out var told):
                if (told.parameter1 is int about && MayMove(about, from))
                    TellInternal(told);

                return true;
            case CustomMessages.propertyChanged when WireSending.TryRead<PropertyChanged>(content, out var change):
                return TryTakeProperty(from, change);
            case CustomMessages.inputData when WireSending.TryRead<InputData>(content, out var data):
                data = server != null ? data with { playerID = from } : data;
                PassOn(from, id, data);
                TakeInput(GetPlayer(data.playerID), data.compressedInput, data.executeTimestamp);
                return true;
            case CustomMessages.networkViewCreate when WireSending.TryRead<NetworkViewCreate>(content, out var made):
                if (MayMove(made.networkViewID, from) && MayMake(made.templatePath, made.networkViewID, isMaster: server == null))
                {
                    PassOn(from, id, made);
                    MakeForOthers(made.templatePath, made.position, made.rotation, made.networkViewID);
                }

                return true;
            case CustomMessages.networkViewDestroy when WireSending.TryRead<NetworkViewDestroy>(content, out var gone):
                if (MayMove(gone.networkViewID, from) && viewsList.GetValueOrDefault(gone.networkViewID) is NetworkingView { isMine: false } view)
                {
                    PassOn(from, id, gone);
                    viewsList.Remove(gone.networkViewID);
                    World.Destroy(view.Object);
                }

                return true;
            case CustomMessages.networkViewSyncData when WireSending.TryRead<NetworkViewSyncData>(content, out var state):
                if (MayMove(state.networkViewID, from))
                {
                    PassOn(from, id, state);
                    (viewsList.GetValueOrDefault(state.networkViewID) as NetworkingView)
                        ?.TakeState(state.timestamp, state.position, state.rotation, state.velocity, state.angularVelocity);
                }

                return true;
            default:
                return server != null ? TryTakeFromGuest(from, id, content) : TryTakeFromHost(id, content);
        }
    }

    /// <summary>What happens in a game that this guest has not entered yet. False: it is something else.</summary>
    private static bool TryNote(Dictionary<int, NetworkViewCreate> ahead, ushort id, ReadOnlySpan<byte> content)
    {
        switch (id)
        {
            case CustomMessages.networkViewCreate when WireSending.TryRead<NetworkViewCreate>(content, out var made):
                if (made.networkViewID >= 0 && ahead.Count < mostThings)
                    ahead[made.networkViewID] = made; // without a view it is for those who are there

                return true;
            case CustomMessages.networkViewDestroy when WireSending.TryRead<NetworkViewDestroy>(content, out var gone):
                return ahead.Remove(gone.networkViewID);
            case CustomMessages.networkViewSyncData when WireSending.TryRead<NetworkViewSyncData>(content, out var state)
                && ahead.TryGetValue(state.networkViewID, out var known):
                ahead[state.networkViewID] = known with { position = state.position, rotation = state.rotation };
                return true;
            default:
                return false;
        }
    }

    private bool TryTakeFromGuest(int from, ushort id, ReadOnlySpan<byte> content)
    {
        if (id != CustomMessages.ping || !WireSending.TryRead<Ping>(content, out var ping))
            return false;

        if (FindGuest(from) is { } guest)
            server!.SendMessageToClient(guest, CustomMessages.pong, new Pong(from, ping.timestamp, GetServerTime()));

        return true;
    }

    private bool TryTakeFromHost(ushort id, ReadOnlySpan<byte> content)
    {
        switch (id)
        {
            case CustomMessages.pong when WireSending.TryRead<Pong>(content, out var pong):
                clock.Learn((int)pong.timestamp, (int)pong.serverTime, client!.RoundTrip);
                (GetPlayer(myID) as LANPlayer)?.SetMyAverageRTT(client.RoundTrip);
                return true;
            case CustomMessages.connectingInfo when WireSending.TryRead<ConnectingInfo>(content, out var info):
                known = [.. info.playersIDs.Select(other => new LANPlayer(this, other)), new LANPlayer(this, info.myID)];
                SetStatus(ConnectionStatus.InRoom);
                TellCame(known[^1]);
                return true;
            case CustomMessages.playerConnected when WireSending.TryRead<PlayerConnected>(content, out var other):
                AddPlayer(other.playerID);
                return true;
            case CustomMessages.playerDisconected when WireSending.TryRead<PlayerDisconected>(content, out var other):
                RemovePlayer(other.playerID);
                return true;
            case CustomMessages.startGame when WireSending.TryRead<StartGame>(content, out var game):
                StartHere(game.startGameTime, StartGameMode.Normal);
                return true;
            default:
                return false;
        }
    }

    private bool TryTakeProperty(int from, PropertyChanged change)
    {
        if (change.propertyValue == null)
            return false;

        if (!change.playerProperty)
        {
            if (server != null)
                return true; // only the host says what the room is like

            roomProperties[change.propertyName] = change.propertyValue;
            TakeRoomProperty(change.propertyName, change.propertyValue);
            return true;
        }

        if (GetPlayer(change.playerID) is not LANPlayer player)
        {
            Complain("got property propagation for not existing player"); // he has just left
            return true;
        }

        if (server != null && player.actorID != from)
            return true; // somebody else speaks for him

        var values = new Dictionary<string, object?> { [change.propertyName] = change.propertyValue };
        if (change.propertyValue is byte[] || !WireLimits.HaveRoom(player.Properties, values, 1))
            return false; // each newcomer has to read them all

        PassOn(from, CustomMessages.propertyChanged, change);
        player.Take(change.propertyName, change.propertyValue);
        TellPlayerProperty(player, change.propertyName, change.propertyValue);
        return true;
    }

    /// <summary>Everybody moves his own things; the host those of the room, and he has looked at what he passes on.</summary>
    private bool MayMove(int view, int from) => server == null || NetworkingView.ViewIDToOwnerID(view) == from;

    /// <summary>Before this side acts on it: what it says itself then comes after.</summary>
    private void PassOn<T>(int from, ushort id, T message) where T : IWireContent<T> =>
        server?.SendMessageToOthers(id, message, FindGuest(from));

    private ClientInfo? FindGuest(int id) => server?.connectedClients.FirstOrDefault(guest => guest.playerId == id);

    /// <summary>He alone hears what was said and made before he came.</summary>
    private void Welcome(ClientInfo guest)
    {
        AddPlayer(guest.playerId);
        foreach (var player in known)
        {
            foreach (var (name, value) in player.Properties)
                Tell(new PropertyChanged(true, player.actorID, name, value));
        }

        foreach (var (name, value) in roomProperties)
            Tell(new PropertyChanged(false, -1, name, value));

        foreach (var view in viewsList.Values.OfType<NetworkingView>().Where(view => view.IsAlive))
        {
            server!.SendMessageToClient(guest, CustomMessages.networkViewCreate,
                new NetworkViewCreate(view.resourcePath, view.viewID, view.Transform.Position, view.Transform.Rotation));
        }

        void Tell(PropertyChanged property) => server!.SendMessageToClient(guest, CustomMessages.propertyChanged, property);
    }

    private void AddPlayer(int id)
    {
        var player = new LANPlayer(this, id);
        known = [.. known, player];
        if (id != Server.serverPlayerId)
            TellCame(player);
    }

    private void RemovePlayer(int id)
    {
        DestroyObjectsOf(id);
        if (GetPlayer(id) is not { } gone)
        {
            Complain("Removed not existing player?");
            return;
        }

        known = [.. known.Where(player => player != gone)];
        TellWent(gone);
    }
}
