using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Driving;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Hosting;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Vehicles;

/// <summary>Vehicles drive as they were tuned. `./measure drive` prints all figures.</summary>
public class DrivingTests
{
    private static readonly Dictionary<string, (double Least, double Most)> family = new()
    {
        ["rest.after"] = (0, 2.5),
        ["rest.speed"] = (0, 1),
        ["rest.height"] = (-5, 5),
        ["load.front"] = (3269, 3471),
        ["load.rear"] = (2915, 3095),
        ["hill.free"] = (0, 5),
        ["hill.handbrake"] = (0, 5),
        ["hill.across"] = (0, 5),
        ["hill-start.back"] = (0, 0.1),
        ["hill-start.5m"] = (0, 4),
        ["0-50"] = (4, 6),
        ["0-100"] = (10, 14),
        ["top-speed"] = (185, 215),
        ["roll-out.5s"] = (15, 25),
        ["60-0"] = (14, 19),
        ["60-0.aside"] = (0, 0.3),
        ["100-0"] = (38, 50),
        ["100-0.aside"] = (0, 0.3),
        ["turning-circle"] = (10.5, 12),
        ["side-grip"] = (0.8, 1),
        ["swerve.yaw"] = (0, 0.02),
        ["full-lock"] = (0.35, 0.5),
        ["kerb.pitch"] = (0, 6),
        ["kerb.jump"] = (0, 1),
        ["engine.idle"] = (800, 950),
        ["engine.most"] = (6200, 6700),
        ["at-30-frames"] = (0, 3),
        ["at-144-frames"] = (0, 3),
        ["60-0.slippery"] = (20, 31),
        ["reverse.ice"] = (0, 90),
        ["cost.garbage"] = (0, 0)
    };

    [Fact]
    public void TheFamilyCarPassesAllChecks()
    {
        var wrong =
            from figure in DriveMeasure.Measure("Torvan_T150")
            where family.TryGetValue(figure.Name, out var range) && !(figure.Value >= range.Least && figure.Value <= range.Most)
            select $"{figure.Name} {figure.Value:0.###} {figure.Unit}";
        Assert.Equal("", string.Join('\n', wrong));
    }

    [Theory]
    [InlineData("BraxtonV8", "0-100", 5.7, "100-0", 33, "side-grip", 1.2)]
    [InlineData("Hollin_C12", "0-50", 13, "60-0", 22.9, "turning-circle", 20.1)]
    [InlineData("Grent_R460", "0-50", 20.4, "60-0", 21.5, "side-grip", 0.62)]
    public void OthersKeepTheirCharacter(
        string vehicle, string first, double value1, string second, double value2, string third, double value3)
    {
        using var game = Start();
        IEnumerable<Figure> all =
        [
            .. DriveMeasure.Acceleration(game, vehicle), .. DriveMeasure.Brakes(game, vehicle),
            .. DriveMeasure.TurningCircle(game, vehicle), .. DriveMeasure.SideGrip(game, vehicle)
        ];
        var figures = all.ToDictionary(figure => figure.Name, figure => figure.Value);
        Assert.All(new[] { (first, value1), (second, value2), (third, value3) }, wanted =>
            Assert.InRange(figures[wanted.Item1], wanted.Item2 * 0.85, wanted.Item2 * 1.15));
        Assert.Empty(game.Errors);
    }

    /// <summary>Else a lorry runs wide when a held key steers it round a bend, however slowly it may be signed.</summary>
    [Theory]
    [InlineData("Grent_L8")]
    [InlineData("Grent_R460")]
    [InlineData("Hollin_M8")]
    [InlineData("Hollin_C12")]
    public void KeysKnowHowFarAHeavyOneHasToBeSteered(string vehicle)
    {
        using var game = Start();
        float understeer = VehicleTemplates.Figures(vehicle)!.Understeer;
        Assert.InRange(DriveMeasure.Understeer(game, vehicle).Single().Value, understeer - 1, understeer + 1);
    }

    /// <summary>Wheels that spin let the engine race through its first gears.</summary>
    [Fact]
    public void ALorryShiftsUpOnGravel()
    {
        using var game = Start();
        var ground = new ProvingGround(game, "Grent_L8", ground: RoadSurfaces.Gravel);
        ground.Settle();
        ground.Driver.Throttle = 1;
        Assert.InRange(ground.RunUntil(() => ground.KilometresPerHour > 45, limit: 30), 5, 25);
    }

    /// <summary>Else it first shifts through all the gears that it had left out while it was braked.</summary>
    [Theory]
    [InlineData("Grent_R460", 30, 11)]
    [InlineData("Hollin_C12", 45, 15)]
    public void WhoeverBrakesAndDrivesOnIsPulledAtOnce(string vehicle, float speed, double gained)
    {
        using var game = Start();
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Reach(speed);
        ground.Driver.Brake = 0.5f;
        ground.RunUntil(() => ground.KilometresPerHour < 7, limit: 10);
        ground.Driver.Brake = 0;
        ground.Run(1);
        float slow = ground.KilometresPerHour;
        ground.Driver.Throttle = 1;
        ground.Run(3);
        Assert.True(ground.KilometresPerHour > slow + gained, $"From {slow:0.0} to {ground.KilometresPerHour:0.0} km/h.");
    }

    /// <summary>An engine that still races after the pedal was let go must not push the car on.</summary>
    [Theory]
    [InlineData("Torvan_T150", 0.2, 1)]
    [InlineData("Zerith", 0.2, 3)]
    [InlineData("Grent_R460", 0.1, 1)]
    public void AShortPressBackwardsMovesItLittle(string vehicle, double least, double most)
    {
        using var game = Start();
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Driver.Brake = 1;
        ground.Run(0.32f);
        ground.Driver.Brake = 0;
        ground.Run(6);
        Assert.InRange(-ground.Body.Position.Z, least, most);
    }

    [Fact]
    public void DrivingEmptiesTheTankAndAnEmptyOneStopsTheEngine()
    {
        using var game = Start();
        var ground = new ProvingGround(game, "Torvan_T150");
        ground.Settle();
        var tank = ground.Car.Object.GetInChildren<FuelTank>()!;
        float full = tank.currentFuel, weight = ground.Body.Mass;
        ground.Driver.Throttle = 1;
        ground.Run(60);
        Assert.InRange(tank.currentFuel, full - 1, full - 0.05f);

        tank.currentFuel = 0;
        ground.Run(0.1f);
        Assert.False(ground.Car.Drivetrain.fuel);
        Assert.InRange(ground.Body.Mass, weight - full * tank.fuelDensity - 0.1f, weight - full * tank.fuelDensity + 0.1f);

        var setup = ground.Car.Object.Add<Setup>();
        setup.SaveFuelTanksData();
        Assert.Contains("[fuelTank-1]", setup.setupFileText);
    }

    [Fact]
    public void AStandingCarHardlySmokes()
    {
        using var game = Start();
        var ground = new ProvingGround(game, "Torvan_T150");
        ground.Settle();
        var pipe = ground.Car.Object.GetInChildren<ExhaustParticleController>()!;
        Assert.InRange(pipe.Intensity, 0.1f, 0.25f);
        ground.Driver.Throttle = 1;
        ground.Run(1);
        Assert.InRange(pipe.Intensity, 0.7f, 1);
    }

    [Fact]
    public void ABusWarnsOnlyWhileItsEngineDrivesItBackwards()
    {
        using var game = Start();
        var ground = new ProvingGround(game, "Hollin_C12");
        ground.Settle();
        var sounds = ground.Car.Object.Get<SoundController>()!;
        ground.Driver.Brake = 1; // at rest this means back
        ground.Run(2);
        Assert.True(IsHeard());
        ground.Driver.Brake = 0;
        ground.Run(2);
        Assert.Equal((0, false), (ground.Car.Drivetrain.gear, IsHeard()));

        bool IsHeard() => sounds.Sources.Any(source => source.IsPlaying && source.Clip == sounds.reverseSound);
    }

    [Fact]
    public void ATruckReversesItsTrailer()
    {
        using var game = Start();
        var figures = DriveMeasure.Reversing(game, "Grent_R460").ToDictionary(figure => figure.Name, figure => figure.Value);
        Assert.True(figures["reverse.car"] < -5 && figures["reverse.trailer"] > 5, "The trailer must turn the other way.");
        Assert.InRange(figures["reverse.joint"], 0, 10);
    }

    [Fact]
    public void ATrainJumpsAsAWholeAndStands()
    {
        using var game = Start();
        var ground = new ProvingGround(game, "Grent_R460");
        ground.Settle();
        ground.Driver.Steer = 0.5f;
        ground.Reach(25);
        var turn = Maths.FromAngles(new Vector3(0, 120, 0));
        ground.Car.JumpTo(new Vector3(50, 0, 30), turn);
        (ground.Driver.Throttle, ground.Driver.Steer) = (0, 0);
        ground.Run(2);
        Assert.InRange(Vector3.Distance(ground.Body.Position, new Vector3(50, 0, 30)), 0, 0.1f);

        var trailer = ground.Car.Trailers[0];
        var joint = trailer.Object.Get<Engine.Physics.Swivel>()!;
        var ball = ground.Car.Transform.PointToWorld(joint.OtherAnchor!.Value);
        Assert.InRange(Vector3.Distance(ball, trailer.Transform.PointToWorld(joint.Anchor)), 0, 0.01f);
        Assert.InRange(trailer.Rigidbody.Velocity.Length(), 0, 0.05f);
    }

    [Theory]
    [MemberData(nameof(Ids))]
    public void ACopyOfEachTemplateStandsAndDrives(string id)
    {
        using var game = Start();
        var road = new SceneObject("Road");
        road.Transform.Position = new Vector3(0, -0.5f, 0);
        road.Add<Engine.Physics.BoxShape>(box => box.Size = new Vector3(500, 1, 500));
        Assets.RegisterTemplate("Test/Vehicle", root => VehicleBuilder.Build<ScriptedDriver>(root, id));
        World.Copy(Assets.Load<SceneObject>("Test/Vehicle")!, new Vector3(5, 0, 5), Quaternion.Identity);
        var car = World.Find<Car>()!;
        car.CanDriveProperty.Value = true;
        car.LeftBlinkers.Value = true;
        game.StepSeconds(2);
        Assert.InRange(car.Transform.Position.Y, -0.01f, 0.01f);

        ((ScriptedDriver)car.CarController).Throttle = 1;
        game.StepSeconds(4);
        Assert.InRange(car.DrivingDirection, 2, 40);
        foreach (var wheel in car.Axles.allWheels)
        {
            var shown = wheel.model!.Transform.Position;
            float ahead = MathF.Abs(shown.Z - wheel.Transform.Position.Z);
            Assert.True(shown.Y is > 0.2f and < 0.6f && ahead < 0.02f, $"{wheel.Name} is drawn at {shown}.");
        }

        car.StopEngine();
        game.StepSeconds(0.5f);
        Assert.Equal(0, car.Velocity);
        Assert.Empty(game.Errors);
    }

    public static TheoryData<string> Ids => [.. VehicleTemplates.Ids];

    private static HeadlessHost Start() => new(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
}
