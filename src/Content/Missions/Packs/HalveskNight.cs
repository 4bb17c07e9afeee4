using Kerbline.Content.Sceneries.Streets;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The first town by night and in the rain: the same streets, and yet they are others.</summary>
internal static class HalveskNight
{
    /// <summary>The town by night and in the rain.</summary>
    public static PackPlan Plan { get; } = new("Halvesk_Night", VehicleType.Car)
    {
        StoreItem = "scenery04",
        Coins = 900,
        Rank = 32,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(LightsOn, "HalveskNight", 115, 3, 350, Lights: 2, Turns: 3),
            new(FirstDrops, "HalveskRain", 100, 4, 500, Lights: 1, Turns: 2),
            new(PizzaRun, "HalveskNight", 240, 5, 1130, Lights: 5, Turns: 8, Stops: 3, Vehicle: "Pelka_S"),
            new(WetLeaves, "HalveskRain", 130, 5, 600, Lights: 1, Turns: 3, Stops: 1),
            new(MissedTheLastBus, "HalveskNight", 240, 6, 1280, Lights: 7, Turns: 8, Stops: 2, Vehicle: "KestoCX"),
            new(Cloudburst, "HalveskRain", 125, 7, 690, Lights: 3, Turns: 4, Stops: 2),
            new(LastSpaceInTown, "HalveskNight", 190, 7, 920, Lights: 5, Turns: 7, Stops: 2)
        ]
    };

    private static LevelPlan LightsOn(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Arcade17");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("Canal"))
            .Hint("night01Way", before: town.On("r3.B0", 0.55f))
            .Through(town.Gates("Canal", "Arcade.In"))
            .Coin("line", town.On("r32.F0", 0.6f))
            .Coin("wide", town.On("r29.F0", 0.06f).Beside(-0.5f))
            .Enter(town, "Arcade")
            .Coin("corner", town.In("Arcade", -18, 44))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-2.8f, 1.6f))
            .Works(bay.Beside(2.8f, -1.6f));
    }

    private static LevelPlan FirstDrops(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("School4");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("RingEast"))
            .Tells("OnTheWay", before: town.On("r39.B0", 0.5f))
            .Through(town.Gates("RingEast", "School.In"))
            .Coin("line", town.On("r14.B0", 0.4f))
            .Coin("wide", town.On("r26.B0", 0.05f).Beside(-0.5f))
            .Enter(town, "School")
            .Tells("NearlyThere", before: town.In("School", 0, 12)) // at the entry, wherever he turns in from
            .Coin("corner", (bay with { Yaw = bay.Yaw + 60 }).Beside(8, 24))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-2.75f, -1.6f), bay.Beside(2.75f, 1.6f));
    }

    /// <summary>It gets cold: late costs more than elsewhere.</summary>
    private static LevelPlan PizzaRun(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var (oven, bay) = (town.At("StopBell"), town.At("Mill3"));
        return new LevelPlan(mission.Target)
            .Clock(mission, cost: 30)
            .Deadline(1.5f)
            .Start(town.At("ParkEast"))
            .Hint("night03Way", before: town.On("r37.B0", 0.5f))
            .Through(town.Gates("ParkEast", "StopBell"))
            .Coin("line", town.On("r10.B0", 0.5f))
            .Hint("night03Fetch", before: oven.Beside(0, -20))
            .Hold(oven, seconds: 2)
            .Boarding("Cake", oven.Beside(2.75f, 1) with { Yaw = oven.Yaw - 90, Height = Kerb.Height })
            .Through(town.Gates("StopBell", "Mill3"))
            .Coin("wide", town.On("r26.F0", 0.05f).Beside(-0.5f))
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", town.On("r27.F0", 0.92f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.75f), bay.Beside(0, 5.75f));
    }

    private static LevelPlan WetLeaves(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Station5");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("OldMill"))
            .Hint("night04Way", before: town.On("r16.B0", 0.55f))
            .Through(town.Gates("OldMill", "Station.In"))
            .Coin("line", town.On("r23.B0", 0.5f))
            .Coin("wide", town.On("r26.B0", 0.05f).Beside(-0.5f))
            .Enter(town, "Station")
            .Coin("corner", bay.Beside(20, -8))
            .Finish(bay.Backwards, "ParkingExact")
            .ParkedCars(bay.Beside(-2.65f), bay.Beside(2.65f));
    }

    private static LevelPlan MissedTheLastBus(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var (friend, bay) = (town.At("StopCinema"), town.At("Bell4"));
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("Works"))
            .Hint("night05Way", before: town.On("r2.B0", 0.6f))
            .Through(town.Gates("Works", "StopCinema"))
            .Coin("line", town.On("r30.F0", 0.5f))
            .Hint("night05Fetch", before: friend.Beside(0, -20))
            .Hold(friend, seconds: 3)
            .Boarding("Friend", friend.Beside(2.75f, 1) with { Yaw = friend.Yaw - 90, Height = Kerb.Height })
            .Through(town.Gates("StopCinema", "Bell4"))
            .Coin("wide", town.On("r14.B0", 0.05f).Beside(-0.5f))
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", town.On("r13.F0", 0.9f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.6f), bay.Beside(0, 5.6f));
    }

    private static LevelPlan Cloudburst(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Mill3");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("Bridge"))
            .Hint("night06Way", before: town.On("r36.F0", 0.55f))
            .Through(town.Gates("Bridge", "Mill3"))
            .Coin("line", town.On("r10.B0", 0.5f))
            .Coin("wide", town.On("r26.F0", 0.05f).Beside(-0.5f))
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", town.On("r27.F0", 0.92f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.5f), bay.Beside(0, 5.5f));
    }

    /// <summary>Everybody is at the cinema.</summary>
    private static LevelPlan LastSpaceInTown(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Cinema11");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("WestGate"))
            .Hint("night07Way", before: town.On("r20.F0", 0.55f))
            .Through(town.Gates("WestGate", "Cinema.In"))
            .Coin("line", town.On("r9.F0", 0.5f))
            .Coin("wide", town.On("r35.B0", 0.05f).Beside(-0.5f))
            .Enter(town, "Cinema")
            .Coin("corner", town.In("Cinema", 0, 42))
            .Finish(bay.Backwards, "ParkingExact")
            .ParkedCars([bay.Beside(-2.45f), bay.Beside(2.45f), .. town.EmptyBays("Cinema")]);
    }
}
