using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Hud;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Service.Runs;
using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;
using PM;
using TarvoGhost;
using TarvoStore;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Matches;

public sealed class WholeDuel
{
    /// <param name="stake">Of his own coins; nothing when a clip has paid.</param>
    [Theory]
    [InlineData(50)]
    [InlineData(0)]
    public void TheBetterDriveWinsThePot(int stake)
    {
        using var run = new DuelRun();
        BettingManager.paidStake = stake == 0 ? DuelRun.Stake : null;
        Battle? result = null;
        Duel.Decided += battle => result = battle;
        BettingManager.forceBot = true;
        var progress = Core.GetModule<TrackLastUnlockedCarAndScenery>()!;
        progress.SetLastScenery("scenery01", -1);
        CommonCommands.SetVehicle(new VehicleParam { vehicle = "Hollin_M8" }); // duels are for cars
        string own = PlayerCar.Own;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.Equal(DuelRun.Purse - stake, DuelRun.Coins);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.True(TarvoAsyncMultiplayerManager.IsChallengeRunning);
        Assert.Equal(("scenery01", -1), (GameplaySettings.MissionPack.Value!.PackNameKey, progress.lastPlayedMission.Value)); // the menu goes on where he was
        Assert.Equal(own, GameplaySettings.VehicleId.Value);
        Assert.Equal(GhostPlayer.State.play, GhostManager.Instance!.ghostCar!.state);
        var partner = run.Found!.opponentData!;
        Assert.Equal(PlayerCar.Of(partner.id, partner.userData), TarvoAsyncMultiplayerManager.lastMatchData!.enemyVehicle); // as on the page before
        int stars = GameManager.Instance!.CurrentScoreData!.StarCount;

        new DrivenLevel(run.Game).Drive();
        Assert.True(run.Game.StepUntil(() => result != null && Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.NotNull(result!.score);
        Assert.NotNull(result.opponentScore);
        Assert.Equal(DuelRun.Purse - stake + (result.winner == EloWinner.Player ? 100 : 0), DuelRun.Coins);
        Assert.Equal(1, BettingStatistics.stats.wins + BettingStatistics.stats.loses);
        Assert.Null(Duel.Current);
        Assert.False(TarvoAsyncMultiplayerManager.IsChallengeRunning);
        Assert.Equal(0, stars);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>One that covers the end of the drive would keep the game from the menu.</summary>
    [Fact]
    public void WhereAdvertsFollowMissionsADuelStillLeadsToItsResult()
    {
        using var run = new DuelRun(isTrial: true);
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Assert.True(run.Game.StepUntil(() => PMProvidersManager.instance!.ContainsKey("SS"), limit: 20));
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["AD_SEQUENCE"] = "SS", ["AD_VARIANT_BACKTOMAINMENU"] = "Empty" });
        PluginManager.CacheAdWithVariant("CROSSPROMO");
        Assert.True(run.Game.StepUntil(() => PluginManager.IsAdCached("CROSSPROMO"), limit: 5));
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Game.StepSeconds(5);
        HUDCommands.FinishGame(false);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow<DrawingOpponentWindowControl>() is { IsEnabled: true }, limit: 20));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void ADuelOutlivesALostConnection()
    {
        using var run = new DuelRun();
        Battle? result = null;
        Duel.Decided += battle => result = battle;
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Service.Reach(false);
        new DrivenLevel(run.Game).Drive();
        Assert.True(run.Game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => window is { stage: DrawingOpponentWindowControl.Stage.Waiting, IsVisible: true }, limit: 20));
        Assert.True(Duel.IsUnheard);
        window.BackButton(); // he need not wait there
        run.Game.StepSeconds(60);
        Assert.Equal((null, DuelRun.Purse - 50), (result, DuelRun.Coins));
        run.Service.Reach(true);
        Assert.True(run.Game.StepUntil(() => result != null, limit: 70));
        Assert.NotNull(result!.score);
        Assert.Equal(result.winner == EloWinner.Player ? DuelRun.Purse + 50 : DuelRun.Purse - 50, DuelRun.Coins);
        Assert.True(run.Game.StepUntil(() => window is { isResultState: true, IsVisible: true }, limit: 5));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>His page went on saying that she answers within a week; then he read that she had driven, too.</summary>
    [Fact]
    public void WhoStaysOnThePageOfHisChallengeReadsThatNobodyCame()
    {
        using var run = new DuelRun();
        var window = Core.UI.GetWindow<DrawingOpponentWindowControlExtension>()!;
        var ida = new Friend { id = run.Service.IdOf("Ida"), name = "Ida", status = UserStatus.Offline };
        window.Show(ida, Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake)!);
        window.GoOn();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Game.StepSeconds(5);
        HUDCommands.FinishGame(false);
        Assert.True(run.Game.StepUntil(() => window is { IsEnabled: true, stage: DrawingOpponentWindowControl.Stage.Waiting }));
        run.Service.Pass(TimeSpan.FromDays(8));
        Assert.True(run.Game.StepUntil(() => window.isResultState, limit: 70));
        Assert.Equal(("IDA DID NOT ARRIVE", DuelRun.Purse), (window.title.Text, DuelRun.Coins));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WithoutAServiceAPartnerComesForADriveWithoutAStake()
    {
        using var run = new DuelRun();
        Core.Store.AddCurrency(StoreKeys.Rank, 1); // the licence opens the roads
        long coins = DuelRun.Coins;
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        run.Service.Reach(false);
        window.Show(Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake)!, false, false);
        Assert.True(run.Game.StepUntil(() => window.stage == DrawingOpponentWindowControl.Stage.Found, limit: 90));
        string partner = MatchmakingManager.currentGame!.opponentData!.name;
        window.GoOn();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.Equal((partner, coins), (TarvoAsyncMultiplayerManager.lastMatchData!.opponentName, DuelRun.Coins));
        Assert.Null(Duel.Current);

        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(run.Game.StepUntil(() => MenuRow.IsFree));
        Assert.Equal((UserStatus.Active, false), (Client.Instance!.userStatus, Matchmaking.Instance!.locked));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void TwoWhoDriveAtTheSameTimeSeeEachOther()
    {
        using var run = new DuelRun();
        MatchmakingManager.PlayWithOpponent(Meet(run));
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.Null(GhostManager.Instance!.ghostCar);

        var question = new BattleQuestion { id = run.Found!.roomId, entry = "ida" };
        var battle = run.Service.Ask("Ida", MatchRoads.PlayBattle, question).battle!;
        Assert.Equal(Duel.CurrentBattle!.seed, battle.seed);
        var drive = PracticeRuns.For(battle.mission)[0].Run;
        question.run = (drive with { Moments = [.. drive.Moments.TakeWhile(moment => moment.Time < 12)] }).ToBytes();
        run.Service.Ask("Ida", MatchRoads.SetBattleData, question);

        DriverSwitches.Engine();
        run.Game.StepSeconds(12);
        Assert.True(Vector3.Distance(drive.Moments[0].Place, GhostManager.Instance.ghostCar!.Transform.Position) > 1, "She does not move.");
        Assert.NotNull(run.Service.Ask("Ida", MatchRoads.SetBattleData, question).opponentRun);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoGivesUpIsFreeAtOnceAndHearsTheResultLater()
    {
        using var run = new DuelRun();
        Battle? result = null;
        Duel.Decided += battle => result = battle;
        MatchmakingManager.PlayWithOpponent(Meet(run));
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var battle = run.Service.Ask("Ida", MatchRoads.PlayBattle, new BattleQuestion { id = run.Found!.roomId, entry = "ida" }).battle!;
        Duel.GiveUp();
        Assert.True(run.Game.StepUntil(() => MenuRow.IsFree && Duel.Unanswered.Any(), limit: 30));
        Assert.NotNull(Duel.Unanswered.Single().PointsWithoutEnd); // he reads them at once
        run.Game.StepSeconds(5);
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        Assert.Equal((false, false, true), (window.IsVisible, Duel.IsDriving, Core.UI.GetWindow(WindowKeys.Duels)!.IsVisible));

        run.Service.Pass(TimeSpan.FromMinutes(4)); // she drives, a metre beside somebody else's way
        var drive = PracticeRuns.For(battle.mission)[0].Run;
        drive = drive with { Moments = [.. drive.Moments.Select(moment => moment with { Place = moment.Place + Vector3.UnitX })] };
        run.Service.Ask("Ida", MatchRoads.ReportBattle, new BattleQuestion { entry = "ida", score = drive.Score, run = drive.ToBytes() });
        Assert.True(run.Game.StepUntil(() => window is { isResultState: true, IsVisible: true }, limit: 100));
        Assert.Equal((EloWinner.Opponent, RageQuit.Player, DuelRun.Purse - 50), (result!.winner, result.rageQuit, DuelRun.Coins));
        Assert.Empty(Duel.Unanswered);
        run.Game.StepSeconds(1);
        window.BackButton();
        run.Game.StepSeconds(2);
        Assert.False(window.IsVisible); // he hears it once
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>Whoever was away for long has both, and Enter takes one card after the other: in a result it begins the next duel.</summary>
    [Fact]
    public void AResultOfEarlierWaitsUntilTheCardsOfNewRanksAreTaken()
    {
        using var run = new DuelRun();
        MatchmakingManager.PlayWithOpponent(Meet(run));
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Service.Ask("Ida", MatchRoads.PlayBattle, new BattleQuestion { id = run.Found!.roomId, entry = "ida" });
        Duel.GiveUp();
        Assert.True(run.Game.StepUntil(() => MenuRow.IsFree && Duel.Unanswered.Any(), limit: 30));
        Core.Store.AddCurrency(StoreKeys.Rank, 3);
        Betting.ShowLevelUpPopup();
        run.Service.Pass(TimeSpan.FromMinutes(20));
        Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 100));
        var result = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        for (int card = 0; card < 2; card++)
        {
            Assert.True(run.Game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is LevelUpWindowControl { IsEnabled: true }, limit: 5));
            Assert.False(result.IsVisible);
            run.Game.Input.Tap(Keys.Enter);
            run.Game.StepSeconds(0.5f);
        }

        Assert.True(run.Game.StepUntil(() => result is { isResultState: true, IsVisible: true }, limit: 5));
        Assert.Same(((DrawingOpponentWindowControlExtension)result).back.Object, InterfaceInput.Current!.Focused);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>He has arrived and does not wait: the result took the place of whoever was just being found, and friends could not ask him.</summary>
    [Fact]
    public void WhoLooksForTheNextOpponentMeanwhileIsNotDisturbedByTheResult()
    {
        using var run = new DuelRun();
        MatchmakingManager.PlayWithOpponent(Meet(run));
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Service.Ask("Ida", MatchRoads.PlayBattle, new BattleQuestion { id = run.Found!.roomId, entry = "ida" });
        new DrivenLevel(run.Game).Drive();
        var page = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => page is { stage: DrawingOpponentWindowControl.Stage.Waiting, IsFocused: true }, limit: 30));
        run.Game.StepSeconds(1);
        page.BackButton();
        run.Game.StepSeconds(1);
        Assert.Equal((UserStatus.Active, false), (Client.Instance!.userStatus, Matchmaking.Instance!.locked));
        page.Show(Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake)!, false, false);
        run.Game.StepSeconds(1);
        run.Service.Pass(TimeSpan.FromMinutes(20)); // she does not come
        Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 100));
        run.Game.StepSeconds(1);
        Assert.Equal((false, true), (page.isResultState, Matchmaking.Instance.locked));
        page.BackButton();
        Assert.True(run.Game.StepUntil(() => page is { isResultState: true, IsVisible: true }, limit: 5));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>One presses BACK in the second in which the other one presses DRIVE.</summary>
    /// <param name="isFree">A clip has paid: then nothing comes back, and nothing is shown to.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhenTheOtherOneGoesBackNobodyDrivesOnForNothing(bool isFree)
    {
        using var run = new DuelRun();
        BettingManager.paidStake = isFree ? DuelRun.Stake : null;
        Battle? result = null;
        Duel.Decided += battle => result = battle;
        var found = Meet(run);
        MatchmakingManager.PlayWithOpponent(found);
        Assert.True(run.Game.StepUntil(() => Duel.CurrentBattle != null, limit: 5));
        run.Service.Ask("Ida", MatchRoads.ReportBattle, new BattleQuestion { id = found.roomId, isOver = true });
        Assert.True(run.Game.StepUntil(() => result != null && Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.Equal((EloWinner.Draw, RageQuit.Opponent, DuelRun.Purse), (result!.winner, result.rageQuit, DuelRun.Coins));
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => window is { isResultState: true, IsVisible: true }, limit: 20));
        Assert.Equal(!isFree, window.stakesFrame.Object.Active);
        Assert.Equal((0, false), (BettingStatistics.stats.loses, TarvoAsyncMultiplayerManager.IsChallengeRunning));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void TheQuestionWhetherHeGivesUpGoesWithTheDuel()
    {
        using var run = new DuelRun();
        var found = Meet(run);
        MatchmakingManager.PlayWithOpponent(found);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var pause = (MissionPauseWindow)Core.UI.GetWindow(WindowKeys.Pause)!;
        pause.ShowPause();
        run.Game.StepSeconds(1);
        pause.GoToMenu();
        Assert.True(run.Game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 2));
        run.Service.Ask("Ida", MatchRoads.ReportBattle, new BattleQuestion { id = found.roomId, isOver = true });
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow<DrawingOpponentWindowControl>() is { isResultState: true, IsVisible: true }));
        Assert.False(Core.UI.DefinedWindows.MessageDialog.IsVisible);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoGoesBackTellsTheOtherOneOnTheRoad()
    {
        using var run = new DuelRun();
        var found = Meet(run);
        run.Service.Ask("Ida", MatchRoads.PlayBattle, new BattleQuestion { id = found.roomId, entry = "ida" });
        MatchmakingManager.StopDrawing();
        run.Game.StepSeconds(1);
        Assert.Equal(EloWinner.Draw, run.Service.Ask("Ida", MatchRoads.ReportBattle, new BattleQuestion { entry = "ida" }).battle!.winner);
        Assert.Equal(DuelRun.Purse, DuelRun.Coins);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void ALeagueRunWaitsForTheService()
    {
        using var run = new DuelRun();
        ScoreReportArgs? counted = null;
        LeagueDrive.Reported += answer => counted = answer;
        Client.Instance!.requestQueue.Add(OBRINRequests.ManageHighscoreLeague(null, level: 0));
        LeagueDrive.Begin();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Service.Reach(false);
        new DrivenLevel(run.Game).Drive();
        Assert.True(run.Game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        run.Game.StepSeconds(20);
        Assert.Null(counted);
        run.Service.Reach(true);
        Assert.True(run.Game.StepUntil(() => counted != null, limit: 90));
        Assert.True(counted!.score > 0);
        var page = Core.UI.GetWindow<DuelsWindow>(WindowKeys.Duels)!;
        Assert.True(run.Game.StepUntil(() => page is { IsVisible: true, versus.Object.ActiveInScene: true }, limit: 10), "He does not learn what it was worth.");
        Assert.True(page.versus.myRanking.isUserRanking);
    }

    [Fact]
    public void WhoseWeekEndsOnTheWayLearnsIt()
    {
        using var run = new DuelRun();
        Client.Instance!.requestQueue.Add(OBRINRequests.ManageHighscoreLeague(null, level: 0));
        string road = MultiplayerState.leagueMission;
        LeagueDrive.Begin();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Service.Pass(TimeSpan.FromDays(7));
        new DrivenLevel(run.Game).Drive();
        Assert.True(run.Game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        var page = Core.UI.GetWindow<DuelsWindow>(WindowKeys.Duels)!;
        Assert.True(run.Game.StepUntil(() => page is { IsVisible: true, tooLate.ActiveInScene: true }, limit: 20), "He does not learn that it was too late.");
        Assert.False(page.versus.myRanking.Object.ActiveInScene);
        Assert.NotEqual(road, MultiplayerState.leagueMission); // his next drive counts again

        string left = page.timeLeft.Text;
        run.Service.Pass(TimeSpan.FromSeconds(MultiplayerState.remainingLeagueTime - 600));
        page.DownloadRankings();
        Assert.True(run.Game.StepUntil(() => page.timeLeft.Text != left, limit: 5));
        left = page.timeLeft.Text;
        run.Game.StepSeconds(2);
        Assert.NotEqual(left, page.timeLeft.Text);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>The run of the one whom he wants to catch is still on its way when he begins something else.</summary>
    [Fact]
    public void ALateRunTakesNobodyOutOfHisDrive()
    {
        using var run = new DuelRun();
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        run.Service.IsSlow = address => address.Contains(MatchRoads.Runs, StringComparison.Ordinal);
        LeagueDrive.Chase(new Ranking { id = "ida", nickname = "Ida", additionalData = PracticeRuns.For(MultiplayerState.leagueMission)[0].Link });
        GameplaySettings.Choose("DrivingLicense", "level01");
        LevelLoader.LoadLevel();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Service.IsSlow = null;
        run.Game.StepSeconds(2);
        Assert.Equal((false, "DrivingLicense"), (TarvoAsyncMultiplayerManager.IsChallengeRunning, GameplaySettings.MissionPack.Value!.PackName));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoPressesTwiceDrivesOnce()
    {
        using var run = new DuelRun();
        Client.Instance!.requestQueue.Add(OBRINRequests.ManageHighscoreLeague(null, level: 0));
        LeagueDrive.Begin();
        LeagueDrive.Begin();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>A folder is where the file should be: nothing can be written, as on a full disk.</summary>
    [Fact]
    public void NobodyPlaysForCoinsThatCannotBeSaved()
    {
        using var run = new DuelRun();
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        string settings = Path.Combine(Files.UserFolder, "settings.json");
        Files.Delete(settings);
        Directory.CreateDirectory(settings);
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.Equal((DuelRun.Purse, null, "failed"), (DuelRun.Coins, Duel.Current, run.Heard.LastOrDefault()));

        // The service keeps a gift until it lies on the disk.
        run.Service.Ask("Ida", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        run.Service.Ask("Ida", MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = OBRINRequests.playerID, key = "g", category = "gift" });
        Assert.True(run.Game.StepUntil(() => GiftManager.gifts.Count == 1, limit: 5));
        run.Game.StepSeconds(3);
        string own = PlayerKey.For(ServiceAddress.Current!);
        Assert.Single(run.MessagesOf(own, isRead: false), message => message.key == "g");
        Directory.Delete(settings);
        Assert.True(run.Game.StepUntil(() => run.MessagesOf(own, isRead: false).Length == 0, limit: 30));
        Assert.Single(GiftManager.gifts);
    }

    [Fact]
    public void AServiceThatComesBackIsFoundByItself()
    {
        using var run = new DuelRun();
        ServiceAddress.Set(null);
        ServiceAddress.Wanted += LocalService.Announce; // as the program does it
        Assert.True(run.Game.StepUntil(() => ServiceAddress.Current != null, limit: 60));
    }

    [Fact]
    public void WhoLeavesLosesAndAStakeWithoutADuelComesBack()
    {
        using var run = new DuelRun();
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(run.Game.StepUntil(() => Duel.Current == null));
        Assert.Equal((DuelRun.Purse - 50, 1), (DuelRun.Coins, BettingStatistics.stats.loses));

        Assert.True(run.Game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        run.Game.StepSeconds(1);
        BettingManager.currentLevel = Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake);
        Duel.Begin("no such room", DuelRun.Stake, isRematch: false);
        Assert.Equal(DuelRun.Purse - 100, DuelRun.Coins);
        Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 10));
        Assert.Equal(DuelRun.Purse - 50, DuelRun.Coins);
    }

    /// <summary>Whoever hears of the coins finds the disk as it was before: they reach it together with what is owed for them.</summary>
    [Fact]
    public void WhenAStakeIsTakenOrComesBackNoPowerCutCostsOrBringsCoins()
    {
        var saves = new List<byte[]>();
        using (var run = new DuelRun())
        {
            Core.Store.CurrencyCountChanged += (_, _) => saves.Add(Files.Read("settings.json")!);
            BettingManager.currentLevel = Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake);
            Duel.Begin("no such room", DuelRun.Stake, isRematch: false);
            Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 10));
        }

        Assert.Equal([(DuelRun.Purse, false), (DuelRun.Purse - 50, true)], saves.Select(Load));

        static (long Coins, bool IsOpen) Load(byte[] save)
        {
            var folder = Directory.CreateTempSubdirectory("kerbline-");
            File.WriteAllBytes(Path.Combine(folder.FullName, "settings.json"), save);
            try
            {
                using var game = new HeadlessHost(new HostOptions { UserFolder = folder.FullName, Start = () => GameStart.Begin(new StartChoice()) });
                game.WaitForWindow(WindowKeys.MainMenu);
                return (DuelRun.Coins, Duel.Current != null);
            }
            finally
            {
                folder.Delete(recursive: true);
            }
        }
    }

    [Fact]
    public void ARoadOfANewerServiceCostsNothing()
    {
        using var run = new DuelRun();
        run.Service.Write("stakes.json", $$"""{"{{DuelRun.Stake}}":["Halvesk_Car/level999"]}""");
        MatchmakingManager.PlayWithOpponent(Meet(run));
        Assert.Equal(DuelRun.Purse - 50, DuelRun.Coins);
        Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 5));
        Assert.Equal((DuelRun.Purse, "failed", false), (DuelRun.Coins, run.Heard.LastOrDefault(), TarvoAsyncMultiplayerManager.IsChallengeRunning));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>
    /// It does not answer while the other one drives, so the player looks elsewhere, just as his game asks once more; then his service comes back,
    /// and has lost all that it knew.
    /// </summary>
    [Fact]
    public void OnlyItsOwnServiceEndsADuel()
    {
        using var run = new DuelRun();
        MatchmakingManager.PlayWithOpponent(Meet(run));
        Assert.True(run.Game.StepUntil(() => Duel.CurrentBattle != null, limit: 5));
        run.Service.Ask("Ida", MatchRoads.PlayBattle, new BattleQuestion { id = run.Found!.roomId, entry = "ida" });
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        bool isAsked = false;
        Web.AnswerLocally("service", request =>
        {
            isAsked |= request.Address.EndsWith(MatchRoads.ReportBattle.Path, StringComparison.Ordinal);
            throw new IOException("Nobody answers.");
        });
        Duel.GiveUp();
        Assert.True(run.Game.StepUntil(() => isAsked, limit: 30));
        Web.AnswerLocally("other", static _ => new WebAnswer(404, """{"code":"NOT_FOUND"}"""u8.ToArray()));
        ServiceAddress.Set("http://other/");
        run.Game.StepSeconds(90);
        Assert.NotNull(Duel.Current);
        Assert.False(Matchmaking.Instance!.locked); // others can ask him there

        using var emptied = new LocalService();
        LocalService.Announce();
        Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 70));
        Assert.Equal(DuelRun.Purse, DuelRun.Coins);
    }

    /// <summary>Somebody who looks for an opponent, too.</summary>
    private static GameConnectionData Meet(DuelRun run)
    {
        run.Service.Ask("Ida", MatchRoads.Opponent, new OpponentQuestion { category = DuelRun.Stake });
        DuelRun.Search();
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Confirm, run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Random).connection!);
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 5));
        return run.Found!;
    }
}
