using Kerbline.Contracts;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.States;

namespace OBRIN;

/// <summary>
/// Door to duels. In this order: the stake is taken and the duel remembered, in one save; the service says what is driven; both drive; the run is
/// reported; the service says who has won; the pot is paid and the duel forgotten, in one save.
/// </summary>
/// <remarks>
/// Each is a <see cref="RunningDuel"/>. Whatever breaks off in between, <see cref="Settle"/> finishes it after the next sign-in: nothing is paid
/// twice, and a duel that the service does not know brings the stake back.
/// </remarks>
public static class Duel
{
    /// <summary>Null: none runs. Saved.</summary>
    public static OpenDuel? Current => OpenDuel.Owed.All.LastOrDefault();

    /// <summary>He drives, or is on his way to it.</summary>
    public static bool IsDriving => Awaited is { IsDriving: true };

    /// <summary>What is driven; null before the service has said it.</summary>
    public static Battle? CurrentBattle => Awaited?.Battle;

    /// <summary>The player has arrived, and the service does not hear of it. It is told again and again.</summary>
    public static bool IsUnheard => Awaited is { IsUnheard: true };

    /// <summary>Duels that the other one still has to drive while the player goes on.</summary>
    public static IEnumerable<RunningDuel> Unanswered => running.Value.Where(duel => duel.IsUnanswered);

    /// <summary>The player has not seen how a duel stands, or ended, and the page for it is free.</summary>
    public static bool IsResultDue => running.Value.Exists(duel => duel.IsDue);

    /// <summary>In the same window as the search.</summary>
    public static void ShowResult() => running.Value.Find(duel => duel.IsDue)?.Show();

    /// <summary>The player has arrived, the other one still drives. Without a score: he has given up, and nobody keeps him waiting.</summary>
    public static event Action<Battle>? Waiting { add => waiting.Value += value; remove => waiting.Value -= value; }

    /// <summary>The service has decided, and the pot is paid. Also for duels of earlier runs of the program.</summary>
    public static event Action<Battle>? Decided { add => decided.Value += value; remove => decided.Value -= value; }

    /// <summary>There is no duel after all; the player has his stake, or gets it back as soon as the service answers.</summary>
    public static event Action? Failed { add => failed.Value += value; remove => failed.Value -= value; }

    /// <param name="roomId">Null: the service knows nothing of it, so it is a drive just for fun and no stake is taken.</param>
    /// <param name="levelId">Of the stake, or the category made of it; null: the chosen one.</param>
    /// <param name="isRematch">Against the same player as before.</param>
    public static void Begin(string? roomId, string? levelId, bool isRematch)
    {
        Log.Info(isRematch ? "One more duel" : "A duel");
        var level = BettingManager.currentLevel ?? Betting.config.stakeLevels.Find(stake => stake.levelId == levelId);
        if (roomId == null)
            DriveForFun();
        else
            Begin(level, duel => OBRINRequests.PlayInvitedBattle(answer => duel.Drive(answer.battle), roomId, duel.Entry));
    }

    /// <summary>Against a friend who is away: the player drives now, the friend has a week.</summary>
    public static void Challenge(Friend friend, StakeLevel level)
    {
        string category = MatchmakingManager.CreateCategoryString(level.levelId, BettingManager.gameMode);
        Begin(level, duel => OBRINRequests.InitBattle(answer => duel.Drive(answer.battle), category, duel.Entry, friend.id), isChallenge: true);
    }

    /// <summary>Drives what a friend has driven before, see <see cref="Friend.challenge"/>.</summary>
    public static void Answer(Friend friend) => Begin(StakeOf(friend), duel => OBRINRequests.PlayRandomBattle(
        answer =>
        {
            FriendList.Refresh(); // he waits no more
            duel.Drive(answer.battle);
        },
        friend.challenge ?? "", duel.Entry, friend.id));

    /// <summary>Nobody needs to wait for it: friends can ask the player again, and the result finds him.</summary>
    public static void Leave() => Awaited?.Leave();

    /// <summary>The player leaves the drive: he has lost.</summary>
    public static void GiveUp()
    {
        if (IsDriving && TarvoAsyncMultiplayerManager.IsChallengeRunning)
            StateSwitch.To(StateKeys.Menu); // which ends the challenge
    }

    /// <summary>Finishes duels of earlier runs of the program.</summary>
    public static void Settle()
    {
        foreach (var saved in OpenDuel.Owed.All.Where(saved => !running.Value.Exists(duel => duel.Entry == saved.entry)).ToArray())
            Add(saved).Finish();
    }

    /// <summary>For which a friend has driven before; null: this game has no such stake.</summary>
    internal static StakeLevel? StakeOf(Friend friend)
    {
        string category = friend.challenge ?? "", levelId = category.Split("__") is [_, var id, ..] ? id : category;
        return Betting.config.stakeLevels.Find(level => level.levelId == levelId);
    }

    /// <summary>The one whose result the player waits for; null: he does other things.</summary>
    internal static RunningDuel? Awaited { get => awaited.Value; set => awaited.Value = value; }

    /// <summary>The game's own one has another address at each start.</summary>
    internal static string? Service => ServiceAddress.IsOwn ? "" : ServiceAddress.Current;

    internal static void Tell(Battle battle) => EachHandler.Call((battle.winner == null ? waiting : decided).Value, battle);

    internal static void Fail()
    {
        MatchmakingManager.HandleDuelFailed();
        EachHandler.Call(failed.Value);
    }

    /// <summary>It is over, and the player knows it.</summary>
    internal static void Forget(RunningDuel duel)
    {
        running.Value.Remove(duel);
        if (Awaited == duel)
            Awaited = null;
    }

    /// <summary>Beside a partner whom the game has made itself.</summary>
    private static void DriveForFun()
    {
        TarvoAsyncMultiplayerManager.ChallengeFinished += BeFree;
        if (!TarvoAsyncMultiplayerManager.StartMultiplayerGame(BettingManager.opponentData?.name))
        {
            TarvoAsyncMultiplayerManager.ChallengeFinished -= BeFree;
            Fail();
        }

        static void BeFree(Run? run)
        {
            TarvoAsyncMultiplayerManager.ChallengeFinished -= BeFree;
            MatchmakingManager.ReportResult();
        }
    }

    /// <param name="level">Null: there is no such stake.</param>
    /// <param name="ask">Makes the question for the battle.</param>
    /// <param name="isChallenge">See <see cref="OpenDuel.isChallenge"/>.</param>
    private static void Begin(StakeLevel? level, Func<RunningDuel, Request> ask, bool isChallenge = false)
    {
        if (level == null || IsDriving || !BettingManager.CanPay(level))
        {
            Fail();
            return;
        }

        var saved = new OpenDuel
        {
            entry = OBRINRequests.NewId(),
            playerId = OBRINRequests.playerID,
            service = Service,
            levelId = level.levelId,
            stake = level.isNoStakeLevel ? 0 : level.currentStakeAmount,
            isFree = !level.isNoStakeLevel && BettingManager.paidStake == level.levelId,
            tax = level.tax,
            isChallenge = isChallenge,
        };
        bool isSaved = OpenDuel.Owed.Add(saved, () =>
        {
            Core.Store.TryReduceCurrency(Betting.config.bettingCurrency, saved.Paid);
            if (saved.isFree)
                BettingManager.paidStake = null;
        });
        if (!isSaved)
        {
            OpenDuel.Owed.Pay(saved, saved.GiveBack);
            Fail();
            return;
        }

        Awaited = Add(saved);
        Awaited.Begin(ask(Awaited));
    }

    private static RunningDuel Add(OpenDuel saved)
    {
        var duel = new RunningDuel(saved);
        running.Value.Add(duel);
        return duel;
    }

    private static readonly PerRun<List<RunningDuel>> running = new(() => []);
    private static readonly PerRun<RunningDuel?> awaited = new();
    private static readonly PerRun<Action<Battle>?> decided = new();
    private static readonly PerRun<Action<Battle>?> waiting = new();
    private static readonly PerRun<Action?> failed = new();
}
