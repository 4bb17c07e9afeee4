using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The first town: short ways, lights, every kind of parking.</summary>
internal static class HalveskCar
{
    public static PackPlan Plan { get; } = new("Halvesk_Car", VehicleType.Car)
    {
        StoreItem = "scenery01",
        Rank = 1,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("Halvesk", 70, 2, 240, Lights: 2, Turns: 1), // Morning Bread
            new("Halvesk", 85, 2, 350, Turns: 2), // Thirty Means Thirty
            new("Halvesk", 95, 3, 360, Lights: 2, Turns: 2), // Flowers for Ida
            new("Halvesk", 85, 4, 380, Lights: 1, Turns: 1, Stops: 2), // Kerb Appeal
            new("Halvesk", 170, 4, 710, Lights: 2, Turns: 4, Stops: 1, Vehicle: "ArdenVan"), // School Run
            new("Halvesk", 125, 5, 470, Lights: 2, Turns: 3), // Wrong Address
            new("HalveskRushHour", 200, 5, 790, Lights: 4, Turns: 7, Stops: 2), // Rush Hour
            new("Halvesk", 255, 6, 1030, Lights: 5, Turns: 9, Stops: 2) // The Cake
        ]
    };
}
