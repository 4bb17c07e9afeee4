using Kerbline.Content.Look;
using Kerbline.Content.Rules;
using Kerbline.Engine.Interface;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Ending;

/// <summary>How the end screen calls what the driver did, and what it advises against his faults.</summary>
internal static class DeedNames
{
    /// <summary>No points are left.</summary>
    public const string Points = "lostPoints";

    private const string person = "lostPerson", map = "lostMap", water = "lostWater", time = "lostTime";

    /// <summary>Text key.</summary>
    public static string Of(PointsEntry entry) => entry.Points > 0 ? Deeds.Of(entry.Type).GoodName : Deeds.Of(entry.Type).FaultName;

    public static Outline IconOf(PointsEntry entry) => Deeds.Of(entry.Type).Icon?.Invoke() ?? Icons.Steering;

    public static bool IsRule(ComfortPointsType type) => Deeds.Of(type).Sum == DeedSum.RoadRules;

    /// <summary>Text key of the sentence that says why the present run is lost.</summary>
    public static string Reason() => CrashHandling.Instance?.CurrentCrashContext switch
    {
        CrashHandling.CrashContext.MinPointsReached => Points,
        CrashHandling.CrashContext.CruelCrash => person,
        CrashHandling.CrashContext.EndAreaCrash => EndGameTrigger.Last?.reasonKey ?? map,
        CrashHandling.CrashContext.StuckCrash => "lostStuck",
        _ when GameManager.Instance is { IsOutOfTime: true } => time,
        _ => LostBy switch
        {
            DistanceBracket.TooClose => "lostTooClose",
            DistanceBracket.TooFar => "lostTooFar",
            _ => "lostGivenUp"
        }
    };

    /// <summary>Text key of a sentence for the next try: about what ended this one, else about the worst fault.</summary>
    public static string Advice(ComfortPointsType? worst)
    {
        string? about = Reason() switch
        {
            person => "advicePeople",
            map => "adviceMap",
            water => "adviceWater",
            time => Deeds.Of(ComfortPointsType.TimePenalty).Advice,
            _ => LostBy != null ? "adviceFollow" : null
        };
        if (about != null)
            return about;

        return worst is { } type ? Deeds.Of(type).Advice : GameManager.Instance is { ScoringMode: ScoringMode.Drift } ? "drift01Way" : "adviceCalm";
    }

    /// <summary>Who had to follow somebody may have lost him.</summary>
    private static DistanceBracket? LostBy => (GameManager.Instance?.FinishMonitor.Alive() as FollowVehicleFinish)?.LostBy;
}
