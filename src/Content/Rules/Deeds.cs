using Kerbline.Content.Look;
using PluginAgents;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;

namespace Kerbline.Content.Rules;

/// <summary>
/// All that a driver is praised or blamed for: one entry for each kind. The lines for stars follow from these points, see
/// <see cref="Economy.PointLines"/>.
/// </summary>
internal static class Deeds
{
    private const string habits = "adviceHabits";

    public static IReadOnlyList<DeedKind> All { get; } =
    [
        // A red light is the one fault that always costs a star.
        new(ComfortPointsType.Crossroad, DeedSum.RoadRules)
        {
            Icon = () => Icons.TrafficLight, GoodName = "goodLights", Advice = "adviceLights",
            Good = [new(10, "greenLights"), new(10, "turnRightOnRed")],
            Faults = [new(-60, "redLights", "redLightsWarnInfo")], FaultParameter = RemoteParamName.COMFORT_POINTS_RED_LIGHTS
        },
        new(ComfortPointsType.Sign, DeedSum.RoadRules)
        {
            Icon = () => Icons.StopSign, FaultName = "faultSign", Advice = "adviceSigns",
            Good = [new(20, "stopForSign")],
            Faults = [new(-40, "stopSigns", "stopSignWarnInfo"), new(-40, "notEntrySign", "notEntrySingWarnInfo")],
            FaultParameter = RemoteParamName.COMFORT_POINTS_STOP_SIGN
        },
        new(ComfortPointsType.Speed, DeedSum.RoadRules)
        {
            Icon = () => Icons.SpeedLimit, Advice = "adviceSpeed", Pause = 8,
            Good = [new(0)], GoodParameter = RemoteParamName.COMFORT_POINTS_SPEED_REWARD,
            Faults = [new(-10, "speedLimit", "speedWarnInfo")]
        },
        new(ComfortPointsType.DoubleLine, DeedSum.RoadRules)
        {
            Icon = () => Icons.FreeDrive, Pause = 20, // so the way back into one's own lane costs nothing
            Faults = [new(-10, "solidLine", "solidLineWarnInfo")], FaultParameter = RemoteParamName.COMFORT_POINTS_DOUBLE_LINE
        },
        new(ComfortPointsType.Upstream, DeedSum.RoadRules)
        {
            Icon = () => Icons.Hazard, Faults = [new(-20, "causedDanger", "causedDangerWarnInfo")]
        },
        new(ComfortPointsType.Blinkers, DeedSum.RoadRules)
        {
            Icon = () => Icons.BlinkerRight, FaultName = "faultSignal", Advice = "adviceSignals",
            Good = [new(10, "usedBlinkers")],
            Faults =
            [
                new(-10, "blinkersWarnInfo", BesideSwitch: "blinkersWarnInfo"),
                new(-10, "blinkersWarnInfo", BesideSwitch: "blinkersWarnInfoIncorrect")
            ],
            Signs = points => points.isFreeRoam ? [] : [points.leftBlinkerSign, points.rightBlinkerSign],
            LessonTriggers = [TutorialTriggers.BlinkersLeft, TutorialTriggers.BlinkersRight]
        },
        new(ComfortPointsType.TimePenalty, DeedSum.RoadRules)
        {
            Icon = () => Icons.Time, Advice = "adviceLate", AlwaysCounts = true, Faults = [new(1, "TimePenalty")]
        },

        // At full speed; at walking pace a fifth of it.
        new(ComfortPointsType.Crash, DeedSum.CarHandling)
        {
            Icon = () => Icons.Bump, Advice = "adviceBump", Pause = 2,
            Faults = [new(-50, "crash", "crashCarWarnInfo"), new(-50, "crash", "crashOtherWarnInfo")],
            FaultParameter = RemoteParamName.COMFORT_POINTS_CRASH
        },
        new(ComfortPointsType.MissedRoad, DeedSum.CarHandling)
        {
            Icon = () => Icons.TurnBack, FaultName = "faultWay",
            Faults = [new(-5, "missedGPS", "followGPSWarnInfo")], FaultParameter = RemoteParamName.COMFORT_POINTS_GPS
        },

        // Small rituals: they remind, they don't pile up.
        new(ComfortPointsType.Engine, DeedSum.CarHandling)
        {
            Icon = () => Icons.Engine, FaultName = "faultEngine", Advice = habits, IsPraisedOnce = true,
            Good = [new(10, "startEngine")], Faults = [new(-5)],
            Signs = points => [points.engineSign], LessonTriggers = [TutorialTriggers.Engine]
        },
        new(ComfortPointsType.Seatbelt, DeedSum.CarHandling)
        {
            Icon = () => Icons.Belt, FaultName = "faultBelt", Advice = habits, IsPraisedOnce = true, Pause = 15,
            Good = [new(10, "seatbeltFastened")], Faults = [new(-10)],
            Signs = points => [points.seatbeltSign], LessonTriggers = [TutorialTriggers.Seatbelts]
        },
        new(ComfortPointsType.HeadLights, DeedSum.CarHandling)
        {
            Icon = () => Icons.Lights, FaultName = "faultLights", Advice = habits, IsPraisedOnce = true, Pause = 20,
            Good = [new(10, "usedLights")], Faults = [new(-10)],
            Signs = points => [points.headLightsSign], LessonTriggers = [TutorialTriggers.Lights]
        },
        new(ComfortPointsType.Wipers, DeedSum.CarHandling)
        {
            Icon = () => Icons.Wipers, FaultName = "faultWipers", Advice = habits, IsPraisedOnce = true, Pause = 20,
            Good = [new(10, "usedWipers")],
            Faults = [new(-10, BesideSwitch: "wipersWarnInfo"), new(-5, BesideSwitch: "offWipersWarnInfo")],
            Signs = points => [points.wipersSign], LessonTriggers = [TutorialTriggers.Wipers]
        },

        // For special modes.
        new(ComfortPointsType.Drift, DeedSum.CarHandling) { AlwaysCounts = true, Good = [new(1, "DriftBonus")] },
        new(ComfortPointsType.Trophy)
        {
            Icon = () => Icons.Trophy, AlwaysCounts = true,
            Good = [new(100, "trophyCollected")], GoodParameter = RemoteParamName.COMFORT_POINTS_TROPHY
        },
        new(ComfortPointsType.SuperTrophy)
        {
            Icon = () => Icons.Trophy, AlwaysCounts = true,
            Good = [new(500, "superTrophyCollected")], GoodParameter = RemoteParamName.COMFORT_POINTS_SUPER_TROPHY
        },
        new(ComfortPointsType.Doors) { Good = [new(40)], Faults = [new(-40)] },
        new(ComfortPointsType.Waypoint) { Good = [new(40)], Faults = [new(-10)] },
        new(ComfortPointsType.Braking) { Faults = [new(-40)] },
        new(ComfortPointsType.CrashOther) { Icon = () => Icons.Bump, FaultName = "crash", Advice = "adviceBump" }
    ];

    public static DeedKind Of(ComfortPointsType type) => All.First(kind => kind.Type == type);
}
