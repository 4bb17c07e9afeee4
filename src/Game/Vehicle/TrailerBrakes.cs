namespace VirovovIror.Vehicles;

/// <summary>Brakes a trailer's wheels together with those of the vehicle that pulls it.</summary>
public class TrailerBrakes : Behaviour
{
    private const float antiLockSpeed = 20 / 3.6f; // m/s

    public Car? puller;

    private Axles? axles;

    protected override void Started() => axles = Object.Get<Axles>();

    protected override void PhysicsStep()
    {
        if (puller.Alive()?.Driver is not { } driver || axles is not { } own)
            return;

        bool lets = driver.ABS && driver.velo > antiLockSpeed;
        foreach (var wheel in own.allWheels)
        {
            wheel.brake = lets && -wheel.longitudinalSlip >= 1 ? 0 : driver.brake;
            wheel.handbrake = driver.handbrakeInput;
        }
    }
}
