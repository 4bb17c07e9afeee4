using GameStateRecording;
using Kerbline.Content.Measures.Routes;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Traffic;

public sealed class WrongWay
{
    /// <summary>Whoever wound back and did it again paid nothing.</summary>
    [Fact]
    public void CostsPointsEachTimeAlsoAfterARewind()
    {
        const float pace = 4, back = 0.6f; // m/s, seconds
        using var run = new DrivenLevel("Halvesk_Car/level01");
        run.Game.StepSeconds(3);
        var traffic = TrafficManager.Instance!;
        var lane = traffic.trafficGroups.Find(lane => lane.GUID == "r4.F0")!;
        var (first, line) = (lane.points[0].cachedGlobalPosition, lane.points[^1].cachedGlobalPosition);
        var towards = Vector3.Normalize(first - line);
        var player = (Car)GameManager.Instance!.Vehicle!;
        player.JumpTo(line + 2 * towards, Maths.LookAlong(towards));
        PropertyKeys.CanDrive.Value = true;
        traffic.DisableAllVehicles();
        traffic.maxActiveCars = 1;
        traffic.SpawnVehicle(TrafficVehicleType.Car1, traffic.spawnPoints.Where(point => traffic.trafficGroups[point.data!.groupId] == lane)
            .MinBy(point => Vector3.Distance(point.data!.cachedGlobalPosition, first)), null);
        DriveUntilItCosts();

        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        recorder.SetTime(GameManager.Instance.ElapsedTime - back);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.Step();
        Assert.Equal(0, Faults);
        DriveUntilItCosts();
        Assert.Empty(run.Errors);

        void DriveUntilItCosts() => Assert.True(run.Game.StepUntil(
            () =>
            {
                player.Rigidbody!.Velocity = pace * towards;
                return Faults > 0;
            },
            limit: 3));
    }

    private static int Faults => ComfortPoints.Instance!.Account.Faults(ComfortPointsType.Upstream);
}
