using Kerbline.Contracts;

namespace OBRIN;

/// <summary>
/// The league of the week: gives the player a group, shows it, and finds the run of the one just above him. A page says only how it
/// looks.
/// </summary>
public abstract class HighscoreLeagueWindow : StandardWindow
{
    private const float shortestPause = 1, longestPause = 60; // seconds until a league that is missing is asked for again; doubles

    public ScrollableList? rankings;

    private float pause = shortestPause;
    private Request? question;
    private FrameTask? asking;
    private FrameTask? week;

    /// <summary>Last week's place, and the league to ask for now.</summary>
    public static Func<LeagueResult, int> LeagueCalculator { get => calculator.Value; set => calculator.Value = value; }

    [Copied(false)] public bool isPlayerAssignedToLeague { get; private set; }

    /// <summary>The first three rise.</summary>
    public static int DefaultLeagueCalculator(LeagueResult lastWeekResult) =>
        (lastWeekResult.league ?? 0) + (lastWeekResult.rank is >= 1 and <= 3 ? 1 : 0);

    public void DownloadRankings()
    {
        OnDisplayLoading(true);
        OnDisplayError(false);
        if (isPlayerAssignedToLeague)
            Ask(OBRINRequests.GetHighscoreLeagueList(HandleList));
        else
            Ask(OBRINRequests.ManageHighscoreLeague(HandleManagement));
    }

    /// <summary>For "try again": the league or the error comes, also when no service is found.</summary>
    [Callable]
    public void TryAgain()
    {
        ServiceAddress.Look();
        if (ServiceAddress.Current != null)
        {
            Open();
            return;
        }

        OnDisplayError(false);
        OnDisplayLoading(true);
        asking?.Stop();
        asking = Core.BehaviourHost.StartTask(Later(Open, shortestPause));
    }

    public void ClearRankings()
    {
        OnDisplayLoading(false);
        OnDisplayError(false);
        rankings?.Clear();
    }

    /// <summary>The week is over, or the player is in no league any more.</summary>
    public void OnLeagueReset()
    {
        isPlayerAssignedToLeague = false;
        asking?.Stop();
        if (this.Alive() == null || IsHidden)
            return;

        asking = Core.BehaviourHost.StartTask(Later(DownloadRankings, pause));
        pause = Math.Min(pause * 2, longestPause);
    }

    protected abstract void OnDisplayLeague(int? league);

    protected abstract void OnDisplayLoading(bool active);

    protected abstract void OnDisplayError(bool active);

    protected abstract void OnDisplayTime(int secondsToEnd);

    /// <param name="opponent">The row above the player; his own when he leads.</param>
    /// <param name="ghost">His run, see <see cref="Run"/>; null: there is none.</param>
    protected abstract void OnSetOpponent(Ranking opponent, string chunkId, byte[]? ghost);

    protected virtual void DisplayRankings(Ranking[] rows) => rankings?.SetValue([.. rows]);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Listen(true);
        Open();
    }

    protected override void OnHidden()
    {
        Listen(false);
        asking?.Stop();
        question?.Cancel();
        base.OnHidden();
    }

    protected override void Destroyed()
    {
        Listen(false);
        asking?.Stop();
        week?.Stop();
        base.Destroyed();
    }

    private void Open()
    {
        asking?.Stop();
        ClearRankings();
        if (ServiceAddress.Current == null)
            DisplayError(isRefused: false);
        else if (MultiplayerState.isInitialized)
            DownloadRankings();
        else
        {
            OnDisplayLoading(true);
            OBRINHandler.StartOBRINManager();
        }
    }

    private void Listen(bool on)
    {
        OBRINHandler.OBRINInitializedEvent -= DownloadRankings;
        ServiceAddress.Changed -= Open;
        if (!on)
            return;

        OBRINHandler.OBRINInitializedEvent += DownloadRankings;
        ServiceAddress.Changed += Open;
    }

    private void Ask(Request request)
    {
        question?.Cancel();
        question = request;
        request.RequestFailed += () =>
        {
            if (request.Refusal == Refusal.NotFound)
                Client.Instance!.LookAtWeek(OnLeagueReset); // there is another road, too
            else
                DisplayError(isRefused: request.Refusal != null);
        };
        Client.Instance!.requestQueue.Add(request);
    }

    /// <param name="isRefused">The service is there, so there is nothing to wait for.</param>
    private void DisplayError(bool isRefused)
    {
        OnDisplayLoading(false);
        OnDisplayError(true);
        asking?.Stop();
        if (!isRefused)
            asking = Core.BehaviourHost.StartTask(AskWhenServiceAnswers());
    }

    private IEnumerator<Wait> AskWhenServiceAnswers()
    {
        yield return Wait.For(Client.WaitForService());
        Open();
    }

    private void HandleManagement(ManageHighscoreLeagueArgs args)
    {
        if (args.isPlayerAssigned)
        {
            isPlayerAssignedToLeague = true;
            DownloadRankings();
            week?.Stop();
            week = Core.BehaviourHost.StartTask(Later(OnLeagueReset, args.remainingLeaguetime));
            return;
        }

        int level = args.lastWeekResults.TryGetValue(ScoreReport.OpenLeague, out var last) ? LeagueCalculator(last) : 0;
        Ask(OBRINRequests.ManageHighscoreLeague(
            answer =>
            {
                if (answer.isPlayerAssigned)
                    HandleManagement(answer);
                else
                    OnLeagueReset();
            }, level: level));
    }

    private void HandleList(GetHighscoreLeagueListArgs args)
    {
        int own = Array.FindIndex(args.rankings, row => row.isUser);
        if (own < 0)
        {
            OnLeagueReset();
            return;
        }

        pause = shortestPause;
        OnDisplayLoading(false);
        OnDisplayError(false);
        DisplayRankings(args.rankings);
        OnDisplayLeague(args.league);
        if (args.secondsToEnd is { } left)
            OnDisplayTime(left);

        var opponent = args.rankings[Math.Max(own - 1, 0)];
        if (string.IsNullOrEmpty(opponent.additionalData))
            OnSetOpponent(opponent, args.chunkId, null);
        else
            GhostCache.GetGhost(
                opponent.additionalData, (ghost, _) => OnSetOpponent(opponent, args.chunkId, ghost.data), () => OnSetOpponent(opponent, args.chunkId, null));
    }

    private static IEnumerator<Wait> Later(Action call, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        call();
    }

    private static readonly PerRun<Func<LeagueResult, int>> calculator = new(() => DefaultLeagueCalculator);
}
