using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Controls;

/// <summary>
/// How far a held key presses the pedal while the vehicle drives backwards: up to walking pace at once, and faster only while it is held
/// on, whatever the vehicle weighs; beside the place to park no faster than one can steer. Keys know no half pedal, and backwards one mostly
/// wants to park.
/// </summary>
internal sealed class BackwardsPace
{
    private const float FirstPace = 1; // m/s
    private const float Haste = 0.5f; // m/s in each second
    private const float ParkingPace = 1.1f; // m/s
    private const float Beside = 8; // metres

    /// <summary>Share of the pedal that keeps a speed, and that each missing m/s adds.</summary>
    private const float Steady = 0.15f, Push = 0.6f;

    /// <summary>The key is still pressed: with less the vehicle would brake by itself.</summary>
    private const float Least = 0.05f;

    /// <summary>m/s that the driver wants by now; 0 while he does not press.</summary>
    private float pace;

    /// <param name="control">One of <see cref="ControlNames"/>.</param>
    /// <param name="wanted">As the key is pressed, 0 to 1.</param>
    public float Ease(string control, float wanted)
    {
        if (wanted == 0 || GameManager.Instance?.Vehicle.Alive() is not Car car || !DrivesBackwards(car, control))
        {
            pace = 0;
            return wanted;
        }

        float speed = MathF.Max(0, -car.DrivingDirection);
        pace = pace == 0 ? MathF.Max(FirstPace, speed) : pace + Haste * Clock.Delta;
        if (TrafficGPS.Instance?.IsParkingPlaceWithin(Beside) == true)
            pace = MathF.Min(pace, ParkingPace);

        return Math.Clamp(Steady + Push * (pace - speed), Least, wanted);
    }

    /// <summary>With automatic gears that is the brake pedal.</summary>
    private static bool DrivesBackwards(Car car, string control) =>
        car.Drivetrain.gear == car.Drivetrain.firstReverse
        && control == (car.Drivetrain.autoReverse ? ControlNames.Brakes : ControlNames.Throttle)
        && car.CarController.reverse == car.Drivetrain.autoReverse;
}
