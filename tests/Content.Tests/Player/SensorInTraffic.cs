using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.People;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Player;

public sealed class SensorInTraffic
{
    /// <summary>Whoever backs, with whatever he drives, sees what stands there. A car that a bus does not get round was once all green.</summary>
    [Theory]
    [InlineData("DrivingLicense/level02", ParkingIndicatorState.Green)]
    [InlineData("Halvesk_Bus/level01", ParkingIndicatorState.Yellow)]
    [InlineData("LakeSide_Truck/level01", ParkingIndicatorState.Yellow)]
    [InlineData("Halvesk_Trailer/level01", ParkingIndicatorState.Yellow)]
    public void TheSensorSeesAllThatStandsThereWithEachVehicle(string mission, ParkingIndicatorState atCarThatWaits)
    {
        const float tight = 0.4f, waiting = 1.75f; // metres
        const int ahead = 1, behind = 4; // lamps
        using var run = new DrivenLevel(mission);
        var level = GameManager.Instance!;
        var (car, size, start) = (level.Vehicle!, level.VehicleSize, level.Vehicle!.Transform.Position);
        foreach (var other in World.FindAll<TrafficCarBehaviour>())
            other.Object.Active = false;

        DriverSwitches.Engine();
        run.Game.Input.Press(Keys.S);
        run.Game.StepSeconds(1);
        run.Game.Input.Release(Keys.S);
        car.JumpTo(start, car.Transform.Rotation);
        var sensor = World.Find<ParkingSensor>()!;
        Assert.Equal(ParkingIndicatorState.Green, Look(_ => { }, 0, ahead, tight));

        const string model = "KestoCX";
        var vehicle = VehicleCatalogue.Find(model)!;
        float length = vehicle.Bounds.Size.Z;
        foreach (int lamp in (int[])[ahead, behind])
        {
            Assert.Equal(ParkingIndicatorState.Red, Look(BuildTraffic, length, lamp, tight));
            Assert.Equal(atCarThatWaits, Look(BuildTraffic, length, lamp, waiting));
            Assert.Equal(ParkingIndicatorState.Red, Look(thing => thing.Add<ParkedCar>(), length, lamp, tight));
            Assert.Equal(ParkingIndicatorState.Red, Look(thing => PersonTemplates.Build(thing, 0), 0.54f, lamp, tight));
            Assert.Equal(ParkingIndicatorState.Red, Look(thing => thing.Add<BoxShape>(box => box.Size = new Vector3(4, 4, 0.3f)), 0.3f, lamp, tight));
            Assert.Equal(ParkingIndicatorState.Red, Look(Cones.Counted, 0.3f, lamp, tight));
        }

        ParkingIndicatorState Look(Action<SceneObject> build, float length, int lamp, float gap)
        {
            var (part, box, own) = lamp == ahead || level.Trailer == null
                ? (car.Transform, size.cabBounds, size.cabPosition)
                : (level.Trailer.Transform, size.trailersBounds[0], size.trailersPositions[0]);
            float place = lamp == ahead ? box.Max.Z - own.Z + gap + length / 2 : box.Min.Z - own.Z - gap - length / 2;
            var thing = new SceneObject("Thing");
            thing.Transform.Place(part.PointToWorld(new Vector3(0, 0, place)) with { Y = car.Transform.Position.Y }, part.Rotation);
            build(thing);
            run.Game.StepSeconds(0.25f);
            var state = sensor.indicators[lamp].stateOfIndicator;
            World.DestroyNow(thing);
            return state;
        }

        void BuildTraffic(SceneObject thing)
        {
            TrafficTemplates.Build(thing, TrafficFleet.All.First(look => look.Vehicle == model));
            thing.Get<TrafficCarBehaviour>()!.Enabled = false;
            thing.Get<Body>()!.IsKinematic = true;
            thing.Transform.Position -= thing.Transform.Forward * vehicle.Bounds.Centre.Z;
        }
    }
}
