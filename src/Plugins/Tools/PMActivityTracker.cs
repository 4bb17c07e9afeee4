namespace PM;

/// <summary>What providers are doing right now: for the developer who wants to know who made the game slow.</summary>
public static class PMActivityTracker
{
    public sealed record Activity(int Id, PMActivityType Type, string Tag);

    public static IReadOnlyList<Activity> Running => running.Value;

    /// <summary>What was shown to the player last; "NONE" before the first time.</summary>
    public static string LastAdDisplayed => lastShown.Value;

    public static int StartTrackPluginActivityAndGetId(PMActivityType activityType, string pluginTag)
    {
        if (activityType is PMActivityType.show_interstitial or PMActivityType.show_banner or PMActivityType.show_video)
            lastShown.Value = $"{activityType} {pluginTag}";

        running.Value.Add(new Activity(++last.Value, activityType, pluginTag));
        return last.Value;
    }

    public static void StopTrackPluginActivity(int activityId) => running.Value.RemoveAll(activity => activity.Id == activityId);

    /// <summary>The first one of its kind.</summary>
    public static void StopTrackPluginActivity(PMActivityType type, string tag)
    {
        if (running.Value.Find(activity => activity.Type == type && activity.Tag == tag) is { } first)
            running.Value.Remove(first);
    }

    /// <summary>Something of ours was shown to the player.</summary>
    public static void TrackAppImpression(string appId, PMImpressionType type) => Count(impressions.Value, appId, type);

    /// <summary>Something of ours was looked for, to be shown.</summary>
    public static void TrackAppRequest(string appId, PMImpressionType type) => Count(requests.Value, appId, type);

    public static int CheckImpressionCount(string appId, PMImpressionType type) => impressions.Value.GetValueOrDefault((appId, type));

    public static int CheckRequestCount(string appId, PMImpressionType type) => requests.Value.GetValueOrDefault((appId, type));

    /// <summary>Each also counts among all.</summary>
    private static void Count(Dictionary<(string, PMImpressionType), int> counts, string appId, PMImpressionType type)
    {
        foreach (var kind in new[] { type, PMImpressionType.all }.Distinct())
            counts[(appId, kind)] = counts.GetValueOrDefault((appId, kind)) + 1;
    }

    private static readonly PerRun<Dictionary<(string, PMImpressionType), int>> impressions = new(() => []);
    private static readonly PerRun<Dictionary<(string, PMImpressionType), int>> requests = new(() => []);
    private static readonly PerRun<List<Activity>> running = new(() => []);
    private static readonly PerRun<int> last = new();
    private static readonly PerRun<string> lastShown = new(() => "NONE");
}

public enum PMActivityType
{
    init_provider = 0,
    show_interstitial = 1,
    show_banner = 2,
    show_video = 3,
    cache_interstitial = 4,
    cache_banner = 5,
    cache_video = 6,
}

/// <summary>Where a promotion was seen.</summary>
public enum PMImpressionType
{
    all = 0,
    interactive_icon = 1,
    cross_promo_interstitial = 2,
    cross_promo_banner = 3,
    more_games_icon = 4,
    more_games_banner = 5,
    screen_ad = 6,
}
