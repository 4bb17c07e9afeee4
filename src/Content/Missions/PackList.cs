using Kerbline.Content.Look;
using VirovovIror;
using VirovovIror.Missions;

namespace Kerbline.Content.Missions;

/// <summary>All packs in the order of showing. A new one is a file with its missions and one line here.</summary>
internal static class PackList
{
    public static IReadOnlyList<PackPlan> All { get; } =
    [
        DrivingLicense.Plan,
        HalveskCar.Plan,
        LakeSideCar.Plan,
        WinterHillsDrift.Plan,
        HalveskTrailer.Plan,
        HalveskBus.Plan,
        LakeSideTruck.Plan,
        HalveskNight.Plan,
        WinterHillsCar.Plan,
        TavorenCar.Plan,
        TavorenDocksTruck.Plan,
        FreeDrive.Halvesk,
        FreeDrive.LakeSide,
        FreeDrive.WinterHills,
        FreeDrive.Tavoren
    ];

    public static MissionPacksConfigNode MakeSection() => new()
    {
        CarColor = Palette.Info,
        TrailerColor = Palette.Main,
        BusColor = Palette.Go,
        SpecialColor = Palette.Special,
        MissionPacks = [.. All.Select(pack => pack.Make())]
    };

    /// <summary>Scores and rules are kept under these.</summary>
    public static LevelGroupsConfigNode MakeGroups() => new()
    {
        items =
        [
            .. All.Select(pack => new LevelGroup
            {
                id = pack.Name,
                levelGroupNameLocaleKey = pack.TitleKey,
                sceneryStoreKey = pack.StoreItem ?? "",
                parameters = new LevelGroupParams { isSandbox = pack.IsFreeDrive }
            })
        ]
    };
}
