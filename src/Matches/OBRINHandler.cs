using Velmorin.Hosting;

namespace OBRIN;

/// <summary>Front door of the service client.</summary>
public static class OBRINHandler
{
    /// <summary>
    /// The player has been signed in, <see cref="MultiplayerState"/> is filled. Again after a change of the service.
    /// </summary>
    public static event Action? OBRINInitializedEvent { add => initialized.Value += value; remove => initialized.Value -= value; }

    /// <summary>Rewards may be waiting, and there is a new <see cref="MultiplayerState.weekMode"/>.</summary>
    public static event Action? WeekEnded { add => weekEnded.Value += value; remove => weekEnded.Value -= value; }

    /// <summary>Coins that a reward brings.</summary>
    public static event Action<int>? Rewarded { add => rewarded.Value += value; remove => rewarded.Value -= value; }

    /// <summary>
    /// Starts the client, or tries again when it could not sign in. While it starts, and when it has, this does nothing. Nothing is
    /// told inside the call.
    /// </summary>
    public static void StartOBRINManager() => Client.Start();

    public static void OnReward(int amount) => EachHandler.Call(rewarded.Value, amount);

    /// <summary>One more win for this week. The service hears of it when it answers again.</summary>
    /// <param name="town">Such as <see cref="MultiplayerState.weekMode"/>.</param>
    public static void ReportWin(string town)
    {
        if (MultiplayerState.isInitialized)
            Client.Instance!.requestQueue.AddUntilHeard(OBRINRequests.ReportScore(null, WinsIn(town), 1));
    }

    /// <summary>The ranking that <see cref="ReportWin"/> adds to.</summary>
    public static string WinsIn(string town) => ScoreReport.Additive + town;

    internal static void TellInitialized() => EachHandler.Call(initialized.Value);

    internal static void TellWeekEnded() => EachHandler.Call(weekEnded.Value);

    private static readonly PerRun<Action?> initialized = new();
    private static readonly PerRun<Action?> weekEnded = new();
    private static readonly PerRun<Action<int>?> rewarded = new();
}
