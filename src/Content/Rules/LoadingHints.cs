using Kerbline.Content.Missions;
using VirovovIror.Hints;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Rules;

/// <summary>Tips of the loading window: texts "loadingTip01" and so on.</summary>
internal static class LoadingHints
{
    /// <summary>The tip that only holds where one drives on the right.</summary>
    public const string RightOnRed = "loadingTip06";

    private const int Count = 15;

    /// <summary>Tips that only help in some missions.</summary>
    private static readonly IReadOnlyDictionary<string, Func<PackPlan, bool>> places = new Dictionary<string, Func<PackPlan, bool>>
    {
        ["loadingTip08"] = pack => pack.Vehicles == VehicleInfo.VehicleType.CarAndTriler,
        ["loadingTip09"] = pack => pack.Vehicles == VehicleInfo.VehicleType.Bus,
        ["loadingTip14"] = pack => pack.Missions[0].Scenery.EndsWith("Night", StringComparison.Ordinal),
        ["loadingTip15"] = pack => pack.Missions[0].Scenery.StartsWith("WinterHills", StringComparison.Ordinal)
    };

    public static HintsConfigNode MakeSection() => new()
    {
        hints = [.. Enumerable.Range(1, Count).Select(number => $"loadingTip{number:00}").SelectMany(MakeHints)]
    };

    /// <summary>Nobody who has not chosen a mission yet wants to know it.</summary>
    public static bool IsForSomeMissions(string hint) => places.ContainsKey(hint);

    private static IEnumerable<Hint> MakeHints(string key) => places.TryGetValue(key, out var helps)
        ? PackList.All.Where(helps).Select(pack => new Hint { hintLocaleKey = key, hintCategory = new() { levelGroup = pack.Name } })
        : [new Hint { hintLocaleKey = key }];
}
