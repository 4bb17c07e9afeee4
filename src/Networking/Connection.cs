using Kerbline.Contracts.Rooms;
using Velmorin.Hosting;
using Velmorin.Networking.Input;
using Velmorin.Networking.Messages;
using Velmorin.Networking.Misc;

namespace Velmorin.Networking;

/// <summary>
/// What both ways to others have in common: status, clock, and the objects that are the same for all. Each way adds how things travel.
/// It lives across scene loads and is destroyed at its end.
/// </summary>
public abstract class Connection : Behaviour, IConnection, IConnectionInternal
{
    /// <summary>Room property: milliseconds of the shared clock at which the running game began.</summary>
    public const string StartGameTimeKey = "_StartGameTime";

    /// <summary>Running numbers of objects below one owner.</summary>
    private const int numbers = 1000;

    /// <summary>Things that a guest has at a time: his car, and room to spare.</summary>
    private const int mostOfGuest = 4;

    /// <summary>Things that all share. The largest town has some 200 with eight players. Each costs memory, and time when it is made.</summary>
    protected const int mostThings = 300;

    /// <summary>Lines in the journal.</summary>
    private const int mostComplaints = 50;

    private readonly Dictionary<int, int> lastNumbers = [];
    private int complaints;
    private ConnectionStatus status;

    protected Connection() => gameTime = new NetworkGameTime(this);

    public Dictionary<int, INetworkingView> viewsList { get; } = [];

    public float inputDelay => gameTime.inputDelay;

    public INetworkGameTime gameTime { get; protected set; }

    public abstract int myID { get; }

    public abstract IPlayer[] players { get; }

    public bool syncInProgress { get; protected set; }

    public event Action<int, StartGameMode>? startGameRecived;

    public event Action<int, object?, object?, object?>? messageRecived;

    public event Action<ConnectionStatus, ConnectionStatus>? connectionStateChanged;

    public event Action<string>? disconected;

    public event Action<IPlayer>? playerDisconected;

    public event Action<IPlayer>? playerConnected;

    public event Action<INetworkingView>? objectInstantiated;

    public event Action<string, object?>? roomPropertyChanged;

    public event Action<IPlayer, string, object?>? playerPropertyChanged;

    public event Action<IPlayer>? masterClientChanged;

    public event Action<bool>? syncFinished;

    public event Action<InternalMessage>? internalMessageRecived;

    /// <summary>A player's controls take effect now.</summary>
    public event Action<IPlayer, NetworkInputData>? executeInput;

    public abstract int GetServerTime();

    public abstract bool IsMasterClient();

    public abstract void Connect();

    public abstract void StartGame();

    public abstract void Disconect();

    public abstract void SyncObjects();

    public IPlayer? GetPlayer(int ID)
    {
        foreach (var player in players)
        {
            if (player.actorID == ID)
                return player;
        }

        return null;
    }

    public ConnectionStatus GetConnectionState() => status;

    public SceneObject? NetworkInstantiate(string resourcePath, Vector3 position, Quaternion rotation, bool sceneObject)
    {
        int id = AllocateViewID(sceneObject ? SceneOwner : myID);
        if (id < 0 || Make(resourcePath, position, rotation, id, isMadeHere: true) is not { } made)
            return null;

        if (viewsList.TryGetValue(id, out var view))
            objectInstantiated?.Invoke(view);

        return made;
    }

    public abstract void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4);

    public abstract void AddInput(NetworkInputData input);

    public abstract void SendNow();

    public virtual void ViewDestroyed(INetworkingView view) => viewsList.Remove(view.viewID);

    public abstract object? GetRoomProperty(string propertyName);

    public abstract bool SetRoomProperty(string propertyName, object? value);

    public abstract void SendInternalMessage(InternalMessage message);

    /// <summary>Owner of objects that belong to the room.</summary>
    public abstract int SceneOwner { get; }

    /// <summary>Seconds between two states of one object.</summary>
    public abstract float StateInterval { get; }

    /// <summary>Tells the others where an object is that this player controls.</summary>
    public abstract void SendState(NetworkingView view);

    /// <summary>Asks the others to make the same object; -1 for one without a view.</summary>
    protected abstract void SendCreated(string resourcePath, Vector3 position, Quaternion rotation, int viewID);

    /// <summary>Whether another player may have this made here.</summary>
    protected bool MayMake(string resourcePath, int viewID, bool isMaster)
    {
        if (!RemoteTemplates.MayMake(resourcePath, isMaster))
        {
            Complain($"Another player wants \"{resourcePath}\" here, which is nothing that he may share.");
            return false;
        }

        int owner = NetworkingView.ViewIDToOwnerID(viewID);
        return viewsList.Count < mostThings && (isMaster || viewsList.Values.Count(view => view.ownerID == owner) < mostOfGuest);
    }

    /// <summary>Another player has made an object, which he may.</summary>
    protected void MakeForOthers(string resourcePath, Vector3 position, Quaternion rotation, int viewID)
    {
        if (!NetworkingView.CanBe(position))
            return;

        if (viewsList.ContainsKey(viewID))
        {
            Complain("View with this is allready exist?!?!?");
            return;
        }

        if (Make(resourcePath, position, rotation, viewID, isMadeHere: false) != null && viewsList.TryGetValue(viewID, out var view))
            objectInstantiated?.Invoke(view);
    }

    /// <summary>The same for one from before this player came. Its owner may have left meanwhile.</summary>
    protected void MakeEarlier(string resourcePath, Vector3 position, Quaternion rotation, int viewID)
    {
        int owner = NetworkingView.ViewIDToOwnerID(viewID);
        bool isWanted = !viewsList.ContainsKey(viewID) && (owner == SceneOwner || GetPlayer(owner) != null);
        if (isWanted && MayMake(resourcePath, viewID, isMaster: true))
            MakeForOthers(resourcePath, position, rotation, viewID);
    }

    /// <summary>About what others send. Who sends it without end would fill the disk.</summary>
    protected void Complain(string text)
    {
        if (complaints++ < mostComplaints)
            Journal.Warning(text);
    }

    /// <summary>Objects of a player who has gone.</summary>
    protected void DestroyObjectsOf(int owner)
    {
        foreach (var view in viewsList.Values.Where(view => view.ownerID == owner).ToArray())
            World.Destroy((view as NetworkingView)?.Object);
    }

    /// <summary>Once a frame: controls whose time has come.</summary>
    protected void RunInputs()
    {
        foreach (var player in players)
        {
            while (player.input is NetworkingInput controls && controls.TakeDue() is { } due)
                executeInput?.Invoke(player, due);
        }
    }

    /// <summary>Controls that a player has sent.</summary>
    protected static void TakeInput(IPlayer? player, int packed, float time)
    {
        if (player == null)
            return;

        var input = Networking.MakeInput();
        input.executeTimestamp = time;
        input.DecompresInput(packed);
        player.input.RegisterInput(input);
    }

    protected void SetStatus(ConnectionStatus value)
    {
        var old = status;
        status = value;
        if (old != value)
            connectionStateChanged?.Invoke(old, value);
    }

    /// <summary>A value of the room from outside. Where a game runs already, this player can join it.</summary>
    protected void TakeRoomProperty(string key, object? value)
    {
        TellRoomProperty(key, value);
        if (key == StartGameTimeKey && Networking.allowConnectAfterGameStart && status != ConnectionStatus.InGame)
            RunTask(StartLate());
    }

    /// <summary>The game begins for this player.</summary>
    protected abstract void StartHere(int startTime, StartGameMode mode);

    protected void StartClock(int startTime)
    {
        SetStatus(ConnectionStatus.InGame);
        gameTime.GameStart(startTime);
    }

    protected void End(string reason)
    {
        World.Destroy(Object);
        Application.WorksMinimized = false;
        SetStatus(ConnectionStatus.NotConnected);
        disconected?.Invoke(reason);
    }

    // Raisers for the two ways

    protected void TellStart(int startTime, StartGameMode mode) => startGameRecived?.Invoke(startTime, mode);

    protected void TellMessage(int code, object? value1, object? value2, object? value3) =>
        messageRecived?.Invoke(code, value1, value2, value3);

    protected void TellInternal(InternalMessage message) => EachHandler.Call(internalMessageRecived, message);

    protected void TellCame(IPlayer player) => playerConnected?.Invoke(player);

    protected void TellWent(IPlayer player) => playerDisconected?.Invoke(player);

    protected void TellMaster(IPlayer player) => EachHandler.Call(masterClientChanged, player);

    protected void TellRoomProperty(string key, object? value) => roomPropertyChanged?.Invoke(key, value);

    protected void TellPlayerProperty(IPlayer player, string key, object? value) => playerPropertyChanged?.Invoke(player, key, value);

    protected void TellSynced(bool isComplete) => syncFinished?.Invoke(isComplete);

    private IEnumerator<Wait> StartLate()
    {
        const float delay = 1;
        yield return Wait.RealSeconds(delay);
        if (status == ConnectionStatus.InRoom && GetRoomProperty(StartGameTimeKey) is int began)
            StartHere(began, StartGameMode.ConnectingAfterStart);
    }

    /// <summary>The next free one; -1, with an error, when an owner has 999 objects.</summary>
    private int AllocateViewID(int owner)
    {
        int last = lastNumbers.GetValueOrDefault(owner, 1); // the connection itself is number 1
        for (int step = 1; step < numbers; step++)
        {
            int number = (last + step) % numbers;
            if (number < 2 || viewsList.ContainsKey(owner * numbers + number))
                continue;

            lastNumbers[owner] = number;
            return owner * numbers + number;
        }

        Journal.Error($"Player {owner} has too many networked objects.");
        return -1;
    }

    /// <summary>The others are told before any hook runs: what hooks send about the object arrives after it.</summary>
    private SceneObject? Make(string path, Vector3 position, Quaternion rotation, int id, bool isMadeHere)
    {
        if (Assets.Load<SceneObject>(path) is not { } template)
        {
            Journal.Info($"The template \"{path}\" was not found in the resources.");
            return null;
        }

        return World.CopyPrepared(template, place =>
        {
            place.Place(position, rotation);
            var view = place.Object.GetInChildren<NetworkingView>(inactiveToo: true);
            if (view != null && id >= 0)
            {
                view.Whole = place.Object;
                view.Initialize(id, this, path, goesWithConnection: isMadeHere || SceneOwner != 0);
                viewsList.Add(id, view);
            }

            if (isMadeHere)
                SendCreated(path, position, rotation, view == null ? -1 : id);
        });
    }
}
