using DataManagement;
using GameStateRecording;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Hud;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Traffic;

public sealed class LedElsewhere
{
    /// <summary>A level names a place that is no gate: for the way to the first gate, or behind the last one.</summary>
    [Fact]
    public void TheArrowsLeadWhereTheLevelSays()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        var (town, guide) = (new Town("Halvesk"), TrafficGPS.Instance!);
        var place = town.On("r22.F0", 0.5f);
        foreach (bool afterGates in new[] { false, true })
        {
            Assets.Register(LevelDataManager.CreateDataPath("level02", "Halvesk_Car"), () => Serializer.Serialize(
                new LevelPlan(target: 60).Start(town.On("r20.F0", 0.2f)).Gate(town.On("r20.F0", 0.6f), width: 0).LeadTo(place, afterGates)
                    .Finish(town.At("Station5")).Make("level02"))!);
            run.Change("Halvesk_Car/level02");
            run.Game.StepSeconds(0.5f);
            Assert.Equal(afterGates, guide.Chosen == null);
            if (afterGates)
                WaypointManager.Instance!.ActiveWaypoint!.VisitWaypoint();

            Assert.InRange(Vector3.Distance(place.Position, guide.Chosen!.Value), 0, 25);
            Assert.Equal("r22.F0", guide.path[^1].GUID);
            Assert.False(guide.Line.IsEmpty);
        }

        // Whoever winds back over the last gate is led to it again, also in the next run.
        var recorder = GameStateRecorder.Instance!;
        GameManager.Instance!.RestartLevel();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance.GameState == GameState.Playing, limit: 10));
        run.Game.StepSeconds(0.5f);
        WaypointManager.Instance!.ActiveWaypoint!.VisitWaypoint();
        run.Game.StepSeconds(1);
        recorder.StartRewind();
        recorder.SetTime(0.1f);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.Step();
        Assert.Equal((false, true), (WaypointManager.Instance.ActiveWaypoint == null, guide.Chosen == null));
        Assert.Empty(run.Errors);
    }

    /// <summary>Nothing else says there that he is led anywhere.</summary>
    [Fact]
    public void WhoeverChoosesAPlaceBesideTheRoadsOfAFreeDriveReadsWhereToGetToThem()
    {
        using var run = new DrivenLevel("Halvesk_FreeRoam/level01");
        var (guide, panel) = (TrafficGPS.Instance!, World.Find<NextPlace>()!);
        var area = World.FindAll<ParkingArea>().Single(area => area.Name == "Station");
        GameManager.Instance!.Vehicle!.JumpTo(area.Transform.Position, Quaternion.Identity);
        run.Game.StepSeconds(0.5f);
        Assert.False(panel.place.Active);
        guide.SetTargetPoint(TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == "r22.F0")!.points[2], withUpdate: true);
        run.Game.Step(2);
        Assert.Equal((true, "To the street", area.entry), (panel.place.Active, panel.words.Text, guide.WayOut!.Value));
    }
}
