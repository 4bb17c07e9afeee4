using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Scoring;

/// <summary>
/// Where sliding is what counts, the helps that prevent it rest: the wheels turn as far as the driver steers, none is braked to straighten
/// the car, and the driven ones may spin a little. So full lock and full throttle end in a long slide, and not in a spin. Who lets go of
/// the wheel wants to go straight on, and is helped at any speed.
/// </summary>
public class SlidingCar : Behaviour
{
    private const float letGo = 0.05f; // of full steering

    /// <summary>Share of its turning that a car loses in a second without being steered: patches of ice lead it astray.</summary>
    private const float calm = 4;

    /// <summary>Slip that traction control allows beyond the best grip. More ends in a spin, less in a bend.</summary>
    public float spin = 0.5f;

    private GameManager? level;
    private CarController? driver;
    private (bool Steering, bool Stability, float StableFrom, float Spin) usual;

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.LevelLoaded += Loosen;
    }

    protected override void Destroyed()
    {
        level?.LevelLoaded -= Loosen;
        GiveBack();
    }

    protected override void PhysicsStep()
    {
        if (driver.Alive() is not { } current)
            return;

        bool isStraight = MathF.Abs(current.steerInput) < letGo;
        (current.ESP, current.externalTCSThreshold) = (isStraight, isStraight ? usual.Spin : spin);
        if (isStraight && current.Object.Get<Body>() is { } body)
            body.AddTorque(-body.AngularVelocity.Y * calm * body.Inertia.Y * Vector3.UnitY);
    }

    private void Loosen()
    {
        GiveBack();
        driver = (level!.Vehicle as Car)?.Driver;
        if (driver == null)
            return;

        usual = (driver.steerAssistance, driver.ESP, driver.ESPMinVelocity, driver.externalTCSThreshold);
        (driver.steerAssistance, driver.ESPMinVelocity) = (false, 0);
    }

    private void GiveBack()
    {
        if (driver.Alive() is { } last)
            (last.steerAssistance, last.ESP, last.ESPMinVelocity, last.externalTCSThreshold) = usual;

        driver = null;
    }
}
