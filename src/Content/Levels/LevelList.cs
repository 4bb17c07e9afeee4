using DataManagement;
using Kerbline.Content.Missions;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels;

/// <summary>
/// All missions by pack and name. A new pack is a file with its missions and one line here; its seconds, sceneries and
/// rewards stand in <see cref="PackList"/>.
/// </summary>
internal static class LevelList
{
    public static IReadOnlyDictionary<string, IReadOnlyDictionary<string, Func<MissionPlan, LevelPlan>>> Packs =>
        new Dictionary<string, IReadOnlyDictionary<string, Func<MissionPlan, LevelPlan>>>
        {
            ["DrivingLicense"] = DrivingLicense.Levels,
            ["Halvesk_Car"] = HalveskCar.Levels,
            ["LakeSide_Car"] = LakeSideCar.Levels,
            ["Halvesk_Trailer"] = HalveskTrailer.Levels,
            ["Halvesk_Night"] = HalveskNight.Levels,
            ["Halvesk_Bus"] = HalveskBus.Levels,
            ["LakeSide_Truck"] = LakeSideTruck.Levels,
            ["Tavoren_Car"] = TavorenCar.Levels,
            ["TavorenDocks_Truck"] = TavorenDocksTruck.Levels,
            ["WinterHills_Car"] = WinterHillsCar.Levels,
            ["WinterHills_Drift"] = WinterHillsDrift.Levels,
            ["Halvesk_FreeRoam"] = FreeDrive.Halvesk,
            ["LakeSide_FreeRoam"] = FreeDrive.LakeSide,
            ["WinterHills_FreeRoam"] = FreeDrive.WinterHills,
            ["Tavoren_FreeRoam"] = FreeDrive.Tavoren
        }.AsReadOnly();

    /// <summary>"pack/mission" of each.</summary>
    public static IEnumerable<string> Names =>
        Packs.SelectMany(pack => pack.Value.Keys.Select(mission => $"{pack.Key}/{mission}"));

    /// <summary>Makes them known; each is written in the stored form when it is first wanted.</summary>
    public static void Register()
    {
        foreach (var (pack, levels) in Packs)
        {
            var missions = PackList.All.First(plan => plan.Name == pack);
            string last = levels.Keys.Max(StringComparer.Ordinal)!;
            foreach (var (name, level) in levels)
            {
                Assets.Register(LevelDataManager.CreateDataPath(name, pack), () =>
                {
                    var plan = level(missions.Find(name));
                    return Serializer.Serialize((name == last ? plan.Celebrate() : plan).Make(name))!;
                });
            }
        }
    }
}
