using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Traffic;

/// <summary>A car with a trailer has driven past the entry into which it has to back from the road.</summary>
public sealed class BackingIn : IDisposable
{
    private const string Road = "r8.B0";

    private readonly DrivenLevel run = new("Halvesk_Trailer/level04");
    private readonly Town town = new("LakeSide");
    private readonly TrafficLineGroup lane = TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == Road)!;
    private readonly Car player = (Car)GameManager.Instance!.Vehicle!;
    private readonly float entry;

    public BackingIn()
    {
        entry = WayOf(World.FindAll<ParkingArea>().Single(area => area.Name == "Slipway").entry);
        PropertyKeys.CanDrive.Value = true;
        foreach (var gate in WaypointManager.Instance!.Waypoints)
            gate.VisitWaypoint();

        (PlayerInput.Instance.UseRemote, PlayerInput.Instance.remoteHandBrake) = (true, 1);
    }

    public void Dispose() => run.Dispose();

    /// <summary>On his own lane, or on the wrong one; those who come from ahead have to wait for him there.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void WhoeverComesBehindLeavesTheEntryFree(float left)
    {
        const float slow = 0.15f; // metres in a frame
        Put(entry - 60);
        run.Game.StepSeconds(10);
        for (float way = entry - 60; way < entry + 30; way += slow)
        {
            Put(way, left * Math.Clamp((way - entry + 20) / 30, 0, 1));
            run.Game.Step();
        }

        run.Game.StepSeconds(15);
        TakeReverse();
        run.Game.StepSeconds(15);
        var waiting = Behind();
        Assert.True(waiting.Count > 1);
        Assert.All(waiting, car => Assert.InRange(BumperOf(car), entry - 60, entry - 6));
        Assert.DoesNotContain(ComfortPoints.Instance!.Account.Entries, deed => deed is { Type: ComfortPointsType.Upstream, Points: < 0 });
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void WhoeverStandsInTheEntryAlreadyGoesBack()
    {
        Put(entry + 120);
        Assert.True(run.Game.StepUntil(() => Behind().Exists(car => BumperOf(car) > entry - 4), limit: 60));
        Put(entry + 27);
        run.Game.StepSeconds(8);
        Assert.Contains(Behind(), car => BumperOf(car) > entry - 4);
        TakeReverse();
        Assert.True(run.Game.StepUntil(() => Behind().TrueForAll(car => BumperOf(car) < entry - 6), limit: 40));
    }

    /// <summary>Back over the end of the way, and across the road to come straight.</summary>
    [Fact]
    public void NoArrowLeadsHimAlongTheRoadWhileHeShunts()
    {
        var guide = TrafficGPS.Instance!;
        Put(entry - 30);
        run.Game.StepSeconds(0.3f);
        Assert.InRange(guide.Line.Length - guide.Progress, 30, 60);
        foreach (var (way, left, turn) in new[] { (20f, 0f, 0f), (8, 0, -30), (4, 5, -80), (0, 14, -90), (-4, 4, -90), (12, 0, 0) })
        {
            Put(entry + way, left, turn);
            run.Game.StepSeconds(0.3f);
            Assert.True(guide.Line.IsEmpty, $"{guide.Line.Length - guide.Progress:0} m are left at {way}, {left}.");
        }

        Put(entry + 100); // he has given it up
        run.Game.StepSeconds(0.3f);
        Assert.False(guide.Line.IsEmpty);
    }

    private void TakeReverse()
    {
        var input = PlayerInput.Instance;
        (input.remoteHandBrake, input.remoteBrakes) = (0, 1);
        Assert.True(run.Game.StepUntil(() => player.Drivetrain!.IsInReverse, limit: 2));
        (input.remoteHandBrake, input.remoteBrakes) = (1, 0);
    }

    /// <summary>Those on his lane who are less than 60 m before the entry, or between it and him.</summary>
    private List<TrafficCarBehaviour> Behind()
    {
        float his = WayOf(player.Transform.Position);
        return [.. TrafficManager.Instance!.activeTrafficCars.Where(car => car.Route.Count > 0
            && TrafficManager.Instance.trafficGroups[car.Route[0].groupId] == lane && BumperOf(car) > entry - 60 && BumperOf(car) < his)];
    }

    private float BumperOf(TrafficCarBehaviour car) => WayOf(car.CarPosition) + car.nose;

    /// <param name="way">Metres along the lane.</param>
    /// <param name="left">Metres from its middle.</param>
    /// <param name="turn">Degrees to the right.</param>
    private void Put(float way, float left = 0, float turn = 0)
    {
        var ahead = Maths.Normalized(At(way + 1) - At(way));
        var turned = Maths.FromAngles(new Vector3(0, turn, 0));
        player.JumpTo(At(way) - Vector3.Cross(Vector3.UnitY, ahead) * left, Maths.LookAlong(Vector3.Transform(ahead, turned)), isStraight: true);
    }

    private Vector3 At(float way) => town.On(Road, way / lane.lineDistance).Position;

    private float WayOf(Vector3 place) =>
        Enumerable.Range(0, (int)(lane.lineDistance * 2)).Select(step => step / 2f).MinBy(way => Vector3.DistanceSquared(At(way), place));
}
