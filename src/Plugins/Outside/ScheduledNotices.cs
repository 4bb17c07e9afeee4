using System.Text.Json;
using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Messages that a phone would show while the player is away. A computer is off then, so the last one that has come due greets him at the next
/// start.
/// </summary>
public static class ScheduledNotices
{
    private const string Key = "PM_SCHEDULED_NOTICES";

    public static void Add(PMGameNotif notice) => Keep([.. Read(), new Entry(notice.message, notice.fireDate, notice.parameters?.GetValueOrDefault("title") as string)]);

    public static void Clear()
    {
        if (Prefs.Has(Key))
            Prefs.Delete(Key);
    }

    /// <summary>At the start, before anybody clears or schedules: he is back, so none of them is needed any more.</summary>
    public static void Deliver()
    {
        var now = Clock.Wall.GetLocalNow().DateTime;
        delivered.Value = Read().Where(entry => entry.Time <= now).MaxBy(entry => entry.Time);
        Clear();
    }

    /// <summary>What greets him; null: nothing, or he has seen it.</summary>
    public static Entry? Take()
    {
        var entry = delivered.Value;
        delivered.Value = null;
        return entry;
    }

    private static IReadOnlyList<Entry> Read()
    {
        if (Prefs.GetText(Key) is not { Length: > 0 } text)
            return [];

        try
        {
            return JsonSerializer.Deserialize<Entry[]>(text) ?? [];
        }
        catch (JsonException problem)
        {
            Log.Warning($"The reminders cannot be read: {problem.Message}");
            return [];
        }
    }

    private static void Keep(IReadOnlyList<Entry> entries)
    {
        Prefs.Set(Key, JsonSerializer.Serialize(entries));
        Prefs.SaveLater();
    }

    /// <param name="Time">Local.</param>
    /// <param name="Title">Null: the usual one.</param>
    public sealed record Entry(string Message, DateTime Time, string? Title = null);

    private static readonly PerRun<Entry?> delivered = new();
}
