using System.Diagnostics;
using Kerbline.Content.Measures.Routes;
using Kerbline.Engine.Hosting;
using OBRIN;
using Velmorin.Hosting;
using VirovovIror.Gameplay;
using VirovovIror.States;

namespace Kerbline.Content.Measures.Duels;

/// <summary>
/// One player of measured duels, in a process of his own: drives for the league, looks for opponents, drives against them, takes his
/// rewards. He may be told at which step his program dies.
/// </summary>
public static class DuelPlayer
{
    private const float patience = 240; // seconds of the game
    private const int purse = 5000; // coins at the beginning

    /// <param name="order">Folder of the player, address of the service, stake, number of duels, step at which he dies or "-".</param>
    [Example("", "one player of duel, which starts him")]
    public static IEnumerable<Figure> Measure(string order)
    {
        if (order.Split(' ') is not [var folder, var address, var stake, var duels, var fatal])
            throw new ArgumentException("Say folder, address, stake, number of duels and the last step.");

        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        using var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice()) })
        {
            FrameTime = 1 / 30f,
        };
        Wait(game, () => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, "The menu does not come.");
        if (DuelSteps.All.GetValueOrDefault(fatal) is { } step)
            new SceneObject("Fate").Add<Fate>(fate => fate.Step = step).KeepAcrossLoads();

        ServiceAddress.Set(address);
        Wait(game, () => MultiplayerState.isInitialized, "Nobody signs him in.");
        File.WriteAllText(Path.Combine(folder, "id"), OBRINRequests.playerID);
        if (Core.Store.GetCurrencyCount() == 0)
            Core.Store.AddCurrency(purse);

        for (int left = int.Parse(duels); left > 0; left--)
        {
            DriveForLeague(game);
            TakeRewards(game);
            FightDuel(game, stake);
        }

        Wait(game, () => Duel.Current == null, "A duel of earlier never ends.");
        TakeRewards(game);
        Console.SetOut(output);
        yield return new Figure("coins", Core.Store.GetCurrencyCount(), "");
        yield return new Figure("wins", BettingStatistics.stats.wins, "");
        yield return new Figure("errors", game.Errors.Count, "");
        foreach (var error in game.Errors)
            Console.Error.WriteLine(error.Text);
    }

    private static void DriveForLeague(HeadlessHost game)
    {
        bool isBack = false;
        LeagueDrive.Driven += Hear;
        Client.Instance!.requestQueue.Add(OBRINRequests.ManageHighscoreLeague(null, level: 0));
        LeagueDrive.Begin();
        Drive(game, () => isBack);
        LeagueDrive.Driven -= Hear;

        void Hear(Kerbline.Contracts.Run? run) => isBack = true;
    }

    private static void FightDuel(HeadlessHost game, string stake)
    {
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        window.Show(Betting.config.stakeLevels.Find(level => level.levelId == stake)!, isInvitationAccepted: false, isDrawingAfterResultState: false);
        Wait(game, () => window.stage != DrawingOpponentWindowControl.Stage.Drawing, "Nobody wants to drive against him.");
        if (window.stage == DrawingOpponentWindowControl.Stage.Failed)
            return;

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
            new DrivenLevel(game).Drive();

        Wait(game, () => isOver() && Duel.CanShowResult, "The menu does not come back.");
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
                throw new InvalidOperationException($"{problem} {string.Join('\n', game.Errors.Select(error => error.Text))}");

            double now = clock.Elapsed.TotalSeconds;
            if (now - last < game.FrameTime)
            {
                System.Threading.Thread.Sleep(1);
                continue;
            }

            game.Step(frameTime: Math.Min((float)(now - last), 0.1f));
            last = now;
        }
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
