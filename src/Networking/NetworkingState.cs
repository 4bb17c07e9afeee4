namespace Velmorin.Networking;

/// <summary>What <see cref="Networking"/> knows in one run of the game.</summary>
internal sealed class NetworkingState
{
    public int sceneObjectPlayerID = 99;
    public bool internalDebug;
    public byte defaultMaxPlayers = 4;
    public bool allowConnectAfterGameStart;
    public bool allowReconnecting;
    public bool allowConnectAfterGameStart_autoSyncAfterStart = true;
    public float syncObjectTimeout = 10;
    public float maxInputDelay = 0.2f;
    public float matchmakingTimeout = 20;
    public CreateInputInstance? getInputInstance;
    public NetworkInputData? noInput;
    public ConnectionMode connectionMode;
    public IConnection? connection;

    /// <summary>Names of rooms, and real seconds until which chance leads nobody there.</summary>
    public readonly Dictionary<string, double> avoided = [];

    public Action<IPlayer, string, object?>? PlayerPropertyChanged;
    public Action<string>? Disconected;
    public Action<IPlayer>? PlayerDisconected;
    public Action<IPlayer>? PlayerConnected;
    public Action<IPlayer>? MasterClientChanged;
    public Action<IPlayer, NetworkInputData>? ExecuteInput;
    public Action<ConnectionStatus, ConnectionStatus>? ConnectionStateChanged;
    public Action<INetworkingView>? ObjectInstantiated;
    public Action<string, object?>? RoomPropertyChanged;
    public Action<int, object?, object?, object?>? MessageRecived;
    public Action<StartGameMode>? StartGameRecived;
    public Action? MatchmakingSuccess;
    public Action<bool>? SyncFinished;
}
