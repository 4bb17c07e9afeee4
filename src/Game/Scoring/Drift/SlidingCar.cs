using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Scoring;

/// <summary>
/// Where sliding is what counts, the helps that prevent it rest: the wheels turn as far as the driver steers, none is braked to straighten
/// the car, and the driven ones may spin a little. So full lock and full throttle end in a long slide, and not in a spin.
/// </summary>
public class SlidingCar : Behaviour
{
    /// <summary>Slip that traction control allows beyond the best grip. More ends in a spin, less in a bend.</summary>
    public float spin = 0.5f;

    private GameManager? level;
    private CarController? driver;
    private (bool Steering, bool Stability, float Spin) usual;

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

    private void Loosen()
    {
        GiveBack();
        driver = (level!.Vehicle as Car)?.Driver;
        if (driver == null)
            return;

        usual = (driver.steerAssistance, driver.ESP, driver.externalTCSThreshold);
        (driver.steerAssistance, driver.ESP, driver.externalTCSThreshold) = (false, false, spin);
    }

    private void GiveBack()
    {
        if (driver.Alive() is { } last)
            (last.steerAssistance, last.ESP, last.externalTCSThreshold) = usual;

        driver = null;
    }
}
