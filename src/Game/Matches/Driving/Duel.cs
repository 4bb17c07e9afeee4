using Kerbline.Contracts;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Missions;
using VirovovIror.States;

namespace OBRIN;

/// <summary>
/// One duel from the stake to the pot. In this order: the stake is taken and the duel remembered, in one save; the service says what
/// is driven; both drive; the run is reported; the service says who has won; the pot is paid and the duel forgotten, in one save.
/// </summary>
/// <remarks>
/// Whatever breaks off in between, <see cref="Settle"/> finishes it after the next sign-in: nothing is paid twice, and a duel that
/// the service does not know brings the stake back.
/// </remarks>
public static class Duel
{
    private const float shortestPause = 2, longestPause = 60; // seconds

    /// <summary>Seconds in which the service may still come back with the battle: both have to begin within a minute.</summary>
    private const float patience = 45;

    /// <summary>Null: none runs. Saved.</summary>
    public static OpenDuel? Current => Open.LastOrDefault();

    /// <summary>He drives, or is on his way to it.</summary>
    public static bool IsDriving => present.Value != null && !finishing.Value.Contains(present.Value);

    /// <summary>What is driven; null before the service has said it.</summary>
    public static Battle? CurrentBattle => battle.Value;

    /// <summary>The player has arrived, and the service does not hear of it. It is told again and again.</summary>
    public static bool IsUnheard => unheard.Value;

    /// <summary>
    /// Duels that the other one still has to drive while the player goes on, as the service told last: challenges of friends, and those
    /// that he has given up, which have no score.
    /// </summary>
    public static IEnumerable<Battle> Unanswered => unanswered.Value.Values.Select(known => known.Battle);

    /// <summary>Seconds that the other one still has for one of <see cref="Unanswered"/>.</summary>
    public static int SecondsLeft(Battle battle) =>
        (int)Math.Max(0, unanswered.Value.Values.FirstOrDefault(known => known.Battle == battle).End - Clock.RealNow);

    /// <summary>Points of one of <see cref="Unanswered"/> that the player has driven without arriving; null: he has, or the game was started anew.</summary>
    public static float? PointsWithoutEnd(Battle battle) =>
        unanswered.Value.FirstOrDefault(known => known.Value.Battle == battle).Key is { } entry && unfinished.Value.TryGetValue(entry, out var part) ? part.Score : null;

    /// <summary>News about duels disturb no drive, and nothing else that the player is reading or answering.</summary>
    public static bool CanShowResult => MenuRow.IsFree;

    /// <summary>The player has not seen how a duel stands, or ended, and the page for it is free.</summary>
    public static bool IsResultDue => news.Value.Exists(IsDue);

    /// <summary>In the same window as the search.</summary>
    public static void ShowResult()
    {
        const float rankTime = 1.25f; // seconds for a full bar
        if (news.Value.Find(IsDue) is not { } next)
            return;

        news.Value.Remove(next);
        var (duel, battle, ranks, isPresent) = next;
        var window = ScreenControl.GetWindow<IDrawingOpponentWindow>();
        if (battle.winner is not { } winner)
        {
            window?.ShowWaiting(battle);
            return;
        }

        int pot = winner == EloWinner.Draw ? duel.Paid : duel.stake; // what a clip has paid does not come back
        window?.Show(winner, pot, battle.rageQuit, battle);
        if (duel.run != null && Core.GetModule<ExperienceModule>() is { } experience)
            Core.BehaviourHost.StartTask(experience.ExperienceAnimation(ranks, rankTime));

        if (isPresent)
            MatchmakingManager.ReportResult();
    }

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
            Begin(level, entry => OBRINRequests.PlayInvitedBattle(answer => Drive(entry, answer.battle), roomId, entry));
    }

    /// <summary>Against a friend who is away: the player drives now, the friend has a week.</summary>
    public static void Challenge(Friend friend, StakeLevel level)
    {
        string category = MatchmakingManager.CreateCategoryString(level.levelId, BettingManager.gameMode);
        Begin(level, entry => OBRINRequests.InitBattle(answer => Drive(entry, answer.battle), category, entry, friend.id), isChallenge: true);
    }

    /// <summary>Drives what a friend has driven before, see <see cref="Friend.challenge"/>.</summary>
    public static void Answer(Friend friend) => Begin(StakeOf(friend), entry =>
        OBRINRequests.PlayRandomBattle(answer => Drive(entry, answer.battle), friend.challenge ?? "", entry, friend.id));

    /// <summary>The player leaves the drive: he has lost.</summary>
    public static void GiveUp()
    {
        if (!IsDriving)
            return;

        if (TarvoAsyncMultiplayerManager.IsChallengeRunning)
            Core.States.SwitchState(StateKeys.Menu); // which ends the challenge
        else
            HandleChallengeFinished(null);
    }

    /// <summary>Finishes duels of earlier runs of the program.</summary>
    public static void Settle()
    {
        foreach (var duel in Open.Where(duel => duel.entry != present.Value && IsHere(duel)).ToArray())
            Core.BehaviourHost.StartTask(Finish(duel));
    }

    /// <summary>For which a friend has driven before; null: this game has no such stake.</summary>
    internal static StakeLevel? StakeOf(Friend friend)
    {
        string category = friend.challenge ?? "", levelId = category.Split("__") is [_, var id, ..] ? id : category;
        return Betting.config.stakeLevels.Find(level => level.levelId == levelId);
    }

    private static List<OpenDuel> Open => BettingData.List<OpenDuel>(OpenDuel.Key);

    /// <summary>The game's own one has another address at each start.</summary>
    private static string? Service => ServiceAddress.IsOwn ? "" : ServiceAddress.Current;

    /// <summary>False: another service answers, which knows nothing of it and would give the stake back.</summary>
    private static bool IsHere(OpenDuel duel) =>
        ServiceAddress.Current == null || duel.playerId == OBRINRequests.playerID || duel.service == Service;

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
    /// <param name="ask">Makes the question for the battle from the entry.</param>
    /// <param name="isChallenge">See <see cref="OpenDuel.isChallenge"/>.</param>
    private static void Begin(StakeLevel? level, Func<string, Request> ask, bool isChallenge = false)
    {
        if (level == null || IsDriving)
        {
            Fail();
            return;
        }

        var duel = new OpenDuel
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
        if (!Stake(duel))
        {
            Fail();
            return;
        }

        (present.Value, battle.Value) = (duel.entry, null);
        Core.BehaviourHost.StartTask(HoldUntilItBegins());
        double end = Clock.RealNow + patience;
        var question = ask(duel.entry);
        question.RequestFailed += () =>
        {
            if (question.Refusal == null && Clock.RealNow < end)
            {
                Core.BehaviourHost.InvokeAfterRealtime(() => Client.Instance!.requestQueue.Add(question), shortestPause);
                return;
            }

            present.Value = null;
            Fail();
            Core.BehaviourHost.StartTask(Finish(duel)); // the service may have heard it nevertheless
        };
        Client.Instance!.requestQueue.Add(question);
    }

    /// <summary>The stake is in the pot: a slow service must not find the player in another drive. A usual one answers before anything darkens.</summary>
    private static IEnumerator<Wait> HoldUntilItBegins()
    {
        const float usual = 0.3f; // real seconds
        yield return Wait.RealSeconds(usual);
        if (HasBegun())
            yield break;

        Core.Activity.Enter();
        yield return Wait.Until(HasBegun);
        Core.Activity.Exit();

        static bool HasBegun() => !IsDriving || TarvoAsyncMultiplayerManager.IsChallengeRunning;
    }

    /// <summary>On disk when it returns true: from now on the service may count on the player.</summary>
    private static bool Stake(OpenDuel duel)
    {
        bool isPaid = true;
        bool isSaved = BettingData.Change(() =>
        {
            isPaid = duel.stake == 0 || duel.isFree || Core.Store.TryReduceCurrency(Betting.config.bettingCurrency, duel.stake);
            if (isPaid)
                BettingData.SetList<OpenDuel>(OpenDuel.Key, [.. Open, duel]);
        });
        if (isPaid && !isSaved)
        {
            BettingData.Change(() =>
            {
                BettingData.SetList<OpenDuel>(OpenDuel.Key, Open.FindAll(other => other.entry != duel.entry));
                BettingCoinsManager.AddCoins(duel.Paid);
            });
        }

        if (duel.isFree && isSaved)
            BettingManager.paidStake = null;

        return isPaid && isSaved;
    }

    private static void Drive(string entry, Battle? found)
    {
        if (Open.Find(duel => duel.entry == entry) is not { } duel)
            return;

        duel.roomId = found?.id ?? "";
        if (found == null || found.winner != null)
        {
            Core.BehaviourHost.StartTask(Finish(duel));
            return;
        }

        if (!IsThere(found.mission))
        {
            Log.Warning($"There is no mission {found.mission} in this game.");
            Client.Instance!.requestQueue.Add(OBRINRequests.ReportRandomBattle(null, entry, 0, null)); // nobody waits for him
            Pay(duel, null);
            return;
        }

        battle.Value = found;
        Client.SetStatus(UserStatus.Playing, found.category);
        if (found is { opponentRun: null, opponent.isPracticePartner: false })
            Core.BehaviourHost.StartTask(LiveDrive.Follow(duel.entry, () => present.Value != duel.entry || !IsDriving));

        TarvoAsyncMultiplayerManager.ChallengeFinished += HandleChallengeFinished;
        MessageManager.BattleOver += HandleBattleOver;
        if (found.opponentRun is { } link)
            GhostCache.GetGhost(link, (ghost, _) => Play(ghost), () => Play(null));
        else
            Play(null);

        void Play(Ghost? ghost)
        {
            string vehicle = PlayerCar.In(Run.Read(ghost?.data), found.opponent);
            TarvoAsyncMultiplayerManager.PlayChallenge(
                isChallenged: false, new MultiplayerData { enemyVehicle = vehicle, randomSeed = found.seed }.GeneratePrimaryData(),
                ghost?.data, found.opponentScore, found.opponent.name, Betting.opponentAvatar, found.mission, avatar: null);
        }
    }

    /// <summary>A newer service may know others.</summary>
    private static bool IsThere(string mission) => MultiplayerData.TryParseCategory(mission, out string? pack, out string? name)
        && MissionPacksConfigNode.Current.GetMissionList(pack!).Contains(name);

    private static void HandleChallengeFinished(Run? run)
    {
        TarvoAsyncMultiplayerManager.ChallengeFinished -= HandleChallengeFinished;
        MessageManager.BattleOver -= HandleBattleOver;
        if (Open.Find(duel => duel.entry == present.Value) is not { } duel)
            return;

        (duel.score, duel.run) = (run?.Score, run?.ToBytes());
        if (run == null && TarvoAsyncMultiplayerManager.GetRunSoFar() is { } part)
            unfinished.Value[duel.entry] = part with { Score = PropertyKeys.ComfortPoints.Value };

        BettingData.Change(() => BettingData.SetList<OpenDuel>(OpenDuel.Key, [.. Open]));
        Core.BehaviourHost.StartTask(Finish(duel));
    }

    /// <summary>
    /// The other one has gone before he began: nobody lets the player drive on for nothing. Rooms are used again, so the message may be about an
    /// earlier duel.
    /// </summary>
    private static void HandleBattleOver(string room)
    {
        if (Open.Find(duel => duel.entry == present.Value) is { } duel && CurrentBattle?.id == room)
        {
            Client.Instance!.requestQueue.Add(OBRINRequests.ReportRandomBattle(
                answer => Core.BehaviourHost.StartTask(StopDriving(duel.entry, answer.battle)), duel.entry, 0, null, isKnown: true));
        }
    }

    private static IEnumerator<Wait> StopDriving(string entry, Battle? answer)
    {
        if (answer?.winner == null)
            yield break;

        yield return Wait.Until(() => present.Value != entry || !IsDriving
            || !Core.States.IsSwitchingState && GameManager.Instance is { GameState: GameState.WaitingForPlayer or GameState.Playing });
        if (present.Value == entry)
            GiveUp();
    }

    /// <summary>
    /// Reports what was driven, waits for the decision and pays. Who has no run any more has given up; one that was reported before counts.
    /// </summary>
    private static IEnumerator<Wait> Finish(OpenDuel duel)
    {
        if (!finishing.Value.Add(duel.entry))
            yield break;

        float pause = shortestPause;
        for (bool isHeard = false; ;)
        {
            if (!IsHere(duel) && duel.entry == present.Value)
                SetFree(); // for those who play where he is now

            yield return Wait.Until(() => IsHere(duel));
            Battle? answer = null;
            bool isAnswered = false;
            var report = OBRINRequests.ReportRandomBattle(
                args => (answer, isAnswered) = (args.battle, true), duel.entry, duel.score ?? 0, duel.run, isHeard);
            report.RequestFailed += () => isAnswered = true;
            Client.Instance!.requestQueue.Add(report);
            yield return Wait.Until(() => isAnswered);
            TellUnheard(duel, answer == null && report.Refusal == null);
            if (answer?.winner != null || report.Refusal == Refusal.NotFound && IsHere(duel)) // he may have gone elsewhere meanwhile
            {
                Pay(duel, answer);
                yield break;
            }

            if (answer == null)
            {
                yield return Wait.RealSeconds(pause);
                pause = Math.Min(pause * 2, longestPause);
                continue;
            }

            if (LeavesHimFree(duel))
                unanswered.Value[duel.entry] = (answer, Clock.RealNow + answer.secondsLeft);

            if (!isHeard && duel.entry == present.Value)
            {
                if (LeavesHimFree(duel))
                    SetFree();

                TellWaiting(duel, answer);
            }

            isHeard = true;

            double next = Clock.RealNow + Math.Clamp(answer.secondsLeft / 10f, shortestPause, longestPause);
            bool isTold = false;
            MessageManager.BattleOver += Hear;
            yield return Wait.Until(() => isTold || Clock.RealNow >= next);
            MessageManager.BattleOver -= Hear;

            void Hear(string room) => isTold |= room == duel.roomId;
        }
    }

    /// <summary>Once: without a word he would stand in the menu as if nothing had been.</summary>
    private static void TellUnheard(OpenDuel duel, bool isUnheard)
    {
        if (duel.entry != present.Value || isUnheard == unheard.Value)
            return;

        unheard.Value = isUnheard;
        if (!isUnheard || battle.Value is not { } known || Run.Read(duel.run) is not { } run)
            return;

        (known.score, known.seconds) = (run.Score, run.Seconds);
        TellWaiting(duel, known);
    }

    /// <summary>The other one may drive days later, or the player has given up. He hears of the result when it is there.</summary>
    private static bool LeavesHimFree(OpenDuel duel) => duel.isChallenge || duel.run == null;

    private static void TellWaiting(OpenDuel duel, Battle answer)
    {
        EachHandler.Call(waiting.Value, answer);
        if (answer.score != null)
            Announce(new News(duel, answer, Ranks: 0, IsPresent: true));
    }

    private static void SetFree()
    {
        present.Value = null;
        MatchmakingManager.ReportResult();
    }

    /// <param name="duel">With its stake.</param>
    /// <param name="result">Null: it never took place.</param>
    private static void Pay(OpenDuel duel, Battle? result)
    {
        finishing.Value.Remove(duel.entry);
        unanswered.Value.Remove(duel.entry);
        bool isPresent = duel.entry == present.Value;
        if (!Open.Exists(other => other.entry == duel.entry))
            return;

        int coins = CoinsFor(duel, result?.winner ?? EloWinner.Draw), ranks = 0;
        BettingData.Change(() =>
        {
            BettingData.SetList<OpenDuel>(OpenDuel.Key, Open.FindAll(other => other.entry != duel.entry));
            if (result != null)
            {
                Count(result, coins - duel.Paid);
                DuelHistory.Add(result, coins - duel.Paid);
                ranks = Core.GetModule<ExperienceModule>()?.AddExperience(ExperienceFor(duel, result)) ?? 0;
            }

            BettingCoinsManager.AddCoins(coins);
        });
        if (isPresent)
            present.Value = null;

        if (result == null)
        {
            if (duel.isFree)
                BettingManager.paidStake = duel.levelId; // nobody has to watch twice

            if (isPresent)
                Fail();

            return;
        }

        if (unfinished.Value.Remove(duel.entry, out var part) && result.score == null)
            (result.score, result.seconds) = (part.Score, part.Seconds); // the service knows only those who arrive

        Client.UpdateUserDataRequest();
        EachHandler.Call(decided.Value, result);
        Announce(new News(duel, result, ranks, isPresent));
    }

    private static int CoinsFor(OpenDuel duel, EloWinner winner) => winner switch
    {
        EloWinner.Player => (int)((1 - duel.tax) * duel.stake * 2),
        EloWinner.Draw => duel.Paid,
        _ => (int)((1 - duel.tax) * duel.Paid * BettingBoosts.betSafetyBoost),
    };

    /// <summary>All of it for a win, half for any other duel that the player has driven to its end.</summary>
    private static float ExperienceFor(OpenDuel duel, Battle result)
    {
        if (duel.run == null || Betting.config.stakeLevels.Find(level => level.levelId == duel.levelId) is not { } level)
            return 0;

        float whole = level.isNoStakeLevel ? Betting.config.noStakeLevelExperienceGain : level.baseExperienceGain;
        return result.winner == EloWinner.Player ? whole : whole / 2;
    }

    private static void Count(Battle result, int won)
    {
        var stats = BettingStatistics.stats;
        switch (result.winner)
        {
            case EloWinner.Player:
                stats.wins++;
                stats.bestConsecutiveWins = Math.Max(stats.bestConsecutiveWins, ++stats.consecutiveWins);
                stats.totalWinnings += Math.Max(won, 0);
                break;
            case EloWinner.Opponent:
                stats.loses++;
                stats.consecutiveWins = 0;
                break;
            default:
                stats.draws++;
                break;
        }
    }

    /// <summary>In place of what was to be said about the same duel.</summary>
    private static void Announce(News latest)
    {
        news.Value.RemoveAll(known => known.Duel == latest.Duel);
        news.Value.Add(latest);
    }

    /// <summary>A duel that was driven long ago waits until nobody needs the window.</summary>
    private static bool IsDue(News one) =>
        one.IsPresent || ScreenControl.GetWindow<IDrawingOpponentWindow>() is null or { IsHidden: true, IsRegisteredInShowQueue: false };

    private static void Fail()
    {
        MatchmakingManager.HandleDuelFailed();
        EachHandler.Call(failed.Value);
    }

    /// <param name="Ranks">That it has brought.</param>
    /// <param name="IsPresent">The player comes from this duel.</param>
    private sealed record News(OpenDuel Duel, Battle Battle, int Ranks, bool IsPresent);

    private static readonly PerRun<List<News>> news = new(() => []);
    private static readonly PerRun<Action<Battle>?> decided = new();
    private static readonly PerRun<Action<Battle>?> waiting = new();
    private static readonly PerRun<Action?> failed = new();

    /// <summary>Entry of the duel that the player has begun in this run of the program and whose result he has not seen.</summary>
    private static readonly PerRun<string?> present = new();
    private static readonly PerRun<Battle?> battle = new();
    private static readonly PerRun<bool> unheard = new();

    /// <summary>What the player has driven without arriving, by the duels' entries.</summary>
    private static readonly PerRun<Dictionary<string, Run>> unfinished = new(() => []);

    /// <summary>By their entries; they end in real time.</summary>
    private static readonly PerRun<Dictionary<string, (Battle Battle, double End)>> unanswered = new(() => []);

    /// <summary>Entries that are being reported.</summary>
    private static readonly PerRun<HashSet<string>> finishing = new(() => []);
}
