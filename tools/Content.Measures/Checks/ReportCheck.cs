using Kerbline.Content.Rules;
using Velmorin.Serialization.Json;

namespace Kerbline.Content.Checks;

/// <summary>What a mission reports gets nowhere without a name outside.</summary>
internal static class ReportCheck
{
    private const string names = "PluginManager/localParameters";

    public static IEnumerable<string> Run()
    {
        var known = Json.GetContainerFromJson(Assets.Text(names)!, names).Properties;
        return from key in Trophies.All.Select(trophy => trophy.Id).Concat(Leaderboards.All.Select(list => list.Key))
               where !known.ContainsKey(key)
               select $"'{key}' has no line in {names}.json.";
    }
}
