using System.Globalization;
using Kerbline.Engine.Developer;
using PM;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror;

/// <summary>
/// All that makes the present vehicle drive as it does, to be changed while it drives, and written out as a set-up text. In the trial
/// such a text can come from the service.
/// </summary>
public sealed class SettingsMenu() : DeveloperPanel("Vehicle set-up")
{
    private const string folder = "setups";

    private static readonly string[] pages = ["Engine", "Transmission", "Suspensions", "Brakes", "Tires", "Body", "Assistance"];

    private int page;
    private string answer = "", carName = "";
    private Car? car;

    protected override void Draw(PanelTools tools)
    {
        if (GameManager.Instance?.Vehicle.Alive() is not Car present)
        {
            tools.Text("No vehicle is driven.");
            return;
        }

        if (present != car)
            ChangeCar(present);

        tools.Text(Say($"{GameplaySettings.VehicleId.Value}: {3.6f * present.Velocity:0.0} km/h, {present.Drivetrain.rpm:0} RPM"));
        if (tools.Button("Save Setup"))
            SaveSetup(present);

        tools.SameLine();
        if (tools.Button("Put upright"))
            ResetCarPosition(present);

        if (OutsideChoice.Current.IsTrial)
            DrawDownload(tools);

        if (answer != "")
            tools.Text(answer);

        tools.Choice("Page", ref page, pages);
        switch (page)
        {
            case 0: DrawEngine(tools, present.Drivetrain); break;
            case 1: DrawTransmission(tools, present.Drivetrain); break;
            case 2: DrawSuspensions(tools, present); break;
            case 3: DrawBrakes(tools, present); break;
            case 4: DrawTires(tools, present); break;
            case 5: DrawBody(tools, present); break;
            default: DrawAssistance(tools, present); break;
        }
    }

    private static string Say(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    /// <summary>Another vehicle has other derived values.</summary>
    private void ChangeCar(Car next)
    {
        car = next;
        (answer, carName) = ("", GameplaySettings.VehicleId.Value ?? "");
        Derive(next.Drivetrain);
    }

    private static void Derive(Drivetrain drivetrain)
    {
        drivetrain.CalcValues(drivetrain.curveFactor, drivetrain.engineTorqueFromFile);
        drivetrain.CalcClutchTorque();
        drivetrain.CalcIdleThrottle();
    }

    /// <summary>Lifts the vehicle out of wherever it lies.</summary>
    private static void ResetCarPosition(Car car)
    {
        var ahead = car.Transform.Forward with { Y = 0 };
        car.JumpTo(car.Transform.Position + new Vector3(0, 3, 0), Maths.LookAlong(ahead.LengthSquared() > 0 ? Vector3.Normalize(ahead) : Vector3.UnitZ));
    }

    private void SaveSetup(Car car)
    {
        var setup = car.Object.GetOrAdd<Setup>();
        setup.SaveSetup();
        string path = $"{folder}/{GameplaySettings.VehicleId.Value}.txt";
        Files.WriteText(path, setup.setupFileText);
        answer = $"Written to {path}";
    }

    private void DrawDownload(PanelTools tools)
    {
        tools.Field("Name", ref carName);
        if (tools.Button("Load from the service"))
            SettingsLoader.LoadCarWWW(carName, PutOn);
    }

    private void PutOn(string? error)
    {
        answer = error ?? "It is on.";
        if (error == null)
            SettingsLoader.LoadFromData();
    }

    private static void DrawEngine(PanelTools tools, Drivetrain drivetrain)
    {
        float before = drivetrain.maxTorque;
        bool changed = tools.Slider("max Power, CV", ref drivetrain.maxPower, 20, 1500);
        changed |= tools.Slider("max Power at, RPM", ref drivetrain.maxPowerRPM, 1000, 9000);
        if (tools.Slider("max Torque, Nm", ref drivetrain.maxTorque, 50, 3000))
        {
            ApplyEngineTorque(drivetrain, drivetrain.maxTorque / before);
            changed = true;
        }

        changed |= tools.Slider("max Torque at, RPM", ref drivetrain.maxTorqueRPM, 800, 8000);
        changed |= tools.Slider("Power Moltiplier", ref drivetrain.powerMultiplier, 0.1f, 5);
        float consumption = drivetrain.fuelConsumptionAtCostantSpeed;
        if (tools.Slider("Litres on 100 km", ref consumption, 0, 60))
            drivetrain.fuelConsumptionAtCostantSpeed = consumption;

        if (changed)
            Derive(drivetrain);

        tools.Text(Say($"max Power: {drivetrain.maxNetPower:0} HP @ {drivetrain.maxNetPowerRPM:0} RPM"));
        tools.Text(Say($"max Torque: {drivetrain.maxNetTorque:0} Nm @ {drivetrain.maxNetTorqueRPM:0} RPM"));
        tools.Text(Say($"Current NET Power: {drivetrain.currentPower:0} CV"));
    }

    /// <summary>Engines from a table of torques have no peak values of their own.</summary>
    private static void ApplyEngineTorque(Drivetrain drivetrain, float factor)
    {
        for (int i = 0; i < drivetrain.torqueRPMValues.Count; i++)
            drivetrain.torqueRPMValues[i] *= new Vector2(1, factor);
    }

    private static void DrawTransmission(PanelTools tools, Drivetrain drivetrain)
    {
        int drive = (int)drivetrain.transmission;
        if (tools.Choice("Drive", ref drive, ["RWD", "FWD", "AWD"]))
            drivetrain.SetTransmission((Drivetrain.Transmissions)drive);

        float[] ratios = drivetrain.gearRatios;
        int count = ratios.Length - drivetrain.first;
        if (tools.Number("Number of Gears", ref count))
            ratios = ApplyGears(drivetrain, Math.Clamp(count, 1, 16));

        float reverse = -ratios[drivetrain.firstReverse];
        if (tools.Slider("Reverse Gear Ratio", ref reverse, 0.5f, 20))
            ratios[drivetrain.firstReverse] = -reverse;

        for (int i = drivetrain.first; i < ratios.Length; i++)
            tools.Slider($"Gear {i - drivetrain.first + 1}", ref ratios[i], 0.3f, 20);

        tools.Slider("Final drive", ref drivetrain.finalDriveRatio, 1, 12);
        tools.Slider("Seconds to shift", ref drivetrain.shiftTime, 0, 2);
        tools.Text($"Current Gear Engaged: {drivetrain.gear - drivetrain.neutral}");
        tools.Text(Say($"RPM at 100 km/h in the last gear: {drivetrain.CalcRPMAtSpeedInLastGear(100):0}"));
    }

    /// <summary>Reverse, neutral, and so many forward gears; new ones are longer than the last.</summary>
    private static float[] ApplyGears(Drivetrain drivetrain, int count)
    {
        const float step = 0.8f;
        var ratios = new float[drivetrain.first + count];
        for (int i = 0; i < ratios.Length; i++)
            ratios[i] = i < drivetrain.gearRatios.Length ? drivetrain.gearRatios[i] : ratios[i - 1] * step;

        drivetrain.gear = Math.Min(drivetrain.gear, ratios.Length - 1);
        return drivetrain.gearRatios = ratios;
    }

    private static void DrawSuspensions(PanelTools tools, Car car)
    {
        bool changed = false;
        foreach (var (axle, name) in AxlesOf(car))
        {
            float stiffness = axle.suspensionRate / 1000;
            if (tools.Slider($"{name} stiffness, N/mm", ref stiffness, 5, 800))
                (axle.suspensionRate, changed) = (stiffness * 1000, true);

            changed |= tools.Slider($"{name} travel, m", ref axle.suspensionTravel, 0.05f, 0.6f);
            changed |= tools.Slider($"{name} bump, Ns/m", ref axle.bumpRate, 200, 60000);
            changed |= tools.Slider($"{name} rebound, Ns/m", ref axle.reboundRate, 200, 60000);
            changed |= tools.Slider($"{name} fast bump factor", ref axle.fastBumpFactor, 0, 1);
            changed |= tools.Slider($"{name} fast rebound factor", ref axle.fastReboundFactor, 0, 1);
            tools.Slider($"{name} anti-roll bar, N/m", ref axle.antiRollBarRate, 0, 200000);
            changed |= tools.Slider($"{name} camber", ref axle.camber, -10, 10);
            changed |= tools.Slider($"{name} steering angle", ref axle.maxSteeringAngle, 0, 60);
        }

        if (changed)
            car.Object.Get<CarDynamics>()!.SetWheelsParams();
    }

    private static void DrawBrakes(PanelTools tools, Car car)
    {
        var dynamics = car.Object.Get<CarDynamics>()!;
        bool changed = tools.Slider("Brakes in front", ref dynamics.frontRearBrakeBalance, 0, 1);
        changed |= tools.Slider("Handbrake in front", ref dynamics.frontRearHandBrakeBalance, 0, 1);
        foreach (var (axle, name) in AxlesOf(car))
        {
            changed |= tools.Slider($"{name} brakes, Nm", ref axle.brakeFrictionTorque, 0, 20000);
            changed |= tools.Slider($"{name} handbrake, Nm", ref axle.handbrakeFrictionTorque, 0, 20000);
        }

        if (changed)
            dynamics.SetBrakes();
    }

    private static void DrawTires(PanelTools tools, Car car)
    {
        string[] types = [.. Enum.GetNames<CarDynamics.Tires>().Select(name => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(name.Replace('_', ' ')))];
        bool changed = false;
        foreach (var (axle, name) in AxlesOf(car))
        {
            int type = (int)axle.tires;
            if (tools.Choice($"{name} tyres", ref type, types))
                (axle.tires, changed) = ((CarDynamics.Tires)type, true);

            changed |= tools.Slider($"{name} forward grip", ref axle.forwardGripFactor, 0.1f, 3);
            changed |= tools.Slider($"{name} sideways grip", ref axle.sidewaysGripFactor, 0.1f, 3);
            changed |= tools.Slider($"{name} pressure, kPa", ref axle.tiresPressure, 100, 1000);
            tools.Text(Say($"{axle.tiresPressure / 101.325f:0.00} atm"));
        }

        if (!changed)
            return;

        var dynamics = car.Object.Get<CarDynamics>()!;
        dynamics.SetWheelsParams();
        dynamics.SetTiresType();
    }

    private void DrawBody(PanelTools tools, Car car)
    {
        var dynamics = car.Object.Get<CarDynamics>()!;
        var speed = car.Object.GetOrAdd<ExposeRigidbodyVelocity>().velo;
        tools.Text(Say($"Moves {speed.X:0.0}, {speed.Y:0.0}, {speed.Z:0.0} m/s"));
        float weight = car.Rigidbody.Mass;
        if (tools.Slider("Weight, kg", ref weight, 100, 40000))
        {
            car.Rigidbody.Mass = weight;
            dynamics.FixPhysX();
        }

        tools.Text(Say($"Weight Repartition (Front:Rear) {dynamics.frontRearWeightRepartition:0.00}:{1 - dynamics.frontRearWeightRepartition:0.00}"));
        var size = dynamics.BoundingSize(car.Object.GetAllInChildren<Kerbline.Engine.Physics.Collider>());
        tools.Text(Say($"Size {size.X:0.0} x {size.Y:0.0} x {size.Z:0.0} m"));
        float place = dynamics.zlocalPosition, height = dynamics.ylocalPosition;
        if (tools.Slider("Centre of mass, m forward", ref place, -3, 3) | tools.Slider("Centre of mass, m up", ref height, -1, 3))
            dynamics.SetCenterOfMass(new Vector3(dynamics.xlocalPosition, height, place));

        float rate = 1 / Clock.Step;
        if (tools.Slider("Steps, Hz", ref rate, 30, 200))
            Clock.Step = 1 / rate;

        foreach (var tank in car.Object.GetAllInChildren<FuelTank>())
        {
            float fuel = tank.currentFuel;
            if (tools.Slider("Fuel, l", ref fuel, 0, tank.tankCapacity))
                tank.currentFuel = fuel;
        }
    }

    private static void DrawAssistance(PanelTools tools, Car car)
    {
        var dynamics = car.Object.Get<CarDynamics>()!;
        int controller = (int)dynamics.controller;
        if (tools.Choice("Controller", ref controller, ["Axis Controller", "Mouse Controller", "Mobile Controller", "The game's own"]))
            dynamics.SetController((CarDynamics.Controller)controller);

        if (car.Driver is { } driver)
            DrawDriver(tools, driver);

        if (car.Object.Get<Arcader>() is not { } arcader)
            return;

        tools.Slider("Arcade help", ref arcader.overallStrength, 0, 1);
        tools.Slider("Centre of mass help", ref arcader.COGHelperStrength, 0, 3);
        tools.Slider("Torque help", ref arcader.torqueHelperStrength, 0, 3);
        tools.Slider("Grip help", ref arcader.gripHelperStrength, 0, 3);
    }

    private static void DrawDriver(PanelTools tools, CarController driver)
    {
        tools.Slider("Time to fully engage throttle", ref driver.throttleTime, 0, 2);
        tools.Slider("Time to fully engage brakes", ref driver.brakesTime, 0, 2);
        tools.Slider("Time to fully turn", ref driver.steerTime, 0, 3);
        tools.Slider("Time to straighten", ref driver.steerReleaseTime, 0, 3);
        tools.Toggle("Steer Assistance", ref driver.steerAssistance);
        tools.Toggle("TCS (Traction Control)", ref driver.TCS);
        tools.Slider("TCS threshold", ref driver.TCSThreshold, -1, 3);
        tools.Toggle("ABS", ref driver.ABS);
        tools.Slider("ABS threshold", ref driver.ABSThreshold, -1, 3);
        tools.Toggle("ESP", ref driver.ESP);
        tools.Slider("ESP strength", ref driver.ESPStrength, 0, 5);
    }

    private static IEnumerable<(Axle Axle, string Name)> AxlesOf(Car car) =>
        [(car.Axles.frontAxle, "Front"), (car.Axles.rearAxle, "Rear"), .. car.Axles.otherAxles.Select((axle, index) => (axle, $"Axle {index + 3}"))];
}
