using Kerbline.Content.Measures.Routes;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Levels;

/// <summary>A car that stands in its frame, but not in line with it, or looks out of it.</summary>
public sealed class CrookedParking
{
    private static readonly (string Mission, bool WillDo)[] missions =
    [
        ("DrivingLicense/level01", true), ("DrivingLicense/level02", true), ("DrivingLicense/level03", false), ("DrivingLicense/level05", false),
        ("DrivingLicense/level06", false), ("Halvesk_Car/level01", false), ("Halvesk_Trailer/level01", false), ("Halvesk_Bus/level06", false),
        ("LakeSide_Truck/level01", false), ("WinterHills_Car/level01", false)
    ];

    private static GameManager Level => GameManager.Instance!;

    /// <summary>After that he straightens it, and that is enough.</summary>
    [Fact]
    public void WillDoInTheFirstTwoLessonsOnly()
    {
        using var run = new DrivenLevel(missions[0].Mission);
        var wrong = new List<string>();
        foreach (var (mission, willDo) in missions)
        {
            run.Change(mission);
            foreach (var gate in WaypointManager.Instance!.Waypoints)
            {
                Stand(gate.Transform);
                Assert.True(run.Game.StepUntil(() => IsDone(gate), limit: 20), $"{mission}: gate {gate.Index}");
            }

            if (IsEnough(ahead: 1.32f))
                wrong.Add($"{mission} is content outside of the frame");

            if (IsEnough(aside: 0.4f, yaw: 12) != willDo)
                wrong.Add($"{mission} {(willDo ? "wants more" : "is content")}");

            if (!willDo && !IsEnough(aside: 0.2f, yaw: 2))
                wrong.Add($"{mission} wants more than a straight car");
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Empty(run.Errors);

        bool IsEnough(float aside = 0, float yaw = 0, float ahead = 0)
        {
            Stand(Level.FinishMonitor!.Transform, aside, yaw, ahead);
            run.Game.StepSeconds(1);
            return Level.FinishMonitor is PreciseParkingFinish { IsParked: true };
        }
    }

    private static bool IsDone(Waypoint gate)
    {
        DriverSwitches.Doors(); // does nothing but at a bus stop
        return gate.IsVisited;
    }

    private static void Stand(Transform place, float aside = 0, float yaw = 0, float ahead = 0) => Level.Vehicle!.JumpTo(
        place.Position + place.Right * aside + place.Forward * ahead, place.Rotation * Maths.FromAngles(new Vector3(0, yaw, 0)));
}
