using GameStateRecording;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Physics;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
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

        var near = World.FindAll<Collider>().Where(body => Vector3.Distance(body.Transform.Position, stop.Transform.Position) < 5);
        Assert.Equal(3, near.Count(body => HitThings.NameOf(body.Object) == "hitPerson")); // whoever comes too close reads whom he hit

        const float nearer = 0.6f; // metres to those who wait
        GameManager.Instance!.Vehicle!.JumpTo(stop.Transform.Position + stop.Transform.Right * nearer, stop.Transform.Rotation);
        run.Game.StepSeconds(2);
        float atStop = GameManager.Instance.ElapsedTime;
        stop.ActivateNextBusStop();
        run.Game.StepSeconds(1);
        Assert.Equal((true, false), (stop.DoorsOpened, TrafficGPS.Instance!.Line.IsEmpty));
        GoBackTo(atStop);
        Assert.Equal((false, true), (stop.DoorsOpened, TrafficGPS.Instance.Line.IsEmpty)); // he is not led on yet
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
        float signalling = GameManager.Instance.ElapsedTime;
        Roll(3);
        Assert.Equal((false, isForTurn), (bus.LeftBlinkers.Value, bus.RightBlinkers.Value));

        GoBackTo(signalling);
        Assert.True(bus.LeftBlinkers.Value || bus.RightBlinkers.Value);
        Roll(3);
        Assert.Equal((false, isForTurn), (bus.LeftBlinkers.Value, bus.RightBlinkers.Value));

        void GoBackTo(float time)
        {
            var recorder = GameStateRecorder.Instance!;
            recorder.StartRewind();
            recorder.SetTime(time);
            recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
            run.Game.Step(2);
        }

        void Roll(float metres)
        {
            bus.JumpTo(bus.Transform.Position + bus.Transform.Forward * metres, stop.Transform.Rotation);
            run.Game.StepSeconds(0.2f);
        }
    }

    /// <summary>At once, and not only when the camera has come round the bus. A roof once filled the picture.</summary>
    [Fact]
    public void AtEachStopOneSeesWhoGetsIn()
    {
        using var run = new DrivenLevel("Halvesk_Bus/level01");
        for (int number = 1; number <= HalveskBus.Plan.Missions.Count; number++)
        {
            if (number > 1)
                run.Change($"Halvesk_Bus/level{number:00}");

            var gates = WaypointManager.Instance!.Waypoints;
            foreach (var gate in gates.OrderBy(gate => gate.Index).ToArray())
            {
                if (gate is not BusStop stop)
                {
                    gate.VisitWaypoint();
                    continue;
                }

                GameManager.Instance!.Vehicle!.JumpTo(stop.Transform.Position, stop.Transform.Rotation);
                run.Game.StepSeconds(2);
                DriverSwitches.Doors();
                Look(stop, number);
                run.Game.StepSeconds(1);
                Look(stop, number);
                run.Game.StepSeconds(stop.boardingTime);
            }
        }

        static void Look(BusStop stop, int number)
        {
            Assert.True(stop.DoorsOpened);
            var rig = CameraSettingsManager.Instance.CarCamera!;
            string place = $"mission {number}, stop {stop.Index}";
            Assert.True(rig.currentDistance > stop.busOutsideCameraDistance - 1, $"{place}: {rig.currentDistance} m"); // nothing is in its way
            float pitch = MathF.Asin(-rig.Transform.Forward.Y) * 180 / MathF.PI;
            Assert.True(MathF.Abs(pitch - stop.busOutsideCameraPich) < 5, $"{place}: {pitch} degrees");
            var bus = GameManager.Instance!.Vehicle!.Transform;
            var size = GameManager.Instance.VehicleSize.cabBounds.Size;
            foreach (float along in (float[])[-0.5f, 0, 0.5f])
            {
                var seen = rig.camera.PointToView(bus.PointToWorld(new Vector3(size.X / 2, size.Y * 0.7f, along * size.Z)));
                Assert.True(seen is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f, Z: > 1 }, $"{place}: {seen}");
            }
        }
    }
}
