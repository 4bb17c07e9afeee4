using System.Globalization;

namespace PM;

/// <summary>
/// The packaged list of providers. After a first line with the name of the list each line is one: tag, name, class, priority, type, number
/// of keys, keys, number of other tags, tags.
/// </summary>
public static class ProviderList
{
    public const string Path = "PluginManager/common/pm_android_providers_data";

    private const string FirstLine = "List<PMProvider>";
    private const int Fixed = 5;

    /// <summary>Bad lines are left out and named in the log. Without a list there are no providers.</summary>
    public static IEnumerable<PMProvider> Read()
    {
        string[] lines = (Assets.Text(Path) ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length > 0 && lines[0] != FirstLine)
            Log.Error($"{Path} does not begin with '{FirstLine}'.");

        foreach (string line in lines.Skip(1))
        {
            if (Read(line.Split(',', StringSplitOptions.TrimEntries)) is { } provider)
                yield return provider;
            else
                Log.Error($"{Path}: '{line}' is no provider.");
        }
    }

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
