using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Shop;
using Kerbline.Content.Screens.Together;
using Kerbline.Contracts;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using NewGarage;
using OBRIN;
using PM;
using TarvoStore;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Matches;

/// <summary>From the main menu over the car park of a room onto the road, through an event, and back; by keyboard.</summary>
public sealed class WayIntoMatch
{
    [Fact]
    public void ANewTownOfTheWeekIsToldOnce()
    {
        using var run = new DuelRun();
        var game = run.Game;
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        var told = Core.Data.GetProperty("lastMultiplayerMap", "empty", Persistence.CloudName);
        foreach (string? known in (string?[])[null, null, "a town of last week", null])
        {
            told.Value = known ?? told.Value;
            Core.UI.HideWindow(WindowKeys.MainMenu);
            game.StepSeconds(1);
            Core.UI.ShowWindow(WindowKeys.MainMenu);
            game.StepSeconds(2);
            if (Core.UI.GetWindow("DailyBonus") is { IsVisible: true } bonus) // comes first, and alone
                bonus.Hide();

            Assert.Equal(known != null, Core.UI.GetWindow(WindowKeys.NewTown)!.IsVisible);
            game.StepSeconds(1);
            if (known == null)
                continue;

            game.Input.Tap(Keys.Escape);
            game.StepSeconds(1);
        }

        // Nor when he comes back from there.
        told.Value = "a town of last week";
        Core.UI.GetWindow<MainMenuWindow>()!.ChooseTogether();
        foreach (string next in (string[])["PrivacyQuestion", TogetherPopups.HelpKey])
        {
            game.WaitForWindow(next);
            game.Input.Tap(Keys.Enter);
        }

        game.WaitForWindow(WindowKeys.LobbyWindow);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.StepSeconds(2);
        Assert.True(Core.UI.GetWindow(WindowKeys.NewTown) is { IsHidden: true });
        Assert.Empty(game.Errors);
    }

    /// <summary>It is found when the page stands already. One of two weeks has another town than the one that is usual without it.</summary>
    [Theory]
    [InlineData(WindowKeys.MainMenu, 0)]
    [InlineData(WindowKeys.MainMenu, 7)]
    [InlineData(WindowKeys.LobbyWindow, 0)]
    [InlineData(WindowKeys.LobbyWindow, 7)]
    public void PagesNameTheTownOfTheService(string page, int days)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        game.WaitForWindow(WindowKeys.MainMenu);
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.UI.HideWindow(WindowKeys.MainMenu);
        Core.UI.ShowWindow(page);
        game.StepSeconds(2);
        using var service = new LocalService();
        service.Pass(TimeSpan.FromDays(days));
        LocalService.Announce();
        Assert.True(game.StepUntil(() => MultiplayerState.isInitialized, limit: 10));
        var shown = page == WindowKeys.MainMenu ? Core.UI.GetWindow<MainMenuWindow>()!.togetherNote : Core.UI.GetWindow<TogetherWindow>()!.mapLabel;
        for (int week = 0; week < 2; week++)
        {
            game.Step(20);
            Assert.Equal(Core.Locale.GetString(MultiplayerModule.GetWeeklyMissionPack()!.PackNameLocaleKey), shown.text, ignoreCase: true);
            game.Step(frameTime: 7 * 86400); // the page stands, and the next week has another town
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>He is new, and looks at it before the service is found.</summary>
    [Fact]
    public void ThePageOfDuelsNamesThePlayerAsSoonAsTheServiceHasNamedHim()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        game.WaitForWindow(WindowKeys.MainMenu);
        Core.UI.ShowWindow(WindowKeys.Duels);
        game.StepSeconds(2);
        using var service = new LocalService();
        LocalService.Announce();
        var shown = Core.UI.GetWindow<DuelsWindow>()!.playerName;
        Assert.True(game.StepUntil(() => shown.text != "" && shown.text == PlayerProfile.myNickname, limit: 10));
    }

    [Fact]
    public void APlayerAloneDrivesTakesATrophyAndComesBack()
    {
        using var run = new DuelRun();
        var game = run.Game;
        RoomSeats.Take = () => new RoomForOne();
        MultiplayerModule.multiplayerData.multiplayerEventDuration = 12;
        run.Service.Ask("Ida", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        Assert.Equal(UserStatus.Active, SeenByFriend());
        ((NewMenuWindow)Core.UI.GetWindow(WindowKeys.MainMenu)!).OpenMultiplayer();
        game.StepSeconds(2);
        game.Input.Tap(Keys.Enter); // others may see him
        PressEnterIn("HelpMultiplayer");
        PressEnterIn(WindowKeys.LobbyWindow); // drive now
        BorrowCar(game);
        string borrowed = GameplaySettings.VehicleId.Value!;
        Assert.True(RentCar.CarIsRented());
        var lobby = (LobbyWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow2)!;
        Assert.True(game.StepUntil(() => lobby is { IsFocused: true, go.Object.Active: true }, limit: 10),
            $"Nobody is let into a room: {Core.UI.GetTopHistoryWindow()?.Key}.");
        Assert.True(lobby.playerInfo[0].taken.Active);
        Assert.True(lobby.playerInfo[1].free.Active);
        Assert.Equal(borrowed, Networking.myPlayer!.GetPlayerProperty("#Vehicle"));

        game.StepSeconds(1.5f);
        Assert.Equal(UserStatus.Busy, SeenByFriend());
        GameplaySettings.Difficulty.Value = Difficulty.Easy; // as if he came from such a drive
        game.Input.Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted), string.Join('\n', game.Errors.Select(line => line.Text)));
        Assert.Equal(Difficulty.Normal, GameplaySettings.Difficulty.Value);
        Assert.Contains($"/{borrowed}/", MultiplayerModule.GetLocalCar()!.view.resourcePath);
        var trophies = MultiplayerTrophyManager.Instance!.Trophies;
        Assert.True(game.StepUntil(() => trophies.Any(trophy => trophy.IsShown), limit: 5), "No trophy lies anywhere.");

        var diagnosis = new List<string>();
        MultiplayerModule.multiplayerData.debugMode = true;
        Networking.onMessageRecived += (code, text, _, _) => diagnosis.AddRange(code == MultiplayerMessageType.DiagnosticMessageText ? [(string)text!] : []);
        MultiplayerModule.DisplayDiagnosticData();
        string told = string.Concat(diagnosis);
        Assert.All(
            ["#MissionPack", "changeMasterToID", "_StartGameTime", "#Vehicle", "#StartTime", $"View: OK, {trophies[0].view.viewID}"],
            value => Assert.Contains(value, told));

        var wanted = trophies.First(trophy => trophy.IsShown);
        var place = wanted.position;
        MultiplayerModule.GetLocalCar()!.Object.Get<VirovovIror.Vehicles.Vehicle>()!.JumpTo(place, Quaternion.Identity);
        game.StepSeconds(0.5f);
        Assert.Equal(100, ComfortPoints.Instance!.currentPoints, 20f);
        Assert.NotEqual(place, wanted.position); // it lies elsewhere now
        Assert.Equal(UserStatus.Playing, SeenByFriend());

        // Whoever configures the game changes the times: that holds from the next event on.
        const float longer = 20;
        float pause = MultiplayerModule.MultiplayerEventWaitForNext, untilNext = 0;
        MultiplayerModule.multiplayerData.multiplayerEventDuration = longer;
        MultiplayerTrophyManager.Instance.TimeToNextEventUpdated += seconds => untilNext = seconds;
        Assert.True(game.StepUntil(() => Core.UI.GetWindow(WindowKeys.EventEnd) is { IsVisible: true }, limit: 20), "The event has no end.");
        game.StepSeconds(1);
        Assert.True(MultiplayerModule.GetLocalCar()!.IsTransparent);
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(1.5f);
        Assert.Equal(longer + pause - Networking.timestamp, untilNext, 0.1f);
        Assert.False(MultiplayerModule.GetLocalCar()!.IsTransparent);
        Assert.Equal(GameState.Playing, GameManager.Instance!.GameState);

        // Each of the two events pays once, and nobody misses the next one behind a page.
        var results = Core.UI.GetWindow(WindowKeys.EventEnd)!;
        Assert.True(game.StepUntil(() => results.IsVisible, limit: longer));
        game.StepSeconds(1);
        game.Input.Tap(Keys.L);
        var ranking = Core.UI.GetWindow<BasicLeaderboardsWindowControl>()!;
        Assert.True(game.StepUntil(() => ranking.IsVisible, limit: 5));
        Assert.True(game.StepUntil(() => ranking.IsHidden && results.IsHidden, limit: pause));
        Assert.InRange(untilNext, 25, 30);
        Assert.Equal(2, MultiplayerModule.GetLocalCar()!.tracking!.EventCount);

        Assert.True(game.StepUntil(() => results.IsVisible, limit: pause));
        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape); // leaves the match
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.Equal(ConnectionStatus.NotConnected, Networking.connectionState);
        Assert.Empty(game.Errors);

        // A borrowed one goes back after the drive.
        Assert.False(RentCar.CarIsRented());
        game.StepSeconds(2); // told once a second
        Assert.Equal(UserStatus.Active, SeenByFriend());

        UserStatus SeenByFriend() => run.Service.Ask("Ida", MatchRoads.Friends, new Nothing()).friends.Single().status;

        void PressEnterIn(string window)
        {
            Assert.True(game.StepUntil(() => Core.UI.GetTopHistoryWindow()?.Key == window, limit: 5),
                $"\"{window}\" does not come, but {Core.UI.GetTopHistoryWindow()?.Key}.");
            game.StepSeconds(1);
            game.Input.Tap(Keys.Enter);
            game.StepSeconds(0.5f);
        }
    }

    /// <summary>The pages below choose the town of the week when they come back, and they do so while the drive begins.</summary>
    [Theory]
    [InlineData(WindowKeys.LobbyWindow, false)]
    [InlineData(WindowKeys.LobbyWindow, true)]
    [InlineData(WindowKeys.LobbyWindow2, false)]
    [InlineData(WindowKeys.LobbyWindow2, true)]
    public void WhoLooksForCoinsThereDrivesWhatHeHasChosen(string page, bool isFreeDrive)
    {
        using var game = new HeadlessHost(new HostOptions { Start = static () => GameStart.Begin(new StartChoice()) }) { FrameTime = 1 / 30f };
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        Core.Data.GetProperty("multiplayerHelpShown", false, Persistence.CloudName).Value = true;
        Core.UI.HideWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);
        Core.UI.ShowWindow(WindowKeys.MainMenu); // now it knows a player with his licence
        game.StepSeconds(1);
        RoomSeats.Take = () => new RoomForOne();
        MultiplayerCommands.ConnectToPhoton();
        Core.UI.ShowWindow(page);
        game.StepSeconds(2);
        if (page == WindowKeys.LobbyWindow2)
        {
            game.Input.Tap(Keys.G);
            game.WaitForWindow(WindowKeys.Garage);
        }

        var ways = (CoinWaysWindow)Core.UI.ShowWindow(WindowKeys.Shop)!;
        game.WaitForWindow(WindowKeys.Shop);
        if (isFreeDrive)
        {
            ways.DriveFreely();
            game.WaitForWindow(WindowKeys.ScenerySelect);
            Core.UI.GetWindow<MissionPackSelectWindow>()!.StartFreeRoam(false);
        }
        else
        {
            ways.PlayNext();
        }

        var chosen = GameplaySettings.MissionPack.Value;
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 30), string.Join('\n', game.Errors));
        Assert.Equal(chosen, GameplaySettings.MissionPack.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>He has looked for coins in its garage, and then at the towns.</summary>
    [Fact]
    public void WhoComesToTheMenuHasLeftTheCarPark()
    {
        using var run = new DuelRun();
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        RoomSeats.Take = () => new RoomForOne();
        MultiplayerCommands.ConnectToPhoton();
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
        run.Game.StepSeconds(2);
        Assert.True(MultiplayerModule.IsConnected());
        ((CoinWaysWindow)Core.UI.ShowWindow(WindowKeys.Shop)!).DriveFreely();
        run.Game.WaitForWindow(WindowKeys.ScenerySelect);
        run.Game.Input.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        Assert.False(MultiplayerModule.IsConnected());
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>After a free drive, and from the menu. At the game's own service he would wait for ever.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithoutAServiceForAllTheWayToOthersLeadsToTheOwnNetwork(bool hasDriven)
    {
        using var run = new DuelRun();
        ServiceAddress.Set("http://service/", isOwn: true);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        if (hasDriven)
            HUDCommands.TryMultiplayer();
        else
            Core.UI.GetWindow<NewMenuWindow>()!.TryMultiplayer();

        Assert.True(run.Game.StepUntil(() => MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Wifi, limit: 10));
    }

    /// <summary>Nothing but the car park and the page before it stood there: he could only quit.</summary>
    [Fact]
    public void WhoComesFromADriveToOthersGetsBackToTheMenu()
    {
        using var run = new DuelRun();
        var game = run.Game;
        RoomSeats.Take = () => new RoomForOne();
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 40));
        HUDCommands.TryMultiplayer();
        Assert.True(game.StepUntil(() => Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true }, limit: 20));
        game.StepSeconds(1);
        for (int i = 0; i < 5 && Core.UI.GetCurrentFocusedWindow()?.Key != WindowKeys.MainMenu; i++)
        {
            game.Input.Tap(Keys.Escape);
            game.StepSeconds(1.5f);
        }

        game.WaitForWindow(WindowKeys.MainMenu, limit: 2);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NobodyCallsAServiceSilentThatIsOnlyStarting()
    {
        using var game = new HeadlessHost(new HostOptions { Start = static () => GameStart.Begin(new StartChoice()) }) { FrameTime = 1 / 30f };
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        var window = (TogetherWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow)!;
        window.Show();
        game.WaitForWindow(WindowKeys.LobbyWindow);
        Assert.Equal((true, false), Shown());
        ServiceAddress.Set(null);
        Assert.Equal((false, true), Shown());
        Assert.False(window.ranking.Active); // it would lead nowhere
        using var service = new LocalService();
        LocalService.Announce();
        Assert.True(game.StepUntil(() => MultiplayerState.isInitialized, limit: 10));
        Assert.Equal((false, false), Shown());
        Assert.True(window.ranking.Active);

        (bool Looking, bool Offline) Shown()
        {
            game.Step(2);
            return (window.looking.Active, window.offline.Active);
        }
    }

    /// <summary>Against his own shadow, who does all that he does.</summary>
    [Fact]
    public void WhoHasTheSamePointsSharesThePodium()
    {
        var options = new HostOptions { Start = static () => GameStart.Begin(new StartChoice { Match = true, Shadow = true }) };
        using var game = new HeadlessHost(options) { FrameTime = 1 / 30f };
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        MultiplayerModule.multiplayerData.multiplayerEventDuration = 12;
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted, limit: 60));
        var car = MultiplayerModule.GetLocalCar()!;
        car.Object.Get<VirovovIror.Vehicles.Vehicle>()!.JumpTo(car.Transform.Position + new Vector3(0, 1, 20), car.Transform.Rotation);
        var results = (EndScreenEventWindow)Core.UI.GetWindow(WindowKeys.EventEnd)!;
        Assert.True(game.StepUntil(() => results.IsVisible, limit: 20));
        string[] words = [.. results.place.Object.GetAllInChildren<Label>().Select(label => label.LocaleKey)];
        Assert.Contains("opponentDraw", words);
        Assert.DoesNotContain("eventStood", words);
        Assert.Equal(0, PropertyKeys.MultiplayerWinTotal.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APlateIsTypedWithLettersAndDigits()
    {
        using var run = new DuelRun();
        var window = (RoomWindow)Core.UI.GetWindow(RoomWindow.WindowKey)!;
        window.Show();
        run.Game.StepSeconds(1);
        foreach (var key in (ReadOnlySpan<Keys>)[Keys.K, Keys.Digit7, Keys.Pad5])
        {
            run.Game.Input.Tap(key);
            run.Game.Step(3);
        }

        Assert.Equal(("K75", Engine.Interface.ControlState.Off), (window.plate.Code, window.join.ShownState));

        // Nobody answers, and he goes back: the next way leads to others, not into that room.
        RoomSeats.Take = () => new RoomClient(new MemoryLink().Join());
        TypeAndJoin();
        run.Game.StepSeconds(0.5f);
        Assert.NotNull(Networking.Hosted);
        run.Game.Input.Tap(Keys.Escape);
        run.Game.StepSeconds(1);
        Assert.Null(Networking.Hosted);

        // The plate is right, and eight are there.
        var link = new MemoryLink();
        link.Received += (player, message, _) =>
        {
            if (message == (ushort)RoomMessage.Greeting)
                player.Send((ushort)RoomMessage.Welcome, []);
            else if (message == (ushort)RoomMessage.Wish)
                player.Send(RoomMessage.Refused, new RoomRefused(RoomWishKind.Named, "Full"), new WireWriter());
        };
        RoomSeats.Take = () => new RoomClient(link.Join());
        window.Show();
        run.Game.StepSeconds(1);
        TypeAndJoin();
        for (int frame = 0; frame < 10; frame++)
        {
            run.Game.Step();
            link.Poll();
        }

        Assert.Equal("roomFull", window.words.LocaleKey);

        void TypeAndJoin()
        {
            foreach (char letter in RoomCode.Letters[..RoomCode.Length])
                window.Type($"{letter}");

            Assert.Null(window.join.ShownState);
            window.Join();
        }
    }

    /// <summary>First somebody who never answers, then a room that is lost.</summary>
    [Fact]
    public void TheCarParkClosesAsSoonAsNobodyCanAnswer()
    {
        using var run = new DuelRun();
        var game = run.Game;
        var lobby = (LobbyWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow2)!;
        RoomSeats.Take = () => new RoomClient(new MemoryLink().Join());
        Open();
        game.StepSeconds(1.5f);
        Assert.False(lobby.IsHiding);
        Assert.True(game.StepUntil(() => lobby.IsHidden, limit: 2));
        game.StepSeconds(1);
        game.Input.Tap(Keys.Enter); // he has read why
        game.StepSeconds(1);

        RoomSeats.Take = () => new RoomForOne();
        Open();
        game.StepSeconds(3);
        Assert.True(lobby is { IsVisible: true, IsHiding: false });
        Networking.Disconect("lost", isSilent: false);
        Assert.True(lobby.IsHiding || lobby.IsHidden);

        void Open()
        {
            MultiplayerCommands.ConnectToPhoton();
            lobby.Show();
            Assert.True(game.StepUntil(() => lobby.IsFocused, limit: 3));
        }
    }

    /// <summary>Nothing covers the car park; whoever lacks a car is led to one that he can borrow.</summary>
    private static void BorrowCar(HeadlessHost game)
    {
        Core.Store.AddCurrency(100_000);
        foreach (var (window, key) in ((string, Keys)[])[(WindowKeys.LobbyWindow2, Keys.B), (WindowKeys.Garage, Keys.Enter)])
        {
            Assert.True(game.StepUntil(() => Core.UI.GetTopHistoryWindow()?.Key == window, limit: 5),
                $"\"{window}\" does not come, but {Core.UI.GetTopHistoryWindow()?.Key}.");
            game.StepSeconds(1.5f);
            game.Input.Tap(key);
        }

        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 5), "Nothing asks before it takes coins.");
        game.Input.Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => Core.UI.GetTopHistoryWindow()?.Key == WindowKeys.LobbyWindow2, limit: 5),
            $"There is no way back from the garage: {Core.UI.GetTopHistoryWindow()?.Key}.");
    }
}
