using Velmorin.Networking.PhotonCore;

namespace Velmorin.Networking;

/// <summary>
/// Front door of play with others, whichever way the players are connected. At most one connection at a time; without one every
/// question has the answer of a player alone, and what should be sent is dropped with a warning.
/// </summary>
public static partial class Networking
{
    private const string noConnection = "No connection avalible";

    private static readonly IPlayer[] nobody = [];

    /// <summary>Seconds of the clock that all players share; 0 without a connection.</summary>
    public static float timestamp => Connection?.gameTime.timestamp ?? 0;

    /// <summary>The same, for what moves.</summary>
    public static double exactTime => Connection?.gameTime.exactTime ?? 0;

    public static IPlayer? myPlayer => GetPlayer(myID);

    /// <summary>-1 without a connection.</summary>
    public static int myID => Connection?.myID ?? -1;

    public static float inputDelay => Connection?.inputDelay ?? 0;

    /// <summary>False without a connection.</summary>
    public static bool isMasterClient => Connection?.IsMasterClient() ?? false;

    public static ConnectionStatus connectionState => Connection?.GetConnectionState() ?? ConnectionStatus.NotConnected;

    /// <summary>By view id. Entries may be destroyed.</summary>
    public static Dictionary<int, INetworkingView> viewsList => Connection?.viewsList ?? [];

    /// <summary>Of the last connection when there is none.</summary>
    public static ConnectionMode connectionMode => State.connectionMode;

    public static bool syncInProgress => Connection?.syncInProgress ?? false;

    /// <summary>In order of coming.</summary>
    public static IPlayer[] players => Connection?.players ?? nobody;

    public static IPlayer? GetPlayer(int ID) => Connection?.GetPlayer(ID);

    public static IPlayer? GetMasterClient() => Array.Find(players, player => player.isMasterClient);

    /// <summary>With <see cref="NetworkTargets.All"/> the own copy is handled inside the call.</summary>
    public static void SendMessage(
        NetworkTargets targets, int param1, object? param2 = null, object? param3 = null, object? param4 = null) =>
        Connected?.SendMessage(targets, param1, param2, param3, param4);

    /// <summary>False without a connection, and outside a room.</summary>
    public static bool SetRoomProperty(string propertyName, object? value) =>
        Connection?.SetRoomProperty(propertyName, value) ?? false;

    public static object? GetRoomProperty(string propertyName) => Connection?.GetRoomProperty(propertyName);

    /// <summary>
    /// Makes a copy of a template here and for all others. Its view is registered before any of its hooks runs. Null when there is no
    /// connection or no such template.
    /// </summary>
    /// <param name="sceneObject">It belongs to the room, not to this player; only the master may make such.</param>
    public static SceneObject? NetworkInstantiate(string resourcePath, Vector3 position, Quaternion rotation, bool sceneObject = false)
    {
        if (Connected is not { } connection)
            return null;

        if (!sceneObject || connection.IsMasterClient())
            return connection.NetworkInstantiate(resourcePath, position, rotation, sceneObject);

        Journal.Warning("Only master client can create scene objects!!!");
        return null;
    }

    /// <summary>Takes effect after <see cref="inputDelay"/>, at the same moment for everybody.</summary>
    public static void AddInput(NetworkInputData input) => Connected?.AddInput(input);

    /// <summary>Before a pause of the program: what was sent does not wait for the next frame.</summary>
    public static void SendNow() => Connection?.SendNow();

    /// <summary>For everybody in the room; only the master may.</summary>
    public static void StartGame() => Connected?.StartGame();

    /// <summary>Asks the master for all objects that were made before; <see cref="syncFinished"/> tells the end.</summary>
    public static void SyncObjects() => Connection?.SyncObjects();

    public static void BecomeMasterClient()
    {
        if (connectionMode == ConnectionMode.Lan)
            Journal.Error("Changing master client supported only on photon connection!!!");
        else
            Hosted?.BecomeMasterClient();
    }

    /// <summary>The room on the server, for what only it has; null on the local network.</summary>
    public static PhotonConnection? Hosted => Connection as PhotonConnection;

    private static IConnection? Connection => State.connection;

    /// <summary>With a warning when there is none.</summary>
    private static IConnection? Connected
    {
        get
        {
            if (Connection == null)
                Journal.Warning(noConnection);

            return Connection;
        }
    }
}
