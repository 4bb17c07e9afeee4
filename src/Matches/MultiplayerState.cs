namespace OBRIN;

/// <summary>What is the same for all players now, as the service said last.</summary>
public static class MultiplayerState
{
    /// <summary>The player was signed in, and the values here are real. Stays true when the service is lost later.</summary>
    public static bool isInitialized => news.Value != null;

    /// <summary>Scenery of the week; empty before the sign-in.</summary>
    public static string weekMode => news.Value?.weekMode ?? "";

    public static int week => news.Value?.week ?? 0;

    /// <summary>"pack/mission" that counts for this week's league.</summary>
    public static string leagueMission => news.Value?.leagueMission ?? "";

    /// <summary>Seconds to the end of the week.</summary>
    public static int remainingLeagueTime =>
        news.Value == null ? 0 : Math.Max(0, news.Value.remainingLeagueTime - (int)(Clock.RealNow - heardAt.Value));

    /// <summary>Names and pictures for practice partners whom the service does not know. Without them they have faces like everybody.</summary>
    public static IReadOnlyList<BotAvatar> avatarsForBots => news.Value?.avatarsForBots ?? [];

    /// <summary>Who waits or plays there; 0: unknown.</summary>
    public static int GetPlayersCount(string category) => news.Value?.players.GetValueOrDefault(category) ?? 0;

    internal static void Take(MatchesNews fresh) => (news.Value, heardAt.Value) = (fresh, Clock.RealNow);

    private static readonly PerRun<MatchesNews?> news = new();
    private static readonly PerRun<double> heardAt = new();
}
