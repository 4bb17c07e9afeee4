using VirovovIror.Scoring;

namespace Kerbline.Content.Rules;

/// <summary>How driving is judged: what each deed is worth, and how often it counts, stands in <see cref="Deeds"/>.</summary>
internal static class DrivingPoints
{
    public static void Set(ComfortPoints points)
    {
        points.Kinds = Deeds.All;
        points.startPoints = 100;

        // A short overtaking is free, and there is time to brake behind a sign: the limit begins at the junction before it.
        points.allowedTimeForExceededSpeed = 3;
    }
}
