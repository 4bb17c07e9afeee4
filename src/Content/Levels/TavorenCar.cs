using Kerbline.Content.Missions;

namespace Kerbline.Content.Levels;

/// <summary>The big city: one-way streets, seven lights in a row, and never quite enough room.</summary>
internal static class TavorenCar
{
    public static IReadOnlyDictionary<string, Func<MissionPlan, LevelPlan>> Levels { get; } = new Dictionary<string, Func<MissionPlan, LevelPlan>>
    {
        ["level01"] = Arrivals,
        ["level02"] = OneWay,
        ["level03"] = GreenWave,
        ["level04"] = BetweenTwoVans,
        ["level05"] = TheInterview,
        ["level06"] = DoubleShift,
        ["level07"] = TavorenByNight,
        ["level08"] = TheNeedlesEye
    }.AsReadOnly();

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
        return CityErrand.Tour(town, mission, cost: 20, "OperaSide", "Garage.In").Gate(town.Into("Garage"), width: 0)
            .Hold(garage with { Yaw = garage.Yaw + 180 }, seconds: 3, "Bay").ParkedCars(garage.Beside(-2.55f), garage.Beside(2.55f))
            .Roof(garage with { Yaw = garage.Yaw + 180 })
            .Gate(town.OutOf("Garage"), width: 0).Gate(town.On("r13.B0", 0.25f), width: 0)
            .Through(town.Gates("Garage.In", "Port.In")).Bay(town, "Port", "Port9", isReverse: true, room: 2.7f);
    }
}
