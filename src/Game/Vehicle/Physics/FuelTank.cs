using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>
/// A tank below the car; it weighs on it and grows lighter. A car without any never runs dry. Litres, kilograms.
/// </summary>
public class FuelTank : Behaviour
{
    private Drivetrain? drivetrain;
    private Body? body;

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

    protected override void Started()
    {
        drivetrain = Object.GetInParents<Drivetrain>();
        if (drivetrain == null || drivetrain.Object.Get<Body>() is not { } carBody)
        {
            Log.ErrorFormat(this, "A fuel tank needs a car above it.");
            return;
        }

        Object.Layer = carBody.Object.Layer;
        if (Object.Get<BoxShape>() == null)
            Object.Add<BoxShape>(box => box.Size = new Vector3(0.7f, 0.25f, 0.6f));

        body = Object.Get<Body>() ?? Object.Add<Body>();
        body.MaySleep = false;
        Weigh();
        Object.Add<Weld>(weld => weld.Other = carBody);
    }

    protected override void PhysicsStep()
    {
        if (drivetrain.Alive() is not { } engine || tankCapacity <= 0)
            return;

        if (engine.rpm >= 20)
            currentFuel -= engine.istantConsumption * Clock.Step / engine.fuelTanks.Length;

        Weigh();
    }

    private void Weigh()
    {
        float mass = tankWeight + fuelDensity * currentFuel;
        if (body != null && MathF.Abs(body.Mass - mass) > 0.01f)
            body.Mass = mass;
    }
}
