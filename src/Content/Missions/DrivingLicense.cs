using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>The lessons. One star in each gives exactly the first rank, and with it the town; they pay little on purpose.</summary>
internal static class DrivingLicense
{
    public static PackPlan Plan { get; } = new("DrivingLicense", VehicleType.Car)
    {
        OpensAtOnce = 1,
        Missions =
        [
            // Seconds, difficulty, metres; coins and experience.
            Lesson(45, 1, 50, 20, 40) with { NeedsBelt = false, NeedsEngine = false }, // Roll, Then Stop
            Lesson(70, 1, 110, 20, 40) with { NeedsEngine = false }, // Left, Right, Left
            Lesson(45, 1, 40, 30, 60), // Nose First
            Lesson(60, 2, 40, 30, 60), // Straight Back
            Lesson(50, 2, 40, 40, 80), // Round the Corner, Backwards
            Lesson(55, 3, 50, 40, 100), // Kerbside
            Lesson(130, 2, 520, 50, 100) with { Lights = 2, Turns = 3, Stops = 1 }, // Rules of the Road
            Lesson(95, 3, 350, 70, 120) with { Lights = 1, Turns = 2 } // The Test
        ]
    };

    private static MissionPlan Lesson(int target, int difficulty, int metres, int coins, int experience) =>
        new("DrivingLicense", target, difficulty, metres, Vehicle: "Torvan_T150")
        {
            Coins = coins, Experience = experience, LostAt = -300
        };
}
