using System.Globalization;
using System.Text.RegularExpressions;

namespace Kerbline.Service.Rooms;

/// <summary>
/// What a room must be like. Parts joined by AND, each one of: <c>C0 = 3</c>, <c>C1 = 'text'</c>, <c>C2 IN (1, 2)</c>,
/// <c>C3 IN ('a', 'b')</c>, <c>C4 BETWEEN 2 AND 5</c>, both ends included. Names are C0 to C9.
/// </summary>
public sealed partial class LobbyFilter
{
    /// <summary>Characters; ten parts with long lists fit.</summary>
    private const int longest = 4000;

    private const string value = @"(?<value>-?\d+|'[^']*')";
    private readonly List<(string Name, Func<object?, bool> IsGood)> parts = [];

    private LobbyFilter() { }

    /// <summary>Null when it is none. Empty text fits every room.</summary>
    public static LobbyFilter? Read(string text)
    {
        var filter = new LobbyFilter();
        if (string.IsNullOrWhiteSpace(text))
            return filter;

        if (text.Length > longest)
            return null;

        for (int at = 0; ;)
        {
            var part = Part().Match(text, at);
            if (!part.Success || ConditionIn(part) is not { } isGood)
                return null;

            filter.parts.Add((part.Groups["name"].Value, isGood));
            at += part.Length;
            if (!part.Groups["more"].Success)
                return at == text.Length ? filter : null;
        }
    }

    /// <param name="listed">The properties that the room shows.</param>
    public bool Fits(IReadOnlyDictionary<string, object?> listed) =>
        parts.TrueForAll(part => listed.TryGetValue(part.Name, out object? shown) && part.IsGood(shown));

    /// <summary>Null when a number is too large.</summary>
    private static Func<object?, bool>? ConditionIn(Match part)
    {
        if (part.Groups["least"].Success)
        {
            return Read(part.Groups["least"]) is int least && Read(part.Groups["most"]) is int most
                ? shown => shown is int number && number >= least && number <= most
                : null;
        }

        object?[] wanted = [.. part.Groups["value"].Captures.Select(Read)];
        return wanted.Contains(null) ? null : wanted.Contains;
    }

    private static object? Read(Capture word) =>
        word.Value is ['\'', .. var text, '\''] ? text
        : int.TryParse(word.ValueSpan, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number
        : null;

    [GeneratedRegex(
        $@"\G\s*(?<name>C[0-9])\s*(=\s*{value}|IN\s*\(\s*{value}(\s*,\s*{value})*\s*\)|BETWEEN\s+(?<least>-?\d+)\s+AND\s+(?<most>-?\d+))\s*(?<more>AND\s)?",
        RegexOptions.ExplicitCapture | RegexOptions.CultureInvariant)]
    private static partial Regex Part();
}
