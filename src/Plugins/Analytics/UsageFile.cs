using Kerbline.Plugins.Outside;
using PM;

namespace Kerbline.Plugins.Analytics;

/// <summary>
/// What the game reports about its play: one line of JSON for each event, in a file of the player that is sent nowhere. Only for whoever has
/// switched it on himself.
/// </summary>
public static class UsageFile
{
    public const string Path = "figures/events.jsonl";

    /// <summary>Lines in the file.</summary>
    public static int Count => kept.Value.Count;

    /// <summary>That no law forbids it is no yes: he must have said it.</summary>
    public static bool IsWanted =>
        ConsentManager.instance is { } consents && consents.HasConsent(ConsentType.analytics) && consents.GetConsents()[ConsentType.analytics];

    /// <summary>Values are texts, numbers or yes and no.</summary>
    public static void Add<T>(string name, IReadOnlyDictionary<string, T>? values)
    {
        if (IsWanted)
            kept.Value.Add(new { time = Clock.Wall.GetUtcNow(), name, values });
    }

    public static void Delete() => kept.Value.Delete();

    private static readonly PerRun<EventLines> kept = new(() => new EventLines(Path));
}
