using System.Globalization;

namespace VirovovIror.Vehicles;

/// <summary>
/// A text with sections in square brackets and lines "key=value"; "#" begins a comment. A key that its section lacks is taken
/// from a later one, so write all keys of a section.
/// </summary>
internal sealed class SetupText(string text)
{
    public string Text { get; private set; } = text;

    public bool Has(string section) => HeaderOf(section) >= 0;

    /// <summary>Empty when section or key is missing.</summary>
    public string Load(string key, string section)
    {
        int header = HeaderOf(section);
        int place = header < 0 ? -1 : Find(key, header, Text.Length);
        if (place < 0)
            return "";

        var (start, end) = ValueAt(place);
        return Text[start..end].Trim();
    }

    /// <summary>Replaces the value, or adds the key or the whole section at the end.</summary>
    public void Save(string key, string value, string section)
    {
        int header = HeaderOf(section);
        if (header < 0)
        {
            Text += $"{(Text == "" ? "" : "\n\n")}{Bracketed(section)}\n{key}={value}";
            return;
        }

        int next = Text.IndexOf('[', header + 1);
        int end = next < 0 ? Text.Length : next;
        int place = Find(key, header, end);
        if (place >= 0)
        {
            var (start, stop) = ValueAt(place);
            Text = $"{Text[..start]}{value}{Text[stop..]}";
            return;
        }

        // Behind the last line, before the empty one that parts the sections.
        while (end > header && Text[end - 1] is '\n' or '\r')
            end--;

        Text = Text.Insert(end, $"\n{key}={value}");
    }

    /// <summary>One line for each value, in place of all that have this key.</summary>
    public void SaveAll(string key, IEnumerable<string> values, string section)
    {
        for (int place = Find(key, 0, Text.Length); place >= 0; place = Find(key, place, Text.Length))
        {
            int end = Text.IndexOf('\n', place);
            Text = Text.Remove(place, (end < 0 ? Text.Length : end + 1) - place);
        }

        Save(key, string.Join($"\n{key}=", values), section);
    }

    /// <summary>The values of all lines with this key, wherever they stand.</summary>
    public IEnumerable<string> LoadAll(string key)
    {
        for (int place = Find(key, 0, Text.Length); place >= 0; place = Find(key, place + key.Length, Text.Length))
        {
            var (start, end) = ValueAt(place);
            yield return Text[start..end].Trim();
        }
    }

    public static bool TryRead(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    /// <summary>Three numbers, with round brackets or without.</summary>
    public static bool TryRead(string text, out Vector3 vector)
    {
        vector = default;
        string[] parts = text.Replace("(", "").Replace(")", "").Split(',');
        return parts.Length == 3
            && TryRead(parts[0], out vector.X) && TryRead(parts[1], out vector.Y) && TryRead(parts[2], out vector.Z);
    }

    private static string Bracketed(string section) => section.StartsWith('[') ? section : $"[{section}]";

    private static bool IsOfWord(char sign) => char.IsLetterOrDigit(sign) || sign is '-' or '_';

    private int HeaderOf(string section) => Text.IndexOf(Bracketed(section), StringComparison.Ordinal);

    /// <summary>A whole word before an equals sign, not behind a comment sign.</summary>
    private int Find(string key, int from, int to)
    {
        for (int place = Text.IndexOf(key, from, to - from, StringComparison.Ordinal); place >= 0;
             place = Text.IndexOf(key, place + 1, to - place - 1, StringComparison.Ordinal))
        {
            int end = place + key.Length;
            while (end < to && Text[end] == ' ')
                end++;

            bool isKey = end < to && Text[end] == '=' && (place == 0 || !IsOfWord(Text[place - 1]));
            if (isKey && !IsComment(place))
                return place;
        }

        return -1;
    }

    private bool IsComment(int place) => Text.LastIndexOf('#', Math.Max(place - 1, 0), Math.Min(2, place)) >= 0;

    private (int Start, int End) ValueAt(int key)
    {
        int start = Text.IndexOf('=', key) + 1;
        int end = Text.IndexOfAny(['\n', '#'], start);
        return (start, end < 0 ? Text.Length : end);
    }
}
