using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Misc;
using Velmorin.Networking.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <summary>
/// Players in a room of the server. The seat at it comes from <see cref="RoomSeats"/>.
/// </summary>
public sealed partial class PhotonConnection : Connection
{
    private const string selectedRooms = "SELECTED_ROOM", matchmakingRooms = "MATCHMAKING";

    private IRoomClient seat = null!; // taken when it awakes: its template needs none
    private Player[] known = [];
    private RoomGreeting greeting;
    private string? selectedRoomName;
    private double matchmakingStartedTime = -1;
    private bool matchmakingSucess;
    private bool reconnectInProgress;
    private bool syncDone;

    public override int myID => seat.OwnNumber;

    public override IPlayer[] players => known;

    public override int SceneOwner => 0;

    public override float StateInterval => 0.1f;

    /// <summary>False: the way back into this game is kept.</summary>
    public bool removeReconnectDataOnDisconnect { get; set; } = true;

    /// <summary>Null outside a room.</summary>
    public string? RoomName => seat.RoomName;

    public int MasterNumber => seat.MasterNumber;

    /// <summary>All that the players of the room share, by name.</summary>
    public IReadOnlyDictionary<string, object?> RoomProperties => seat.RoomProperties;

    /// <summary>Only the master sets them.</summary>
    public bool IsRoomOpen { get => seat.Flags.Open; set => seat.Flags = seat.Flags with { Open = value }; }

    public bool IsRoomVisible { get => seat.Flags.Visible; set => seat.Flags = seat.Flags with { Visible = value }; }

    public event Action? matchmakingReady;


    public override int GetServerTime() => seat.ServerTime;

    public override bool IsMasterClient() => seat.OwnNumber != 0 && seat.OwnNumber == seat.MasterNumber;

    /// <param name="roomName">Null: any room.</param>
    /// <param name="region">Null: as the service is set up.</param>
    public void Connect(string appID, string appUniqueName, string gameVersion, string? roomName, string? region)
    {
        greeting = new RoomGreeting(appID, $"{appUniqueName},{gameVersion},{Networking.networkingVersion}", region ?? "none");
        selectedRoomName = roomName;
        Connect();
    }

    public override void Connect()
    {
        gameTime = new NetworkGameTime(this);
        seat.Greet(greeting);
    }

    public void ConnectUsingMatchmaking(string appID, string region, string roomName, byte playersCount)
    {
        (greeting, selectedRoomName) = (new RoomGreeting(appID, "1", region), roomName);
        (Networking.defaultMaxPlayers, matchmakingStartedTime) = (playersCount, Clock.RealNow);
        Connect();
    }

    public override void SendNow() => seat.Flush();

    public void BecomeMasterClient() => seat.BecomeMaster();

    public override void Disconect()
    {
        if (Networking.allowReconnecting && removeReconnectDataOnDisconnect)
            ReconnectData.Clear();

        seat.Dispose(); // what else has come in is no longer for this game
        End("manual disconect");
    }

    public override object? GetRoomProperty(string propertyName) => seat.RoomProperties.GetValueOrDefault(propertyName);

    public override bool SetRoomProperty(string propertyName, object? value) => SetProperty(0, propertyName, value);

    internal bool SetProperty(int owner, string name, object? value)
    {
        if (seat.RoomName == null)
        {
            Journal.Info("No property set becouse you are not in a room");
            return false;
        }

        if (!WireWriter.CanWrite(value))
        {
            Journal.Error($"\"{name}\" cannot be shared: a {value!.GetType().Name} does not travel.");
            return false;
        }

        seat.SetProperty(owner, name, value);
        return true;
    }

    protected override void Created()
    {
        // The others' things of a match that was lost have stood still since then; whoever comes back gets them anew.
        foreach (var view in World.FindAll<NetworkingView>(inactiveToo: true))
        {
            if (view.myConnection != null)
                World.Destroy(view.Object);
        }

        seat = RoomSeats.Take();
        seat.Welcomed += HandleWelcome;
        seat.Entered += HandleEntered;
        seat.Refused += HandleRefused;
        seat.Came += HandleCame;
        seat.Went += HandleWent;
        seat.PropertyChanged += HandleProperty;
        seat.MasterSwitched += HandleMaster;
        seat.Called += HandleCall;
        seat.StateCame += HandleState;
        seat.Lost += End;
        RunTask(PublishPing());
    }

    protected override void Frame()
    {
        seat.Poll();
        if (GetConnectionState() == ConnectionStatus.NotConnected)
            return;

        Application.WorksMinimized = IsMasterClient() && known.Length > 1; // he runs what all see
        WatchMatchmaking();
        RunInputs();
    }

    protected override void PhysicsStep() => gameTime.UpdateTimeModifier();

    protected override void Destroyed() => seat?.Dispose();

    private IEnumerator<Wait> PublishPing()
    {
        const float interval = 0.1f;
        for (int told = -1; ;)
        {
            yield return Wait.RealSeconds(interval);
            if (seat.RoomName == null || seat.RoundTrip == told)
                continue;

            told = seat.RoundTrip;
            seat.SetProperty(seat.OwnNumber, Player.PingKey, told);
        }
    }

    private void WatchMatchmaking()
    {
        if (Networking.connectionMode == ConnectionMode.CustomMatchmaking)
            WatchCustomQuery();
        else if (Networking.connectionMode == ConnectionMode.Matchmaking && !matchmakingSucess
            && Clock.RealNow > matchmakingStartedTime + Networking.matchmakingTimeout)
        {
            Networking.Disconect("Matchmaking timeout", false);
        }
    }
}
