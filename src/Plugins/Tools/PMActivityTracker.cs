namespace PM;

/// <summary>What providers are doing right now: for the developer who wants to know who made the game slow.</summary>
public static class PMActivityTracker
{
    public sealed record Activity(int Id, PMActivityType Type, string Tag);

    public static IReadOnlyList<Activity> Running => running.Value;

    public static int StartTrackPluginActivityAndGetId(PMActivityType activityType, string pluginTag)
    {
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

    private static readonly PerRun<List<Activity>> running = new(() => []);
    private static readonly PerRun<int> last = new();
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
