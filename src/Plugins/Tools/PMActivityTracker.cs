namespace PM;

/// <summary>What providers are doing right now: for the developer who wants to know who made the game slow.</summary>
public static class PMActivityTracker
{
    /// <summary>Oldest first.</summary>
    public static IReadOnlyList<PMActivity> Activities => activitiesQueue.Value;

    /// <summary>What was shown to the player last; "NONE" before the first time.</summary>
    public static string LastAdDisplayed => lastShown.Value;

    public static int StartTrackPluginActivityAndGetId(PMActivityType activityType, string pluginTag)
    {
        var activity = new PMPluginActivity(activityType, pluginTag);
        if (activityType is PMActivityType.show_interstitial or PMActivityType.show_banner or PMActivityType.show_video)
            lastShown.Value = activity.ToString();

        activitiesQueue.Value.Add(activity);
        return activity.ActivityId;
    }

    public static void StopTrackPluginActivity(int activityId) => activitiesQueue.Value.RemoveAll(activity => activity.ActivityId == activityId);

    /// <summary>The first one of its kind.</summary>
    public static void StopTrackPluginActivity(PMActivityType activityType, string pluginTag)
    {
        if (activitiesQueue.Value.Find(activity => activity.ActivityType == activityType && activity is PMPluginActivity own && own.PluginTag == pluginTag) is { } first)
            activitiesQueue.Value.Remove(first);
    }

    /// <summary>Something of ours was shown to the player.</summary>
    public static void TrackAppImpression(string appId, PMImpressionType impressionType) => Count(appsImpression.Value, appId, impressionType);

    /// <summary>Something of ours was looked for, to be shown.</summary>
    public static void TrackAppRequest(string appId, PMImpressionType impressionType) => Count(appsRequest.Value, appId, impressionType);

    public static int CheckImpressionCount(string appId, PMImpressionType impressionType) => appsImpression.Value.GetValueOrDefault(appId)?[impressionType] ?? 0;

    public static int CheckRequestCount(string appId, PMImpressionType impressionType) => appsRequest.Value.GetValueOrDefault(appId)?[impressionType] ?? 0;

    private static void Count(Dictionary<string, PMAppImpression> apps, string appId, PMImpressionType impressionType)
    {
        if (!apps.TryGetValue(appId, out var app))
            apps[appId] = app = new PMAppImpression(appId);

        app.IncreaseAppImpression(impressionType);
    }

    private static readonly PerRun<Dictionary<string, PMAppImpression>> appsImpression = new(() => []);
    private static readonly PerRun<Dictionary<string, PMAppImpression>> appsRequest = new(() => []);
    private static readonly PerRun<List<PMActivity>> activitiesQueue = new(() => []);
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
