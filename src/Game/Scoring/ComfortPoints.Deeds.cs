namespace VirovovIror.Scoring;

/// <content>Which deeds there are, what is said about them, and what they change besides the points.</content>
public partial class ComfortPoints
{
    private Deed FaultOf(ComfortPointsType type, int variation) => type switch
    {
        ComfortPointsType.Doors => new(doorsPoints.Y),
        ComfortPointsType.Crossroad => new(crossroadPoints.Y, DeedSum.RoadRules, "redLights", "redLightsWarnInfo"),
        ComfortPointsType.Speed => new(speedPoints.Y, DeedSum.RoadRules, "speedLimit", "speedWarnInfo"),
        ComfortPointsType.Sign when variation == 1 => new(signPoints.Y, DeedSum.RoadRules, "stopSigns", "stopSignWarnInfo"),
        ComfortPointsType.Sign => new(signPoints.Y, DeedSum.RoadRules, "notEntrySign", "notEntrySingWarnInfo"),
        ComfortPointsType.Braking => new(brakingPoints),
        ComfortPointsType.Crash when variation == 1 => new(crashPoints, DeedSum.CarHandling, "crash", "crashCarWarnInfo"),
        ComfortPointsType.Crash => new(crashPoints, DeedSum.CarHandling, "crash", "crashOtherWarnInfo"),
        ComfortPointsType.Waypoint => new(waypointPoints.Y),
        ComfortPointsType.Seatbelt => new(seatbeltPoints.Y, DeedSum.CarHandling),
        ComfortPointsType.Blinkers => new(blinkersPoints.Y, DeedSum.RoadRules, isFreeRoam ? "blinkersWarnInfo" : null),
        ComfortPointsType.DoubleLine => new(doubleLinePoints, DeedSum.RoadRules, "solidLine", "solidLineWarnInfo"),
        ComfortPointsType.HeadLights => new(headLightsPoints.Y, DeedSum.CarHandling),
        ComfortPointsType.Wipers => new(variation == 1 ? wipersPenaltyInRain : wipersPenaltyOutsideRain, DeedSum.CarHandling),
        ComfortPointsType.Engine => new(enginePoints.Y, DeedSum.CarHandling),
        ComfortPointsType.Upstream => new(drivingUpstreamPoints, DeedSum.RoadRules, "causedDanger", "causedDangerWarnInfo"),
        ComfortPointsType.MissedRoad => new(missedRoadPoints, DeedSum.CarHandling, "missedGPS", "followGPSWarnInfo"),
        ComfortPointsType.TimePenalty => new(1, DeedSum.RoadRules, "TimePenalty"),
        _ => default
    };

    private Deed GoodDeedOf(ComfortPointsType type, int variant) => type switch
    {
        ComfortPointsType.Doors => new(doorsPoints.X),
        ComfortPointsType.Crossroad => new(crossroadPoints.X, DeedSum.RoadRules, variant == 1 ? "greenLights" : "turnRightOnRed"),
        ComfortPointsType.Speed => new(speedPoints.X, DeedSum.RoadRules),
        ComfortPointsType.Sign => new(signPoints.X, DeedSum.RoadRules, "stopForSign"),
        ComfortPointsType.Waypoint => new(waypointPoints.X),
        ComfortPointsType.Seatbelt => new(seatbeltPoints.X, DeedSum.CarHandling, "seatbeltFastened"),
        ComfortPointsType.Blinkers => new(blinkersPoints.X, DeedSum.RoadRules, "usedBlinkers"),
        ComfortPointsType.HeadLights => new(headLightsPoints.X, DeedSum.CarHandling, "usedLights"),
        ComfortPointsType.Wipers => new(wipersBonusPoints, DeedSum.CarHandling, "usedWipers"),
        ComfortPointsType.Engine => new(enginePoints.X, DeedSum.CarHandling, "startEngine"),
        ComfortPointsType.Trophy => new(trophyPoints, DeedSum.None, "trophyCollected"),
        ComfortPointsType.SuperTrophy => new(superTrophyPoints, DeedSum.None, "superTrophyCollected"),
        ComfortPointsType.Drift => new(1, DeedSum.CarHandling, "DriftBonus"),
        _ => default
    };

    private bool IsPaidAlready(ComfortPointsType type) => type switch
    {
        ComfortPointsType.Seatbelt => SeatbeltBonusGranted,
        ComfortPointsType.HeadLights => HeadLightsBonusGranted || !isNightScenery,
        ComfortPointsType.Wipers => WipersBonusGranted,
        ComfortPointsType.Engine => EngineBonusGranted,
        _ => false
    };

    /// <summary>Who was blamed for a switch gets no praise for it any more.</summary>
    private void NoteFault(ComfortPointsType type, int change, int variation)
    {
        switch (type)
        {
            case ComfortPointsType.Speed:
                SpeedPenalityGranted = true;
                break;
            case ComfortPointsType.Seatbelt:
                SeatbeltBonusGranted = true;
                seatbeltSign.Show(change);
                break;
            case ComfortPointsType.HeadLights:
                HeadLightsBonusGranted = HeadLightsPenalityGranted = true;
                headLightsSign.Show(change, isNightScenery ? null : "lampsWarnInfo");
                break;
            case ComfortPointsType.Wipers:
                WipersBonusGranted = true;
                wipersSign.Show(change, variation == 1 ? "wipersWarnInfo" : "offWipersWarnInfo");
                break;
            case ComfortPointsType.Engine:
                EngineBonusGranted = EnginePenalityGranted = true;
                engineSign.Show(change);
                break;
            case ComfortPointsType.Blinkers when !isFreeRoam:
                string warning = variation == 1 ? "blinkersWarnInfo" : "blinkersWarnInfoIncorrect";
                leftBlinkerSign.Show(change, warning);
                rightBlinkerSign.Show(change, warning);
                break;
        }
    }

    private void NoteGoodDeed(ComfortPointsType type, int variant)
    {
        if (type == ComfortPointsType.Crossroad)
            counters.AddCrossing(wasGreen: variant == 1);

        counters.AddRight(type);
        SeatbeltBonusGranted |= type == ComfortPointsType.Seatbelt;
        WipersBonusGranted |= type == ComfortPointsType.Wipers;
        EngineBonusGranted |= type == ComfortPointsType.Engine;
        if (type == ComfortPointsType.HeadLights)
            HeadLightsBonusGranted = HeadLightsPenalityGranted = true;
    }
}
