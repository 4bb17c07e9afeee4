using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

/// <summary>Cars on simple wheels, trailers, joints.</summary>
public class VehicleTests
{
    private static readonly Quaternion slope = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Atan(0.1f));

    [Theory]
    [InlineData(35000, 4500)]
    [InlineData(120000, 6000)]
    public void ACarStandsStillOnASlope(float spring, float damper)
    {
        using var game = new Playground(ground: false);
        game.Add("Road", Vector3.Zero).Add<BoxShape>(box => (box.Size, box.Centre) = (new(100, 1, 100), new(0, -0.5f, 0)));
        World.FindNamed("Road")!.Transform.Rotation = slope;
        var (car, wheels) = AddCar(game, Vector3.Transform(new(0.3f, 0.8f, 0.2f), slope), slope, spring, damper);
        car.MaySleep = false;
        wheels.ForEach(wheel => wheel.BrakeTorque = 4000);
        game.Run(4);
        var place = car.Position;
        float fastest = 0;
        Simulation.StepEnded += () => fastest = MathF.Max(fastest, car.Velocity.Length());
        game.Run(30);
        Assert.All(wheels, wheel => Assert.True(wheel.IsGrounded));
        Assert.InRange(Vector3.Distance(place, car.Position), 0, 0.002f);
        Assert.InRange(fastest, 0, 0.001f);

        car.MaySleep = true;
        game.Run(3);
        Assert.True(car.IsAsleep);
        wheels[0].MotorTorque = wheels[1].MotorTorque = 600;
        wheels.ForEach(wheel => wheel.BrakeTorque = 0);
        game.Run(2);
        Assert.InRange(Vector3.Dot(car.Velocity, car.Transform.Forward), 1, 10);
    }

    [Fact]
    public void ACarDrivesSteersAndBrakes()
    {
        using var game = new Playground();
        var (car, wheels) = AddCar(game, new(0, 0.8f, 0), Quaternion.Identity, 35000, 4500);
        game.Run(1);
        Assert.InRange(car.Position.Y, 0.3f, 0.6f);

        wheels[0].MotorTorque = wheels[1].MotorTorque = 600;
        game.Run(4);
        float speed = car.Velocity.Z;
        Assert.InRange(speed, 8, 2 * 600 / 0.33f / 1200 * 4 + 0.5f);
        Assert.Equal(speed / 0.33f / MathF.Tau * 60, wheels[2].Speed, 20f);

        wheels[0].MotorTorque = wheels[1].MotorTorque = 0;
        wheels[0].SteerAngle = wheels[1].SteerAngle = 10;
        game.Run(1);
        Assert.InRange(Maths.WrapAngle(car.Transform.Angles.Y), 20, 60);
        Assert.InRange(car.Transform.Up.Y, 0.98f, 1);

        wheels[0].SteerAngle = wheels[1].SteerAngle = 0;
        wheels.ForEach(wheel => wheel.BrakeTorque = 4000);
        game.Run(3);
        Assert.InRange(car.Velocity.Length(), 0, 0.01f);
    }

    [Fact]
    public void ARollingCarIsNotPutToSleep()
    {
        using var game = new Playground();
        var (car, wheels) = AddCar(game, new(0, 0.5f, 0), Quaternion.Identity, 35000, 4500);
        game.Run(1);
        car.Velocity = new(0, 0, 0.28f);
        game.Run(4);
        Assert.InRange(car.Velocity.Z, 0.2f, 0.3f);
        Assert.False(car.IsAsleep);
    }

    [Fact]
    public void ATrailerFollowsAndItsJointEndsWithTheTruck()
    {
        using var game = new Playground();
        var (truck, wheels) = AddCar(game, new(0, 0.8f, 0), Quaternion.Identity, 120000, 9000, 7500);
        var (trailer, _) = AddCar(game, new(0, 0.8f, -6), Quaternion.Identity, 120000, 9000, 9000, frontAxle: -0.4f);
        truck.CentreOfMass = new(0, 0.2f, 0);
        var hitch = trailer.Object.Add<Swivel>(swivel => (swivel.Other, swivel.Anchor) = (truck, new(0, 0, 3)));
        wheels.ForEach(wheel => wheel.MotorTorque = 1500);
        float gap = 0;
        Simulation.StepEnded += () =>
        {
            truck.CentreOfMass = new(0, 0.1f + 0.1f * MathF.Sin(truck.Position.Z), 0);
            Vector3 eye = trailer.Transform.PointToWorld(new(0, 0, 3)), hook = truck.Transform.PointToWorld(new(0, 0, -3));
            gap = MathF.Max(gap, Vector3.Distance(eye, hook));
        };
        game.Run(4);
        wheels[0].SteerAngle = wheels[1].SteerAngle = 8;
        game.Run(4);
        Assert.InRange(truck.Velocity.Length(), 3, 15);
        Assert.InRange(gap, 0, 0.001f);

        World.DestroyNow(truck.Object);
        game.Run(0.1f);
        Assert.Null(hitch.Alive());
    }

    internal static (Body Body, List<SimpleWheel> Wheels) AddCar(Playground game, Vector3 place, Quaternion turn, float spring,
        float damper, float mass = 1200, float frontAxle = 1.4f)
    {
        var car = game.Add("Car", place);
        car.Transform.Rotation = turn;
        car.Active = false;
        car.Add<BoxShape>(box => (box.Centre, box.Size) = (new(0, 0.4f, 0), new(1.8f, 0.9f, 4.4f)));
        var body = car.Add<Body>(body => (body.Mass, body.CentreOfMass) = (mass, new(0, 0.1f, 0)));
        var wheels = new List<SimpleWheel>();
        for (int i = 0; i < 4; i++)
        {
            var hub = new SceneObject("Wheel", car.Transform);
            hub.Transform.LocalPosition = new(i % 2 == 0 ? -0.8f : 0.8f, 0, i < 2 ? frontAxle : -1.4f);
            wheels.Add(hub.Add<SimpleWheel>(wheel => (wheel.Spring, wheel.Damper) = (spring, damper)));
        }

        car.Active = true;
        return (body, wheels);
    }
}
