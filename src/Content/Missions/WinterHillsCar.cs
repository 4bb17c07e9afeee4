using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Snow and ice.</summary>
internal static class WinterHillsCar
{
    public static PackPlan Plan { get; } = new("WinterHills_Car", VehicleType.Car)
    {
        StoreItem = "scenery09",
        Coins = 1400,
        Rank = 58,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("WinterHills", 115, 4, 510, Turns: 2, Stops: 1), // First Snow
            new("WinterHills", 140, 5, 760, Turns: 2, Stops: 2), // Bread over the Ice
            new("WinterHills", 100, 5, 620), // Behind the Plough
            new("WinterHills", 150, 6, 670, Vehicle: "Marnik_Estate"), // Up to the Lift
            new("WinterHills", 120, 7, 380, Turns: 1), // Hole in the Ice
            new("WinterHillsEvening", 150, 7, 780, Vehicle: "KestoCX"), // Last Gondola
            new("WinterHillsEvening", 265, 8, 1380, Turns: 2, Stops: 1, Vehicle: "Grent_L8") // Over the Pass
        ]
    };
}
