using VirovovIror.Scoring;

namespace Kerbline.Content.Rules;

/// <summary>
/// What good driving is worth. A run starts with 100 points; the lines for stars are worked out from these values in
/// <see cref="Economy.PointLines"/>: change both together.
/// </summary>
internal static class DrivingPoints
{
    public static void Set(ComfortPoints points)
    {
        points.startPoints = 100;

        // Bonus and penalty. Small rituals: they remind, they don't pile up.
        points.enginePoints = new(10, -5);
        points.seatbeltPoints = new(10, -10);
        points.headLightsPoints = new(10, -10);
        points.wipersBonusPoints = 10;
        points.wipersPenaltyInRain = -10;
        points.wipersPenaltyOutsideRain = -5;
        points.blinkersPoints = new(10, -10);

        // A red light is the one fault that always costs a star.
        points.crossroadPoints = new(10, -60);
        points.signPoints = new(20, -40);
        points.speedPoints = new(0, -10);
        points.doubleLinePoints = -10;
        points.drivingUpstreamPoints = -20;
        points.missedRoadPoints = -5;

        // At full speed; at walking pace a fifth of it.
        points.crashPoints = -50;

        // Seconds until the same fault counts again.
        points.nextPenalityTimeForSpeed = 8;
        points.nextPenalityTimeForSeatbelt = 15;
        points.nextPenalityTimeForHeadlights = 20;
        points.nextPenalityTimeForWipers = 20;
        points.nextPenalityTimeForDoubleLine = 8;
        points.nextPenalityTimeForCrash = 2;

        // A short overtaking is free.
        points.allowedTimeForExceededSpeed = 2;
    }
}
