using System.Globalization;
using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

// What stands in which section.
public partial class Setup
{
    private Body? body;
    private CarDynamics? cardynamics;
    private Axles? axles;
    private Drivetrain? drivetrain;
    private Arcader? arcader;
    private AerodynamicResistance? aerodynamicResistance;
    private Swivel? joint;
    private FuelTank[] fuelTanks = [];
    private Wing[] wings = [];

    public void LoadBodyData() => Body(Loading("body"));

    public void SaveBodyData() => Save(() => Body(Saving("body")));

    public void LoadEngineData()
    {
        LoadTorqueCurve();
        Engine(Loading("engine"));
        if (drivetrain is { engineTorqueFromFile: true, maxRPM: 0 })
            drivetrain.maxRPM = drivetrain.torqueRPMValues.FindLast(row => row.Y > 0).X;
    }

    public void SaveEngineData() => Save(() =>
    {
        Engine(Saving("engine"));
        if (drivetrain is { engineTorqueFromFile: true })
            text.SaveAll("torque-curve", drivetrain.torqueRPMValues.Select(row => string.Create(CultureInfo.InvariantCulture, $"{row.X},{row.Y}")), "engine");
    });

    public void LoadTransmissionData()
    {
        LoadGears();
        Transmission(Loading("transmission"));
    }

    public void SaveTransmissionData()
    {
        Save(() => Transmission(Saving("transmission")));
        SaveGears();
    }

    public void LoadSuspensionsData() => EachAxle("suspensions-", saves: false, Suspension);

    public void SaveSuspensionsData() => EachAxle("suspensions-", saves: true, Suspension);

    public void LoadBrakesData()
    {
        EachAxle("brakes-", saves: false, Brakes);
        for (int i = 0; i < axles?.otherAxles.Count; i++)
        {
            var older = Loading($"brakesotherAxle{i + 1}"); // a name that older texts have
            older.Number("handbrakeFrictionTorque", ref axles.otherAxles[i].handbrakeFrictionTorque);
        }

        Balance(Loading("brakes"));
    }

    public void SaveBrakesData()
    {
        EachAxle("brakes-", saves: true, Brakes);
        Save(() => Balance(Saving("brakes")));
    }

    public void LoadTiresData() => EachAxle("tires-", saves: false, Tires);

    public void SaveTiresData() => EachAxle("tires-", saves: true, Tires);

    public void LoadWheelsData() => EachWheel(saves: false);

    public void SaveWheelsData() => EachWheel(saves: true);

    public void LoadWingsData() => Each(wings, "wing", saves: false, Wing);

    public void SaveWingsData() => Each(wings, "wing", saves: true, Wing);

    public void LoadControllerTypeData() => cardynamics?.SetController(text.Load("controllerType", "controller"));

    public void SaveControllerTypeData()
    {
        if (cardynamics != null)
            SaveValue("controllerType", cardynamics.controller.ToString(), "controller");
    }

    public void LoadControllersData() => EachController(saves: false);

    public void SaveControllersData() => EachController(saves: true);

    public void LoadPhysicMaterialsData() => Each(cardynamics?.physicMaterials ?? [], "physicMaterials-", saves: false, Ground);

    public void SavePhysicMaterialsData() => Each(cardynamics?.physicMaterials ?? [], "physicMaterials-", saves: true, Ground);

    public void LoadArcaderData() => Helper(Loading("arcader"));

    public void SaveArcaderData() => Save(() => Helper(Saving("arcader")));

    public void LoadFuelTanksData() => Each(fuelTanks, "fuelTank-", saves: false, Tank);

    public void SaveFuelTanksData() => Each(fuelTanks, "fuelTank-", saves: true, Tank);

    public void LoadForceFeedBackData() => ForceFeedback(Loading("forcefeedback"));

    public void SaveForceFeedBackData() => Save(() => ForceFeedback(Saving("forcefeedback")));

    public void LoadJointData() => Hitch(Loading("joint"));

    public void SaveJointData() => Save(() => Hitch(Saving("joint")));

    private SetupSection Loading(string section) => new(text, section, saves: false, problems);

    private SetupSection Saving(string section) => new(text, section, saves: true, problems);

    private void Save(Action write)
    {
        text = new SetupText(setupFileText);
        write();
        setupFileText = text.Text;
    }

    private void EachAxle(string kind, bool saves, Action<SetupSection, Axle> exchange)
    {
        if (axles == null)
            return;

        Each([axles.frontAxle], $"{kind}frontAxle", saves, exchange, counts: false);
        Each([axles.rearAxle], $"{kind}rearAxle", saves, exchange, counts: false);
        Each(axles.otherAxles, $"{kind}otherAxle", saves, exchange);
    }

    private void EachWheel(bool saves)
    {
        if (axles == null)
            return;

        WheelsOf(axles.frontAxle, "frontAxle", saves);
        WheelsOf(axles.rearAxle, "rearAxle", saves);
        for (int i = 0; i < axles.otherAxles.Count; i++)
            WheelsOf(axles.otherAxles[i], $"otherAxle{i + 1}", saves);
    }

    private void WheelsOf(Axle axle, string place, bool saves)
    {
        if (axle.leftWheel != null)
            Each([axle.leftWheel], $"wheels-{place}-left", saves, Wheel, counts: false);

        if (axle.rightWheel != null)
            Each([axle.rightWheel], $"wheels-{place}-right", saves, Wheel, counts: false);
    }

    private void EachController(bool saves)
    {
        foreach (var component in Object.Components)
        {
            string type = component switch
            {
                AxisCarController => "axis",
                MouseCarController => "mouse",
                MobileCarController => "mobile",
                _ => "external"
            };
            if (component is CarController controller)
                Each([controller], $"{type}Controller", saves, Driver, counts: false);
        }
    }

    private void Each<T>(IReadOnlyList<T> items, string section, bool saves, Action<SetupSection, T> exchange, bool counts = true)
    {
        for (int i = 0; i < items.Count; i++)
        {
            string name = counts ? $"{section}{i + 1}" : section;
            var item = items[i];
            if (saves)
                Save(() => exchange(Saving(name), item));
            else
                exchange(Loading(name), item);
        }
    }

    private void Body(SetupSection section)
    {
        if (body == null || cardynamics == null)
            return;

        float weight = body.Mass, drag = body.Drag, angularDrag = body.AngularDrag;
        section.Number("weight", ref weight);
        section.Number("drag", ref drag);
        section.Number("angularDrag", ref angularDrag);
        (body.Mass, body.Drag, body.AngularDrag) = (weight, drag, angularDrag);
        section.Number("weightRepartition", ref cardynamics.frontRearWeightRepartition);
        var centre = cardynamics.centerOfMass.Alive()?.LocalPosition ?? body.CentreOfMass;
        var old = centre;
        section.Vector("centerOfMass", ref centre);
        if (centre != old)
            cardynamics.SetCenterOfMass(centre);

        section.Number("inertiaFactor", ref cardynamics.inertiaFactor);
        if (aerodynamicResistance == null)
            return;

        section.Number("dragCoefficent", ref aerodynamicResistance.Cx);
        section.Number("dragArea", ref aerodynamicResistance.Area);
    }

    /// <summary>With a curve, the peak values follow from it.</summary>
    private void LoadTorqueCurve()
    {
        if (drivetrain == null)
            return;

        var rows = new List<Vector2>();
        foreach (string line in text.LoadAll("torque-curve"))
        {
            string[] pair = line.Split(',');
            if (pair.Length == 2 && SetupText.TryRead(pair[0], out float rpm) && SetupText.TryRead(pair[1], out float torque))
                rows.Add(new Vector2(rpm, torque));
            else
                problems.Add($"torque-curve={line}");
        }

        if (rows.Count == 0)
            return;

        drivetrain.torqueRPMValues = rows;
        drivetrain.engineTorqueFromFile = true;
    }

    private void Engine(SetupSection section)
    {
        if (drivetrain is not { } engine)
            return;

        section.Number("minRPM", ref engine.minRPM);
        section.Number("maxRPM", ref engine.maxRPM);
        if (section.Saves || !engine.engineTorqueFromFile)
        {
            section.Number("maxPower", ref engine.maxPower);
            section.Number("maxPowerRPM", ref engine.maxPowerRPM);
            section.Number("maxTorque", ref engine.maxTorque);
            section.Number("maxTorqueRPM", ref engine.maxTorqueRPM);
        }

        section.Flag("canStall", ref engine.canStall);
        section.Flag("revLimiter", ref engine.revLimiter);
        section.Number("revLimiterTime", ref engine.revLimiterTime);
        section.Number("engineInertia", ref engine.engineInertia);
        section.Number("engineFrictionFactor", ref engine.engineFrictionFactor);
        section.Vector("engineOrientation", ref engine.engineOrientation);
        float fuel = engine.fuelConsumptionAtCostantSpeed, speed = engine.fuelConsumptionSpeed;
        section.Number("fuelConsumptionAtCostantSpeed", ref fuel);
        section.Number("fuelConsumptionSpeed", ref speed);
        (engine.fuelConsumptionAtCostantSpeed, engine.fuelConsumptionSpeed) = (fuel, speed);
    }

    /// <summary>The number of forward gears makes a new table; single ratios change the present one.</summary>
    private void LoadGears()
    {
        if (drivetrain == null)
            return;

        int gears = drivetrain.gearRatios.Length - 2;
        var section = Loading("transmission");
        section.Whole("gears", ref gears);
        gears = Math.Clamp(gears, 1, 20);
        var ratios = drivetrain.gearRatios;
        if (gears != ratios.Length - 2)
            Array.Resize(ref ratios, gears + 2);

        section.Number("gear-ratio-r", ref ratios[0]);
        ratios[1] = 0;
        for (int i = 1; i <= gears; i++)
            section.Number($"gear-ratio-{i}", ref ratios[i + 1]);

        drivetrain.gearRatios = ratios;
    }

    private void SaveGears()
    {
        if (drivetrain == null)
            return;

        Save(() =>
        {
            var section = Saving("transmission");
            int gears = drivetrain.gearRatios.Length - 2;
            section.Whole("gears", ref gears);
            section.Number("gear-ratio-r", ref drivetrain.gearRatios[0]);
            for (int i = 1; i <= gears; i++)
                section.Number($"gear-ratio-{i}", ref drivetrain.gearRatios[i + 1]);
        });
    }

    private void Transmission(SetupSection section)
    {
        if (drivetrain is not { } box)
            return;

        section.Word("transmissionType", ref box.transmission);
        section.Number("finalDriveRatio", ref box.finalDriveRatio);
        section.Number("drivetrainInertia", ref box.drivetrainInertia);
        section.Number("differentialLockCoefficient", ref box.differentialLockCoefficient);
        section.Flag("shifter", ref box.shifter);
        section.Flag("automatic", ref box.automatic);
        section.Flag("autoReverse", ref box.autoReverse);
        section.Number("shiftDownRPM", ref box.shiftDownRPM);
        float up = box.shiftUpRPM;
        section.Number("shiftUpRPM", ref up);
        if (up != 0)
            box.shiftUpRPM = up;

        section.Number("shiftTime", ref box.shiftTime);
        section.Number("clutchMaxTorque", ref box.clutchMaxTorque);
        section.Flag("autoClutch", ref box.autoClutch);
        section.Number("engageRPM", ref box.engageRPM);
        section.Number("disengageRPM", ref box.disengageRPM);
    }

    private static void Suspension(SetupSection section, Axle axle)
    {
        section.Number("suspensionTravel", ref axle.suspensionTravel);
        section.Number("suspensionRate", ref axle.suspensionRate);
        section.Number("bumpRate", ref axle.bumpRate);
        section.Number("reboundRate", ref axle.reboundRate);
        section.Number("fastBumpFactor", ref axle.fastBumpFactor);
        section.Number("fastReboundFactor", ref axle.fastReboundFactor);
        section.Number("camber", ref axle.camber);
        section.Number("antiRollBarRate", ref axle.antiRollBarRate);
        section.Number("maxSteeringAngle", ref axle.maxSteeringAngle);
    }

    private static void Brakes(SetupSection section, Axle axle)
    {
        section.Number("brakeFrictionTorque", ref axle.brakeFrictionTorque);
        section.Number("handbrakeFrictionTorque", ref axle.handbrakeFrictionTorque);
    }

    private void Balance(SetupSection section)
    {
        if (cardynamics == null)
            return;

        section.Number("frontRearBrakeBalance", ref cardynamics.frontRearBrakeBalance);
        section.Number("frontRearHandBrakeBalance", ref cardynamics.frontRearHandBrakeBalance);
    }

    private void Tires(SetupSection section, Axle axle)
    {
        section.Word("tireType", ref axle.tires, type => Log.Error($"Draventa: the tire type \"{type}\" in the set-up of {Object.Name} doesn't exist"));
        section.Number("forwardGripFactor", ref axle.forwardGripFactor);
        section.Number("sidewaysGripFactor", ref axle.sidewaysGripFactor);
        section.Number("tiresPressure", ref axle.tiresPressure);
        section.Number("optimalTiresPressure", ref axle.optimalTiresPressure);
    }

    private static void Wheel(SetupSection section, Wheel wheel)
    {
        section.Number("mass", ref wheel.mass);
        section.Number("width", ref wheel.width);
        if (!section.Saves)
            return; // its size belongs to the body

        section.Number("radius", ref wheel.radius);
        section.Number("rimRadius", ref wheel.rimRadius);
    }

    private static void Wing(SetupSection section, Wing wing)
    {
        section.Number("dragCoefficient", ref wing.dragCoefficient);
        section.Whole("angleOfAttack", ref wing.angleOfAttack);
        section.Number("area", ref wing.area);
    }

    private static void Driver(SetupSection section, CarController driver)
    {
        section.Flag("smoothInput", ref driver.smoothInput);
        section.Number("throttleTime", ref driver.throttleTime);
        section.Number("throttleReleaseTime", ref driver.throttleReleaseTime);
        section.Number("maxThrottleInReverse", ref driver.maxThrottleInReverse);
        section.Number("brakesTime", ref driver.brakesTime);
        section.Number("brakesReleaseTime", ref driver.brakesReleaseTime);
        section.Number("steerTime", ref driver.steerTime);
        section.Number("steerReleaseTime", ref driver.steerReleaseTime);
        section.Number("veloSteerTime", ref driver.veloSteerTime);
        section.Number("veloSteerReleaseTime", ref driver.veloSteerReleaseTime);
        section.Number("steerCorrectionFactor", ref driver.steerCorrectionFactor);
        section.Flag("steerAssistance", ref driver.steerAssistance);
        section.Number("SteerAssistanceMinVelocity", ref driver.SteerAssistanceMinVelocity);
        section.Flag("TCS", ref driver.TCS);
        section.Number("TCSThreshold", ref driver.TCSThreshold);
        section.Number("TCSMinVelocity", ref driver.TCSMinVelocity);
        section.Flag("ABS", ref driver.ABS);
        section.Number("ABSThreshold", ref driver.ABSThreshold);
        section.Number("ABSMinVelocity", ref driver.ABSMinVelocity);
        section.Flag("ESP", ref driver.ESP);
        section.Number("ESPStrength", ref driver.ESPStrength);
        section.Number("ESPMinVelocity", ref driver.ESPMinVelocity);
        section.Number("maxThrottleInForward", ref driver.maxThrottleInForward);
    }

    private static void Ground(SetupSection section, MyPhysicMaterial row)
    {
        section.Number("grip", ref row.grip);
        section.Number("rollingFriction", ref row.rollingFriction);
        section.Number("staticFriction", ref row.staticFriction);
        section.Flag("isSkidSmoke", ref row.isSkidSmoke);
        section.Flag("isSkidMark", ref row.isSkidMark);
        section.Flag("isDirty", ref row.isDirty);
    }

    private void Helper(SetupSection section)
    {
        if (arcader == null)
            return;

        section.Number("minVelocity", ref arcader.minVelocity);
        section.Number("overallStrength", ref arcader.overallStrength);
        section.Number("COGHelperStrength", ref arcader.COGHelperStrength);
        section.Number("torqueHelperStrength", ref arcader.torqueHelperStrength);
        section.Number("gripHelperStrength", ref arcader.gripHelperStrength);
    }

    private static void Tank(SetupSection section, FuelTank tank)
    {
        float capacity = tank.tankCapacity, fuel = tank.currentFuel, weight = tank.tankWeight, density = tank.fuelDensity;
        section.Number("tankCapacity", ref capacity);
        section.Number("currentFuel", ref fuel);
        section.Number("tankWeight", ref weight);
        section.Number("fuelDensity", ref density);
        (tank.tankCapacity, tank.currentFuel, tank.tankWeight, tank.fuelDensity) = (capacity, fuel, weight, density);
    }

    /// <summary>There is no steering wheel with a motor yet: only whether its force is calculated.</summary>
    private void ForceFeedback(SetupSection section)
    {
        if (cardynamics != null)
            section.Flag("enabled", ref cardynamics.enableForceFeedback);
    }

    /// <summary>The joint does not drift apart, so keys for contact distance and projection have nothing to set.</summary>
    private void Hitch(SetupSection section)
    {
        if (joint == null)
            return;

        Vector3 anchor = joint.Anchor, axis = joint.Axis, swingAxis = joint.SwingAxis, other = joint.OtherAnchor ?? default;
        float low = joint.LowestTwist, high = joint.HighestTwist, first = joint.FirstSwing, second = joint.SecondSwing;
        var (twist, twistDamper, lowBounce, highBounce) = joint.TwistSpring;
        var (swing, swingDamper, firstBounce, secondBounce) = joint.SwingSpring;
        bool meet = joint.BodiesMeet, isAutomatic = joint.OtherAnchor == null;
        section.Vector("anchor", ref anchor);
        section.Vector("axis", ref axis);
        section.Flag("autoConfigureConnectedAnchor", ref isAutomatic);
        section.Vector("connectedAnchor", ref other);
        section.Vector("swingAxis", ref swingAxis);
        section.Number("twistLimitSpringSpring", ref twist);
        section.Number("twistLimitSpringDamper", ref twistDamper);
        section.Number("lowTwistLimitLimit", ref low);
        section.Number("lowTwistLimitBounciness", ref lowBounce);
        section.Number("highTwistLimitLimit", ref high);
        section.Number("highTwistLimitBounciness", ref highBounce);
        section.Number("swingLimitSpringSpring", ref swing);
        section.Number("swingLimitSpringDamper", ref swingDamper);
        section.Number("swing1LimitLimit", ref first);
        section.Number("swing1LimitBounciness", ref firstBounce);
        section.Number("swing2LimitLimit", ref second);
        section.Number("swing2LimitBounciness", ref secondBounce);
        section.Flag("enableCollision", ref meet);

        // The joint reads its values when it starts.
        joint.Enabled = false;
        (joint.Anchor, joint.Axis, joint.SwingAxis, joint.OtherAnchor) = (anchor, axis, swingAxis, isAutomatic ? null : other);
        (joint.LowestTwist, joint.HighestTwist, joint.FirstSwing, joint.SecondSwing) = (low, high, first, second);
        joint.TwistSpring = new LimitSpring(twist, twistDamper, lowBounce, highBounce);
        joint.SwingSpring = new LimitSpring(swing, swingDamper, firstBounce, secondBounce);
        joint.BodiesMeet = meet;
        joint.Enabled = true;
    }
}
