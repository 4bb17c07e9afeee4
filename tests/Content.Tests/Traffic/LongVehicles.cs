using Kerbline.Engine.Hosting;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Traffic;

public sealed class LongVehicles
{
    /// <summary>Straight on, where a pick-up with its trailer should have turned.</summary>
    [Fact]
    public void AWrongTurnCostsThemNoWayRoundTheBlock()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Trailer/level02" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var guide = TrafficGPS.Instance!;
        guide.updatePlayerPositionRate = 1;
        int gate = WaypointManager.Instance!.ActiveWaypointIndex;
        float planned = guide.Line.Length;
        foreach (string name in new[] { "r21.F0", "r22.F0", "r23.F0" })
        {
            foreach (var point in TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == name)!.points)
            {
                GameManager.Instance!.Vehicle!.JumpTo(point.cachedGlobalPosition, Maths.FromAngles(point.cachedGlobalRotation));
                game.Step();
                Assert.InRange(guide.Line.Length - guide.Progress, 1, planned + 30);
            }
        }

        Assert.Equal("r17.F0", guide.path[^1].GUID);
        Assert.Equal(gate + 1, WaypointManager.Instance.ActiveWaypointIndex); // the one that he would have to fetch
        Assert.Empty(game.Errors);
    }

    /// <summary>The arrows lead round the block to the near side of the yard; he drives straight on and turns in across the road.</summary>
    [Fact]
    public void WhoeverComesToTheYardTheShortWayMayPark()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "TavorenDocks_Truck/level01" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var (guide, gates, vehicle) = (TrafficGPS.Instance!, WaypointManager.Instance!, GameManager.Instance!.Vehicle!);
        guide.updatePlayerPositionRate = 1;
        DriveAlong("r10.B0", points: 8);
        DriveAlong("r3.F0", points: 8);
        DriveAlong("r4.F0", points: 2);
        Assert.InRange(guide.Line.Length, 1, 100);

        var finish = (PreciseParkingFinish)GameManager.Instance.FinishMonitor!;
        foreach (var place in new[] { gates.ActiveWaypoint!.Transform, finish.Transform })
        {
            vehicle.JumpTo(place.Position, place.Rotation);
            game.StepSeconds(1);
        }

        Assert.True(finish.IsParked);
        Assert.Empty(game.Errors);

        void DriveAlong(string name, int points)
        {
            foreach (var point in TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == name)!.points.Take(points))
            {
                vehicle.JumpTo(point.cachedGlobalPosition, Maths.FromAngles(point.cachedGlobalRotation));
                game.Step();
            }
        }
    }
}
