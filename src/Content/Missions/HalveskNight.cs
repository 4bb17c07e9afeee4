using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The town by night and in the rain.</summary>
internal static class HalveskNight
{
    public static PackPlan Plan { get; } = new("Halvesk_Night", VehicleType.Car)
    {
        StoreItem = "scenery04",
        Coins = 900,
        Rank = 32,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("HalveskNight", 115, 3, 350, Lights: 2, Turns: 3), // Lights On
            new("HalveskRain", 100, 4, 500, Lights: 1, Turns: 2), // First Drops
            new("HalveskNight", 240, 5, 870, Lights: 5, Turns: 8, Stops: 3, Vehicle: "Pelka_S"), // Pizza Run
            new("HalveskRain", 130, 5, 600, Lights: 1, Turns: 3, Stops: 1), // Wet Leaves
            new("HalveskNight", 240, 6, 960, Lights: 7, Turns: 8, Stops: 2, Vehicle: "KestoCX"), // Missed the Last Bus
            new("HalveskRain", 125, 7, 690, Lights: 3, Turns: 4, Stops: 2), // Cloudburst
            new("HalveskNight", 190, 7, 920, Lights: 5, Turns: 7, Stops: 2) // Last Space in Town
        ]
    };
}
