using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The city bus: stops, wide turns, the depot.</summary>
internal static class HalveskBus
{
    public static PackPlan Plan { get; } = new("Halvesk_Bus", VehicleType.Bus)
    {
        StoreItem = "scenery05",
        Coins = 500,
        Rank = 15,
        Gift = "vehicle12",
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("Halvesk", 90, 4, 240, Lights: 2, Turns: 1), // First Stop
            new("Halvesk", 150, 5, 460, Lights: 3, Turns: 4), // Three Stops
            new("Halvesk", 160, 5, 590, Lights: 1, Turns: 3, Stops: 1), // School Bus
            new("Halvesk", 170, 6, 580, Lights: 5, Turns: 2, Vehicle: "Hollin_C12"), // Main Street
            new("HalveskRain", 250, 6, 710, Lights: 5, Turns: 5, Stops: 1), // Line 7 in the Rain
            new("Halvesk", 170, 7, 600, Lights: 3, Turns: 3, Vehicle: "Hollin_C12"), // Back to the Depot
            new("HalveskNight", 155, 8, 470, Lights: 2, Turns: 1, Vehicle: "Hollin_C12") // Cup Final
        ]
    };
}
