using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>
/// Speed as a number and a needle, in the player's unit; on cars with a second needle the engine's speed, too. The number turns red above
/// the limit. Angles are degrees to the left.
/// </summary>
public class SpeedMeter : Element
{
    /// <summary>Hundreds of revolutions a minute at the end of the scale.</summary>
    private const float fastestEngine = 70;

    /// <summary>So near to the target, in units of the display, the number is there.</summary>
    private const float arrived = 0.1f;

    private GameManager? level;
    private Car? currentCar;
    private SmartProperty<bool> isInMiles = new(false);
    private float speed;
    private float speedRate;
    private float rpm;
    private float rpmRate;

    public Transform? diskArrow;
    public Transform? tachometerArrow;
    public Label speedValue = null!;

    /// <summary>At the end of the scale, in the player's unit.</summary>
    public float maxSpeedOnMeter = 200;
    public bool smooth = true;

    /// <summary>Seconds.</summary>
    public float smoothTime = 0.15f;
    public float minSpeedArrowRotation = -40;
    public float maxSpeedArrowRotation = 160;
    public float minEngineArrowRotation = 90;
    public float maxEngineArrowRotation = -140;

    /// <summary>Of the number.</summary>
    public Color defaultColor = Color.White;
    public Color red = new(1, 0, 0);

    protected override void Created()
    {
        isInMiles = PropertyKeys.MphSpeedUnit.Property;
        level = GameManager.Instance;
        level?.VehicleLoaded += Reset;
        Reset();
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= Reset;

    protected override void Frame()
    {
        if (level.Alive()?.Vehicle.Alive() is not { } vehicle)
            return;

        if (float.IsNaN(speed + speedRate))
            (speed, speedRate, rpm, rpmRate) = (0, 0, 0, 0);

        float unit = isInMiles.Value ? SpeedUnitSettings.kmhToMph : 1;
        float target = MathF.Truncate(MathF.Abs(vehicle.Velocity * SpeedUnitSettings.unitToKm * unit));
        speed = Follow(speed, target, ref speedRate);
        ShowSpeed(MathF.Abs(speed - target) < arrived ? target : speed);
        if (tachometerArrow == null || currentCar.Alive() is not { } car)
            return;

        rpm = Follow(rpm, MathF.Abs(car.Drivetrain.rpm / 100), ref rpmRate);
        Turn(tachometerArrow, Maths.Lerp(minEngineArrowRotation, maxEngineArrowRotation, Math.Clamp(rpm / fastestEngine, 0, 1)));
    }

    private void Reset()
    {
        (speed, speedRate, rpmRate) = (0, 0, 0);
        currentCar = level?.Vehicle.Alive() as Car;
        ShowSpeed(0);
    }

    /// <summary>While game time stands, only a rewind changes the speed, and that at once.</summary>
    private float Follow(float value, float target, ref float rate) =>
        smooth && Clock.Scale > 0 ? Maths.Follow(value, target, ref rate, smoothTime, Clock.Delta) : target;

    private void ShowSpeed(float value)
    {
        int whole = (int)value;
        Span<char> digits = stackalloc char[8];
        whole.TryFormat(digits, out int length);
        speedValue.SetText(digits[..length]);
        speedValue.Color = TrafficGPS.Instance is { CurrentSpeedLimit: var limit } && limit < whole ? red : defaultColor;
        if (diskArrow != null)
            Turn(diskArrow, Maths.Lerp(minSpeedArrowRotation, maxSpeedArrowRotation, Math.Clamp(value / maxSpeedOnMeter, 0, 1)));
    }

    private static void Turn(Transform needle, float angle) =>
        needle.LocalAngles = new Vector3(0, 0, float.IsNaN(angle) ? 0 : angle);
}
