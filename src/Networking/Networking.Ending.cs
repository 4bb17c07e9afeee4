using Velmorin.Hosting;
using Velmorin.Networking.PhotonCore;

namespace Velmorin.Networking;

/// <content>The ends, and the way of all news from the connection to the game.</content>
public static partial class Networking
{
    public static void Disconect() => Disconect("manual disconnect", isSilent: false);

    /// <summary>The status changes first; then the reason is told, once.</summary>
    /// <param name="isSilent">No reason is told, and the way back into the game is kept.</param>
    public static void Disconect(string reason, bool isSilent)
    {
        if (Connection is not { } connection)
        {
            Journal.Warning("No connection available");
            return;
        }

        Wire(connection, false);
        connection.connectionStateChanged += TellState;
        if (connection is PhotonConnection hosted)
            hosted.removeReconnectDataOnDisconnect = !isSilent;

        connection.Disconect();
        connection.connectionStateChanged -= TellState;
        State.connection = null;
        if (!isSilent)
            EachHandler.Call(State.Disconected, reason);
    }

    private static void Lose(string reason)
    {
        if (Connection is not { } connection)
            return;

        Wire(connection, false);
        State.connection = null;
        EachHandler.Call(State.Disconected, reason);
    }

    private static void Wire(IConnection connection, bool on)
    {
        foreach (var (begin, end) in NewsOf(connection))
            (on ? begin : end)();
    }

    /// <summary>What goes on to the game: how each begins to be heard, and how that ends.</summary>
    private static IEnumerable<(Action Begin, Action End)> NewsOf(IConnection connection)
    {
        yield return (() => connection.startGameRecived += TellStart, () => connection.startGameRecived -= TellStart);
        yield return (() => connection.messageRecived += TellMessage, () => connection.messageRecived -= TellMessage);
        yield return (() => connection.connectionStateChanged += TellState, () => connection.connectionStateChanged -= TellState);
        yield return (() => connection.disconected += Lose, () => connection.disconected -= Lose);
        yield return (() => connection.playerConnected += TellCame, () => connection.playerConnected -= TellCame);
        yield return (() => connection.playerDisconected += TellWent, () => connection.playerDisconected -= TellWent);
        yield return (() => connection.objectInstantiated += TellObject, () => connection.objectInstantiated -= TellObject);
        yield return (() => connection.roomPropertyChanged += TellRoomProperty, () => connection.roomPropertyChanged -= TellRoomProperty);
        yield return (() => connection.playerPropertyChanged += TellPlayerProperty, () => connection.playerPropertyChanged -= TellPlayerProperty);
        yield return (() => connection.masterClientChanged += TellMaster, () => connection.masterClientChanged -= TellMaster);
        yield return (() => connection.syncFinished += TellSync, () => connection.syncFinished -= TellSync);

        if (connection is Connection own)
            yield return (() => own.executeInput += TellInput, () => own.executeInput -= TellInput);

        if (connection is PhotonConnection hosted)
            yield return (() => hosted.matchmakingReady += TellMatchmaking, () => hosted.matchmakingReady -= TellMatchmaking);
    }

    private static void TellStart(int startTime, StartGameMode mode)
    {
        Journal.Info("Start Game");
        EachHandler.Call(State.StartGameRecived, mode);
    }

    private static void TellMessage(int code, object? value1, object? value2, object? value3) =>
        EachHandler.Call(State.MessageRecived, handler => handler(code, value1, value2, value3));

    private static void TellState(ConnectionStatus old, ConnectionStatus now) =>
        EachHandler.Call(State.ConnectionStateChanged, handler => handler(old, now));

    private static void TellCame(IPlayer player)
    {
        Journal.Info($"Player {player.actorID} has come: {players.Length} in the room");
        EachHandler.Call(State.PlayerConnected, player);
    }

    private static void TellWent(IPlayer player)
    {
        Journal.Info($"Player {player.actorID} has gone: {players.Length} in the room");
        EachHandler.Call(State.PlayerDisconected, player);
    }

    private static void TellObject(INetworkingView view) => EachHandler.Call(State.ObjectInstantiated, view);

    private static void TellRoomProperty(string key, object? value) =>
        EachHandler.Call(State.RoomPropertyChanged, handler => handler(key, value));

    private static void TellPlayerProperty(IPlayer player, string key, object? value) =>
        EachHandler.Call(State.PlayerPropertyChanged, handler => handler(player, key, value));

    private static void TellMaster(IPlayer master) => EachHandler.Call(State.MasterClientChanged, master);

    private static void TellSync(bool isComplete) => EachHandler.Call(State.SyncFinished, isComplete);

    private static void TellInput(IPlayer player, NetworkInputData input) =>
        EachHandler.Call(State.ExecuteInput, handler => handler(player, input));

    private static void TellMatchmaking() => EachHandler.Call(State.MatchmakingSuccess);
}
