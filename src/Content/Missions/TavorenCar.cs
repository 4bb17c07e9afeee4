using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The big city.</summary>
internal static class TavorenCar
{
    public static PackPlan Plan { get; } = new("Tavoren_Car", VehicleType.Car)
    {
        StoreItem = "scenery07",
        Coins = 2000,
        Rank = 90,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("Tavoren", 160, 5, 1100, Lights: 4, Turns: 4, Vehicle: "ArdenVan") { LostAt = -1 }, // Arrivals
            new("Tavoren", 170, 6, 1000, Lights: 3, Turns: 6, Stops: 1), // One Way
            new("Tavoren", 190, 6, 1600, Lights: 7, Turns: 2, Vehicle: "BraxtonV8"), // Green Wave
            new("Tavoren", 150, 7, 900, Lights: 3, Turns: 4, Stops: 1), // Between Two Vans
            new("Tavoren", 185, 7, 1500, Lights: 5, Turns: 5), // The Interview
            new("Tavoren", 225, 8, 1500, Lights: 5, Turns: 5, Stops: 1, Vehicle: "ArdenVan"), // Double Shift
            new("TavorenNight", 210, 8, 1800, Lights: 6, Turns: 6, Vehicle: "Zerith") { LostAt = -1 }, // Tavoren by Night
            new("Tavoren", 210, 9, 1300, Lights: 4, Turns: 6, Stops: 1) // The Needle's Eye
        ]
    };
}
