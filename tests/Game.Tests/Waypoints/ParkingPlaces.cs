using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Game.Tests.Waypoints;

public sealed class ParkingPlaces : IDisposable
{
    private readonly RouteRun run = new();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 6, 0.74f)]
    [InlineData(2.5f, 0, 0.5f)]
    [InlineData(0, 180, 0.5f)]
    [InlineData(5, 0, 0)]
    public void PrecisionComesFromDistanceAndDirection(float distance, float angle, float precision) =>
        Assert.Equal(precision, new ParkingMeasure(5, 30).Of(distance, angle), 0.001f);

    [Fact]
    public void ALevelIsWonByStandingInThePlaceAfterAllGates()
    {
        run.Gates(0).Put("Finish/Parking", new Vector3(0, 0, 40)).Play("level02");
        var finish = (PreciseParkingFinish)run.Level.FinishMonitor!;
        Assert.Equal(0.61f, finish.RequiredPrecision, 0.001f);

        run.MoveTo(0, 40);
        Assert.False(finish.IsInFinishZone); // the gate comes first
        run.MoveTo(0, 10);
        run.MoveTo(2, 42, yaw: 20);
        Assert.True(finish is { IsInFinishZone: true, InInFinishZoneStopped: true });
        Assert.InRange(finish.ParkingPrecision, 0.2f, 0.4f);
        run.MoveTo(0, 40, yaw: 180);
        Assert.Equal(GameState.Playing, run.Level.GameState);

        run.MoveTo(0.5f, 40.5f, yaw: 5);
        Assert.NotEqual(GameState.Playing, run.Level.GameState);
        Assert.Equal(GameResult.Finished, run.Level.GameResult);
        Assert.True(run.Level.Vehicle!.Rigidbody.IsKinematic);
        Assert.Empty(run.Errors);
    }

    /// <summary>And who stands there when the time runs out has arrived in time.</summary>
    [Fact]
    public void WhoMovesOffInTimeCanParkBetter()
    {
        run.Put("Finish/Patient", new Vector3(0, 0, 40)).Play();
        var finish = (PreciseParkingFinish)run.Level.FinishMonitor!;
        run.MoveTo(1, 40, seconds: 1.5f);
        Assert.True(finish.IsParked);
        run.MoveTo(0, 37);
        Assert.False(finish.IsParked);

        var time = run.Level.Time;
        (time.Flow, time.Timeout, time.Limit) = (TimeFlow.Decrease, TimeoutBehaviour.EndGame, time.Elapsed + 1);
        run.MoveTo(0, 40, seconds: 1.5f);
        Assert.Equal((GameState.Playing, 0), (run.Level.GameState, run.Level.TimeLeft));
        run.Wait(0.8f);
        Assert.NotEqual(GameState.Playing, run.Level.GameState);
        Assert.Equal(GameResult.Finished, run.Level.GameResult);
        Assert.Equal(1, finish.ParkingPrecision, 0.001f);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void ACheckpointWantsTheVehicleToStandForAWhile()
    {
        run.Put("Waypoint/Bay", new Vector3(0, 0, 20), ("index", 0), ("checkpointTime", 2), ("requiredPrecision", 0.9f)).Play();
        var place = (Checkpoint)run.Route.Waypoints[0];
        int started = 0;
        place.ParkingStarted += _ => started++;

        run.MoveTo(0, 22.5f, seconds: 3);
        Assert.False(place.IsVisited); // not near enough
        run.MoveTo(0, 20, seconds: 1.5f);
        Assert.True(place is { IsInFinishZone: true, IsVisited: false });
        run.MoveTo(0, 30);
        Assert.False(place.IsInFinishZone);
        run.MoveTo(0, 20, seconds: 1.5f);
        Assert.False(place.IsVisited); // the time began anew
        run.Wait(0.8f);
        Assert.True(run.Route.VisitedAll);
        Assert.Equal(2, started);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void ACheckpointCountsNoTimeBeforeItsTurn()
    {
        run.Gates(0).Put("Waypoint/Bay", new Vector3(0, 0, 40), ("index", 1), ("checkpointTime", 2), ("requiredPrecision", 0.9f)).Play();
        var (gate, place) = (run.Route.Waypoints[0], (Checkpoint)run.Route.Waypoints[1]);
        run.MoveTo(0, 40, seconds: 1);
        Assert.False(place.IsBusIndicator);
        gate.VisitWaypoint(); // he need not come again
        run.Wait(1);
        Assert.True(place is { IsInFinishZone: true, IsBusIndicator: true, IsVisited: false });
        run.Wait(1.5f);
        Assert.True(run.Route.VisitedAll);
        Assert.Empty(run.Errors);
    }
}
