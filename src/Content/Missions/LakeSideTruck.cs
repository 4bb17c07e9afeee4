using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Lorries and long trucks in the country.</summary>
internal static class LakeSideTruck
{
    public static PackPlan Plan { get; } = new("LakeSide_Truck", VehicleType.Special)
    {
        StoreItem = "scenery06",
        Coins = 700,
        Rank = 21,
        Gift = "vehicle15",
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("LakeSide", 180, 4, 1040, Turns: 1, Vehicle: "Grent_L8"), // Flour for the Mill
            new("LakeSide", 140, 5, 650, Vehicle: "Grent_L8"), // Under the Chute
            new("LakeSide", 145, 6, 900, Turns: 1, Vehicle: "Grent_L8"), // Narrow Bridge
            new("LakeSide", 155, 6, 780, Turns: 1, Vehicle: "Grent_R460"), // Long Vehicle
            new("LakeSide", 170, 7, 650, Turns: 1, Vehicle: "Grent_R460"), // Round the Church
            new("LakeSide", 265, 8, 1200, Turns: 1, Stops: 1, Vehicle: "Grent_R460"), // Straight to the Dock
            new("LakeSide", 200, 8, 850, Turns: 1, Stops: 1, Vehicle: "Grent_R460") // Timber
        ]
    };
}
