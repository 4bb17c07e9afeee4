using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using Velmorin.Networking.Messages;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A whole game as guest in the own network; its host is a bare one.</summary>
public sealed class GuestNearby : IDisposable
{
    private const int trophy = 99002;

    private readonly Server host = new(4);
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () =>
        {
            NetworkConfiguration.OwnPort = 20000 + Environment.ProcessId % 20000 * 2;
            GameStart.Begin(new StartChoice());
        }
    });

    public GuestNearby()
    {
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (1e7f, 1);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        MultiplayerModule.ChooseWeeklyPack();
        MultiplayerCommands.ConnectAsClient();
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
        host.Received = (_, _, _) => true;
        host.Initialize();
        Step(() => Networking.connectionState == ConnectionStatus.InRoom);
    }

    private static LobbyWindow Lobby => (LobbyWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow2)!;

    public void Dispose()
    {
        host.Disconnect();
        game.Dispose();
    }

    [Fact]
    public void WhoComesLateDrivesWithThemUntilTheHostLeaves()
    {
        Set(true, MultiplayerModule.PlayerNamePropertyKey, "Ada");
        Set(false, Connection.StartGameTimeKey, 0);
        host.SendMessageToAllClients(CustomMessages.networkViewCreate, new NetworkViewCreate("Prefabs/Multiplayer/Trophy", trophy, Vector3.Zero, Quaternion.Identity));
        JoinThem();
        Step(() => Networking.viewsList.ContainsKey(trophy));
        host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(MultiplayerMessageType.TrophySetPosition, trophy, Vector3.One, 0));
        Step(() => MultiplayerTrophyManager.EventRunning);
        Step(() => MultiplayerTrophyManager.Instance!.Trophies.Single().IsShown);
        ComfortPoints.Instance!.currentPoints = 100;
        game.StepSeconds(1);

        host.Disconnect();
        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is { IsVisible: true });
        Assert.Equal((1, 1), (MultiplayerModule.Share!.Value.Place, MultiplayerModule.Share.Value.Players));
        var window = (DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!;
        Assert.Equal((true, false, "lossOver"), (window.wayBack.Object.Active, window.message.Kerb.Active, window.message.Title.LocaleKey));
        Assert.StartsWith("Ada ", window.message.Text.text, StringComparison.Ordinal);
        window.ComeBack();
        Step(() => Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true } && Networking.isMasterClient); // the next host
        Assert.Empty(game.Errors);
    }

    /// <param name="hasHostLeft">The event has ended with its host; else the player has left it himself.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoStillLoadsWhenTheNextHostLeavesGetsNoShareOfAnEarlierEvent(bool hasHostLeft)
    {
        Set(false, Connection.StartGameTimeKey, 0);
        JoinThem();
        Step(() => MultiplayerTrophyManager.EventRunning);
        game.StepSeconds(1);
        if (hasHostLeft)
        {
            host.Disconnect();
            Step(() => MultiplayerModule.Share != null);
            host.Initialize();
        }

        CommonCommands.SwitchState(StateKeys.Menu);
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu } && !MultiplayerModule.IsConnected());
        MultiplayerCommands.ConnectAsClient();
        Step(() => Networking.connectionState == ConnectionStatus.InRoom);
        Begin();
        Step(() => hasHostLeft ? Core.States.IsSwitchingState : GameManager.Instance is { IsLoadingLevel: true });
        host.Disconnect();
        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is { IsVisible: true });
        Assert.Null(MultiplayerModule.Share);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoIsChoosingHisCarWhenTheyBeginFollowsLater()
    {
        CommonCommands.OpenNewGarage(WindowKeys.LobbyWindow2);
        Step(() => Core.UI.GetWindow(WindowKeys.Garage) is { IsVisible: true });
        Core.UI.ShowWindow(WindowKeys.Shop); // he lacks the coins for it
        Step(() => Core.UI.GetWindow(WindowKeys.Garage) is { IsHidden: true });
        Begin();
        Step(() => Networking.myPlayer!.GetPlayerProperty(MultiplayerModule.PlayerSpawnIndexKey) is -1);
        game.StepSeconds(1);
        Assert.Equal((StateKeys.Menu, false), (Core.States.Active!.Key, Core.States.IsSwitchingState));
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
        JoinThem();
        Step(() => MultiplayerModule.gameStarted);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoLoadsLongerThanTheOthersFollowsThem()
    {
        Begin();
        Step(() => Core.States.IsSwitchingState);
        host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(MultiplayerMessageType.StartGame, null, null, null));
        Step(() => MultiplayerModule.gameStarted);

        // His own cable is out: the match goes on without him.
        LinkQuality.Cut();
        var window = (DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!;
        Step(() => window.IsVisible);
        Assert.Equal((true, "multiDisconnected"), (window.wayBack.Object.Active, window.message.Title.LocaleKey));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheGuestOfAnOlderHostSeesWhatIsThere()
    {
        Begin(tellsWhen: false);
        host.SendMessageToAllClients(CustomMessages.networkViewCreate, new NetworkViewCreate("Prefabs/Multiplayer/Trophy", trophy, Vector3.Zero, Quaternion.Identity));
        Step(() => Networking.viewsList.ContainsKey(trophy));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoDrivesSomethingElseNoLongerWaitsWithThem()
    {
        GameplaySettings.Choose("Halvesk_Car", "level01"); // as for a duel to which somebody has invited him
        MultiplayerModule.LoadLevel();
        Step(() => GameManager.Instance is { GameState: GameState.Playing });
        Assert.Equal((ConnectionStatus.NotConnected, GameplayType.SinglePlayer), (Networking.connectionState, GameplaySettings.GameplayType.Value));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoBorrowsACarWhileTheHostGoesIsTheNextOne()
    {
        Core.Store.AddCurrency(100_000);
        Step(() => Lobby is { IsFocused: true, IsEnabled: true });
        MultiplayerCommands.FocusListOnRandomVehicleToRent(WindowKeys.LobbyWindow2);
        Step(() => Core.UI.GetWindow(WindowKeys.Garage) is { IsVisible: true, IsEnabled: true });
        host.Disconnect();
        Step(() => Networking.connectionState == ConnectionStatus.NotConnected);
        game.StepSeconds(1);
        game.Input.Tap(Keys.Enter);
        Step(() => Core.UI.DefinedWindows.MessageDialog.IsVisible); // what it costs
        game.Input.Tap(Keys.Enter);
        Step(() => Networking.isMasterClient && Lobby.IsVisible);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoPressesOnceTooOftenBorrowsNothing()
    {
        Step(() => Lobby is { IsFocused: true, IsEnabled: true });
        game.StepSeconds(0.1f);
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(1);
        Assert.True(Lobby.IsFocused);
    }

    /// <summary>He reads it once, on the road.</summary>
    [Fact]
    public void AHostWhoGoesRightAfterTheStartLeavesNoQuestionBehind()
    {
        Step(() => Lobby is { IsVisible: true, IsEnabled: true });
        Begin();
        Step(() => Core.UI.GetTopHistoryWindow() == Core.UI.DefinedWindows.LoadingWindow);
        host.Disconnect();
        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is { IsVisible: true });
        Assert.False(Core.UI.DefinedWindows.MessageDialog.IsVisible);
        Assert.Empty(game.Errors);
    }

    /// <summary>The host takes all along.</summary>
    /// <param name="tellsWhen">Those of the first days do not.</param>
    private void Begin(bool tellsWhen = true)
    {
        host.SendMessageToAllClients(CustomMessages.startGame, new StartGame(0));
        if (tellsWhen)
            Set(false, Connection.StartGameTimeKey, 0);

        host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(
            MultiplayerMessageType.LaunchGameScene, GameplaySettings.MissionPack.Value!.PackName, null, null));
    }

    /// <summary>The host's car stands on the road: now one can.</summary>
    private void JoinThem()
    {
        Step(() => MultiplayerModule.canJoinToGame);
        Assert.False(Lobby.go.Object.Active);
        Set(false, MultiplayerModule.MissionPackKey, GameplaySettings.MissionPack.Value!.PackName);
        Step(() => Lobby.go.Object.Active);
        Assert.Equal("lobbyJoin", Lobby.go.caption!.LocaleKey);
        Lobby.Go();
    }

    private void Set(bool isOfHost, string name, object value) => host.SendMessageToAllClients(
        CustomMessages.propertyChanged, new PropertyChanged(isOfHost, isOfHost ? Server.serverPlayerId : -1, name, value));

    private void Step(Func<bool> isDone)
    {
        for (int frame = 0; !isDone(); frame++)
        {
            Assert.True(frame < 6000, $"It never comes: {Core.UI.GetTopHistoryWindow()?.Key}, {Networking.connectionState}. "
                + string.Join('\n', game.Errors.Select(line => line.Text)));
            host.Poll();
            game.Step();
            System.Threading.Thread.Sleep(1);
        }
    }
}
