using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Ending;

/// <summary>How the end screen calls what the driver did, and what it advises against his faults.</summary>
internal static class DeedNames
{
    /// <summary>Text key.</summary>
    public static string Of(PointsEntry entry) => entry.Points > 0 ? Good(entry.Type) : Fault(entry.Type);

    public static Outline IconOf(PointsEntry entry) => entry.Type switch
    {
        ComfortPointsType.Crossroad => Icons.TrafficLight,
        ComfortPointsType.Speed => Icons.SpeedLimit,
        ComfortPointsType.Sign => Icons.StopSign,
        ComfortPointsType.Crash or ComfortPointsType.CrashOther => Icons.Bump,
        ComfortPointsType.Seatbelt => Icons.Belt,
        ComfortPointsType.Blinkers => Icons.BlinkerRight,
        ComfortPointsType.DoubleLine => Icons.FreeDrive,
        ComfortPointsType.HeadLights => Icons.Lights,
        ComfortPointsType.Wipers => Icons.Wipers,
        ComfortPointsType.Engine => Icons.Engine,
        ComfortPointsType.Upstream => Icons.Hazard,
        ComfortPointsType.MissedRoad => Icons.TurnBack,
        ComfortPointsType.TimePenalty => Icons.Time,
        ComfortPointsType.Trophy or ComfortPointsType.SuperTrophy => Icons.Trophy,
        _ => Icons.Steering
    };

    public static bool IsRule(ComfortPointsType type) => type is ComfortPointsType.Crossroad or ComfortPointsType.Speed or ComfortPointsType.Sign
        or ComfortPointsType.Blinkers or ComfortPointsType.DoubleLine or ComfortPointsType.Upstream or ComfortPointsType.TimePenalty;

    /// <summary>Text key of the sentence that says why the present run is lost.</summary>
    public static string Reason()
    {
        if (ComfortPoints.Instance is { } points && points.currentPoints <= points.minPoints)
            return "lostPoints";

        return CrashHandling.Instance?.CurrentCrashContext switch
        {
            CrashHandling.CrashContext.MinPointsReached when CrashHandling.Instance.IsHandlingCrash => "lostPoints",
            CrashHandling.CrashContext.CruelCrash => "lostPerson",
            CrashHandling.CrashContext.EndAreaCrash => "lostMap",
            CrashHandling.CrashContext.StuckCrash => "lostStuck",
            _ => "lostGivenUp"
        };
    }

    /// <summary>Text key of a sentence for the next try.</summary>
    public static string Advice(ComfortPointsType? worst) => worst switch
    {
        ComfortPointsType.Crash or ComfortPointsType.CrashOther => "adviceBump",
        ComfortPointsType.Crossroad => "adviceLights",
        ComfortPointsType.Sign => "adviceSigns",
        ComfortPointsType.Speed => "adviceSpeed",
        ComfortPointsType.TimePenalty => "adviceLate",
        ComfortPointsType.Blinkers => "adviceSignals",
        ComfortPointsType.Seatbelt or ComfortPointsType.HeadLights or ComfortPointsType.Wipers or ComfortPointsType.Engine => "adviceHabits",
        _ => "adviceCalm"
    };

    private static string Fault(ComfortPointsType type) => type switch
    {
        ComfortPointsType.Crossroad => "redLights",
        ComfortPointsType.Speed => "speedLimit",
        ComfortPointsType.Sign => "faultSign",
        ComfortPointsType.Crash or ComfortPointsType.CrashOther => "crash",
        ComfortPointsType.Seatbelt => "faultBelt",
        ComfortPointsType.Blinkers => "faultSignal",
        ComfortPointsType.DoubleLine => "solidLine",
        ComfortPointsType.HeadLights => "faultLights",
        ComfortPointsType.Wipers => "faultWipers",
        ComfortPointsType.Engine => "faultEngine",
        ComfortPointsType.Upstream => "causedDanger",
        ComfortPointsType.MissedRoad => "faultWay",
        ComfortPointsType.TimePenalty => "TimePenalty",
        _ => "faultOther"
    };

    private static string Good(ComfortPointsType type) => type switch
    {
        ComfortPointsType.Crossroad => "greenLights",
        ComfortPointsType.Sign => "stopForSign",
        ComfortPointsType.Seatbelt => "seatbeltFastened",
        ComfortPointsType.Blinkers => "usedBlinkers",
        ComfortPointsType.HeadLights => "usedLights",
        ComfortPointsType.Wipers => "usedWipers",
        ComfortPointsType.Engine => "startEngine",
        ComfortPointsType.Trophy or ComfortPointsType.SuperTrophy => "trophyCollected",
        _ => "goodOther"
    };
}
