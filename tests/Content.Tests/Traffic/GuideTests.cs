using GameStateRecording;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Traffic;

/// <summary>A car that is put from place to place, along lanes of the first town.</summary>
public sealed class GuideTests : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Car/level01" })
    });

    public GuideTests()
    {
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }), "The level never began.");
        World.DestroyNow(CrashHandling.Instance!); // whatever is hit on the way, the run goes on
        Guide.updatePlayerPositionRate = 1;
        GameManager.Instance!.ElapsedTime = 60;
    }

    private static TrafficGPS Guide => TrafficGPS.Instance!;

    private static List<TrafficLineGroup> Lanes => TrafficManager.Instance!.trafficGroups;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ItNamesTheLaneAndNoticesWhoDrivesAgainstTheTraffic()
    {
        int looks = 0, right = 0, noticed = 0;
        foreach (var lane in Lanes)
        {
            foreach (var (way, _) in Drive(lane, lane.NextGroups[0].group!))
            {
                if (way >= lane.lineDistance)
                    continue;

                looks++;
                right += Guide.StartGroup == lane && !Guide.isPlayerDrivingUpstream ? 1 : 0;
            }

            var middle = lane.points[lane.points.Count / 2];
            Put(middle.cachedGlobalPosition, middle.cachedGlobalRotation + new Vector3(0, 180, 0));
            noticed += Guide.isPlayerDrivingUpstream ? 1 : 0;
        }

        Assert.True(right >= 0.98f * looks, $"{right} of {looks} places are right.");
        Assert.Equal(Lanes.Count, noticed);
    }

    [Fact]
    public void ArrowsLieAheadOfTheCarAndEndAtTheCarPark()
    {
        var arrows = GPSPathDrawer.Instance!.Object.Get<ManyModels>()!;
        var end = World.FindAll<ParkingArea>().Single(area => area.Name == "Station").entry;
        Assert.Equal((Direction.Right, "placeStation"), (Guide.Line.Turns[^2].Direction, Guide.Line.Turns[^2].Street));
        int seen = 0;
        foreach (var (_, ahead) in Drive(Guide.Line))
        {
            var car = GameManager.Instance!.Vehicle!.Transform.Position;
            var items = arrows.Items;
            Assert.InRange(items.Length, 0, 30);
            for (int i = 1; i < items.Length; i++)
                Assert.InRange(Flat(items[i].Position, items[i - 1].Position), 2.6f, 3.01f); // straight across a bend it is less

            if (items.Length == 0)
                continue;

            seen++;
            Assert.True(Vector3.Dot(items[0].Position - car, ahead) > 1, $"{items[0].Position} is not ahead of {car}.");
            if (items.Length < 30)
                Assert.InRange(Flat(items[^1].Position, end), 0, 0.1f);
        }

        Assert.True(seen > 80, $"Arrows were seen only {seen} times.");
        Assert.Empty(game.Errors);

        static float Flat(Vector3 a, Vector3 b) => Vector3.Distance(a with { Y = 0 }, b with { Y = 0 });
    }

    [Fact]
    public void AWrongTurnIsToldOnceAndTheWayLeadsBackToTheMissedGate()
    {
        Travel("r20.F0", "r21.F0", "r22.F0"); // straight on, where the way turns right
        Assert.Equal(1, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.MissedRoad));
        Assert.Equal("r22.F0", Guide.path[0].GUID);
        Assert.Equal("r5.F0", Guide.path[^1].GUID);
        Assert.Single(WaypointManager.Instance!.Waypoints, gate => gate.IsVisited); // on r20
        Assert.Contains("r4.F0", Guide.path.Select(lane => lane.GUID));
        GameManager.Instance!.ElapsedTime += 20;
        Travel("r22.B0"); // he turns round at once
        Assert.Equal(1, ComfortPoints.Instance.Account.Faults(ComfortPointsType.MissedRoad));
    }

    [Fact]
    public void WhoeverTurnsRoundOnTheRightWayHasMissedIt()
    {
        Travel("r20.F0", "r20.B0");
        Assert.Equal(1, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.MissedRoad));
    }

    [Fact]
    public void WhoIsPastTheEntryIsLedRoundTheBlock()
    {
        Travel("r20.F0", "r4.F0", "r5.F0");
        Assert.Equal("r5.F0", Guide.path[^1].GUID);
        Assert.True(Guide.path.Count > 2, string.Join(' ', Guide.path.Select(lane => lane.GUID)));
        Assert.True(Guide.Line.Length > 300);
        Assert.Equal(0, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.MissedRoad));
    }

    /// <summary>Up to the lights and behind them it would be as short on the left.</summary>
    [Fact]
    public void WhoDrivesBesideHisLaneIsLedToTheSameOneAllAlong()
    {
        Travel("r20.F0");
        foreach (var _ in Drive(Find("r4.F1")))
            Assert.Equal(["r4.F1", "r4.F0", "r5.F0"], Guide.path.Select(lane => lane.GUID));

        Assert.All(WaypointManager.Instance!.Waypoints.Where(gate => gate.optional), gate => Assert.True(gate.IsVisited));
    }

    /// <summary>From the other side he turns in across the road, or is there already.</summary>
    [Fact]
    public void NobodyTurnsRoundRightBesideTheEntry()
    {
        Travel("r20.F0", "r4.F0");
        var entry = World.FindAll<ParkingArea>().Single(area => area.Name == "Station").entry;
        var road = new GuideLine();
        road.Lay([Find("r5.B0")], 0, float.PositiveInfinity, null);
        float there = road.Nearest(entry, 0, float.PositiveInfinity);
        foreach (float before in new[] { 60, 10, 0, -5 })
        {
            Put(road.At(there - before), Maths.ToAngles(Maths.LookAlong(road.DirectionAt(there - before))));
            Assert.DoesNotContain(Guide.Line.Turns, turn => turn.Direction == Direction.Back);
            Assert.InRange(Guide.Line.Length - Guide.Progress, 0, MathF.Max(before, 0) + 30);
        }

        // On his way over the other lanes he does not drive against their traffic.
        var from = road.At(there - 8);
        Put(from, Maths.ToAngles(Maths.LookAlong(road.DirectionAt(there - 8))));
        foreach (float share in new[] { 0.3f, 0.5f, 0.7f })
        {
            Put(Vector3.Lerp(from, entry, share), Maths.ToAngles(Maths.LookAlong(Vector3.Normalize((entry - from) with { Y = 0 }))));
            Assert.False(Guide.isPlayerDrivingUpstream);
        }
    }

    [Fact]
    public void WhoIsBesideTheRoadIsLedBackToIt()
    {
        const float beside = 20;
        var lane = Find("r20.F0");
        var middle = lane.points[lane.points.Count / 2];
        var right = Vector3.Transform(Vector3.UnitX, Maths.FromAngles(middle.cachedGlobalRotation));
        Put(middle.cachedGlobalPosition + beside * right, middle.cachedGlobalRotation);
        Assert.Null(Guide.StartGroup);
        Assert.Equal(50, World.Find<LimitHere>()!.sign.Limit); // of the whole town
        Assert.True(WaypointManager.Instance!.ActiveWaypoint!.optional);
        Assert.InRange(Vector3.Distance(Guide.WayOut!.Value, GameManager.Instance!.Vehicle!.Transform.Position), 1, beside + 1);
        Put(middle.cachedGlobalPosition, middle.cachedGlobalRotation);
        Assert.Null(Guide.WayOut);
    }

    /// <summary>Out over the other lane onto a meadow on the left, and back again.</summary>
    [Fact]
    public void WhoOnlyCrossesARoadHasNotChangedHisDirection()
    {
        var middle = Find("r20.F0").points[1];
        var right = Vector3.Transform(Vector3.UnitX, Maths.FromAngles(middle.cachedGlobalRotation));
        Put(middle.cachedGlobalPosition, middle.cachedGlobalRotation);
        float length = Guide.Line.Length;
        int seen = 0;
        foreach (var (aside, yaw) in new[] { (-2f, -40f), (-5, -80), (-8, -95), (-22, -90), (-22, 90), (-8, 95), (-5, 80), (-2, 40), (0, 0) })
        {
            Put(middle.cachedGlobalPosition + aside * right, middle.cachedGlobalRotation + new Vector3(0, yaw, 0));
            game.Step();
            seen += Guide.Line.IsEmpty ? 0 : 1;
            Assert.InRange(Guide.Line.Length, 0, length + 30);
        }

        Assert.Equal(7, seen);
        Assert.Equal(0, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.MissedRoad));
    }

    [Fact]
    public void UnderARoofAndAtTheLineTheNextTrafficLightIsRepeated()
    {
        var lights = Core.UI.GetWindow<LightStateHUD>()!;
        var panel = lights.allLightsObject!;
        var lane = Lanes.Where(lane => lane.crossing is { allwaysGreen: false }).MaxBy(lane => lane.lineDistance)!;
        Stand(lane.points[0]);
        Assert.Equal(0, lights.content!.Opacity);
        var end = lane.points[^1];
        Put(end.cachedGlobalPosition - 10 * Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(end.cachedGlobalRotation)), end.cachedGlobalRotation);
        game.Step();
        Assert.Equal((true, 1f), (panel.Active, lights.content.Opacity));

        // He has driven on over the line, and looks ahead.
        var ahead = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(end.cachedGlobalRotation));
        Put(end.cachedGlobalPosition - 5 * ahead, end.cachedGlobalRotation);
        game.Step();
        Assert.Equal(1, lights.content.Opacity);
        GameManager.Instance!.Vehicle!.Rigidbody.Velocity = 6 * ahead;
        game.Step(3);
        Assert.Equal(0, lights.content.Opacity);
        Stand(lane.points[^2]);
        foreach (var view in new[] { CameraType.Cabin, CameraType.Outside })
        {
            CameraSettingsManager.Instance.ChangeCamera(view, RelativeCameraPosition.Bonnet);
            foreach (var state in Enum.GetValues<LightState>())
            {
                Assert.True(game.StepUntil(() => lane.crossing!.lightsStates[(int)lane.incomingSide] == state, limit: 90), $"{state} never came.");
                game.Step();
                Assert.Equal((true, 1f), (panel.Active, lights.content!.Opacity));
                Assert.Equal(lights.redLigth!.Active, state is LightState.Red or LightState.YellowAndRed);
                Assert.Equal(lights.yellowLight!.Active, state is LightState.Yellow or LightState.YellowAndRed);
                Assert.Equal(lights.greenLight!.Active, state == LightState.Green);
            }
        }

        Stand(lane.points[0]);
        Assert.Equal(0, lights.content!.Opacity); // too far to matter

        void Stand(TrafficPointData point)
        {
            Put(point.cachedGlobalPosition, point.cachedGlobalRotation);
            game.Step();
        }
    }

    /// <summary>On a junction several ways cross, so the place alone does not tell which of them he drove.</summary>
    [Fact]
    public void ARewindLeadsOnTheWayThatWasDriven()
    {
        List<(float Time, TrafficLineGroup? Lane)> log = [];
        foreach (var _ in Drive(Guide.Line))
            log.Add((GameManager.Instance!.ElapsedTime, Guide.StartGroup));

        Assert.True(log.Select(moment => moment.Lane).Distinct().Count() > 1);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        foreach (var (time, lane) in Enumerable.Reverse(log).Skip(1))
        {
            recorder.SetTime(time);
            game.Step();
            Assert.Equal(lane, Guide.StartGroup);
        }
    }

    private static TrafficLineGroup Find(string name) => Lanes.Find(lane => lane.GUID == name)!;

    private void Travel(params string[] lanes)
    {
        foreach (var _ in Drive([.. lanes.Select(Find)]))
            continue;
    }

    /// <summary>Along the middle of these lanes, up to the last metres of the last.</summary>
    private IEnumerable<(float Way, Vector3 Ahead)> Drive(params TrafficLineGroup[] lanes)
    {
        const float rest = 8;
        var line = new GuideLine();
        line.Lay(lanes, 0, lanes[^1].lineDistance - rest, null);
        return Drive(line);
    }

    /// <summary>As it lies now, even when it is laid anew on the way.</summary>
    private IEnumerable<(float Way, Vector3 Ahead)> Drive(GuideLine line)
    {
        const float step = 2.5f;
        var places = Enumerable.Range(0, (int)(line.Length / step))
            .Select(i => (Way: i * step, Place: line.At(i * step), Ahead: line.DirectionAt(i * step))).ToArray();
        foreach (var (way, place, ahead) in places)
        {
            Put(place, Maths.ToAngles(Maths.LookAlong(ahead)));
            yield return (way, ahead);
        }
    }

    private void Put(Vector3 place, Vector3 angles)
    {
        GameManager.Instance!.Vehicle!.JumpTo(place, Maths.FromAngles(angles));
        game.Step();
    }
}
