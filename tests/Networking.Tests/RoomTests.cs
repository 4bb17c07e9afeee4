using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Service.Rooms;
using Velmorin.Networking.Rooms;

namespace Kerbline.Networking.Tests;

/// <summary>Seats at a real room server, on a link inside this process.</summary>
public sealed class RoomTests : IDisposable
{
    private static readonly RoomGreeting greeting = new("app", "name,1,1.0", "none");

    private readonly HeadlessHost game = new();
    private readonly MemoryLink link = new();
    private readonly List<RoomClient> seats = [];
    private readonly List<string> complaints = [];
    private readonly Later clock = new();
    private readonly RoomServer server;

    public RoomTests() => server = new RoomServer(link, complaints.Add, clock);

    public void Dispose()
    {
        Assert.Empty(complaints);
        server.Dispose();
        game.Dispose();
    }

    [Fact]
    public void EightMeetInOneRoomAndHearEachOther()
    {
        var players = Enumerable.Range(0, 8).Select(_ => Enter()).ToArray();
        Assert.All(players, player => Assert.Equal(Enumerable.Range(1, 8), player.Players.Select(mate => mate.Number)));
        Assert.Equal(Enumerable.Range(1, 8), players.Select(player => player.OwnNumber));
        Assert.Single(players.Select(player => player.RoomName).Distinct());
        var heard = new List<string>();
        foreach (var player in players)
            player.Called += (from, method, values) => heard.Add($"{player.OwnNumber} hears {from}: {method} {string.Join(' ', values)}");

        players[2].Call(0, "Hello", 5, "a");
        players[2].Call(7, "Whisper");
        Poll();
        Assert.Equal(8, heard.Count);
        Assert.Contains("1 hears 3: Hello 5 a", heard);
        Assert.Contains("7 hears 3: Whisper ", heard);
        Assert.DoesNotContain(heard, line => line.StartsWith("3 ", StringComparison.Ordinal));

        int[] clocks = [.. players.Select(player => player.ServerTime)];
        Assert.InRange(clocks.Max() - clocks.Min(), 0, 10);
        Assert.NotEqual(Enter().RoomName, players[0].RoomName); // the ninth finds it full
    }

    [Fact]
    public void AValueIsThereAtOnceAndTheServersOrderIsTheTruth()
    {
        var (first, second) = (Enter(), Enter());
        var told = new List<object?>();
        second.PropertyChanged += (_, _, value) => told.Add(value);
        first.SetProperty(0, "who", 1);
        second.SetProperty(0, "who", 2);
        Assert.Equal((1, 2), (first.RoomProperties["who"], second.RoomProperties["who"]));
        Poll();
        Assert.Equal((2, 2), (first.RoomProperties["who"], second.RoomProperties["who"]));
        Assert.Equal([1, 2], told);

        // What he said last holds for him, while the server still tells what he said before.
        bool hasFlickered = false;
        first.PropertyChanged += (_, _, _) => hasFlickered |= first.Players[1].Properties["#LevelLoaded"] is not true;
        first.SetProperty(2, "#LevelLoaded", false);
        first.SetProperty(2, "#LevelLoaded", true);
        Poll();
        Assert.False(hasFlickered);

        first.SetProperty(0, "who", null);
        Poll();
        var late = Enter();
        Assert.DoesNotContain("who", late.RoomProperties.Keys);
        Assert.Equal(true, late.Players[1].Properties["#LevelLoaded"]);
    }

    [Fact]
    public void AMasterWhoGoesIsFollowedByOneWhoDrives()
    {
        var players = Enumerable.Range(0, 4).Select(_ => Enter()).ToArray();
        Assert.All(players, player => Assert.Equal(1, player.MasterNumber));
        players[1].SetProperty(2, "#LevelLoaded", true); // he still waits to hear what is there
        players[2].SetProperty(3, "#LevelLoaded", true);
        players[2].SetProperty(3, "#Started", true);
        var news = new List<string>();
        players[1].Went += mate => news.Add($"went {mate.Number}");
        players[1].MasterSwitched += number => news.Add($"master {number}");
        players[0].Dispose();
        Poll();
        Assert.Equal(["went 1", "master 3"], news);

        // Nobody takes it from him while he drives, nor says of him that he does not.
        players[2].SetProperty(0, "#MissionPack", "Halvesk");
        players[3].SetProperty(3, "#LevelLoaded", false);
        players[3].BecomeMaster();
        Poll();
        Assert.Equal((3, 3), (players[1].MasterNumber, players[3].MasterNumber));

        players[2].SetProperty(0, "#MissionPack", null);
        players[2].SetProperty(3, "#LevelLoaded", false);
        players[3].BecomeMaster();
        Poll();
        Assert.Equal(4, players[1].MasterNumber);

        // Nor of a guest who has said himself that he drives.
        players[2].SetProperty(3, "#LevelLoaded", true);
        players[1].SetProperty(3, "#LevelLoaded", null);
        Poll();
        Assert.Equal(true, Enter().Players.Single(mate => mate.Number == 3).Properties["#LevelLoaded"]);
        players[3].Leave();
        players[2].Leave();
        Poll();
        Assert.Equal((2, 0), (players[1].MasterNumber, players[3].OwnNumber));
        Assert.Equal(6, Enter().OwnNumber); // numbers are never given again
    }

    [Fact]
    public void ChanceLeadsNobodyBackIntoARoomThatHeHasLeft()
    {
        var (master, guest) = (Enter(), Enter());
        string room = master.RoomName!;
        guest.Leave();
        Poll();
        guest.Wish(Any(RoomWishKind.Random)); // refused, so he gets a new one
        Poll();
        Assert.NotNull(guest.RoomName);
        Assert.NotEqual(room, guest.RoomName);
        Assert.Equal(room, Enter().RoomName);
        guest.Leave();
        Poll();
        guest.Wish(Any(RoomWishKind.Named) with { Name = room });
        Poll();
        Assert.Equal(room, guest.RoomName);
    }

    /// <summary>One word of a stranger would close the town for all who come. So would a master who does nothing.</summary>
    [Fact]
    public void AMatchBelongsToItsMasterAsLongAsHeIsThere()
    {
        var (idler, master, stranger) = (Enter(), Enter(), Enter());
        idler.SetProperty(1, "#LevelLoaded", true); // he only says so
        master.BecomeMaster();
        Poll();
        master.SetProperty(0, "#MissionPack", "Halvesk");
        Poll();
        stranger.SetProperty(0, "#MissionPack", "Nothing");
        stranger.SetProperty(2, "#Name", "I am a cheat");
        stranger.SetProperty(0, "changeMasterToID", 3);
        stranger.BecomeMaster();
        Poll();
        var late = Enter();
        Assert.Equal((2, "Halvesk", 3), (late.MasterNumber, late.RoomProperties["#MissionPack"], late.RoomProperties["changeMasterToID"]));
        Assert.DoesNotContain("#Name", late.Players[1].Properties.Keys);
        Assert.Equal(("Halvesk", null), (stranger.RoomProperties["#MissionPack"], stranger.Players[1].Properties["#Name"])); // he hears what holds

        clock.Minutes++;
        Assert.NotEqual(master.RoomName, Enter().RoomName); // nobody would let him in
        late.SendState(4002, 0, [1]);
        Poll();
        Assert.Equal((4, 4), (master.MasterNumber, late.MasterNumber));
        Assert.Equal(master.RoomName, Enter().RoomName);
    }

    [Fact]
    public void NobodyFillsARoomOrTheServer()
    {
        var (master, guest) = (Enter(), Enter());
        for (int i = 0; i < 40; i++)
        {
            guest.SetProperty(0, $"{i}{new string('a', 200)}", new string('b', 250));
            guest.SetProperty(1, $"{i}", i);
            if (i < 20)
                guest.SetProperty(2, $"{i}{new string('a', 200)}", ""); // some too many

            Poll();
        }

        master.SetProperty(0, "mission", "one");
        master.SetProperty(1, "name", "Ada");
        Poll();
        var late = Enter();
        Assert.Equal((master.RoomName, "one", "Ada"), (late.RoomName, late.RoomProperties["mission"], late.Players[0].Properties["name"]));

        string[] addresses = [.. Enumerable.Repeat("192.0.2.1", 150), "192.0.2.2"];
        var strangers = addresses.Select(link.Join).ToArray();
        for (int round = 0; round < 3; round++)
        {
            server.Poll();
            foreach (var stranger in strangers)
                stranger.Poll();
        }

        Assert.Equal(100, strangers[..150].Count(stranger => stranger.Peers.Count > 0));
        Assert.Single(strangers[^1].Peers);
    }

    /// <summary>On a long way nobody hears so much, and whoever cannot keep up is lost.</summary>
    [Fact]
    public void NobodyDrownsTheOthers()
    {
        const int list = 38_000, most = 60_000; // all objects of a large match, for somebody who comes; and as long as a call can be
        RoomClient[] players = [.. Enumerable.Range(0, 8).Select(_ => Enter())];
        clock.Minutes++;
        int heard = 0;
        foreach (var player in players)
            player.Called += (_, _, _) => heard++;

        for (int player = 2; player <= 8; player++)
            players[0].Call(player, "list", new byte[list]);

        Poll();
        Assert.Equal(7, heard);
        for (int i = 0; i < 18; i++)
            players[1].Call(1, "noise", new byte[most]);

        Poll();
        Assert.InRange(heard, 8, 13);
    }

    [Fact]
    public void TheServiceHearsWhoDrivesWithOthers()
    {
        var seen = new List<string>();
        server.CompanySeen += drivers => seen.AddRange(drivers.Select(driver => driver.Pass));
        foreach (string name in new[] { "Ada", "Ben", "Eva" })
        {
            var seat = new RoomClient(link.Join(), () => name);
            seats.Add(seat);
            seat.Greet(greeting);
            Poll();
            seat.Wish(Any(RoomWishKind.New));
        }

        Pass();
        Assert.Empty(seen);
        seats[0].SetProperty(1, "#LevelLoaded", true);
        Drive(0, 1, 2);
        Pass();
        Assert.Empty(seen); // alone on the road
        seats[1].SetProperty(2, "#LevelLoaded", true);
        seats[2].SetProperty(3, "#LevelLoaded", true);
        Drive(0, 1);
        Pass();
        Assert.Equal(["Ada", "Ben"], seen); // Eva's car stands
        Pass();
        Assert.Equal(2, seen.Count);

        void Drive(params int[] players)
        {
            foreach (var (player, metres) in players.SelectMany(player => new[] { (player, 0), (player, 15), (player, 30) }))
            {
                var state = new WireWriter();
                state.Float(1);
                state.Vector(new Vector3(metres, 0, 0));
                seats[player].SendState((player + 1) * 1000 + 2, 0, state.Content);
            }
        }

        void Pass()
        {
            Poll();
            clock.Minutes++;
            server.Poll();
        }
    }

    [Fact]
    public void OnlyTheMasterClosesARoomAndOnlyOwnersMoveThings()
    {
        var (master, other) = (Enter(), Enter());
        other.Flags = new RoomFlags(false, false);
        Poll();
        Assert.Equal((new RoomFlags(true, true), new RoomFlags(true, true)), (master.Flags, other.Flags));
        master.Flags = new RoomFlags(false, true);
        Poll();
        Assert.Equal(master.Flags, other.Flags);
        Assert.NotEqual(master.RoomName, Enter().RoomName);

        var moved = new List<int>();
        master.StateCame += (view, _) => moved.Add(view);
        other.StateCame += (view, _) => moved.Add(view);
        other.SendState(2001, 0, [1]);
        other.SendState(1001, 0, [1]); // not his
        other.SendState(7, 0, [1]); // the room's
        master.SendState(7, 0, [1]);
        master.SendState(1002, 10, [1]); // nobody else wants this group yet
        Poll();
        other.SetGroup(10, true);
        Poll();
        master.SendState(1003, 10, [1]);
        Poll();
        Assert.Equal([2001, 7, 1003], moved);
    }

    [Fact]
    public void RoomsAreFoundByNameOrByWhatTheyShow()
    {
        var house = new RoomWish(RoomWishKind.Named, "house", "", "", 2, false, Nothing, []);
        var named = Enter(house);
        Assert.Equal(1, Enter(house, "name,2,1.0").OwnNumber); // a newer game, which others would not understand
        var friend = Enter(house, "name of next week,1,1.0");
        Assert.Equal(("house", 2), (friend.RoomName, friend.OwnNumber));
        Assert.Equal("Full", Refusal(house));

        Enter(new RoomWish(RoomWishKind.New, "", "fast", "", 4, true, new Dictionary<string, object?> { ["C0"] = 3 }, ["C0"]));
        Assert.Equal("NotFound", Refusal(Search("fast", "C0 = 4")));
        Assert.Equal("NotFound", Refusal(Search("", "C0 = 3")));
        Assert.Equal("NotFound", Refusal(Search("fast", "C0 = 3") with { MostPlayers = 3 }));
        Assert.Equal("BadFilter", Refusal(Search("fast", "C0 == 3")));
        Assert.Equal(2, Enter(Search("fast", "C0 BETWEEN 1 AND 5")).OwnNumber);

        named.Leave();
        friend.Leave();
        Poll();
        Assert.Equal(1, Enter(house).OwnNumber); // a new one

        static RoomWish Search(string lobby, string filter) => new(RoomWishKind.Random, "", lobby, filter, 4, true, Nothing, []);
    }

    private sealed class Later : TimeProvider
    {
        public int Minutes { get; set; }

        public override long GetTimestamp() => base.GetTimestamp() + Minutes * 60 * TimestampFrequency;
    }

    private static Dictionary<string, object?> Nothing => [];

    private static RoomWish Any(RoomWishKind kind) => new(kind, "", "", "", 8, true, Nothing, []);

    /// <summary>Into any room or the one that is wished for; where there is none, into a new one.</summary>
    private RoomClient Enter(RoomWish? wish = null, string? version = null)
    {
        var seat = Connect(version);
        seat.Refused += _ => seat.Wish(Any(RoomWishKind.New));
        seat.Wish(wish ?? Any(RoomWishKind.Random));
        Poll();
        Assert.NotNull(seat.RoomName);
        return seat;
    }

    private string Refusal(RoomWish wish)
    {
        string cause = "";
        var seat = Connect();
        seat.Refused += refusal => cause = refusal.Cause;
        seat.Wish(wish);
        Poll();
        return cause;
    }

    private RoomClient Connect(string? version = null)
    {
        var seat = new RoomClient(link.Join());
        seats.Add(seat);
        seat.Greet(greeting with { Version = version ?? greeting.Version });
        Poll();
        return seat;
    }

    private void Poll()
    {
        for (int round = 0; round < 8; round++)
        {
            server.Poll();
            foreach (var seat in seats)
                seat.Poll();
        }
    }
}
