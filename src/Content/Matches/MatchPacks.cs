using DataManagement;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.People;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Matches;

/// <summary>The sceneries in which players meet, one each week.</summary>
internal static class MatchPacks
{
    private const string mission = "level01";

    /// <summary>Scenery of the level, the name by which the weeks call it, and its picture.</summary>
    private static readonly IReadOnlyList<(string Scenery, string Week, string Picture)> all =
    [
        ("HalveskEvening", "Halvesk", "Halvesk_FreeRoam"), ("LakeSideEvening", "LakeSide", "LakeSide_FreeRoam"),
        ("WinterHills", "WinterHills", "WinterHills_Car")
    ];

    public static void Register()
    {
        foreach (string path in Levels)
            Assets.Register(path, () => Serializer.Serialize(new LevelPlan(target: 0).Make(mission))!);
    }

    public static MultiplayerConfigNode MakeSection() => new()
    {
        playerColors = [.. PlayerColors.All],
        simulatePlayerPhysics = true,
        missionList =
        [
            .. all.Select(pack => new MissionPack
            {
                PackName = NameOf(pack.Week),
                PackNameLocaleKey = "scenery" + pack.Week,
                PackImagePath = "Pictures/Packs/" + pack.Picture,
                Missions = [new Mission { missionName = mission, sceneryName = pack.Scenery }]
            })
        ]
    };

    /// <summary>Paths of their levels, which hold nothing: cars and trophies come from the match.</summary>
    private static IEnumerable<string> Levels => all.Select(pack => LevelDataManager.CreateDataPath(mission, NameOf(pack.Week)));

    private static string NameOf(string week) => week + "_Multi";
}
