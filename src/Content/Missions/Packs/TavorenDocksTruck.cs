using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Lorries between containers and cranes.</summary>
internal static class TavorenDocksTruck
{
    /// <summary>Metres from the middle of a place to the tractor's own point, when the whole train stands in the middle.</summary>
    private const float TractorAhead = 5.2f;

    /// <summary>Trucks in the harbour.</summary>
    public static PackPlan Plan { get; } = new("TavorenDocks_Truck", VehicleType.Special)
    {
        StoreItem = "scenery08",
        Coins = 2500,
        Rank = 115,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(GateFour, "TavorenDocks", 175, 6, 880, Turns: 5, Stops: 2, Vehicle: "Grent_L8"),
            new(ContainerStreet, "TavorenDocks", 285, 7, 1120, Turns: 2, Stops: 1, Vehicle: "Grent_R460"),
            new(DockTwelve, "TavorenDocks", 175, 8, 700, Turns: 1, Vehicle: "Grent_R460"),
            new(RollOn, "TavorenDocks", 140, 8, 600, Turns: 2, Stops: 1, Vehicle: "Grent_R460"),
            new(NightCrane, "TavorenDocksNight", 150, 9, 800, Turns: 1, Vehicle: "Grent_R460"),
            new(BlindSide, "TavorenDocks", 150, 9, 700, Turns: 1, Vehicle: "Grent_R460"),
            new(FullHouse, "TavorenDocks", 235, 10, 930, Turns: 2, Stops: 1, Vehicle: "Grent_R460")
        ]
    };

    private static LevelPlan GateFour(MissionPlan mission) => Dock(mission, "Hall", "Hall4", 0, "GateWest", "Hall.In");

    /// <summary>
    /// The first one backwards with a semi-trailer. Gates lead into the bay opposite, from where it backs straight in, and the docks beside its
    /// own are free. How to steer it is told there, see <see cref="Levels.LessonGraphs"/>.
    /// </summary>
    private static LevelPlan DockTwelve(MissionPlan mission)
    {
        var docks = new Town(mission.Scenery);
        var dock = docks.At("Dock12").Backwards;
        Place wide = dock.Beside(5.5f, 26) with { Yaw = dock.Yaw - 45 }, opposite = dock.Beside(0, 56);
        return FreeDock(mission, "Docks", "Dock12", TractorAhead, "Gate", "Docks.In").MayPassGates()
            .Hint("dock12Past", before: docks.Into("Docks").Beside(0, 4), width: 20)
            .Enter(wide, width: 8)
            .Enter(dock.Beside(0, 39), width: 7)
            .Enter(opposite, width: 6)
            .Tells("Backing", before: opposite.Beside(0, 7));
    }

    private static LevelPlan NightCrane(MissionPlan mission) => Dock(mission, "Docks", "Dock10", TractorAhead, "Gate", "Docks.In");

    private static LevelPlan BlindSide(MissionPlan mission) => Dock(mission, "Docks", "Dock24", TractorAhead, "Gate", "Docks.In");

    private static LevelPlan ContainerStreet(MissionPlan mission)
    {
        const int yardLimit = 20; // km/h
        var docks = new Town(mission.Scenery);
        Place row = docks.At("RowC1"), scales = docks.At("Scales1");
        return Tour(docks, mission, "Gate", "YardWest").Enter(row.Beside(0, -228), width: 12)
            .Gate(row.Beside(0, -110), width: 0).Gate(row.Beside(0, -62), width: 0)
            .Hold(row.Beside(0, TractorAhead), seconds: 3, "Bay").Gate(scales.Beside(0, -34), width: 0).Finish(scales.Beside(0, TractorAhead), "ParkingTrain")
            .Crane(row, row.Beside(-9.5f, 2), row.Beside(9.5f, -3))
            .Put("Signs/Speed", row.Beside(0, -42), ("speed", yardLimit))
            .Put("Rules/SpeedLimit", row, new Vector3(12, 1, 76), ("speed", yardLimit))
            .Put("Obstacles/Block", scales.Beside(-3.6f, 4)).Put("Obstacles/Block", scales.Beside(3.6f, 4))
            .Put("Obstacles/Fence", scales.Beside(-1.1f, 17)).Put("Obstacles/Fence", scales.Beside(1.1f, 17));
    }

    private static LevelPlan RollOn(MissionPlan mission)
    {
        var docks = new Town(mission.Scenery);
        var bay = docks.At("Ramp1");
        return Tour(docks, mission, "DockStreet", "Ramp.In").Buoys(docks.In("Ramp", 0, 24)).Finish(bay.Beside(0, TractorAhead), "ParkingTrain");
    }

    private static LevelPlan FullHouse(MissionPlan mission)
    {
        var docks = new Town(mission.Scenery);
        var scales = docks.At("Scales1");
        var bay = docks.At("Dock9");
        return new LevelPlan(mission.Target).Clock(mission, isLong: true).Start(scales.Beside(0, -60))
            .Hold(scales.Beside(0, TractorAhead), seconds: 5, "Bay").Gate(scales.Beside(0, 62), width: 0)
            .Through(docks.Gates("YardEast", "Docks.In")).Swing(docks, "YardEast", "Docks.In").Enter(docks, "Docks")
            .Finish(bay.Backwards.Beside(0, TractorAhead), "ParkingTrain")
            .Put("Obstacles/ParkedCar", Nearer(docks, "Docks", bay), ("vehicle", "Grent_L8"));
    }

    /// <summary>The bay beside it that lies nearer to the entry: one drives past, then back.</summary>
    private static Place Nearer(Town town, string lot, Place bay)
    {
        var entry = town.Into(lot);
        Place left = bay.Beside(-4), right = bay.Beside(4);
        return Vector3.Distance(left.Position, entry.Position) < Vector3.Distance(right.Position, entry.Position) ? left : right;
    }

    private static LevelPlan Tour(Town docks, MissionPlan mission, string from, string to) =>
        CityErrand.Tour(docks, mission, cost: 20, from, to).Swing(docks, from, to);

    /// <summary>With another lorry beside it.</summary>
    private static LevelPlan Dock(MissionPlan mission, string lot, string place, float ahead, string from, string to)
    {
        var docks = new Town(mission.Scenery);
        return FreeDock(mission, lot, place, ahead, from, to).Put("Obstacles/ParkedCar", Nearer(docks, lot, docks.At(place)), ("vehicle", "Grent_L8"));
    }

    private static LevelPlan FreeDock(MissionPlan mission, string lot, string place, float ahead, string from, string to)
    {
        var docks = new Town(mission.Scenery);
        return Tour(docks, mission, from, to).Enter(docks, lot)
            .Put("Rules/OpenLines", docks.Into(lot).Beside(0, -7), new Vector3(30, 1, 14)) // who turns in here needs the whole road
            .Finish(docks.At(place).Backwards.Beside(0, ahead), ahead > 0 ? "ParkingTrain" : "Parking");
    }
}
