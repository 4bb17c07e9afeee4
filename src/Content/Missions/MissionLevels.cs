using DataManagement;
using VirovovIror.Levels;

namespace Kerbline.Content.Missions;

/// <summary>The levels of all missions that are built.</summary>
internal static class MissionLevels
{
    /// <summary>"pack/mission" of each.</summary>
    public static IEnumerable<string> Names => PackList.All.SelectMany(NamesIn);

    /// <summary>Makes them known; each is written in the stored form when it is first wanted.</summary>
    public static void Register()
    {
        foreach (var pack in PackList.All)
        {
            for (int i = 0; i < pack.Missions.Count; i++)
            {
                var (mission, name, isLast) = (pack.Missions[i], PackPlan.MissionName(i), i == pack.Missions.Count - 1);
                if (mission.Level is not { } level)
                    continue;

                Assets.Register(LevelDataManager.CreateDataPath(name, pack.Name), () =>
                {
                    var plan = level(mission);
                    return Serializer.Serialize((isLast ? plan.Celebrate() : plan).Make(name))!;
                });
            }
        }
    }

    private static IEnumerable<string> NamesIn(PackPlan pack) =>
        from mission in pack.Missions.Index()
        where mission.Item.Level != null
        select $"{pack.Name}/{PackPlan.MissionName(mission.Index)}";
}
