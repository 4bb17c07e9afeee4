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
        if (on)
        {
            connection.startGameRecived += TellStart;
            connection.messageRecived += TellMessage;
            connection.connectionStateChanged += TellState;
            connection.disconected += Lose;
            connection.playerConnected += TellCame;
            connection.playerDisconected += TellWent;
            connection.objectInstantiated += TellObject;
            connection.roomPropertyChanged += TellRoomProperty;
            connection.playerPropertyChanged += TellPlayerProperty;
            connection.masterClientChanged += TellMaster;
            connection.syncFinished += TellSync;
        }
        else
        {
            connection.startGameRecived -= TellStart;
            connection.messageRecived -= TellMessage;
            connection.connectionStateChanged -= TellState;
            connection.disconected -= Lose;
            connection.playerConnected -= TellCame;
            connection.playerDisconected -= TellWent;
            connection.objectInstantiated -= TellObject;
            connection.roomPropertyChanged -= TellRoomProperty;
            connection.playerPropertyChanged -= TellPlayerProperty;
            connection.masterClientChanged -= TellMaster;
            connection.syncFinished -= TellSync;
        }

        if (connection is Connection own)
        {
            if (on)
                own.executeInput += TellInput;
            else
                own.executeInput -= TellInput;
        }

        if (connection is not PhotonConnection hosted)
            return;

        if (on)
            hosted.matchmakingReady += TellMatchmaking;
        else
            hosted.matchmakingReady -= TellMatchmaking;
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
