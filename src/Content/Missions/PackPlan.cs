using VirovovIror.GameConfiguration;
using VirovovIror.Missions;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Missions;

/// <summary>
/// A mission pack as its author writes it. It opens for players with the missions that are built, up to the first that is not;
/// without any it is shown as coming soon.
/// </summary>
/// <param name="Name">Also the folder of its levels, and the key of its scores: never change it.</param>
/// <param name="Vehicles">Who drives; none for free drive.</param>
internal sealed record PackPlan(string Name, VehicleInfo.VehicleType Vehicles)
{
    public const string LineSuffix = "_line";

    public bool IsFreeDrive => Vehicles == VehicleInfo.VehicleType.None;

    /// <summary>Buying it opens the pack; null: everybody has it.</summary>
    public string? StoreItem { get; init; }

    /// <summary>Price of the store item; 0: not for coins.</summary>
    public int Coins { get; init; }

    /// <summary>The rank that opens the pack for nothing; 0: another pack sells the store item.</summary>
    public int Rank { get; init; }

    /// <summary>Comes with the pack: the first of its kind.</summary>
    public string? Gift { get; init; }

    /// <summary>How its runs are scored; null: by their points for good driving.</summary>
    public ScoringMode? Scoring { get; init; }

    /// <summary>Missions that open together, once the ones before have a star.</summary>
    public int OpensAtOnce { get; init; } = 2;

    public required IReadOnlyList<MissionPlan> Missions { get; init; }

    /// <summary>Text key of its title.</summary>
    public string TitleKey => "pack" + Name;

    public string PicturePath => "Pictures/Packs/" + Name;

    /// <summary>"level01" for the first.</summary>
    public static string MissionName(int index) => $"level{index + 1:00}";

    /// <param name="name">See <see cref="MissionName"/>.</param>
    public MissionPlan Find(string name) => Missions.Where((_, i) => MissionName(i) == name).First();

    /// <summary>Text key of a mission's title; with <see cref="LineSuffix"/> it is that of its line.</summary>
    public string TextKey(int index) => $"{Name}_{MissionName(index)}";

    public MissionPack Make()
    {
        int ready = Missions.TakeWhile(mission => mission.Level != null).Count();
        var shown = ready == 0 ? Missions : Missions.Take(ready);
        return new MissionPack
        {
            PackName = Name,
            PackNameKey = StoreItem ?? "",
            PackNameLocaleKey = TitleKey,
            PackImagePath = PicturePath,
            VehicleTypeAllowed = Vehicles,
            ScoringMode = Scoring,
            WindowToCall = GarageOf(Vehicles),
            IsComingSoon = ready == 0,
            IsGrowing = ready < Missions.Count,
            Missions = [.. shown.Select((mission, i) => mission.Make(MissionName(i), TextKey(i), Scoring == ScoringMode.Drift))]
        };
    }

    private static string? GarageOf(VehicleInfo.VehicleType vehicles) => vehicles switch
    {
        VehicleInfo.VehicleType.Car => "CAR_GARAGE",
        VehicleInfo.VehicleType.CarAndTriler => "CAR_TRAILER_GARAGE",
        VehicleInfo.VehicleType.Bus => "BUS_GARAGE",
        VehicleInfo.VehicleType.Special => "SPECIAL_GARAGE",
        _ => null
    };
}
