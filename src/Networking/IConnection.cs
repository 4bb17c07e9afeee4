namespace Velmorin.Networking;

/// <summary>
/// One way to other players. The game never sees it: it asks <see cref="Networking"/>. All on the main thread. At the end the status
/// changes first, then <see cref="disconected"/> comes, once.
/// </summary>
public interface IConnection
{
    /// <summary>By view id.</summary>
    Dictionary<int, INetworkingView> viewsList { get; }

    /// <summary>Seconds.</summary>
    float inputDelay { get; }

    INetworkGameTime gameTime { get; }

    int myID { get; }

    IPlayer[] players { get; }

    /// <summary>Objects that were made before this player came are on their way.</summary>
    bool syncInProgress { get; }

    /// <summary>Start time in milliseconds of the shared clock.</summary>
    event Action<int, StartGameMode>? startGameRecived;

    event Action<int, object?, object?, object?>? messageRecived;

    event Action<ConnectionStatus, ConnectionStatus>? connectionStateChanged;

    event Action<string>? disconected;

    event Action<IPlayer>? playerDisconected;

    /// <summary>Once for each step: who joins a full room hears it for himself alone.</summary>
    event Action<IPlayer>? playerConnected;

    event Action<INetworkingView>? objectInstantiated;

    event Action<string, object?>? roomPropertyChanged;

    event Action<IPlayer, string, object?>? playerPropertyChanged;

    event Action<IPlayer>? masterClientChanged;

    event Action<bool>? syncFinished;

    /// <summary>Milliseconds, the same for all; only differences mean something.</summary>
    int GetServerTime();

    bool IsMasterClient();

    void Connect();

    void StartGame();

    void Disconect();

    void SyncObjects();

    IPlayer? GetPlayer(int ID);

    ConnectionStatus GetConnectionState();

    SceneObject? NetworkInstantiate(string resourcePath, Vector3 position, Quaternion rotation, bool sceneObject);

    void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4);

    void AddInput(NetworkInputData input);

    /// <summary>Before a pause of the program: what was sent does not wait for the next frame.</summary>
    void SendNow();

    void ViewDestroyed(INetworkingView view);

    object? GetRoomProperty(string propertyName);

    bool SetRoomProperty(string propertyName, object? value);
}
