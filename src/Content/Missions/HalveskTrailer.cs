using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>With a trailer behind, in town and at the lake.</summary>
internal static class HalveskTrailer
{
    public static PackPlan Plan { get; } = new("Halvesk_Trailer", VehicleType.CarAndTriler)
    {
        StoreItem = "scenery03",
        Coins = 350,
        Rank = 9,
        Gift = "vehicle09",
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("Halvesk", 125, 3, 460, Lights: 3, Turns: 3), // Hooked
            new("Halvesk", 120, 4, 460, Turns: 3, Stops: 1), // Wide Turns
            new("Halvesk", 110, 4, 450, Lights: 3, Turns: 3), // Nose In
            new("LakeSide", 180, 5, 780, Turns: 1, Stops: 1, Vehicle: "Orvik_P4_Boat"), // Slipway
            new("Halvesk", 130, 6, 470, Lights: 4, Turns: 2), // Garden Waste
            new("Halvesk", 200, 7, 820, Lights: 4, Turns: 5, Stops: 1), // Moving Day
            new("LakeSide", 185, 8, 1290, Turns: 1, Stops: 1, Vehicle: "Marnik_Caravan") // Pitch 14
        ]
    };
}
