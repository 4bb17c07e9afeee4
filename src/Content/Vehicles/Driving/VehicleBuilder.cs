using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Statistics;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Puts a vehicle together from its figures and its body.</summary>
internal static class VehicleBuilder
{
    // Dipped head lamps: degrees down, metres, degrees across, strength.
    private const float BeamTilt = 4;
    private const float BeamRange = 40;
    private const float BeamAngle = 60;
    private const float BeamBrightness = 9;

    private static readonly Color warmWhite = new(1, 0.95f, 0.85f);

    /// <summary>True km/h; below it the driver may turn the wheels as far as he likes, to park.</summary>
    private const float SteeringHelpFrom = 12;

    /// <summary>Slippery, so that it slides along kerbs and walls and does not climb them.</summary>
    private static readonly PerRun<Surface> bodywork = new(() => new Surface("Bodywork") { Friction = 0.2f });

    /// <summary>The vehicle as "Car" below the root, its trailer beside it.</summary>
    /// <typeparam name="TDriver">What drives it.</typeparam>
    /// <param name="root">Asleep or switched off.</param>
    /// <exception cref="ArgumentException">There is no such vehicle.</exception>
    public static Car Build<TDriver>(SceneObject root, string id) where TDriver : CarController, new()
    {
        if (VehicleTemplates.Figures(id) is not { } figures || VehicleTemplates.Model(id) is not { } model)
            throw new ArgumentException($"There is no vehicle \"{id}\" to drive.");

        var parts = new VehicleParts(root, "Car", figures, model, AxleLoads.Of(figures, model));
        var car = parts.Object.Add<Car>();
        parts.AddPhysics();
        parts.Object.Add<TDriver>(driver =>
        {
            (driver.steerTime, driver.steerReleaseTime) = (figures.SteerTime, figures.SteerBackTime);
            driver.understeer = figures.Understeer;
            driver.engineBrake = figures.EngineBrake;
            driver.TCSMinVelocity = figures.TractionFrom;
            driver.maxThrottleInReverse = figures.ReverseThrottle;
            driver.SteerAssistanceMinVelocity = SteeringHelpFrom;
        });
        parts.Object.Add<Drivetrain>(drivetrain => Tune(drivetrain, figures));
        AddTank(car, figures.Engine!.Tank, model);
        AddHelpers(parts.Object, figures, model);
        parts.AddWheels();
        parts.AddBody(bodywork.Value);
        AddMarkers(car.Transform, model);
        AddLineFeeler(car, model);
        AddLights(car, model);
        VehicleMirrors.Add(car.Transform, model);
        VehicleInstruments.Add(car.Transform, model);
        VehicleSounds.Add(car, figures.Voice, figures.Engine!.MostRpm);
        VehicleDetails.Add(car, parts.Figure, figures.Voice.IsHeavy);
        if (figures.Leans)
            parts.Figure.Object.Add<CarBodyAlign>();

        var (leaving, shunting) = model.Trailer == null ? (2, 8 + model.Bounds.Size.Z) : (4, 30); // metres
        car.Object.Add<VehicleAutomaticCamera>(view =>
            (view.switchBuffer, view.leavingWay, view.shuntingWay, view.leavingSpeed) = (0.35f, leaving, shunting, 7));
        car.Object.Add<BrakeLights>();
        car.Object.Add<VehicleStatsMeter>();
        car.Object.Add<CarStateRecorder>();

        var marks = new SceneObject("Skidmarks", root.Transform).Add<Skidmarks>();
        AddTyreSmoke(marks.Transform);
        marks.spray = MakeSpray(marks.Transform);
        parts.Dynamics.skidmarks = marks;
        if (model.Trailer is { } trailer && figures.Trailer is { } trailerFigures)
        {
            AddTrailer(root, car, model, trailerFigures, trailer, marks);
            root.Add<AdditionalRigidbodyHelper>();
        }

        return car;
    }

    /// <summary>
    /// The small volume by which solid lines and signs feel the car: below its middle, between the front wheels. So one may touch a
    /// line, and stop with the bumper over it.
    /// </summary>
    private static void AddLineFeeler(Car car, VehicleModel model)
    {
        int layer = Layers.Number(LayerNames.LinesPassingNotAllowed);
        if (layer < 0)
            return; // on a proving ground there are no rules

        var feeler = new SceneObject("Line feeler", car.Transform) { Layer = layer };
        feeler.Transform.LocalPosition = new Vector3(0, 0.3f, model.Wheels.Max(wheel => wheel.Place.Z));
        feeler.Add<BoxShape>(box => (box.IsVolume, box.Size) = (true, new Vector3(0.3f, 0.3f, 0.3f)));
        feeler.Add<SolidLineCollider>();
    }

    /// <summary>Full, in front of the rear wheels.</summary>
    private static void AddTank(Car car, float litres, VehicleModel model)
    {
        const float kilogramsPerLitre = 0.2f, ahead = 0.6f;
        var tank = new SceneObject("Fuel tank", car.Transform);
        tank.Transform.LocalPosition = model.Wheels[^1].Place with { X = 0 } + new Vector3(0, 0, ahead);
        tank.Add<FuelTank>(made => (made.tankCapacity, made.currentFuel, made.tankWeight) = (litres, litres, litres * kilogramsPerLitre));
    }

    /// <summary>What keeps fast cars on the road, or lets them slide with style.</summary>
    private static void AddHelpers(SceneObject car, DriveFigures figures, VehicleModel model)
    {
        const int wingAngle = 8; // degrees
        if (figures.BendHelp > 0)
            car.Add<Arcader>(help => help.overallStrength = figures.BendHelp);
        if (figures.LovesToDrift)
            car.Add<CarDriftHelper>();
        if (figures.Wing <= 0)
            return;

        var wing = new SceneObject("Wing", car.Transform);
        wing.Transform.LocalPosition = new Vector3(0, model.Bounds.Size.Y * 0.7f, model.Bounds.Min.Z + 0.2f);
        wing.Add<Wing>(made => (made.area, made.angleOfAttack) = (figures.Wing, wingAngle));
    }

    /// <summary>Born where a tyre slides; grows and rises while it fades.</summary>
    private static void AddTyreSmoke(Transform marks) => new SceneObject("Smoke", marks).Add<Particles>(smoke =>
    {
        (smoke.Rate, smoke.Most) = (60, 240);
        (smoke.Life, smoke.StartSize, smoke.Growth) = (new Spread(0.7f, 1.5f), new Spread(0.2f, 0.32f), 3.2f);
        (smoke.StartColor, smoke.EndColor) = (new Color(0.86f, 0.87f, 0.89f, 0.3f), new Color(0.9f, 0.91f, 0.93f, 0));
        (smoke.Speed, smoke.Angle, smoke.Weight) = (new Spread(0.3f, 1), 60, -0.04f);
        smoke.Source = new Vector3(0.25f, 0.05f, 0.25f);
    });

    /// <summary>Snow that wheels throw up: it flies in a bow and falls.</summary>
    private static Particles MakeSpray(Transform marks) => new SceneObject("Spray", marks).Add<Particles>(snow =>
    {
        (snow.Rate, snow.Most) = (90, 300);
        (snow.Life, snow.StartSize, snow.Growth) = (new Spread(0.4f, 0.9f), new Spread(0.08f, 0.2f), 3);
        (snow.StartColor, snow.EndColor) = (new Color(0.80f, 0.86f, 0.94f, 0.75f), new Color(0.86f, 0.91f, 0.97f, 0)); // darker than the ground, to be seen
        (snow.Speed, snow.Angle, snow.Weight) = (new Spread(0.8f, 2.4f), 50, 0.35f);
        snow.Source = new Vector3(0.2f, 0.05f, 0.2f);
    });

    /// <summary>Two beams on the road; they are there only when the lamps are lit.</summary>
    private static void AddLights(Car car, VehicleModel model)
    {
        var holder = new SceneObject("HeadLights", car.Transform) { Active = false };
        var lights = new List<Light>();
        foreach (var lamp in model.Lamps.Where(lamp => lamp.Channel == VehicleLamps.Head))
        {
            var place = new SceneObject("Beam", holder.Transform);
            place.Transform.LocalPosition = lamp.Position;
            place.Transform.LocalAngles = new Vector3(BeamTilt, 0, 0);
            lights.Add(place.Add<Light>(light =>
            {
                (light.Kind, light.Brightness, light.Color) = (LightKind.Beam, BeamBrightness, warmWhite);
                (light.Range, light.Angle) = (BeamRange, BeamAngle);
            }));
        }

        car.Object.Add<CarLights>(lamps => (lamps.realtimeLight, lamps.frontLights) = (holder, [.. lights]));
    }

    private static void AddTrailer(
        SceneObject root, Car car, VehicleModel carModel, DriveFigures figures, VehicleModel model, Skidmarks marks)
    {
        var ball = carModel.Coupling ?? throw new ArgumentException($"{carModel.Name} has nothing to pull with.");
        var eye = model.Coupling ?? throw new ArgumentException($"{model.Name} has nothing to be pulled by.");
        var parts = new VehicleParts(root, "Trailer", figures, model, AxleLoads.Of(figures, model));
        parts.Object.Transform.LocalPosition = ball - eye;
        parts.Object.Add<Trailer>();
        parts.AddPhysics();
        parts.AddWheels();
        parts.AddBody(bodywork.Value);
        parts.Dynamics.skidmarks = marks;
        parts.Object.Add<CarStateRecorder>();
        bool isHeavy = figures.Weight > 5000;
        parts.Object.Add<TrailerBrakes>(brakes => (brakes.puller, brakes.calm) = (car, isHeavy ? 0 : brakes.calm));
        parts.Object.Add<Swivel>(joint =>
        {
            (joint.Other, joint.Anchor, joint.OtherAnchor) = (car.Object.Get<Body>(), eye, ball);

            // A light trailer leans on its ball; a fifth wheel holds upright.
            (joint.LowestTwist, joint.HighestTwist) = isHeavy ? (-5, 5) : (-25, 25);
            (joint.FirstSwing, joint.SecondSwing) = (90, isHeavy ? 12 : 20);
        });
    }

    private static void Tune(Drivetrain drivetrain, DriveFigures figures)
    {
        if (figures is not { Engine: { } engine, Gears: { } gears })
            throw new ArgumentException("A car needs an engine and gears.");

        (drivetrain.maxPower, drivetrain.maxPowerRPM) = (engine.Power, engine.PowerRpm);
        (drivetrain.maxTorque, drivetrain.maxTorqueRPM) = (engine.Torque, engine.TorqueRpm);
        (drivetrain.minRPM, drivetrain.maxRPM) = (engine.IdleRpm, engine.MostRpm);
        (drivetrain.engineInertia, drivetrain.engineFrictionFactor) = (engine.Inertia, engine.Friction);
        (drivetrain.fuelConsumptionAtCostantSpeed, drivetrain.fuelConsumptionSpeed) = (engine.Fuel, engine.FuelSpeed);
        drivetrain.revLimiter = true;

        drivetrain.transmission = gears.Driven;
        drivetrain.gearRatios = [-gears.Reverse, 0, .. gears.Ratios];
        (drivetrain.finalDriveRatio, drivetrain.drivetrainInertia) = (gears.Final, gears.Inertia);
        (drivetrain.shiftDownRPM, drivetrain.shiftUpRPM, drivetrain.shiftTime) = (gears.DownRpm, gears.UpRpm, gears.ShiftTime);
        (drivetrain.engageRPM, drivetrain.disengageRPM) = (gears.CloseRpm, gears.OpenRpm);
    }

    /// <summary>What cameras look at and sounds come from.</summary>
    private static void AddMarkers(Transform car, VehicleModel model)
    {
        var bounds = model.Bounds;
        Vector3 min = bounds.Min, max = bounds.Max;
        float middle = (min.Z + max.Z) / 2, height = model.Boxes[0].Centre.Y;
        const float blind = 0.1f; // metres before the lens that it does not see: there are wipers, but no wall
        var bonnet = model.OverBonnet
            ?? (model.Cabin is { } cabin ? new Vector3(0, cabin.Eyes.Y, max.Z - blind) : bounds.Centre);
        var sensors = new SceneObject("Sensors", car).Transform;
        Add("Center", RelativeCameraPosition.Center, new(0, bounds.Centre.Y, middle));
        Add("Front", RelativeCameraPosition.Front, new(0, height, max.Z));
        Add("Back", RelativeCameraPosition.Back, new(0, height, min.Z));
        Add("Left", RelativeCameraPosition.Left, new(min.X, height, middle));
        Add("Right", RelativeCameraPosition.Right, new(max.X, height, middle));
        Add("Bonnet", RelativeCameraPosition.Bonnet, bonnet, down: model.OverBonnet == null ? 0 : 4);
        new SceneObject("EnginePosition", car).Transform.LocalPosition = model.EnginePlace;
        for (int i = 0; i < model.Exhausts.Count; i++)
        {
            var pipe = new SceneObject("Exhaust", car).Transform;
            (pipe.LocalPosition, pipe.LocalRotation) = (model.Exhausts[i], new Quaternion(0, 1, 0, 0));
        }

        void Add(string name, RelativeCameraPosition side, Vector3 place, float down = 0)
        {
            var sensor = new SceneObject(name, sensors);
            (sensor.Transform.LocalPosition, sensor.Transform.LocalAngles) = (place, new Vector3(down, 0, 0));
            sensor.Add<CarProximitySensor>().relativePosition = side;
        }
    }
}
