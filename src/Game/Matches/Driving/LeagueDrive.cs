using Kerbline.Contracts;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.UI;

namespace OBRIN;

/// <summary>
/// Drives the mission of the week for the league. The best run that the service has not heard yet waits in a file, so nothing is lost
/// while there is no service.
/// </summary>
public static class LeagueDrive
{
    private const string file = "league.run";
    private const float pause = 60; // seconds until a service that was away is asked again

    /// <summary>The player has arrived. Null: he has left, or lost the run.</summary>
    public static event Action<Run?>? Driven { add => ended.Value += value; remove => ended.Value -= value; }

    /// <summary>The service has counted the run.</summary>
    public static event Action<ScoreReportArgs>? Reported { add => reported.Value += value; remove => reported.Value -= value; }

    /// <summary>The drive came too late: its week is over.</summary>
    public static event Action? Missed { add => missed.Value += value; remove => missed.Value -= value; }

    /// <summary>The one whom the player wanted to catch with his last drive; null: he drove alone, or earlier than this run of the program.</summary>
    public static Ranking? Opponent => chased.Value;

    /// <summary>Of the last drive, once: as soon as it is known.</summary>
    public static LeagueOutcome? TakeOutcome()
    {
        var known = outcome.Value;
        outcome.Value = null;
        return known;
    }

    /// <param name="opponent">The one whom the player wants to catch; null: he drives alone.</param>
    /// <param name="ghost">That one's run, see <see cref="Run"/>.</param>
    public static void Begin(Ranking? opponent = null, byte[]? ghost = null)
    {
        if (!MultiplayerState.isInitialized || TarvoAsyncMultiplayerManager.IsChallengeRunning)
            return;

        TarvoAsyncMultiplayerManager.ChallengeFinished -= HandleChallengeFinished;
        TarvoAsyncMultiplayerManager.ChallengeFinished += HandleChallengeFinished;
        chased.Value = opponent;
        string vehicle = PlayerCar.In(Run.Read(ghost), opponent?.GetPlayerData());
        var data = new MultiplayerData { enemyVehicle = vehicle, randomSeed = MultiplayerState.week }; // the same traffic for all
        TarvoAsyncMultiplayerManager.PlayChallenge(
            isChallenged: false, data.GeneratePrimaryData(), ghost, opponent?.score, opponent is { isUser: false } ? opponent.nickname : "", opponent?.sprite,
            MultiplayerState.leagueMission, avatar: null);
    }

    /// <summary>Drives beside somebody of a ranking, or alone when there is no run of his.</summary>
    public static void Chase(Ranking row)
    {
        if (string.IsNullOrEmpty(row.additionalData))
        {
            Begin(row);
            return;
        }

        var page = Core.UI.GetCurrentFocusedWindow();
        GhostCache.GetGhost(row.additionalData, (ghost, _) => Go(ghost.data), () => Go(null));

        void Go(byte[]? ghost)
        {
            if (Core.UI.GetCurrentFocusedWindow() == page) // else he has gone on to something else
                Begin(row, ghost);
        }
    }

    /// <summary>Reports a run of earlier.</summary>
    public static void Settle()
    {
        if (Files.Read(file) is { } bytes)
            Report(bytes);
    }

    private static void HandleChallengeFinished(Run? run)
    {
        TarvoAsyncMultiplayerManager.ChallengeFinished -= HandleChallengeFinished;
        byte[]? fresh = null;
        if (run != null && !(Run.Read(Files.Read(file)) is { } waiting && waiting.Mission == run.Mission && waiting.Score >= run.Score))
            Keep(fresh = run.ToBytes());

        (driven.Value, outcome.Value) = (run?.Score, null);
        EachHandler.Call(ended.Value, run);
        if (fresh != null)
            Report(fresh);
        else
            Settle();
    }

    /// <summary>For the next start, should the service not answer in this one.</summary>
    private static void Keep(byte[] run)
    {
        try
        {
            Files.Write(file, run);
        }
        catch (IOException error)
        {
            Log.Warning($"The drive counts only if the service answers now: {error.Message}");
        }
    }

    private static void Report(byte[] bytes)
    {
        if (Run.Read(bytes) is not { } run || run.Mission != MultiplayerState.leagueMission)
        {
            Files.Delete(file);
            Miss();
            return;
        }

        var report = OBRINRequests.ReportScore(
            answer =>
            {
                Forget();
                Conclude(isLate: false);
                EachHandler.Call(reported.Value, answer);
            }, ScoreReport.OpenLeague, run.Score, bytes, OBRINRequests.NewId());
        report.RequestFailed += () =>
        {
            if (report.Refusal is null or Refusal.TooOften)
                Core.BehaviourHost.InvokeAfterRealtime(Settle, pause);
            else
            {
                Forget();
                Client.Instance!.LookAtWeek(() =>
                {
                    if (run.Mission != MultiplayerState.leagueMission)
                        Miss();
                });
            }
        };
        Client.Instance!.requestQueue.Add(report);

        // A better one may have come meanwhile.
        void Forget()
        {
            if (Files.Read(file) is { } present && present.AsSpan().SequenceEqual(bytes))
                Files.Delete(file);
        }
    }

    private static void Miss()
    {
        Conclude(isLate: true);
        EachHandler.Call(missed.Value);
    }

    /// <summary>A run of an earlier day needs no words.</summary>
    private static void Conclude(bool isLate)
    {
        if (driven.Value is { } points)
            outcome.Value = new LeagueOutcome(points, isLate);

        driven.Value = null;
    }

    private static readonly PerRun<Ranking?> chased = new();
    private static readonly PerRun<float?> driven = new();
    private static readonly PerRun<LeagueOutcome?> outcome = new();
    private static readonly PerRun<Action<Run?>?> ended = new();
    private static readonly PerRun<Action<ScoreReportArgs>?> reported = new();
    private static readonly PerRun<Action?> missed = new();
}
