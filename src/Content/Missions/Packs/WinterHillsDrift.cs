using VirovovIror.GameConfiguration;
using VirovovIror.Waypoints;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>On the frozen lake, west of the way over it: sliding is what counts here, however long it takes. The finish is a field.</summary>
internal static class WinterHillsDrift
{
    /// <summary>Slides on the frozen lake, in lent cars. Comes with the first town: whoever has learnt to stop may learn this, too.</summary>
    public static PackPlan Plan { get; } = new("WinterHills_Drift", VehicleType.Car)
    {
        StoreItem = "scenery01",
        Scoring = ScoringMode.Drift,
        OpensAtOnce = 1,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(RoundTheHole, "WinterHills", 45, 2, 260, Vehicle: "BraxtonV8"),
            new(LongWayRound, "WinterHills", 60, 3, 420, Vehicle: "BraxtonV8"),
            new(IceMail, "WinterHills", 75, 4, 460, Vehicle: "BraxtonV8")
        ]
    };

    /// <summary>Once round a circle of cones: the easiest slide there is.</summary>
    private static LevelPlan RoundTheHole(MissionPlan mission)
    {
        var plan = Begin(mission, "drift01Way", Ice(-40, -60))
            .Words("driftWords", Ice(-40, 2), height: 4.5f)
            .Gate(Ice(-40, -20), width: 6, WaypointVisualType.Ring)
            .Gate(Ice(0, 26, -90), width: 6, WaypointVisualType.Ring)
            .Gate(Ice(-46, 66, -180), width: 6, WaypointVisualType.Ring)
            .Gate(Ice(-86, 20, 90), width: 6, WaypointVisualType.Ring);
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 12);
            plan.Put("Obstacles/LooseCone", Ice(-43 + 14 * sin, 23 + 14 * cos));
        }

        return plan.End(Ice(-40, -36, 180));
    }

    /// <summary>Far bends, seen by their light; in the violet fields points count twice.</summary>
    private static LevelPlan LongWayRound(MissionPlan mission) => Begin(mission, "drift02Way", Ice(-34, -66))
        .Gate(Ice(-30, -30), width: 8, WaypointVisualType.Column)
        .Gate(Ice(-80, 20, -60), width: 8, WaypointVisualType.Column)
        .Boost(Ice(-100, 60), 50, 40)
        .Gate(Ice(-120, 90, 30), width: 8, WaypointVisualType.Column)
        .Gate(Ice(-60, 120, 100), width: 8, WaypointVisualType.Column)
        .Boost(Ice(-16, 86), 44, 44)
        .Watch(Ice(-34, 108, 120), Ice(-8, 66, 180), width: 24, (Ice(-6, 98), 1.2f), (Ice(-34, 82), 2))
        .Gate(Ice(-6, 50, 180), width: 8, WaypointVisualType.Column)
        .End(Ice(-20, -10, 180));

    /// <summary>Letters lie on the ice. One that is missed stays where it is, but the ice gets thinner.</summary>
    private static LevelPlan IceMail(MissionPlan mission) => Begin(mission, "drift03Way", Ice(-30, -66))
        .MayPassGates()
        .Thaw(length: 75, percent: 16)
        .NamedGate("driftPost", Ice(-24, -40))
        .Gate(Ice(-70, -10, -50), width: 7, WaypointVisualType.Letterbox)
        .Gate(Ice(-40, 40, 40), width: 7, WaypointVisualType.Letterbox)
        .Boost(Ice(-60, 76), 60, 30)
        .Gate(Ice(-90, 80, -70), width: 7, WaypointVisualType.Letterbox)
        .Gate(Ice(-130, 30, 190), width: 7, WaypointVisualType.Letterbox)
        .Gate(Ice(-100, -40, 130), width: 7, WaypointVisualType.Letterbox)
        .End(Ice(-50, -70, 110));

    private static LevelPlan Begin(MissionPlan mission, string hint, Place start) => new LevelPlan(mission.Target)
        .Drifts().Countdown().Put("Ground/Snow", Ice(-65, 15)).Start(start).Hint(hint, before: start.Beside(0, 12));

    /// <summary>Metres from a point in the middle of the lake; 0 looks north.</summary>
    private static Place Ice(float east, float north, float yaw = 0)
    {
        var middle = new Town("WinterHills").On("r12.F0", 0.5f);
        return new Place(middle.East - 75 + east, middle.North + north, yaw, middle.Height);
    }
}
