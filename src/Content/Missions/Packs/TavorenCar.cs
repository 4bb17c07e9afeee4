using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The big city: one-way streets, seven lights in a row, and never quite enough room.</summary>
internal static class TavorenCar
{
    /// <summary>The big city.</summary>
    public static PackPlan Plan { get; } = new("Tavoren_Car", VehicleType.Car)
    {
        StoreItem = "scenery07",
        Coins = 2000,
        Rank = 90,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(Arrivals, "Tavoren", 190, 5, 1400, Lights: 2, Turns: 2, Vehicle: "ArdenVan") { LostAt = -1 },
            new(OneWay, "Tavoren", 130, 6, 750, Lights: 2, Turns: 4),
            new(GreenWave, "Tavoren", 150, 6, 790, Lights: 7, Turns: 2, Vehicle: "BraxtonV8"),
            new(BetweenTwoVans, "Tavoren", 135, 7, 670, Lights: 4, Turns: 5, Stops: 2),
            new(TheInterview, "Tavoren", 155, 7, 820, Lights: 5, Turns: 5),
            new(DoubleShift, "Tavoren", 295, 8, 1330, Lights: 5, Turns: 8, Stops: 4, Vehicle: "ArdenVan"),
            new(TavorenByNight, "TavorenNight", 150, 8, 1080, Turns: 3, Stops: 1, Vehicle: "Zerith") { LostAt = -1 },
            new(TheNeedlesEye, "Tavoren", 300, 9, 1400, Lights: 7, Turns: 9, Stops: 3)
        ]
    };

    /// <summary>Guests come off the ship; the way to their hotel leads over the bridge.</summary>
    private static LevelPlan Arrivals(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 20, "Ring", "Terminal").Hold(town.At("Terminal"), seconds: 3)
            .Through(town.Gates("Terminal", "Hotel.In")).Bay(town, "Hotel", "Hotel5", isReverse: false, room: 3.4f);
    }

    private static LevelPlan OneWay(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 20, "OldPort", "Opera.In").Bay(town, "Opera", "Opera8", isReverse: true, room: 3.2f);
    }

    private static LevelPlan GreenWave(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 20, "NorthGate", "South4").Kerb(town, "South4", gap: 1.9f);
    }

    private static LevelPlan BetweenTwoVans(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 20, "Market", "Gallery5").Kerb(town, "Gallery5", gap: 1.6f, "ArdenVan");
    }

    private static LevelPlan TheInterview(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 40, "Suburb", "Tower.In").Bay(town, "Tower", "Tower7", isReverse: true, room: 3);
    }

    private static LevelPlan DoubleShift(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 20, "Depot", "CafeStop").Hold(town.At("CafeStop"), seconds: 3)
            .Through(town.Gates("CafeStop", "Depot.In")).Bay(town, "Depot", "Depot9", isReverse: true, room: 2.9f);
    }

    private static LevelPlan TavorenByNight(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return CityErrand.Tour(town, mission, cost: 20, "Bridge", "Casino5").Kerb(town, "Casino5", gap: 1.4f);
    }

    private static LevelPlan TheNeedlesEye(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var garage = town.At("Garage9");
        return CityErrand.Tour(town, mission, cost: 20, "OperaSide", "Garage.In").Enter(town, "Garage")
            .Hold(garage with { Yaw = garage.Yaw + 180 }, seconds: 3, "Bay").ParkedCars(garage.Beside(-2.55f), garage.Beside(2.55f))
            .Roof(garage with { Yaw = garage.Yaw + 180 })
            .Gate(town.OutOf("Garage"), width: 0).Gate(town.On("r13.B0", 0.25f), width: 0)
            .Through(town.Gates("Garage.In", "Port.In")).Bay(town, "Port", "Port9", isReverse: true, room: 2.7f);
    }
}
