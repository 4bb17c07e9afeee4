using Kerbline.Content.Measures.Routes;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Levels;

public sealed class BusAtTheKerb
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TakesPassengersAboardWithoutABumpAndPullsOut(bool isForTurn)
    {
        using var run = new DrivenLevel("Halvesk_Bus/level02");
        var gates = WaypointManager.Instance!.Waypoints;
        var stop = gates.OfType<BusStop>().First();
        foreach (var gate in gates.Where(gate => gate.Index < stop.Index).ToArray())
            gate.VisitWaypoint();

        const float nearer = 0.6f; // metres to those who wait
        GameManager.Instance!.Vehicle!.JumpTo(stop.Transform.Position + stop.Transform.Right * nearer, stop.Transform.Rotation);
        run.Game.StepSeconds(2);
        stop.ActivateNextBusStop();
        Assert.True(stop.DoorsOpened);
        run.Game.StepSeconds(stop.boardingTime + 1);
        Assert.False(stop.DoorsOpened);
        Assert.DoesNotContain(ComfortPoints.Instance!.Account.Entries, entry => entry.Type == ComfortPointsType.Crash);

        // Its signal ends when it has pulled out; the one for the right turn ahead stays.
        var bus = (Car)GameManager.Instance.Vehicle;
        (bus.LeftBlinkers.Value, bus.RightBlinkers.Value) = (!isForTurn, isForTurn);
        Roll(6);
        Assert.True(bus.LeftBlinkers.Value || bus.RightBlinkers.Value);
        Roll(3);
        Assert.Equal((false, isForTurn), (bus.LeftBlinkers.Value, bus.RightBlinkers.Value));

        void Roll(float metres)
        {
            bus.JumpTo(bus.Transform.Position + bus.Transform.Forward * metres, stop.Transform.Rotation);
            run.Game.StepSeconds(0.2f);
        }
    }
}
