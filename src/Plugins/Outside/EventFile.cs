using System.Text.Json;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Where reports about usage end up: one line of JSON each, in the player's own folder. Nothing is written without trial, and callers ask
/// for consent first.
/// </summary>
public static class EventFile
{
    public const string Path = "trial/events.jsonl";

    private const int MostLines = 1000;

    /// <param name="service">Who would have got it.</param>
    public static void Add(string service, string name, IReadOnlyDictionary<string, string>? values = null)
    {
        if (!PM.OutsideChoice.Current.IsTrial)
            return;

        var lines = kept.Value;
        lines.Enqueue(JsonSerializer.Serialize(new { time = Clock.Wall.GetUtcNow(), service, name, values }));
        while (lines.Count > MostLines)
            lines.Dequeue();

        Files.WriteLater(Path, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"));
    }

    private static readonly PerRun<Queue<string>> kept = new(() => []);
}
