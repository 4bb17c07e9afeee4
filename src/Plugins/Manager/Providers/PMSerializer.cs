using System.Globalization;
using System.Text;

namespace PM;

/// <summary>
/// Lists of providers as text. After a first line with the name of the list each line is one: tag, name, class, priority, type, number of
/// keys, keys, number of other tags, tags.
/// </summary>
public static class PMSerializer
{
    private const string FirstLine = "List<PMProvider>";
    private const int Fixed = 5;

    public static string Serialize(IEnumerable<PMProvider> values)
    {
        var text = new StringBuilder(FirstLine).Append('\n');
        foreach (var provider in values)
        {
            string?[] fields =
            [
                provider.tag, provider.providerName, provider.className, provider.priority.ToString(), provider.type.ToString(),
                .. Counted(provider.keys), .. Counted(provider.alternativeTag)
            ];
            text.AppendJoin(',', fields).Append('\n');
        }

        return text.ToString();
    }

    /// <summary>Bad lines are left out and named in the log. What does not begin as such a list gives nothing.</summary>
    public static List<PMProvider> Deserialize(string input)
    {
        string[] lines = input.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length > 0 && lines[0] != FirstLine)
        {
            Log.Error($"PMSerializer can't deserialize unknown type {FirstLine}: the list begins with '{lines[0]}'.");
            return [];
        }

        var providers = new List<PMProvider>();
        foreach (string line in lines.Skip(1))
        {
            if (Read(line.Split(',', StringSplitOptions.TrimEntries)) is { } provider)
                providers.Add(provider);
            else
                Log.Error($"'{line}' is no provider.");
        }

        return providers;
    }

    private static IEnumerable<string> Counted(string[] texts) => texts.Prepend(texts.Length.ToString(CultureInfo.InvariantCulture));

    private static PMProvider? Read(string[] fields)
    {
        if (fields.Length <= Fixed
            || !Enum.TryParse(fields[3], out PMProviderPriority priority) || !Enum.TryParse(fields[4], out PMProviderType type))
            return null;

        int place = Fixed;
        var provider = new PMProvider
        {
            tag = fields[0],
            providerName = fields[1],
            className = fields[2],
            priority = priority,
            type = type,
            keys = ReadTexts(fields, ref place),
            alternativeTag = ReadTexts(fields, ref place)
        };
        return provider.HaveAllFields() ? provider : null;
    }

    /// <summary>Their number, then they themselves.</summary>
    private static string[] ReadTexts(string[] fields, ref int place)
    {
        if (place >= fields.Length || !int.TryParse(fields[place++], NumberStyles.None, CultureInfo.InvariantCulture, out int count))
            return [];

        string[] texts = [.. fields.Skip(place).Take(count)];
        place += texts.Length;
        return texts;
    }
}
