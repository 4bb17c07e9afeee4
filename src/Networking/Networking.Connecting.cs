using Velmorin.Networking.LAN;
using Velmorin.Networking.PhotonCore;

namespace Velmorin.Networking;

/// <content>
/// Ways in. All but matchmaking refuse while there is a connection; matchmaking closes the old one without a word.
/// </content>
public static partial class Networking
{
    public static bool IsReconectingPossible() => Prefs.Has(ReconnectData.RoomNameKey);

    /// <summary>The one that the player has not left by his own wish; empty when there is none.</summary>
    public static string LastRoom => Prefs.GetText(ReconnectData.RoomNameKey);

    /// <summary>The player does not want to come back.</summary>
    public static void ForgetLastGame() => ReconnectData.Clear();

    /// <summary>For two minutes chance does not lead this player into the room where he is now. By its name he still gets there.</summary>
    public static void AvoidRoom()
    {
        const double time = 120; // real seconds: perhaps its master was only away for a moment
        if (Hosted?.RoomName is { } room)
            State.avoided[room] = Clock.RealNow + time;
    }

    internal static bool IsAvoided(string? room) => room != null && State.avoided.TryGetValue(room, out double end) && Clock.RealNow < end;

    /// <param name="asServer">Others come to this one.</param>
    /// <param name="appUniqueName">Not looked at.</param>
    /// <param name="gameVersion">Not looked at.</param>
    public static void ConnectUsingLAN(bool asServer, string appUniqueName, string gameVersion)
    {
        if (Open<LANConnection>(Connectors.Local, ConnectionMode.Lan) is not { } connection)
            return;

        if (asServer)
            connection.ConnectAsServer();
        else
            connection.ConnectAsClient();
    }

    /// <summary>Into any room, or a new one.</summary>
    /// <param name="appID">The same for all programs of this game.</param>
    /// <param name="appUniqueName">Only players with equal names and versions meet.</param>
    /// <param name="gameVersion">See there.</param>
    public static void ConnectUsingPhoton(string appID, string appUniqueName, string gameVersion) =>
        ConnectUsingPhoton(appID, appUniqueName, null, gameVersion);

    /// <param name="region">Null: as the service is set up.</param>
    public static void ConnectUsingPhoton(string appID, string appUniqueName, string? region, string gameVersion) =>
        ConnectUsingPhotonToRoom(appID, appUniqueName, null, region, gameVersion);

    public static void ConnectUsingPhotonToRoom(string appID, string appUniqueName, string? roomName, string gameVersion) =>
        ConnectUsingPhotonToRoom(appID, appUniqueName, roomName, null, gameVersion);

    public static void ConnectUsingPhotonToRoom(
        string appID, string appUniqueName, string? roomName, string? region, string gameVersion) =>
        Open<PhotonConnection>(Connectors.Hosted, ConnectionMode.Photon)?.Connect(appID, appUniqueName, gameVersion, roomName, region);

    /// <summary>With so many players in a room of that name, or not at all.</summary>
    public static void ConnectUsingMatchmaking(string appID, string region, string roomName, byte playersCount)
    {
        CloseSilently();
        Open<PhotonConnection>(Connectors.Hosted, ConnectionMode.Matchmaking)
            ?.ConnectUsingMatchmaking(appID, region, roomName, playersCount);
    }

    public static void ConnectUsingOBRIN(string appID, string region, string roomName, byte playersCount) =>
        ConnectUsingMatchmaking(appID, region, roomName, playersCount);

    public static void ConnectUsingCustomMatchmaking(
        string appID, string appUniqueName, byte playersCount, MatchmakingSetup matchmakingSetup, string gameVersion, string? region)
    {
        CloseSilently();
        Open<PhotonConnection>(Connectors.Hosted, ConnectionMode.CustomMatchmaking)
            ?.ConnectUsingCustomMatchmaking(appID, appUniqueName, gameVersion, playersCount, matchmakingSetup, region);
    }

    /// <summary>Back into the game that was lost. Nothing remains when there is none.</summary>
    public static void Reconnect()
    {
        if (Open<PhotonConnection>(Connectors.Hosted, ConnectionMode.Photon) is { } connection && !connection.Reconnect())
            CloseSilently();
    }

    private static T? Open<T>(string template, ConnectionMode mode) where T : Component, IConnection
    {
        if (Connection != null)
        {
            Journal.Info("Connection allready exists");
            return null;
        }

        if (Assets.Load<SceneObject>(template) is not { } original || World.Copy(original).Get<T>() is not { } connection)
        {
            Journal.Error($"There is no template \"{template}\" with a {typeof(T).Name}.");
            return null;
        }

        World.KeepAcrossLoads(connection.Object);
        State.connection = connection;
        State.connectionMode = mode;
        Wire(connection, true);
        return connection;
    }

    private static void CloseSilently()
    {
        if (Connection != null)
            Disconect("another connection", isSilent: true);
    }
}
