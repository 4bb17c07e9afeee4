using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Vehicles;

public class SetupTexts
{
    [Fact]
    public void ValuesReachEngineAndWheelsAtOnce()
    {
        using var test = new TestCar();
        test.Game.StepSeconds(0.1f);
        float idealSlip = Front(test).slipRatio_hat[4];
        SettingsLoader.LoadCar(
            """
            [body]
            weight=1400  # with driver
            centerOfMass=(0,0.45,0.1)
            [engine]
            #maxRPM=9000
            maxPower=300
            maxTorque=500
            [transmission]
            gears=3
            gear-ratio-r=-3
            gear-ratio-1=3
            gear-ratio-2=2
            gear-ratio-3=1
            transmissionType=FWD
            [suspensions-frontAxle]
            maxSteeringAngle=38
            [brakes-frontAxle]
            brakeFrictionTorque=1035
            [tires-frontAxle]
            tireType=touring_front
            """, null);

        Assert.Equal(1400, test.Car.Rigidbody.Mass);
        Assert.Equal(new Vector3(0, 0.45f, 0.1f), test.Car.Rigidbody.CentreOfMass);
        Assert.Equal([-3, 0, 3, 2, 1], test.Drivetrain.gearRatios);
        Assert.Equal((6000f, 300f), (test.Drivetrain.maxRPM, test.Drivetrain.maxPower));
        Assert.True(test.Drivetrain.clutchMaxTorque > 700, "A stronger engine needs a stronger clutch.");
        Assert.Equal(test.Car.Axles.frontAxle.wheels, test.Drivetrain.poweredWheels);
        Assert.Equal((38f, 1035f), (Front(test).maxSteeringAngle, Front(test).brakeFrictionTorque));
        Assert.NotEqual(idealSlip, Front(test).slipRatio_hat[4]);
    }

    /// <summary>The car stands and its engine turns: an error in each step would fail the test.</summary>
    [Fact]
    public void ATextMayLeaveACarWithoutAPoweredWheel()
    {
        using var test = new TestCar();
        test.Game.StepSeconds(0.1f);
        test.Car.Axles.frontAxle.powered = test.Car.Axles.rearAxle.powered = false;
        test.Car.Object.Add<Setup>().LoadSetup("[transmission]\ntransmissionType=XWD");
        test.Driver.Throttle = 1;
        test.Game.StepSeconds(1);
        Assert.Empty(test.Drivetrain.poweredWheels);
        Assert.True(test.Drivetrain.rpm > 1000);
    }

    [Fact]
    public void AWrongLineCostsOnlyItself()
    {
        using var test = new TestCar { ExpectedErrors = 2 };
        test.Game.StepSeconds(0.1f);
        var setup = test.Car.Object.Add<Setup>();
        setup.LoadSetup("[engine]\nmaxPower=a lot\nmaxTorque=400\n[tires-rearAxle]\ntireType=wood\nsidewaysGripFactor=1.2");
        Assert.False(setup.loadingSetup);
        Assert.Equal((210f, 400f), (test.Drivetrain.maxPower, test.Drivetrain.maxTorque));
        Assert.Equal(1.2f, test.Car.Axles.rearAxle.sidewaysGripFactor);
        Assert.Contains("maxPower", setup.message);
        Assert.Matches("\"wood\".* Car doesn't exist$", test.Game.Errors[0].Text);
        Assert.Equal(CarDynamics.Tires.competition_front, test.Car.Axles.rearAxle.tires);
    }

    [Fact]
    public void ValuesAreFoundAndReplacedByWholeWords()
    {
        using var test = new TestCar();
        var setup = test.Car.Object.Add<Setup>();
        setup.setupFileText = "[engine]\nmaxPowerRPM=5000\nmaxPower = 150 # metric\n\n[body]\nweight=1300\ndrag=0.5";
        Assert.Equal("150", setup.LoadValue("maxPower", "engine"));
        Assert.Equal("0.5", setup.LoadValue("drag", "engine")); // from a later section
        Assert.Equal("", setup.LoadValue("drag", "tires"));

        setup.SaveValue("maxPower", "170", "engine");
        setup.SaveValue("minRPM", "800", "engine");
        setup.SaveValue("area", "2", "wing1");
        Assert.Equal(
            "[engine]\nmaxPowerRPM=5000\nmaxPower =170# metric\nminRPM=800\n\n[body]\nweight=1300\ndrag=0.5\n\n[wing1]\narea=2",
            setup.setupFileText);
    }

    [Fact]
    public void WhatIsWrittenCanBeRead()
    {
        using var test = new TestCar();
        test.Game.StepSeconds(0.1f);
        test.Drivetrain.gearRatios = [-2, 0, 4, 2];
        test.Car.Axles.rearAxle.suspensionRate = 31000.5f;
        Vector2[] curve = [new(0, 80), new(1000.5f, 100), new(5000, 200), new(6000, 0)];
        (test.Drivetrain.engineTorqueFromFile, test.Drivetrain.torqueRPMValues) = (true, [.. curve]);
        var setup = test.Car.Object.Add<Setup>();
        setup.setupFileText = "[engine]\ntorque-curve=0,1\ntorque-curve=9000,1\n\n[body]";
        setup.SaveEngineData();
        setup.SaveTransmissionData();
        setup.SaveSuspensionsData();
        setup.SaveControllersData();
        test.Drivetrain.gearRatios = [-1, 0, 1];
        test.Car.Axles.rearAxle.suspensionRate = 1;
        test.Drivetrain.torqueRPMValues = [];
        setup.SaveValue("maxRPM", "0", "engine"); // it follows from the table
        setup.LoadSetup(setup.setupFileText);
        Assert.Equal(curve, test.Drivetrain.torqueRPMValues);
        Assert.Equal(5000, test.Drivetrain.maxRPM);
        Assert.Equal([-2, 0, 4, 2], test.Drivetrain.gearRatios);
        Assert.Equal(31000.5f, test.Car.Axles.rearAxle.suspensionRate);
        Assert.Equal("", setup.message);
    }

    private static Wheel Front(TestCar test) => test.Car.Axles.frontAxle.leftWheel!;
}
