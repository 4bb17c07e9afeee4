using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Traffic;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Traffic;

public sealed class SlowTractor
{
    [Fact]
    public void ComesWithItsMissionWaitsForThePlayerAndGoes()
    {
        using var run = new DrivenLevel("LakeSide_Car/level03");
        var traffic = TrafficManager.Instance!;
        var player = GameManager.Instance!.Vehicle!;
        run.Game.StepSeconds(3);
        var tractor = Assert.Single(traffic.activeTrafficCars, IsTractor);
        var place = tractor.CarPosition;
        Assert.InRange(player.Transform.PointToLocal(place).Z, 15, 60);
        Assert.Equal(0, tractor.CurrentVelocity, 0.1f);
        LevelScoreDataManager.Instance.UnlockLevel("LakeSide_Car", Difficulty.Normal, "", 5); // bought in the pause: the same drive goes on
        Assert.Contains(tractor, traffic.activeTrafficCars);

        player.JumpTo(player.Transform.Position + player.Transform.Forward * 3, player.Transform.Rotation);
        run.Game.StepSeconds(4);
        Assert.InRange(Vector3.Distance(place, tractor.CarPosition), 8, 40);

        run.Change("LakeSide_Car/level01");
        run.Game.StepSeconds(3);
        Assert.NotEmpty(TrafficManager.Instance!.activeTrafficCars); // another town
        Assert.DoesNotContain(TrafficManager.Instance!.activeTrafficCars, IsTractor);
        Assert.Empty(run.Errors);

        static bool IsTractor(TrafficCarBehaviour car) => car.vehicleType == TrafficFleet.Tractor;
    }
}
