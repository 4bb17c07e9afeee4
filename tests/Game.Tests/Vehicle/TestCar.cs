using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Vehicles;

/// <summary>A plain car with four wheels on a plain road, its engine running.</summary>
internal sealed class TestCar : IDisposable
{
    public TestCar()
    {
        Game = new HeadlessHost(new HostOptions { Start = LayerNames.Define });
        var road = new SceneObject("Road");
        road.Transform.Position = new Vector3(0, -0.5f, 0);
        road.Add<BoxShape>(box => box.Size = new Vector3(1000, 1, 1000));

        var root = new SceneObject("Template") { Active = false };
        var part = new SceneObject("Car", root.Transform) { Layer = Layers.Number(LayerNames.Vehicle) };
        part.Add<Body>(body => (body.Mass, body.MaySleep, body.CentreOfMass) = (1300, false, new Vector3(0, 0.5f, 0)));
        part.Add<BoxShape>(box => (box.Centre, box.Size) = (new Vector3(0, 0.7f, 0), new Vector3(1.7f, 0.8f, 4)));
        Car = part.Add<Car>();
        var axles = part.Add<Axles>();
        Dynamics = part.Add<CarDynamics>(dynamics => dynamics.controller = CarDynamics.Controller.external);
        Driver = part.Add<Driver>();
        part.Add<Drivetrain>(drivetrain => drivetrain.revLimiter = true);
        (axles.frontAxle.leftWheel, axles.frontAxle.rightWheel) = (AddWheel(-0.75f, 1.3f), AddWheel(0.75f, 1.3f));
        (axles.rearAxle.leftWheel, axles.rearAxle.rightWheel) = (AddWheel(-0.75f, -1.3f), AddWheel(0.75f, -1.3f));
        axles.frontAxle.maxSteeringAngle = 35;
        root.Active = true;
        Car.CanDriveProperty.Value = true;

        Wheel AddWheel(float x, float z)
        {
            var wheel = new SceneObject("Wheel", part.Transform);
            wheel.Transform.LocalPosition = new Vector3(x, 0.35f, z);
            new SceneObject("model", wheel.Transform);
            return wheel.Add<Wheel>(made => (made.forceRadius, made.model) = (true, wheel.Transform.Child(0).Object));
        }
    }

    public HeadlessHost Game { get; }

    public Car Car { get; }

    public CarDynamics Dynamics { get; }

    public Driver Driver { get; }

    /// <summary>Error lines that belong to the test.</summary>
    public int ExpectedErrors { get; set; }

    public Drivetrain Drivetrain => Car.Drivetrain;

    public void Dispose()
    {
        string errors = string.Join('\n', Game.Errors.Skip(ExpectedErrors).Select(error => error.Text));
        Game.Dispose();
        Assert.Equal("", errors);
    }
}

internal sealed class Driver : CarController
{
    public float Throttle { get; set; }

    public float Brake { get; set; }

    public float Handbrake { get; set; }

    protected override void GetInput(
        out float throttleInput,
        out float brakeInput,
        out float steerInput,
        out float handbrakeInput,
        out float clutchInput,
        out bool startEngineInput,
        out int targetGear)
    {
        (throttleInput, brakeInput, steerInput, handbrakeInput) = (Throttle, Brake, 0, Handbrake);
        (clutchInput, startEngineInput, targetGear) = (0, false, CurrentGear);
    }
}
