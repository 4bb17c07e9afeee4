namespace Kerbline.Plugins.Outside;

/// <summary>
/// Where reports to services of others end up: one line of JSON each, in the player's own folder. Nothing is written without trial, and
/// callers ask for consent first.
/// </summary>
public static class EventFile
{
    public const string Path = "trial/events.jsonl";

    /// <param name="service">Who would have got it.</param>
    public static void Add(string service, string name, IReadOnlyDictionary<string, string>? values = null)
    {
        if (PM.OutsideChoice.Current.IsTrial)
            kept.Value.Add(new { time = Clock.Wall.GetUtcNow(), service, name, values });
    }

    private static readonly PerRun<EventLines> kept = new(() => new EventLines(Path));
}
