using VirovovIror.Scoring;
using static VirovovIror.Scoring.ComfortPointsType;

namespace Kerbline.Game.Tests.Scoring;

/// <summary>Round points, so that a sum shows what was counted: 40 for everything, 20 for wipers without rain, 50 for a crash.</summary>
internal static class TestDeeds
{
    private static readonly Deed good = new(40);
    private static readonly Deed bad = new(-40);

    public static DeedKind[] All { get; } =
    [
        Rule(Crossroad), Rule(Sign), Rule(Blinkers), Rule(Speed), Rule(DoubleLine), Rule(Upstream), Rule(Braking),
        Ritual(ComfortPointsType.Engine), Ritual(Seatbelt), Ritual(HeadLights) with { Pause = 10 },
        Ritual(Wipers) with { Faults = [bad, new(-20)], Pause = 10 },
        new(Crash, DeedSum.CarHandling) { Faults = [new(-50)], Pause = 2 },
        new(TimePenalty, DeedSum.RoadRules) { Faults = [new(1)] },
        new(Drift, DeedSum.CarHandling) { Good = [new(1)] }
    ];

    private static DeedKind Rule(ComfortPointsType type) => new(type, DeedSum.RoadRules) { Good = [good], Faults = [bad] };

    private static DeedKind Ritual(ComfortPointsType type) =>
        new(type, DeedSum.CarHandling) { Good = [good], Faults = [bad], IsPraisedOnce = true };
}
