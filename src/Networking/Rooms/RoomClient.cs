using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Rooms;

/// <summary>The seat at a real server, over any link. What it must do stands at the members of <see cref="IRoomClient"/>.</summary>
public sealed partial class RoomClient : IRoomClient
{
    private readonly WireWriter writer = new(), arguments = new();
    private readonly IMessageLink link;
    private readonly Func<string?>? pass;
    private readonly List<RoomMate> players = [];
    private readonly Dictionary<string, object?> properties = [];
    private readonly HashSet<byte> groups = [];

    /// <summary>How often this player has set a value that the server has not told back yet. So long his own one holds here.</summary>
    private readonly Dictionary<(int Owner, string Name), int> untold = [];

    private RoomGreeting? greeting;
    private string? toldPass;
    private ILinkPeer? server;
    private RoomFlags flags;
    private bool isLeaving;
    private bool isOver;

    /// <param name="link">Belongs to it from now on.</param>
    /// <param name="pass">What proves to the service who plays here; null, and null from it: nothing does. He may sign in later.</param>
    public RoomClient(IMessageLink link, Func<string?>? pass = null)
    {
        (this.link, this.pass) = (link, pass);
        link.Connected += HandleConnected;
        link.Disconnected += HandleDisconnected;
        link.Received += HandleMessage;
    }

    public string? RoomName { get; private set; }
    public byte MostPlayers { get; private set; }

    public RoomFlags Flags
    {
        get => flags;
        set
        {
            if (flags == value || RoomName == null)
                return;

            flags = value;
            Send(RoomMessage.Flags, value);
        }
    }

    public int OwnNumber { get; private set; }
    public int MasterNumber { get; private set; }
    public IReadOnlyList<RoomMate> Players => players;
    public IReadOnlyDictionary<string, object?> RoomProperties => properties;
    public int ServerTime => clock.Now;
    public int RoundTrip => server?.RoundTrip ?? 0;

    public event Action? Welcomed;
    public event Action? Entered;
    public event Action<RoomRefused>? Refused;
    public event Action<RoomMate>? Came;
    public event Action<RoomMate>? Went;
    public event Action<int, string, object?>? PropertyChanged;
    public event Action<int>? MasterSwitched;
    public event Action<int, string, object?[]>? Called;
    public event RoomStateHandler? StateCame;
    public event Action<string>? Lost;

    public void Greet(RoomGreeting greeting)
    {
        this.greeting = greeting;
        Send(RoomMessage.Greeting, greeting);
    }

    public void Wish(RoomWish wish) => Send(RoomMessage.Wish, wish);

    public void Leave()
    {
        LeaveRoom();
        isLeaving = true;
        server?.Send((ushort)RoomMessage.Leave, []);
    }

    public void SetProperty(int owner, string name, object? value)
    {
        if (ValuesOf(owner) is not { } values)
            return;

        values[name] = value;
        untold[(owner, name)] = untold.GetValueOrDefault((owner, name)) + 1;
        Send(RoomMessage.Properties, new RoomProperties(OwnNumber, owner, new Dictionary<string, object?> { [name] = value }));
    }

    public void BecomeMaster() => Send(RoomMessage.Master, new RoomMaster(OwnNumber));

    public void Call(int to, string method, params ReadOnlySpan<object?> arguments)
    {
        this.arguments.Clear().Packed(arguments.Length);
        foreach (object? argument in arguments)
            this.arguments.Value(argument);

        Send(RoomMessage.Call, new RoomCall(OwnNumber, to, method, this.arguments.Content.ToArray()));
    }

    public void SendState(int view, byte group, ReadOnlySpan<byte> state)
    {
        writer.Clear().Packed(view);
        writer.Byte(group);
        writer.Bytes(state);
        server?.SendLoosely((ushort)RoomMessage.ObjectState, writer.Content);
    }

    public void SetGroup(byte group, bool on)
    {
        if (on ? groups.Add(group) : groups.Remove(group))
            Send(RoomMessage.Group, new RoomGroup(group, on));
    }

    public bool IsGroupOn(byte group) => groups.Contains(group);

    public void Poll()
    {
        AskClock();
        TellPass();
        link.Poll();
    }

    public void Flush() => link.Flush();

    /// <summary>From now on it tells nothing, even inside of <see cref="Poll"/>.</summary>
    public void Dispose()
    {
        isOver = true;
        link.Dispose();
    }

    private void TellPass()
    {
        if (server == null || pass?.Invoke() is not { } now || now == toldPass)
            return;

        toldPass = now;
        Send(RoomMessage.Pass, new RoomPass(now));
    }

    private void Send<T>(RoomMessage message, T content) where T : IWireContent<T> => server?.Send(message, content, writer);

    private Dictionary<string, object?>? ValuesOf(int owner) =>
        owner == 0 && RoomName != null ? properties : players.Find(mate => mate.Number == owner)?.Properties;

    private void LeaveRoom()
    {
        (RoomName, OwnNumber, MasterNumber, MostPlayers) = (null, 0, 0, 0);
        players.Clear();
        properties.Clear();
        groups.Clear();
        untold.Clear();
    }
}
