using System.Diagnostics;
using System.Globalization;
using Kerbline.Content.Economy;
using Kerbline.Content.Measures.Routes;
using Kerbline.Engine.Hosting;
using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;
using TarvoStore;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Duels;

/// <summary>
/// One player of measured duels, in a process of his own: drives for the league, looks for opponents, drives against them, takes his
/// rewards, gifts and spins. He may be told at which step his program dies.
/// </summary>
public static class DuelPlayer
{
    public const int Purse = 5000; // coins at the beginning

    private const float patience = 200; // seconds of the game
    private const int spins = 100, prize = 1; // coins
    private const int givers = 5; // practice partners who are his friends
    private const float longestWay = 8; // seconds until a gift has arrived

    /// <param name="order">Folder of the player, address of the service, stake, step at which he dies or "-".</param>
    [Example("", "one player of duel, which starts him")]
    public static IEnumerable<Figure> Measure(string order)
    {
        if (order.Split(' ') is not [var folder, var address, var stake, var fatal])
            throw new ArgumentException("Say folder, address, stake and the last step.");

        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        using var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice()) })
        {
            FrameTime = 1 / 30f,
        };
        Wait(game, () => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, "The menu does not come.");
        if (Core.Store.GetCurrencyCount() == 0)
            Core.Store.AddCurrency(Purse);

        if (DuelSteps.All.GetValueOrDefault(fatal) is { } step)
            new SceneObject("Fate").Add<Fate>(fate => fate.Step = step).KeepAcrossLoads();

        ServiceAddress.Set(address);
        Wait(game, IsSignedIn, "Nobody signs him in.");
        File.WriteAllText(Path.Combine(folder, "id"), OBRINRequests.playerID);

        WishForGifts();
        Spin(game);
        TakeGifts();
        bool beginsWithDuel = Environment.ProcessId % 2 == 0; // so that short lives have both
        if (beginsWithDuel)
            FightDuel(game, stake);

        DriveForLeague(game);
        TakeRewards(game);
        if (!beginsWithDuel)
            FightDuel(game, stake);

        Wait(game, () => Duel.Current == null, "A duel of earlier never ends.");
        TakeRewards(game);
        double end = Clock.RealNow + longestWay;
        Wait(game, () => Clock.RealNow > end, "");
        TakeGifts();
        Console.SetOut(output);
        yield return new Figure("coins", Core.Store.GetCurrencyCount(), "");
        yield return new Figure("spins", BettingData.Property(DailySpinWindowControl.LastSpin, 0).Value * prize, "");
        yield return new Figure("ranks", CoinsOfRanks(), "");
        yield return new Figure("errors", game.Errors.Count, "");
    }

    /// <summary>Duels bring experience, and so ranks: the coins of the licence and of each card are his, once.</summary>
    private static long CoinsOfRanks()
    {
        long rank = Core.Store.GetCurrencyCount(StoreKeys.Rank);
        long cards = Enumerable.Range(1, LevellingManager.level).Except(LevelUpManager.GetAllCollectedLevelUps())
            .Sum(level => Betting.config.levelRewards[level].rewards.Sum(reward => reward.amount));
        return cards + Ranks.MakeGifts()
            .Where(gift => Core.Store.GetItemCurrencyCost(gift.itemID, StoreKeys.Rank) <= rank)
            .Select(gift => Core.Store.GetItemParameters(gift.itemID)!)
            .Where(gift => gift.GetValueOrDefault("currency") == StoreKeys.Coins)
            .Sum(gift => long.Parse(gift["count"], CultureInfo.InvariantCulture));
    }

    /// <summary>The service may be away when he begins.</summary>
    private static bool IsSignedIn()
    {
        OBRINHandler.StartOBRINManager();
        return MultiplayerState.isInitialized;
    }

    private static void WishForGifts()
    {
        for (int i = 0; i < givers; i++)
        {
            string partner = GameConnectionData.BotPrefix + i;
            FriendList.Add(partner);
            GiftManager.Send(GiftType.Request, partner);
        }
    }

    private static void TakeGifts()
    {
        foreach (var gift in GiftManager.gifts.Where(gift => gift.type == GiftType.Standard).ToArray())
            GiftManager.AcceptGift(gift);
    }

    /// <summary>Once on each of many days, from the first one that there is. So the last day says how many he has had.</summary>
    private static void Spin(HeadlessHost game)
    {
        var wheel = Core.UI.GetWindow<DailySpinWindowControl>()!;
        wheel.Show();
        Wait(game, () => wheel.IsEnabled, "There is no daily spin.");
        for (int i = 0; i < spins && wheel.IsVisible; i++) // the result of an earlier duel may take its place
        {
            Betting.config.spinPrizes = [prize]; // each time, because the service may send its own in between
            Clock.Wall = new Day(BettingData.Property(DailySpinWindowControl.LastSpin, 0).Value + 1);
            wheel.Spin();
            wheel.Spin(); // nothing more today
            game.Step();
        }

        Clock.Wall = TimeProvider.System;
        wheel.Hide();
    }

    private static void DriveForLeague(HeadlessHost game)
    {
        bool isBack = false;
        LeagueDrive.Driven += Hear;
        Client.Instance!.requestQueue.Add(OBRINRequests.ManageHighscoreLeague(null, level: 0));
        LeagueDrive.Begin();
        Drive(game, () => isBack);
        LeagueDrive.Driven -= Hear;
        Wait(game, IsLeagueBack, "The league does not come back.");

        void Hear(Kerbline.Contracts.Run? run) => isBack = true;
    }

    /// <summary>A week may have ended during the drive: then its rewards lie over the page.</summary>
    private static bool IsLeagueBack()
    {
        if (Core.UI.GetWindow<RewardPopupWindowControl>() is { IsVisible: true, IsEnabled: true } rewards)
            rewards.CollectButton();

        return Core.UI.GetWindow(WindowKeys.Duels) is { IsVisible: true, IsEnabled: true };
    }

    private static void FightDuel(HeadlessHost game, string stake)
    {
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        window.Show(Betting.config.stakeLevels.Find(level => level.levelId == stake)!, isInvitationAccepted: false, isDrawingAfterResultState: false);
        Wait(game, () => window.stage != DrawingOpponentWindowControl.Stage.Drawing, "Nobody wants to drive against him.");
        if (window.stage == DrawingOpponentWindowControl.Stage.Failed || MatchmakingManager.currentGame is { roomId: null })
        {
            window.BackButton(); // without a service there is no duel
            return;
        }

        bool isOver = false;
        Duel.Failed += End;
        window.GoOn();
        Drive(game, () => isOver || Duel.Current is { run: not null } || Duel.Current == null);
        Wait(game, () => isOver || Duel.Current == null, "The duel never ends.");
        Wait(game, () => isOver || window.isResultState, "The result never comes.");
        Duel.Failed -= End;
        window.BackButton();

        void End() => isOver = true;
    }

    /// <summary>From the menu through a whole drive, and back.</summary>
    private static void Drive(HeadlessHost game, Func<bool> isOver)
    {
        Wait(game, () => isOver() || GameManager.Instance is { GameState: GameState.Playing }, "The drive does not begin.");
        if (!isOver())
            DriveOrLeave(new DrivenLevel(game));

        Wait(game, () => isOver() && MenuRow.IsFree, "The menu does not come back.");
    }

    /// <summary>Some traffic is too much for this driver: he is stuck, or has hit somebody and is asked to wind time back.</summary>
    private static void DriveOrLeave(DrivenLevel drive)
    {
        drive.Drive();
        if (GameManager.Instance is not { GameState: GameState.Playing or GameState.CheckingContinue })
            return;

        Journal.Warning($"He gives {GameplaySettings.Mission.Value?.missionName} up: {string.Join("; ", drive.Mishaps)}");
        Core.States.SwitchState(StateKeys.Menu);
    }

    private static void TakeRewards(HeadlessHost game)
    {
        if (RewardManager.Rewards.Count == 0)
            return;

        Betting.TakeRewards();
        bool isHeard = false;
        RewardManager.Changed += Hear;
        Wait(game, () => isHeard, "The service does not hear of the rewards.");
        RewardManager.Changed -= Hear;

        void Hear() => isHeard = true;
    }

    /// <summary>Others and the service need real time.</summary>
    private static void Wait(HeadlessHost game, Func<bool> condition, string problem)
    {
        var clock = Stopwatch.StartNew();
        double end = Clock.RealNow + patience;
        for (double last = 0; !condition();)
        {
            if (Clock.RealNow > end)
                throw new InvalidOperationException($"{problem}\n{Describe()}");

            double now = clock.Elapsed.TotalSeconds;
            if (now - last < game.FrameTime)
            {
                System.Threading.Thread.Sleep(1);
                continue;
            }

            game.Step(frameTime: Math.Min((float)(now - last), 0.1f));
            last = now;
            if (Core.UI?.GetWindow<LevelUpWindowControl>() is { IsEnabled: true } rank)
                rank.CollectButton(); // it would lie over all that he does next
        }
    }

    /// <summary>Where the game stands, for whoever looks for the cause.</summary>
    private static string Describe()
    {
        const int lines = 40;
        var states = Core.States;
        var windows = Core.UI.GetWindows<Window>().Where(window => !window.IsHidden).Select(window => window.Key);
        string[] facts =
        [
            $"state {states.CurrentState.Key}, active {states.Active.Key}{(states.IsSwitchingState ? ", being switched" : "")}",
            $"windows {string.Join(", ", windows)}; keys go to {Core.UI.GetCurrentFocusedWindow()?.Key}",
            $"level {GameManager.Instance?.GameState.ToString() ?? "none"}, challenge {TarvoAsyncMultiplayerManager.IsChallengeRunning}",
            $"search {Core.UI.GetWindow<DrawingOpponentWindowControl>()?.stage}, handler {MatchmakingManager.MatchmakingHandler != null}, "
                + $"player {Client.Instance?.userStatus}, duel {Duel.Current?.entry ?? "none"}",
            .. Journal.Recent.TakeLast(lines).Select(line => $"  {line.Time:mm:ss.f} {line.Text}"),
        ];
        return string.Join('\n', facts);
    }

    private sealed class Day(int number) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddDays(number);
    }

    /// <summary>Ends the program as a power cut would.</summary>
    private sealed class Fate : Behaviour
    {
        public Func<bool> Step = static () => false;

        public void KeepAcrossLoads() => World.KeepAcrossLoads(Object);

        protected override void LateFrame()
        {
            if (Step())
                Process.GetCurrentProcess().Kill();
        }
    }
}
