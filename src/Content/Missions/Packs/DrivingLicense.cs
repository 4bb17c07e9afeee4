using Kerbline.Content.Sceneries.Streets;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>
/// The lessons of the driving school. Its yard is free from -34 to 34 in both directions and opens to the east at 0. Along its
/// north side lie bays 1 to 20, along its east side bays at the kerb.
/// </summary>
internal static class DrivingLicense
{
    /// <summary>The lessons. One star in each gives exactly the first rank, and with it the town; they pay little on purpose.</summary>
    public static PackPlan Plan { get; } = new("DrivingLicense", VehicleType.Car)
    {
        OpensAtOnce = 1,
        Missions =
        [
            // Way, seconds, difficulty, metres; coins and experience.
            Lesson(RollThenStop, 45, 1, 50, 20, 40) with { NeedsBelt = false, NeedsEngine = false },
            Lesson(LeftAndRight, 70, 1, 110, 20, 40) with { NeedsEngine = false },
            Lesson(NoseFirst, 45, 1, 40, 30, 60),
            Lesson(StraightBack, 60, 2, 40, 30, 60),
            Lesson(RoundTheCornerBackwards, 50, 2, 40, 40, 80),
            Lesson(Kerbside, 55, 3, 50, 40, 100),
            Lesson(RulesOfTheRoad, 130, 2, 520, 50, 100) with { Lights = 2, Turns = 3, Stops = 1 },
            Lesson(TheTest, 95, 3, 350, 70, 120) with { Lights = 1, Turns = 2 }
        ]
    };

    private static MissionPlan Lesson(Func<MissionPlan, LevelPlan> way, int target, int difficulty, int metres, int coins, int experience) =>
        new(way, "DrivingLicense", target, difficulty, metres, Vehicle: "Torvan_T150")
        {
            Coins = coins,
            Experience = experience,
            LostAt = -300
        };

    /// <summary>Where one comes in from the street.</summary>
    private static Place YardGate => Yard(31, 0, -90);

    private static LevelPlan RollThenStop(MissionPlan mission) => new LevelPlan(mission.Target)
        .Put("Lessons/Words", Yard(0, 0), ("header", "DrivingLicense_level01"), ("info", "lesson01Start"))
        .Start(Yard(-20, -28))
        .Tells("Rolling", before: Yard(-20, -15))
        .Tells("Gate", before: Yard(-20, -12))
        .Gate(Yard(-20, -12), width: 5)
        .Gate(Yard(-20, 4), width: 5)
        .Put("Lessons/Speed", Yard(-20, 10), new Vector3(8, 1, 1), ("triggerName", "Fast"), ("speed", 20f))
        .Finish(Yard(-20, 22), "ParkingEasy");

    private static LevelPlan LeftAndRight(MissionPlan mission) => new LevelPlan(mission.Target)
        .Clock(mission)
        .Start(Yard(-28, -30))
        .Hint("lesson02Gate", before: Yard(-28, -16))
        .Gate(Yard(-28, -16), width: 6)
        .Gate(Yard(-24, -2), width: 6)
        .Gate(Yard(-28, 12), width: 5.5f)
        .Gate(Yard(-14, 26, 90), width: 5.5f)
        .Put("Lessons/Light", Yard(-0.5f, 22, -90))
        .Gate(Yard(2, 26, 90), width: 5)
        .Gate(Yard(12, 12, 180), width: 5)
        .Hint("lesson02Park", before: Yard(12, -6, 180))
        .Finish(Yard(12, -6, 180), "ParkingEasy")
        .Put("Rules/NoPenalties", Yard(0, 0), new Vector3(68, 1, 68), ("engine", true));

    private static LevelPlan NoseFirst(MissionPlan mission) => new LevelPlan(mission.Target)
        .Clock(mission)
        .Put("Rules/Yard", Yard(0, 0))
        .Start(Yard(-24, 15, 90))
        .Put("Lessons/Page", Yard(-24, 15, 90), ("index", 3))
        .Hint("lesson03Gate", before: Yard(-3.5f, 15, 90))
        .Gate(Yard(-3.5f, 15, 90))
        .Finish(Bay(11), "ParkingExact")
        .ShowPlace()
        .ParkedCars(Bay(8), Bay(10), Bay(12, 180), Bay(14));

    private static LevelPlan StraightBack(MissionPlan mission)
    {
        var plan = new LevelPlan(mission.Target)
            .Clock(mission)
            .Put("Rules/Yard", Yard(0, 0))
            .Start(Yard(1.4f, 12, 180))
            .Hint("lesson04Gate", before: Yard(1.4f, -2, 180))
            .Gate(Yard(1.4f, -2, 180), width: 4)
            .Finish(Bay(11, 180), "ParkingExact")
            .ParkedCars(Bay(10), Bay(12));
        for (float north = 2; north <= 24.5f; north += 4.5f)
            plan.Cones(Yard(-0.8f, north), Yard(3.6f, north));

        return plan;
    }

    private static LevelPlan RoundTheCornerBackwards(MissionPlan mission) => new LevelPlan(mission.Target)
        .Clock(mission)
        .Put("Rules/Yard", Yard(0, 0))
        .Start(Yard(-14, 21, 90))
        .Tells("Backing", before: Yard(6.4f, 21, 90))
        .Gate(Yard(6.4f, 21, 90))
        .Finish(Bay(11, 180), "ParkingExact")
        .ParkedCars(Bay(9), Bay(10), Bay(12), Bay(13, 180));

    /// <summary>The free bay is 2.7 m longer than the car. The gate counts for whoever stops up to 1.8 m before he is level with the front car.</summary>
    private static LevelPlan Kerbside(MissionPlan mission) => new LevelPlan(mission.Target)
        .Clock(mission)
        .Put("Rules/Yard", Yard(0, 0))
        .Start(Yard(29.5f, -26))
        .Put("Lessons/Page", Yard(29.5f, -26), ("index", 6))
        .Tells("Backing", before: Yard(29.2f, 20.8f))
        .Gate(Yard(29.2f, 20.8f), width: 0, length: 3)
        .Finish(KerbBay(2), "ParkingExact")
        .ParkedCars(KerbBay(1), KerbBay(3), KerbBay(4));

    private static LevelPlan RulesOfTheRoad(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.On("r8.F0", 0.2f))
            .Hint("lesson07Gate", before: town.On("r8.F0", 0.5f))
            .Gate(town.On("r9.F0", 0.5f), width: 0)
            .Gate(town.On("r7.B0", 0.5f), width: 0)
            .Gate(town.On("r2.F0", 0.5f), width: 0)
            .Gate(YardGate)
            .Finish(Bay(11), "ParkingExact")
            .ParkedCars(Bay(10), Bay(12));
    }

    private static LevelPlan TheTest(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.On("r1.F0", 0.2f))
            .Gate(town.On("r3.B0", 0.5f), width: 0)
            .Gate(YardGate)
            .Finish(Bay(11, 180), "ParkingExact")
            .ParkedCars(Bay(10), Bay(12));
    }

    /// <summary>It lies as high as the pavements round it.</summary>
    private static Place Yard(float east, float north, float yaw = 0) => new(east, north, yaw, Kerb.Height);

    /// <param name="number">1 in the west.</param>
    /// <param name="yaw">0: nose first.</param>
    private static Place Bay(int number, float yaw = 0) => Yard(-26.6f + 2.8f * (number - 1), 30.2f, yaw);

    /// <param name="number">Counted to the north from the gate of the yard.</param>
    private static Place KerbBay(int number) => Yard(32.6f, 7.7f + 5.65f * (number - 1));
}
