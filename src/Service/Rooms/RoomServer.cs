using System.Diagnostics;
using Kerbline.Contracts.Rooms;

namespace Kerbline.Service.Rooms;

/// <summary>
/// Where matches meet: it keeps rooms with their players and properties and passes on what they say. It knows no rules of the game.
/// Rooms live in memory and go with their last player.
/// </summary>
/// <remarks>
/// Who may do what. Everybody: set his own properties, call others, send states of his own objects. The master: also those of the others, but for
/// their "#LevelLoaded", and of the room. As long as the room has no "#MissionPack" everybody may set its properties, too, and become master;
/// afterwards only "changeMasterToID". All else is dropped: somebody may have sent it before he heard that he is no longer the master. What
/// cannot be read, or is too much, counts as a mistake.
/// A new master is the first with "#Started" true, else with "#LevelLoaded", else the lowest number. One of whom nothing moves for half a minute
/// loses his match to whoever drives there or asks for it, and nobody is led there by chance.
/// Nor is anybody led back into a room that he has left without ending the connection, except from one query of a named lobby to the next.
/// </remarks>
public sealed class RoomServer : IDisposable
{
    /// <summary>Milliseconds between two looks at the link, with players and without.</summary>
    private const int busyPause = 2, idlePause = 20;

    private readonly long began;
    private readonly TimeProvider time;
    private readonly WireWriter writer = new();
    private readonly IMessageLink link;
    private readonly Action<string> log;

    private readonly Seats seats = new(ofEach: 1);

    /// <summary>The oldest first.</summary>
    private readonly List<Room> rooms = [];

    /// <summary>Somebody who comes again and again does not fill the log.</summary>
    private static readonly TimeSpan silence = TimeSpan.FromMinutes(1);

    /// <summary>Between two looks at who drives with whom.</summary>
    private static readonly TimeSpan glance = TimeSpan.FromSeconds(30);

    private (string Address, long At) lastSentAway = ("", 0);
    private long lastGlance;
    private Thread? worker;
    private volatile bool isOver;
    private volatile int players;

    /// <summary>Does nothing by itself: call <see cref="Poll"/>. For tests, on any link.</summary>
    /// <param name="log">Null: the program's own error text.</param>
    /// <param name="time">Null: the computer's own.</param>
    public RoomServer(IMessageLink link, Action<string>? log = null, TimeProvider? time = null)
    {
        (this.link, this.log, this.time) = (link, log ?? Console.Error.WriteLine, time ?? TimeProvider.System);
        began = lastGlance = this.time.GetTimestamp();
        link.Connected += Admit;
        link.Disconnected += (peer, _) => Forget(peer);
        link.Received += HandleMessage;
    }

    /// <summary>0 on a link without ports.</summary>
    public int Port => (link as UdpLink)?.Port ?? 0;

    /// <summary>Those who play now.</summary>
    public int Players => players;

    /// <summary>Twice a minute: passes of all who drive with others, and in which room. On the thread of the rooms.</summary>
    public event Action<IReadOnlyList<(string Pass, string Room)>>? CompanySeen;

    /// <summary>Works on a thread of its own until it is disposed.</summary>
    /// <param name="problem">One sentence for the log when the answer is null.</param>
    public static RoomServer? Start(RoomServerOptions options, out string problem)
    {
        problem = "";
        if (UdpLink.Listen(options.Port, RoomGreeting.Key, options.Everywhere) is not { } link)
        {
            problem = $"There can be no rooms for driving together: another program uses UDP port {options.Port}.";
            return null;
        }

        var server = new RoomServer(link, options.Log);
        server.worker = new Thread(server.Work) { IsBackground = true, Name = "Rooms" };
        server.worker.Start();
        return server;
    }

    /// <summary>Handles what has come in.</summary>
    public void Poll()
    {
        link.Poll();
        if (time.GetElapsedTime(lastGlance) < glance)
            return;

        lastGlance = time.GetTimestamp();
        (string Pass, string Room)[] drivers = [.. rooms.SelectMany(room => room.TakeCompany().Select(pass => (pass, room.Id))).DistinctBy(driver => driver.pass)];
        if (drivers.Length > 0)
            CompanySeen?.Invoke(drivers);
    }

    /// <summary>All who play are told that the connection has ended.</summary>
    public void Dispose()
    {
        isOver = true;
        worker?.Join();
        link.Dispose();
    }

    private void Work()
    {
        while (!isOver)
        {
            Poll();
            Thread.Sleep(link.Peers.Count > 0 ? busyPause : idlePause);
        }
    }

    private void Admit(ILinkPeer peer)
    {
        if (seats.Enter(peer.Address))
            peer.Owner = new Guest(peer, time);
        else
            peer.Close();
    }

    private void Forget(ILinkPeer peer)
    {
        LeaveRoom(peer.Owner as Guest);
        seats.Leave(peer.Address);
    }

    private void HandleMessage(ILinkPeer from, ushort message, ReadOnlySpan<byte> content)
    {
        if (from.Owner is not Guest { Conduct.IsBearable: true } guest)
            return; // he is being sent away

        try
        {
            if (guest.Conduct.MaySend((RoomMessage)message == RoomMessage.ObjectState, content.Length) && !TryHandle(guest, (RoomMessage)message, content))
                guest.Conduct.AddMistake();
        }
        catch (Exception error)
        {
            guest.Conduct.AddMistake();
            log($"Message {message} of a player failed: {error}");
        }

        if (guest.Conduct.IsBearable)
            return;

        if (from.Address != lastSentAway.Address || Stopwatch.GetElapsedTime(lastSentAway.At) > silence)
        {
            log($"{from.Address} sends what no game would, and is sent away.");
            lastSentAway = (from.Address, Stopwatch.GetTimestamp());
        }

        LeaveRoom(guest);
        from.Close();
    }

    /// <summary>False when it makes no sense.</summary>
    private bool TryHandle(Guest guest, RoomMessage message, ReadOnlySpan<byte> content)
    {
        switch (message)
        {
            case RoomMessage.Greeting when WireSending.TryRead<RoomGreeting>(content, out var greeting):
                guest.Greeting ??= greeting;
                Welcome(guest);
                return true;
            case RoomMessage.AskClock when WireSending.TryRead<RoomClockQuestion>(content, out var question):
                guest.Peer.Send(RoomMessage.Clock, new RoomClock(question.Asked, Milliseconds), writer);
                return true;
            case RoomMessage.Wish when WireSending.TryRead<RoomWish>(content, out var wish):
                Fulfil(guest, wish);
                return true;
            case RoomMessage.Leave when content.IsEmpty:
                var left = guest.Room;
                LeaveRoom(guest);
                if (left is { IsEmpty: false })
                    guest.LeftRooms.Add(left.Id);

                Welcome(guest);
                return true;
            case RoomMessage.Group when WireSending.TryRead<RoomGroup>(content, out var group):
                if (group.On)
                    guest.Groups.Add(group.Group);
                else
                    guest.Groups.Remove(group.Group);

                return true;
            case RoomMessage.Pass when WireSending.TryRead<RoomPass>(content, out var pass):
                guest.Pass = pass.Pass;
                return true;
            case RoomMessage.Properties when WireSending.TryRead<RoomProperties>(content, out var change):
                return guest.Room?.SetProperties(guest, change) ?? true;
            case RoomMessage.Flags when WireSending.TryRead<RoomFlags>(content, out var flags):
                guest.Room?.SetFlags(guest, flags);
                return true;
            case RoomMessage.Master when WireSending.TryRead<RoomMaster>(content, out var master):
                if (master.Number == guest.Number)
                    guest.Room?.TakeOver(guest);

                return true;
            case RoomMessage.Call when WireSending.TryRead<RoomCall>(content, out var call):
                guest.Room?.Call(guest, call);
                return true;
            case RoomMessage.ObjectState:
                return TryPassState(guest, content);
            default:
                return false;
        }
    }

    private static bool TryPassState(Guest guest, ReadOnlySpan<byte> content)
    {
        var reader = new WireReader(content);
        var (view, group) = (reader.Packed(), reader.Byte());
        var state = reader.Part();
        bool isGood = state.Length <= WireLimits.State && reader.IsWhole;
        if (isGood)
            guest.Room?.PassState(guest, view, group, state, content);

        return isGood;
    }

    private int Milliseconds => unchecked((int)(long)time.GetElapsedTime(began).TotalMilliseconds + 1);

    private static void Welcome(Guest guest)
    {
        if (guest.Room == null)
            guest.Peer.Send((ushort)RoomMessage.Welcome, []);
    }

    private void Fulfil(Guest guest, RoomWish wish)
    {
        string refusal = guest is { Greeting: { } greeting, Room: null } ? Enter(guest, greeting, wish) : "NotNow";
        if (refusal != "")
            guest.Peer.Send(RoomMessage.Refused, new RoomRefused(wish.Kind, refusal), writer);
        else
            players++;
    }

    /// <summary>Empty when he is in; else the cause in one word.</summary>
    private string Enter(Guest guest, RoomGreeting greeting, RoomWish wish)
    {
        // Two who found nothing both want a new room: the second one meets the first.
        bool isForAnybody = wish is { Kind: RoomWishKind.New, Name: "", Lobby: "", Visible: true };
        if (wish.Kind == RoomWishKind.Random || isForAnybody)
        {
            if (LobbyFilter.Read(wish.Filter) is not { } filter)
                return "BadFilter";

            var found = rooms.Find(room => room.Greeting == greeting && room.Lobby == wish.Lobby && room.Flags is { Open: true, Visible: true }
                && !room.IsFull && !room.IsForsaken
                && (wish.Lobby == "" ? !guest.LeftRooms.Contains(room.Id) : room.MostPlayers == wish.MostPlayers) && filter.Fits(room.Listed));
            if (found != null)
                return found.TryAdd(guest) ? "" : "TooLarge";

            if (!isForAnybody)
                return "NotFound";
        }

        var known = rooms.Find(room => room.Name == wish.Name && room.Greeting.IsSameBuild(greeting));
        if (known != null)
        {
            return wish.Kind == RoomWishKind.New ? "Exists"
                : !known.Flags.Open ? "Closed"
                : known.IsFull ? "Full"
                : known.TryAdd(guest) ? "" : "TooLarge";
        }

        if (wish.MostPlayers == 0 || wish.Properties.Values.Any(value => value is byte[]))
            return "Impossible";

        var made = new Room(wish.Name == "" ? FreeName(greeting) : wish.Name, greeting, wish, time);
        if (!made.IsSound)
            return "TooLarge";

        made.TryAdd(guest);
        rooms.Add(made);
        return "";
    }

    private string FreeName(RoomGreeting greeting)
    {
        string name = RoomCode.Make();
        while (rooms.Exists(room => room.Name == name && room.Greeting.IsSameBuild(greeting)))
            name = RoomCode.Make();

        return name;
    }

    private void LeaveRoom(Guest? guest)
    {
        if (guest?.Room is not { } room)
            return;

        players--;
        room.Remove(guest);
        if (room.IsEmpty)
            rooms.Remove(room);
    }
}
