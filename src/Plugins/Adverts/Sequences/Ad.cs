using System.Globalization;
using PM;

/// <summary>
/// One entry of a sequence: a provider tag with marks. "@place" (one of the network's own; "@place%50": only in half of all cases, else any),
/// "&amp;other" (may be shown instead), "#2" (order; "#" alone: first, once), "*3" (three a day; "*" alone: stays in front), "$" (the list of games).
/// </summary>
public sealed class Ad
{
    private const string Marks = "!@#$%^&*|?+=";
    private const int Forced = 0, None = -1, Used = -2;

    private readonly AdSequenceReader? sequence;
    private readonly int dayLimit = None, twin;
    private int priority;

    /// <param name="twin">So many entries with the same text stand before it in its sequence.</param>
    public Ad(string tag, AdSequenceReader? owner = null, int twin = 0)
    {
        this.twin = twin;
        sequence = tag.Equals("empty", StringComparison.OrdinalIgnoreCase) ? null : owner;
        int end = tag.AsSpan().IndexOfAny(Marks);
        Name = end < 0 ? tag : tag[..end];
        Params = end < 0 ? "" : tag[end..];
        AdSequenceReader.usedTags.Add(Name);

        Location = Value('@') ?? "";
        Alternative = [.. Params.Split('&').Skip(1).Select(UpToMark)];
        AlwaysMoreGames = Params.Contains('$');
        if (Value('*') is { } limit)
        {
            Forever = !int.TryParse(limit, NumberStyles.None, CultureInfo.InvariantCulture, out int count);
            dayLimit = Forever ? None : count;
        }

        if (float.TryParse(Value('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out float percent) && percent is >= 0 and <= 100)
            Percentage = percent / 100;

        priority = Value('#') is not { } order ? None
            : int.TryParse(order, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : Forced;
    }

    /// <summary>Provider tag. Empty, or "Empty": there is nothing to show.</summary>
    public string Name { get; private set; }

    public string Params { get; private set; }

    public string Location { get; private set; }

    public IReadOnlyList<string> Alternative { get; private set; }

    public bool IsActive => Name != "";

    public bool AlwaysMoreGames { get; }

    /// <summary>How often <see cref="Location"/> is asked for, 0 to 1; 0: always.</summary>
    public float Percentage { get; }

    /// <summary>It stays at the head of a sequence of videos.</summary>
    public bool Forever { get; }

    /// <summary>-1: none. 0: first, once. From 1 on: smaller ones first. -2: was first, and is used. Others may only set 0 to -1.</summary>
    public int Priority
    {
        get => priority;
        set
        {
            if (priority == Forced && value == None)
                priority = value;
            else
                PMLogger.Log($"PM Ad class: impossible to change priority from {priority} to {value}");
        }
    }

    public string Variant => sequence?.Variant ?? "unrecognized";

    /// <summary>-1: as often as one likes.</summary>
    public int LeftToday => dayLimit < 0 ? -1 : Math.Max(dayLimit - ShowsToday, 0);

    /// <summary>For today. Counted in saved values under the entry's place in its sequence, so that a new start gives nothing new.</summary>
    public bool LimitReached() => dayLimit >= 0 && ShowsToday >= dayLimit;

    /// <summary>Whoever shows it calls this.</summary>
    public void AdShowed()
    {
        if (priority == Forced)
            priority = Used;

        sequence?.ImpressionCounter += 1;
        if (dayLimit < 0)
            return;

        Prefs.Set(CountKey, ShowsToday + 1);
        SaveDay();
    }

    /// <summary>It names nobody any more.</summary>
    public void Clear() => (Name, Params, Location, Alternative) = ("", "", "", []);

    private static string Today => Clock.Wall.GetLocalNow().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private int ShowsToday => IsSameDay() ? Prefs.GetInt(CountKey) : 0;

    private bool IsSameDay() => Prefs.GetText(DayKey) == Today;

    private void SaveDay() => Prefs.Set(DayKey, Today);

    private string CountKey => $"PM_SEQ_{Variant}_{Name}{Params}{(twin == 0 ? "" : $"_{twin}")}";

    private string DayKey => CountKey + "_DAY";

    private string? Value(char mark) => Params.IndexOf(mark) is var place and >= 0 ? UpToMark(Params[(place + 1)..]) : null;

    private static string UpToMark(string text) => text.AsSpan().IndexOfAny(Marks) is var end and >= 0 ? text[..end] : text;
}
