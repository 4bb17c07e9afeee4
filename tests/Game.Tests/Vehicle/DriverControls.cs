using Kerbline.Engine.Physics;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Vehicles;

public class DriverControls
{
    [Fact]
    public void TheBrakeDrivesBackwardsOnlyWhenPressedAnew()
    {
        using var test = new TestCar();
        test.Game.StepSeconds(1);
        test.Driver.Throttle = 1;
        test.Game.StepSeconds(3);
        Assert.True(test.Car.DrivingDirection > 3);

        (test.Driver.Throttle, test.Driver.Brake) = (0, 1);
        test.Game.StepSeconds(8);
        Assert.InRange(test.Car.DrivingDirection, -0.01f, 0.01f);
        Assert.True(test.Driver.brakeKey);

        test.Driver.Brake = 0;
        test.Game.StepSeconds(0.2f);
        test.Driver.Brake = 1;
        test.Game.StepSeconds(3);
        Assert.True(test.Driver.reverse);
        Assert.True(test.Car.DrivingDirection < -1);
        Assert.True(test.Car.Velocity > 1);
    }

    /// <summary>Sliding along a wall is no driving on: the brake, held, brings the car away from it.</summary>
    [Fact]
    public void WhoHasHitAWallBacksAwayAtOnce()
    {
        using var test = new TestCar();
        var wall = new SceneObject("Wall");
        wall.Transform.Place(new Vector3(0, 1, 14), Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.9f));
        wall.Add<BoxShape>(box => box.Size = new Vector3(30, 2, 0.5f));
        bool isHit = false;
        test.Car.VehicleCollision += (in Contact _) => isHit = true;
        test.Game.StepSeconds(1);
        test.Driver.Throttle = 1;
        Assert.True(test.Game.StepUntil(() => isHit, limit: 8));

        test.Driver.Throttle = 0;
        Assert.True(test.Game.StepUntil(() => test.Driver.velo < 1.5f, limit: 2));
        Assert.True(test.Driver.velo > 0.5f, $"{test.Driver.velo} m/s");
        test.Driver.Brake = 1;
        test.Game.StepSeconds(2.5f);
        Assert.True(test.Car.DrivingDirection < -1, $"{test.Car.DrivingDirection} m/s");
    }

    [Fact]
    public void TheEngineMustRunAndPlayMustHaveBegun()
    {
        using var test = new TestCar();
        test.Drivetrain.blockWheels = true;
        test.Driver.Throttle = 1;
        test.Game.StepSeconds(3);
        Assert.InRange(test.Car.Velocity, 0, 0.05f);
        Assert.True(test.Drivetrain.rpm > 3000, "The engine revs freely.");

        test.Drivetrain.HandleGameStarted();
        test.Game.StepSeconds(2);
        Assert.True(test.Car.Velocity > 1);

        test.Car.CanDriveProperty.Value = false;
        test.Game.StepSeconds(0.1f);
        Assert.Equal(0, test.Drivetrain.rpm);
    }

    [Theory]
    [InlineData(0.2f, 0, false)]
    [InlineData(0, 1, false)]
    [InlineData(0, 0, true)]
    public void CruiseControlKeepsTheSpeedUntilTheDriverBrakesOrReverses(float brake, float handbrake, bool reverses)
    {
        using var test = new TestCar();
        test.Driver.Throttle = 1;
        test.Game.StepSeconds(6);
        test.Driver.Throttle = 0;
        test.Game.StepSeconds(0.1f);
        test.Driver.SpeedControl.Value = true;
        float speed = test.Car.Velocity;
        test.Game.StepSeconds(6);
        Assert.InRange(test.Car.Velocity, speed * 0.93f, speed * 1.07f);

        (test.Driver.Brake, test.Driver.Handbrake) = (brake, handbrake);
        if (reverses)
            test.Drivetrain.Shift(test.Drivetrain.firstReverse);
        test.Game.StepSeconds(0.1f);
        Assert.False(test.Driver.SpeedControl.Value);
    }

    [Fact]
    public void SportModeGivesAllValuesBack()
    {
        using var test = new TestCar();
        test.Game.StepSeconds(1);
        var sport = test.Car.Object.Add<CarSportMode>();
        sport.SportMode.Value = true;
        Assert.False(sport.sportMode); // it has no sound that could change

        sport.SportMode.Value = false;
        test.Car.Object.Add<SoundController>();
        float power = test.Drivetrain.maxPower, clutch = test.Drivetrain.clutchMaxTorque, time = test.Driver.steerTime;
        sport.SportMode.Value = true;
        sport.ChangeMode(true); // once is enough
        Assert.Equal((2 * power, time / 2), (test.Drivetrain.maxPower, test.Driver.steerTime));
        Assert.True(test.Drivetrain.clutchMaxTorque > 1.5f * clutch);
        test.Car.SteeringSensitivity = time *= 0.8f; // the player changes it meanwhile
        Assert.Equal(time / 2, test.Driver.steerTime, 3);
        sport.SportMode.Value = false;
        Assert.Equal(power, test.Drivetrain.maxPower, 2);
        Assert.Equal(clutch, test.Drivetrain.clutchMaxTorque, 0);
        Assert.Equal(time, test.Driver.steerTime, 3);
    }

    [Fact]
    public void SwitchesKeepTheirMeaning()
    {
        using var test = new TestCar();
        var car = test.Car;
        car.LeftBlinkers.Value = true;
        car.InvertedCameraProperty.Value = true;
        Assert.Equal((false, true), (car.LeftBlinkers.Value, car.RightBlinkers.Value)); // the same side of the screen

        car.ManualReverse = true;
        Assert.False(car.ManualReverse);
        Assert.False(test.Drivetrain.autoReverse);

        car.SteeringSensitivity = 0.7f;
        Assert.Equal(0.7f, test.Driver.steerTime);
        car.CanDrive = false;
        Assert.False(test.Driver.canDrive);
    }
}
