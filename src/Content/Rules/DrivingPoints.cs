using VirovovIror.Scoring;

namespace Kerbline.Content.Rules;

/// <summary>How driving is judged: what each deed is worth stands in <see cref="Deeds"/>, and how often it counts here.</summary>
internal static class DrivingPoints
{
    public static void Set(ComfortPoints points)
    {
        points.Kinds = Deeds.All;
        points.startPoints = 100;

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
