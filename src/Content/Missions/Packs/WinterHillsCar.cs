using Kerbline.Content.Traffic;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Snow, ice and a pass: whoever brakes late learns it here.</summary>
internal static class WinterHillsCar
{
    /// <summary>Snow and ice.</summary>
    public static PackPlan Plan { get; } = new("WinterHills_Car", VehicleType.Car)
    {
        StoreItem = "scenery09",
        Coins = 1400,
        Rank = 58,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(FirstSnow, "WinterHills", 115, 4, 610, Turns: 2, Stops: 1),
            new(BreadOverTheIce, "WinterHills", 140, 5, 760, Turns: 2, Stops: 2),
            new(BehindThePlough, "WinterHills", 100, 5, 620),
            new(UpToTheLift, "WinterHills", 150, 6, 670, Vehicle: "Marnik_Estate"),
            new(HoleInTheIce, "WinterHills", 120, 7, 520, Turns: 1),
            new(LastGondola, "WinterHillsEvening", 150, 7, 780, Vehicle: "KestoCX"),
            new(OverThePass, "WinterHillsEvening", 265, 8, 1380, Turns: 2, Stops: 1, Vehicle: "Grent_L8")
        ]
    };

    private static LevelPlan FirstSnow(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        return CityErrand.Tour(hills, mission, cost: 20, "EastRoad", "Inn.In").Bay(hills, "Inn", "Inn5", isReverse: false, room: 3.6f);
    }

    private static LevelPlan BreadOverTheIce(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        return CityErrand.Tour(hills, mission, cost: 20, "HighStreet", "Hut.In").Bay(hills, "Hut", "Hut2", isReverse: false, room: 3.4f);
    }

    private static LevelPlan BehindThePlough(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        var start = hills.At("WestRoad");
        return CityErrand.Tour(hills, mission, cost: 20, "WestRoad", "Promenade4")
            .Ahead(TrafficFleet.Tractor, hills.Route(0.8f, "r10.F0", "r11.F0", "r0.F0", "r1.F0", "r7.F0"), start).Kerb(hills, "Promenade4", gap: 2.2f);
    }

    private static LevelPlan UpToTheLift(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        return CityErrand.Tour(hills, mission, cost: 20, "Pass", "Lift.In").Steep(hills.On("r13.F0", 0.35f), width: 60, length: 150)
            .Bay(hills, "Lift", "Lift7", isReverse: true, room: 3.2f);
    }

    /// <summary>On ice one slides while swinging out, and a little past the place.</summary>
    private static LevelPlan HoleInTheIce(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        var bay = hills.At("Ice3");
        var gap = hills.On("r12.F0", 0.2f).Beside(9);
        return CityErrand.Tour(hills, mission, cost: 20, "Shore", "OnIce").Gate(gap with { Yaw = -90 }, width: 18)
            .Finish(bay.Backwards, "ParkingEasy").ParkedCars(bay.Beside(-7.4f), bay.Beside(4.6f));
    }

    private static LevelPlan LastGondola(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        return CityErrand.Tour(hills, mission, cost: 40, "Top", "High5").Kerb(hills, "High5", gap: 1.6f);
    }

    private static LevelPlan OverThePass(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        var bay = hills.At("Sawmill2");
        return CityErrand.Tour(hills, mission, cost: 20, "TopWest", "Sawmill.In").Enter(hills, "Sawmill")
            .Finish(bay.Backwards).Put("Obstacles/ParkedCar", bay.Beside(4.4f, 4), ("vehicle", "Grent_L8"));
    }
}
