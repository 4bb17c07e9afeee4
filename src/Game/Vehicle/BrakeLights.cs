namespace VirovovIror.Vehicles;

/// <summary>Brake lamps of a car and its trailers. They follow the pedal in real time, also while the game is paused.</summary>
public class BrakeLights : Behaviour
{
    /// <summary>Seconds to full strength.</summary>
    private const float riseTime = 0.1f;

    /// <summary>Strength when nobody brakes.</summary>
    public float startValue = 0.01f;
    public float intensityValue;

    private VehicleLampSet lamps = null!; // from Started on
    private Car? car;

    protected override void Started()
    {
        car = Object.Get<Car>();
        if (car == null)
        {
            Enabled = false;
            return;
        }

        lamps = VehicleLampSet.Of(car);
        intensityValue = startValue;
        lamps.Set(VehicleLamp.Brake, startValue);
    }

    protected override void Frame()
    {
        float wanted = car!.IsBraking ? startValue + 1 : startValue;
        if (intensityValue == wanted)
            return;

        intensityValue = Maths.MoveTowards(intensityValue, wanted, Clock.RealDelta / riseTime);
        lamps.Set(VehicleLamp.Brake, MathF.Min(intensityValue, 1));
    }
}
