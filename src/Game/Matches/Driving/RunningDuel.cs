using Kerbline.Contracts;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Missions;
using VirovovIror.States;

namespace OBRIN;

/// <summary>
/// One duel in this run of the program, until the player has seen its result. Its stage only goes forward, and whatever belongs to the duel goes
/// with it.
/// </summary>
/// <param name="saved">What the disk knows of it, from the stake to the pot.</param>
public sealed class RunningDuel(OpenDuel saved)
{
    private const float shortestPause = 2, longestPause = 60; // seconds

    /// <summary>Seconds in which the service may still come back with the battle: both have to begin within a minute.</summary>
    private const float patience = 45;

    private enum Stage
    {
        /// <summary>The stake is in the pot, and the service is asked what is driven.</summary>
        Asking,
        Driving,

        /// <summary>The player has arrived or given up. The service hears of it, and decides.</summary>
        Reporting,

        /// <summary>The pot is paid, or the stake is back.</summary>
        Over,
    }

    private Stage stage;
    private double end;
    private bool hasNews;
    private int ranks;

    /// <summary>What the player has driven without arriving; the service knows only those who arrive.</summary>
    private Run? part;

    public string Entry => saved.entry;

    /// <summary>As the service said last; null: nothing yet.</summary>
    public Battle? Battle { get; private set; }

    /// <summary>He drives, or is on his way to it.</summary>
    public bool IsDriving => stage is Stage.Asking or Stage.Driving;

    /// <summary>The player waits for its result and does nothing else.</summary>
    public bool IsAwaited => Duel.Awaited == this;

    /// <summary>The player has arrived, and the service does not hear of it. It is told again and again.</summary>
    public bool IsUnheard { get; private set; }

    /// <summary>The other one still has to drive while the player goes on.</summary>
    public bool IsUnanswered => stage == Stage.Reporting && !IsAwaited && end > 0;

    /// <summary>That the other one still has.</summary>
    public int SecondsLeft => (int)Math.Max(0, end - Clock.RealNow);

    /// <summary>What the player has driven without arriving; null: he has arrived, or the game was started anew.</summary>
    public float? PointsWithoutEnd => part?.Score;

    /// <summary>The player has not seen how it stands, or ended. A result that he does not wait for needs a free page, or its own.</summary>
    public bool IsDue => hasNews && (IsAwaited
        || ScreenControl.GetWindow<IDrawingOpponentWindow>() is not { } page || page is { IsHidden: true, IsRegisteredInShowQueue: false }
        || page.IsWaitingFor(Battle!));

    /// <summary>False: another service answers, which knows nothing of it and would give the stake back.</summary>
    private bool IsHere => ServiceAddress.Current == null || saved.playerId == OBRINRequests.playerID || saved.service == Duel.Service;

    /// <summary>The stake was taken: the player waits for what he drives.</summary>
    /// <param name="question">For the battle; its answer leads to <see cref="Drive"/>.</param>
    internal void Begin(Request question)
    {
        Core.BehaviourHost.StartTask(HoldUntilItBegins());
        double last = Clock.RealNow + patience;
        question.RequestFailed += () =>
        {
            if (question.Refusal == null && Clock.RealNow < last)
            {
                Core.BehaviourHost.InvokeAfterRealtime(() => Client.Instance!.requestQueue.Add(question), shortestPause);
                return;
            }

            Duel.Awaited = null;
            Duel.Fail();
            Finish(); // the service may have heard it nevertheless
        };
        Client.Instance!.requestQueue.Add(question);
    }

    internal void Drive(Battle? found)
    {
        saved.roomId = found?.id ?? "";
        if (found == null || found.winner != null)
        {
            Finish();
            return;
        }

        if (!IsThere(found.mission))
        {
            Log.Warning($"There is no mission {found.mission} in this game.");
            Client.Instance!.requestQueue.Add(OBRINRequests.ReportRandomBattle(null, Entry, 0, null)); // nobody waits for him
            Pay(null);
            return;
        }

        (stage, Battle) = (Stage.Driving, found);
        Client.SetStatus(UserStatus.Playing, found.category);
        if (found is { opponentRun: null, opponent.isPracticePartner: false })
            Core.BehaviourHost.StartTask(LiveDrive.Follow(Entry, () => !IsDriving));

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

    /// <summary>Lets the service decide, and pays. Who has no run any more has given up; one that was reported before counts.</summary>
    internal void Finish()
    {
        stage = Stage.Reporting;
        Core.BehaviourHost.StartTask(Report());
    }

    /// <summary>The player goes on to something else, and others can ask him again.</summary>
    internal void Leave()
    {
        if (!IsAwaited)
            return;

        Duel.Awaited = null;
        MatchmakingManager.ReportResult();
    }

    /// <summary>In the same window as the search.</summary>
    internal void Show()
    {
        const float rankTime = 1.25f; // seconds for a full bar
        hasNews = false;
        var window = ScreenControl.GetWindow<IDrawingOpponentWindow>();
        if (Battle!.winner is not { } winner)
        {
            window?.ShowWaiting(Battle);
            if (saved.isChallenge && !IsUnheard)
                Leave(); // the other one may drive days later

            return;
        }

        int pot = winner == EloWinner.Draw ? saved.Paid : saved.stake; // what a clip has paid does not come back
        window?.Show(winner, pot, Battle.rageQuit, Battle);
        if (saved.run != null && Core.GetModule<ExperienceModule>() is { } experience)
            Core.BehaviourHost.StartTask(experience.ExperienceAnimation(ranks, rankTime));

        Leave();
        Duel.Forget(this);
    }

    /// <summary>A newer service may know others.</summary>
    private static bool IsThere(string mission) => MultiplayerData.TryParseCategory(mission, out string? pack, out string? name)
        && MissionPacksConfigNode.Current.GetMissionList(pack!).Contains(name);

    /// <summary>The stake is in the pot: a slow service must not find the player in another drive. A usual one answers before anything darkens.</summary>
    private IEnumerator<Wait> HoldUntilItBegins()
    {
        const float usual = 0.3f; // real seconds
        yield return Wait.RealSeconds(usual);
        if (HasBegun())
            yield break;

        Core.Activity.Enter();
        yield return Wait.Until(HasBegun);
        Core.Activity.Exit();

        bool HasBegun() => !IsDriving || TarvoAsyncMultiplayerManager.IsChallengeRunning;
    }

    private void HandleChallengeFinished(Run? run)
    {
        TarvoAsyncMultiplayerManager.ChallengeFinished -= HandleChallengeFinished;
        MessageManager.BattleOver -= HandleBattleOver;
        (saved.score, saved.run) = (run?.Score, run?.ToBytes());
        if (run == null && TarvoAsyncMultiplayerManager.GetRunSoFar() is { } driven)
            part = driven with { Score = PropertyKeys.ComfortPoints.Value };

        OpenDuel.Owed.Update(saved);
        Finish();
    }

    /// <summary>
    /// The other one has gone before he began: nobody lets the player drive on for nothing. Rooms are used again, so the message may be about an
    /// earlier duel.
    /// </summary>
    private void HandleBattleOver(string room)
    {
        if (room == saved.roomId)
            Core.BehaviourHost.StartTask(StopDriving());
    }

    private IEnumerator<Wait> StopDriving()
    {
        EloWinner? winner = null;
        yield return Client.Instance!.requestQueue.Ask(
            OBRINRequests.ReportRandomBattle(answer => winner = answer.battle?.winner, Entry, 0, null, isKnown: true));
        if (winner == null)
            yield break;

        yield return Wait.Until(() => !IsDriving || GameManager.Instance is { GameState: GameState.WaitingForPlayer or GameState.Playing });
        Duel.GiveUp();
    }

    private IEnumerator<Wait> Report()
    {
        float pause = shortestPause;
        for (bool isHeard = false; ;)
        {
            if (!IsHere)
                Leave(); // for those who play where he is now

            yield return Wait.Until(() => IsHere);
            Battle? answer = null;
            var report = OBRINRequests.ReportRandomBattle(args => answer = args.battle, Entry, saved.score ?? 0, saved.run, isHeard);
            yield return Client.Instance!.requestQueue.Ask(report);
            if (answer?.winner != null || report.Refusal == Refusal.NotFound && IsHere) // he may have gone elsewhere meanwhile
            {
                Pay(answer);
                yield break;
            }

            bool wasUnheard = IsUnheard;
            IsUnheard = answer == null && report.Refusal == null;
            if (answer == null)
            {
                if (IsUnheard && !wasUnheard && Battle != null && Run.Read(saved.run) is { } run)
                {
                    (Battle.score, Battle.seconds) = (run.Score, run.Seconds);
                    TellWaiting(); // without a word he would stand in the menu as if nothing had been
                }

                yield return Wait.RealSeconds(pause);
                pause = Math.Min(pause * 2, longestPause);
                continue;
            }

            (Battle, end) = (answer, Clock.RealNow + answer.secondsLeft);
            if (!isHeard)
                TellWaiting();

            isHeard = true;

            double next = Clock.RealNow + Math.Clamp(answer.secondsLeft / 10f, shortestPause, longestPause);
            bool isTold = false;
            MessageManager.BattleOver += Hear;
            yield return Wait.Until(() => isTold || Clock.RealNow >= next);
            MessageManager.BattleOver -= Hear;

            void Hear(string room) => isTold |= room == saved.roomId;
        }
    }

    /// <summary>Nobody keeps a player waiting who has given up: he hears of the result when it is there.</summary>
    private void TellWaiting()
    {
        if (saved.run == null)
            Leave();

        hasNews = IsAwaited;
        Duel.Tell(Battle!);
    }

    /// <param name="result">Null: it never took place.</param>
    private void Pay(Battle? result)
    {
        stage = Stage.Over;
        int coins = saved.CoinsFor(result?.winner ?? EloWinner.Draw);
        bool isPaid = OpenDuel.Owed.Pay(saved, () =>
        {
            if (result == null)
            {
                saved.GiveBack();
                return;
            }

            BettingCoinsManager.AddCoins(coins);
            BettingStatistics.Count(result.winner, coins - saved.Paid);
            DuelHistory.Add(result, coins - saved.Paid);
            ranks = Core.GetModule<ExperienceModule>()?.AddExperience(saved.ExperienceFor(result.winner)) ?? 0;
        });
        if (result == null || !isPaid)
        {
            bool isMissed = IsAwaited;
            Duel.Forget(this);
            if (isMissed)
                Duel.Fail();

            return;
        }

        if (result.score == null && part != null)
            (result.score, result.seconds) = (part.Score, part.Seconds);

        (Battle, hasNews) = (result, true);
        Client.UpdateUserDataRequest();
        Duel.Tell(result);
    }
}
