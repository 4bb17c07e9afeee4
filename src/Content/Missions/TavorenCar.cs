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
            new("Tavoren", 190, 5, 1140, Lights: 2, Turns: 2, Vehicle: "ArdenVan") { LostAt = -1 }, // Arrivals
            new("Tavoren", 130, 6, 550, Lights: 2, Turns: 4), // One Way
            new("Tavoren", 150, 6, 530, Lights: 7, Turns: 2, Vehicle: "BraxtonV8"), // Green Wave
            new("Tavoren", 135, 7, 480, Lights: 4, Turns: 5, Stops: 2), // Between Two Vans
            new("Tavoren", 155, 7, 580, Lights: 5, Turns: 5), // The Interview
            new("Tavoren", 295, 8, 960, Lights: 5, Turns: 8, Stops: 4, Vehicle: "ArdenVan"), // Double Shift
            new("TavorenNight", 150, 8, 900, Turns: 3, Stops: 1, Vehicle: "Zerith") { LostAt = -1 }, // Tavoren by Night
            new("Tavoren", 300, 9, 940, Lights: 7, Turns: 9, Stops: 3) // The Needle's Eye
        ]
    };
}
