using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>
/// A tank below the car, part of its weight, which grows lighter as the engine drinks. A car without any never runs dry. Litres, kilograms.
/// </summary>
public class FuelTank : Behaviour
{
    private const float leastChange = 0.05f;

    private Drivetrain? drivetrain;
    private Body? body;
    private float weighed; // part of the body's mass

    public float tankCapacity
    {
        get;
        set
        {
            field = MathF.Max(0, value);
            currentFuel = currentFuel;
        }
    } = 50;

    public float currentFuel { get; set => field = Math.Clamp(value, 0, tankCapacity); } = 50;

    public float tankWeight { get; set => field = MathF.Max(0.001f, value); } = 10;

    public float fuelDensity { get; set => field = MathF.Max(0, value); } = 0.73722f;

    private float Weight => tankWeight + fuelDensity * currentFuel;

    protected override void Started()
    {
        drivetrain = Object.GetInParents<Drivetrain>();
        body = drivetrain?.Object.Get<Body>();
        weighed = Weight;
        if (body == null)
            Log.ErrorFormat(this, "A fuel tank needs a car above it.");
    }

    protected override void PhysicsStep()
    {
        if (drivetrain.Alive() is not { } engine || body.Alive() is not { } car)
            return;

        if (engine.rpm >= 20)
            currentFuel -= engine.istantConsumption * Clock.Step / engine.fuelTanks.Length;

        float change = Weight - weighed;
        if (MathF.Abs(change) < leastChange)
            return;

        car.Mass += change;
        weighed += change;
    }
}
