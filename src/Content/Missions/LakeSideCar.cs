using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Long roads round the lake.</summary>
internal static class LakeSideCar
{
    public static PackPlan Plan { get; } = new("LakeSide_Car", VehicleType.Car)
    {
        StoreItem = "scenery02",
        Coins = 250,
        Rank = 5,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("LakeSide", 90, 3, 550, Turns: 1), // Milk Round
            new("LakeSide", 190, 3, 1270, Turns: 1), // Lake Road
            new("LakeSide", 200, 4, 1290, Turns: 1, Stops: 1), // The Slow Tractor
            new("LakeSide", 100, 5, 550, Vehicle: "Marnik_Estate"), // Muddy Boots
            new("LakeSide", 120, 5, 690, Turns: 2, Stops: 1), // Market Day
            new("LakeSide", 130, 6, 700, Turns: 1, Stops: 2), // Up the Hill
            new("LakeSide", 225, 6, 1490, Turns: 2, Stops: 1, Vehicle: "LindenMS"), // Last Ferry
            new("LakeSide", 100, 4, 440, Turns: 3, Vehicle: "Pelka_S") // The Cake Thief
        ]
    };
}
