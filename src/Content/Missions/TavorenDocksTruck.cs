using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Trucks in the harbour.</summary>
internal static class TavorenDocksTruck
{
    public static PackPlan Plan { get; } = new("TavorenDocks_Truck", VehicleType.Special)
    {
        StoreItem = "scenery08",
        Coins = 2500,
        Rank = 115,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("TavorenDocks", 175, 6, 700, Turns: 5, Stops: 2, Vehicle: "Grent_L8"), // Gate 4
            new("TavorenDocks", 285, 7, 800, Turns: 2, Stops: 1, Vehicle: "Grent_R460"), // Container Street
            new("TavorenDocks", 160, 8, 700, Turns: 1, Vehicle: "Grent_R460"), // Dock 12
            new("TavorenDocks", 140, 8, 600, Turns: 2, Stops: 1, Vehicle: "Grent_R460"), // Roll On
            new("TavorenDocksNight", 150, 9, 800, Turns: 1, Vehicle: "Grent_R460"), // Night Crane
            new("TavorenDocks", 150, 9, 700, Turns: 1, Vehicle: "Grent_R460"), // Blind Side
            new("TavorenDocks", 235, 10, 500, Turns: 2, Stops: 1, Vehicle: "Grent_R460") // Full House
        ]
    };
}
