using System.Net;
using System.Net.Sockets;
using System.Text;
using Kerbline.Content.Measures.Matches;
using Kerbline.Content.Screens.Together;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using Velmorin.Networking.Messages;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A whole game that looks for others in the own network, finds nobody, and becomes the host of those who come.</summary>
public sealed class OwnNetwork : IDisposable
{
    private readonly MemoryLink link = new();
    private readonly FastTime time = new();
    private readonly List<Guest> guests = [];
    private readonly HeadlessHost game;

    public OwnNetwork() => game = new HeadlessHost(new HostOptions
    {
        Start = () =>
        {
            LinkQuality.Time = time;
            LinkQuality.Inside = link;
            NetworkConfiguration.OwnPort = 20000 + Environment.ProcessId % 20000 * 2;
            GameStart.Begin(new StartChoice());
        }
    })
    { FrameTime = 1 / 30f };

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoComesWhileTheyDriveDrivesWithThem()
    {
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        MultiplayerModule.ChooseWeeklyPack();
        ((TogetherWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow)!).FindNear();
        Step(() => Networking.isMasterClient, limit: 6); // nobody was there
        Assert.Equal("Guest_0", Networking.myPlayer!.GetPlayerProperty(MultiplayerModule.PlayerNamePropertyKey)); // nor a service that names him

        var first = Come();
        Step(() => Networking.players.Length == 2, limit: 1);
        MultiplayerCommands.StartGame();
        Step(() => first.Launches == 1, limit: 1);
        first.Load();
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Assert.DoesNotContain(MultiplayerModule.trafficCars, car => car.Object.Active); // it would stand where the guest's car is to come
        Step(() => MultiplayerTrophyManager.EventRunning && MultiplayerModule.trafficCars.Any(car => car.Object.Active), limit: 5);
        first.Set(MultiplayerModule.PlayerStartedKey, true);

        // Whoever has switched on his engine and stands still does not beat those who drive.
        first.Set(MultiplayerModule.PlayerScorePropertyKey, 20);
        first.Set(MultiplayerModule.PlayerDrivenKey, false);
        Step(() => MultiplayerLeaderboard.GetPlayerScores()[0].Score == 20, limit: 1);
        var car = MultiplayerModule.GetLocalCar()!;
        car.Object.Get<Vehicle>()!.JumpTo(car.Transform.Position + new Vector3(0, 1, 20), car.Transform.Rotation);
        Step(() => MultiplayerLeaderboard.GetPlayerScores()[0].Player == Networking.myPlayer, limit: 1);
        var beside = Core.UI.GetWindow<MultiplayerEventInfoPopup>()!;
        Step(() => beside.table.Object.GetAllInChildren<Label>(inactiveToo: true).Count(label => label.LocaleKey == "matchStands") == 1, limit: 1); // no 20 below a 0

        // He is the host: whoever leaves by mistake does not end it for all.
        ((EndScreenEventWindow)Core.UI.GetWindow(WindowKeys.EventEnd)!).ProcessBackRequest();
        Step(() => Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 1);
        Step(() => Core.UI.GetCurrentFocusedWindow() is MessageDialogWindow { IsEnabled: true }, limit: 1);
        game.Input.Tap(Keys.Escape);
        Step(() => !Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 1);
        Assert.Equal((true, 2), (MultiplayerModule.gameStarted, Networking.players.Length));

        // Whoever comes now, or comes back, hears where they drive and what is there. They read that he drives, and go on.
        ComfortPoints.Instance!.currentPoints = 500;
        first.Dispose();
        Step(() => Networking.players.Length == 1, limit: 1);
        var late = Come();
        Step(() => late.Pack != null, limit: 1);
        Assert.Equal(GameplaySettings.MissionPack.Value!.PackName, late.Pack);
        Assert.Contains(car.view.viewID, late.Things);
        Assert.Contains(late.Things, view => MultiplayerModule.trafficCars.Any(traffic => traffic.view.viewID == view));
        late.Set(MultiplayerModule.PlayerNamePropertyKey, "Ben");
        late.Load();
        late.Set(MultiplayerModule.PlayerStartedKey, true);
        Step(() => beside.news.Object.Active && beside.newsText.text.StartsWith("Ben ", StringComparison.Ordinal), limit: 1);
        late.Say(MultiplayerMessageType.LaunchGameScene, late.Pack); // only the host may
        game.StepSeconds(12);
        Assert.Equal((true, true, 0), (MultiplayerModule.gameStarted, MultiplayerTrophyManager.EventRunning, late.Launches));
        Assert.Equal(car, MultiplayerModule.GetLocalCar());
        Assert.InRange(ComfortPoints.Instance!.currentPoints, 300, 500); // he stands in the traffic

        // Whoever only looks into the car park is no news on the road.
        var visitor = Come();
        Step(() => Networking.players.Length == 3, limit: 1);
        visitor.Dispose();
        Step(() => Networking.players.Length == 2, limit: 1);
        Assert.False(beside.news.Object.Active);
        Assert.Empty(game.Errors);
    }

    /// <summary>They had looked at the same moment, and each waited for the other.</summary>
    [Fact]
    public void OfTwoHostsWhoAreAloneOneGoesToTheOther()
    {
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        MultiplayerCommands.ConnectNearby();
        Step(() => Networking.isMasterClient, limit: 6);
        Step(() => Hears("127.0.0.2"), limit: 2);
        Assert.Empty(game.Errors);
    }

    /// <summary>Twelve who look at once are more than one car park holds: those who were too many waited there alone, each in his own.</summary>
    [Fact]
    public void WhomAFullHostSendsAwayGoesToTheNext()
    {
        link.Connected += peer => peer.Close();
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        MultiplayerCommands.ConnectNearby();
        Step(() =>
        {
            Hears("127.0.0.2");
            link.Poll();
            return Networking.isMasterClient;
        }, limit: 12);
        Assert.False(Hears("127.0.0.2"));
        game.StepSeconds(1);
        Assert.True(Networking.isMasterClient); // he knows that one
        game.StepSeconds(6);
        Step(() => Hears("127.0.0.2"), limit: 2); // who was silent, and has a place again
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AHostDrivesHoweverLongHeHasLoaded()
    {
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        MultiplayerModule.ChooseWeeklyPack();
        MultiplayerCommands.ConnectAsServer();
        MultiplayerCommands.StartGame();
        Step(() => Core.States.IsSwitchingState, limit: 5);
        game.Step(frameTime: 40); // seconds
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Assert.Empty(game.Errors);
    }

    /// <summary>His message is still on its way when the event ends: each of them read that he had won.</summary>
    [Fact]
    public void ATrophyOfTheLastMomentCountsForAll()
    {
        var guest = DriveUntilTheEventEnds();
        guest.Set(MultiplayerModule.PlayerScorePropertyKey, 70);
        ComfortPoints.Instance!.currentPoints = 90; // too late
        Step(() => Core.UI.GetWindow(WindowKeys.EventEnd) is { IsVisible: true }, limit: 2);
        Assert.Equal([70, 60], MultiplayerTrophyManager.Instance!.Final!.Select(entry => entry.Score));
        Assert.Equal(0, PropertyKeys.MultiplayerWinTotal.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoLosesTheOthersBeforeTheResultsComeIsPaid()
    {
        DriveUntilTheEventEnds();
        float experience = PropertyKeys.Experience.Value;
        Networking.Disconect("The cable is out", isSilent: false);
        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is { IsVisible: true }, limit: 5);
        Assert.Equal(1, MultiplayerModule.Share?.Place);
        Assert.NotEqual(experience, PropertyKeys.Experience.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OneGuestWhoNeverLoadsKeepsNobodyFromTheRoad()
    {
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        MultiplayerModule.ChooseWeeklyPack();
        MultiplayerCommands.ConnectAsServer();
        var (first, second) = (Come(), Come());
        Step(() => Networking.players.Length == 3, limit: 1);
        second.Set(MultiplayerModule.PlayerStartedKey, true); // which is not true
        MultiplayerCommands.StartGame();
        Step(() => first.Launches == 1, limit: 1);
        first.Load();
        Step(() => MultiplayerModule.gameStarted, limit: 90);
        Step(() => first.Starts == 1, limit: 1);
        game.StepSeconds(35);
        Assert.Equal((true, 3), (MultiplayerModule.gameStarted, Networking.players.Length));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoClosesTheGameInTheCarParkLeavesNoError()
    {
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        ((TogetherWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow)!).FindNear();
        Step(() => Networking.isMasterClient && Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true, IsEnabled: true }, limit: 6);
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    /// <summary>A host calls from there. Whether the game goes to him.</summary>
    private static bool Hears(string address)
    {
        using var host = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        host.Bind(new IPEndPoint(IPAddress.Parse(address), 0));
        host.SendTo(Encoding.ASCII.GetBytes(address), new IPEndPoint(IPAddress.Loopback, NetworkConfiguration.discoveryPort));
        return NetworkConnector.client?.currentConnectedServer?.ipAdress == address;
    }

    /// <summary>With one guest. The results are not there yet.</summary>
    private Guest DriveUntilTheEventEnds()
    {
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60);
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (12, 60);
        MultiplayerModule.ChooseWeeklyPack();
        MultiplayerCommands.ConnectAsServer();
        var guest = Come();
        Step(() => Networking.players.Length == 2, limit: 1);
        MultiplayerCommands.StartGame();
        Step(() => guest.Launches == 1, limit: 1);
        guest.Load();
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 60);
        guest.Set(MultiplayerModule.PlayerStartedKey, true);
        Networking.myPlayer!.SetPlayerProperty(MultiplayerModule.PlayerDrivenKey, true);
        ComfortPoints.Instance!.currentPoints = 60;
        Step(() => !MultiplayerTrophyManager.EventRunning, limit: 15);
        float end = Networking.timestamp;
        Step(() => Networking.timestamp > end + 0.2f, limit: 1);
        return guest;
    }

    private Guest Come()
    {
        var guest = new Guest(link.Join());
        guests.Add(guest);
        return guest;
    }

    private void Step(Func<bool> isDone, float limit)
    {
        for (float seconds = 0; !isDone(); seconds += game.FrameTime)
        {
            Assert.True(seconds < limit, $"It takes too long. {string.Join('\n', game.Errors.Select(line => line.Text))}");
            time.Advance(game.FrameTime);
            game.Step();
            foreach (var guest in guests)
                guest.Poll();
        }
    }

    /// <summary>What another program says and hears.</summary>
    private sealed class Guest : IDisposable
    {
        private readonly MemoryLink link;
        private readonly WireWriter writer = new();
        private int number;

        public Guest(MemoryLink link)
        {
            this.link = link;
            link.Received += (_, id, content) => Hear(id, content);
        }

        public int Launches { get; private set; }

        /// <summary>How often he has heard that all drive off.</summary>
        public int Starts { get; private set; }

        /// <summary>Where they drive; null before the host does.</summary>
        public string? Pack { get; private set; }

        /// <summary>Views.</summary>
        public List<int> Things { get; } = [];

        public void Poll() => link.Poll();

        public void Load()
        {
            Set(MultiplayerModule.IsLevelLoadedKey, true);
            Say(MultiplayerMessageType.SceneLoaded, number);
        }

        public void Say(int code, object? value) =>
            link.Peers[0].Send(CustomMessages.publicMessage, new PublicMessage(code, value, null, null), writer);

        public void Set(string name, object value) =>
            link.Peers[0].Send(CustomMessages.propertyChanged, new PropertyChanged(true, number, name, value), writer);

        public void Dispose() => link.Dispose();

        private void Hear(ushort id, ReadOnlySpan<byte> content)
        {
            if (id == CustomMessages.connectingInfo && WireSending.TryRead<ConnectingInfo>(content, out var info))
                number = info.myID;
            else if (id == CustomMessages.propertyChanged && WireSending.TryRead<PropertyChanged>(content, out var change))
                Pack = change is { propertyName: MultiplayerModule.MissionPackKey, propertyValue: string pack } ? pack : Pack;
            else if (id == CustomMessages.networkViewCreate && WireSending.TryRead<NetworkViewCreate>(content, out var made))
                Things.Add(made.networkViewID);
            else if (id == CustomMessages.publicMessage && WireSending.TryRead<PublicMessage>(content, out var message))
            {
                Launches += message.messageID == MultiplayerMessageType.LaunchGameScene ? 1 : 0;
                Starts += message.messageID == MultiplayerMessageType.StartGame ? 1 : 0;
            }
        }
    }
}
