using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Rooms;

/// <summary>
/// A room without a server, for one player, who is its master: so a match can be entered alone, and tests need no network. It
/// answers like a server, one frame later.
/// </summary>
public class RoomForOne : IRoomClient
{
    private readonly Queue<Action> answers = new();
    private readonly Dictionary<string, object?> properties = [];
    private readonly HashSet<byte> groups = [];
    private readonly List<RoomMate> players = [];

    public string? RoomName { get; private set; }

    public byte MostPlayers { get; private set; }

    public RoomFlags Flags { get; set; }

    public int OwnNumber => players is [var own, ..] ? own.Number : 0;

    public int MasterNumber => OwnNumber;

    public IReadOnlyList<RoomMate> Players => players;

    public IReadOnlyDictionary<string, object?> RoomProperties => properties;

    public int ServerTime => (int)(long)(Clock.RealNow * 1000) + 1;

    public int RoundTrip => 0;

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

    public void Greet(RoomGreeting greeting) => answers.Enqueue(() => Welcomed?.Invoke());

    public void Wish(RoomWish wish) => answers.Enqueue(() =>
    {
        // There is no room of anybody else.
        if (wish.Kind == RoomWishKind.Random)
        {
            Refused?.Invoke(new RoomRefused(wish.Kind, "NotFound"));
            return;
        }

        RoomName = wish.Name == "" ? "alone" : wish.Name;
        (MostPlayers, Flags) = (wish.MostPlayers, new RoomFlags(true, wish.Visible));
        players.Add(new RoomMate(1));
        foreach (var (name, value) in wish.Properties)
            properties[name] = value;

        Entered?.Invoke();
        foreach (var (name, value) in wish.Properties)
            PropertyChanged?.Invoke(0, name, value);
    });

    public void Leave()
    {
        RoomName = null;
        players.Clear();
        properties.Clear();
        groups.Clear();
        answers.Enqueue(() => Welcomed?.Invoke());
    }

    public virtual void SetProperty(int owner, string name, object? value)
    {
        if ((owner == 0 ? properties : players.Find(mate => mate.Number == owner)?.Properties) is not { } values)
            return;

        values[name] = value;
        answers.Enqueue(() => PropertyChanged?.Invoke(owner, name, value));
    }

    /// <summary>He is it already.</summary>
    public void BecomeMaster() { }

    public virtual void Call(int to, string method, params ReadOnlySpan<object?> arguments) { }

    public virtual void SendState(int view, byte group, ReadOnlySpan<byte> state) { }

    public void SetGroup(byte group, bool on)
    {
        if (on)
            groups.Add(group);
        else
            groups.Remove(group);
    }

    public bool IsGroupOn(byte group) => groups.Contains(group);

    public virtual void Poll()
    {
        for (int count = answers.Count; count > 0 && answers.TryDequeue(out var answer); count--)
            answer();
    }

    public void Flush() { }

    public void Dispose() => answers.Clear();

    // For rooms with somebody else in it

    protected void Join(RoomMate mate)
    {
        players.Add(mate);
        Came?.Invoke(mate);
    }

    protected void TellCall(int from, string method, object?[] arguments) => Called?.Invoke(from, method, arguments);

    protected void TellState(int view, ReadOnlySpan<byte> state) => StateCame?.Invoke(view, state);
}
