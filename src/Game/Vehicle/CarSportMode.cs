using Kerbline.Engine.Drawing;
using Velmorin;

namespace VirovovIror.Vehicles;

/// <summary>
/// Another character at the press of a button: more power, longer gears, quicker steering and shifting, a louder engine, and flames from
/// the exhausts. Switching it off gives all values back.
/// </summary>
public class CarSportMode : Behaviour
{
    /// <summary>Child whose own children are the flames.</summary>
    public const string FlamesName = "Flames";

    private const float throttleTime = 0.5f; // seconds between two looks at the pedal

    /// <summary>What is applied now.</summary>
    public bool sportMode;

    // Factors; 0 leaves a value alone.
    public float maxPower = 2;
    public float maxTorque = 2;
    public float shiftTime = 0.5f;
    public float finalDriveRatio = 0.8f;
    public float steerReleaseTime = 0.5f;
    public float steerTime = 0.5f;
    public float veloSteerReleaseTime = 0.5f;
    public float veloSteerTime = 0.5f;
    public float engineThrottlePitchFactor = 1.5f;

    // For front and rear axle alike.
    public float forwardGripFactor = 1;
    public float sidewaysGripFactor = 1;
    public float brakeFrictionTorque = 1;
    public float suspensionRate = 1;
    public float bumpRate = 1;
    public float reboundRate = 1;

    private Particles[] flames = [];
    private FrameTask? throttle;

    /// <summary>The player's switch.</summary>
    public SmartProperty<bool> SportMode { get; private set; } = new();

    public void ChangeMode(bool value)
    {
        if (Object.Get<CarController>() is not { } controller || Object.Get<Drivetrain>() is not { } drivetrain
            || Object.Get<SoundController>() is not { } sound || Object.Get<Axles>() is not { } axles
            || Object.Get<CarDynamics>() is not { } dynamics)
        {
            Log.Warning("Missing some car component", this);
            return;
        }

        if (value == sportMode)
            return;

        sportMode = value;
        Scale(ref drivetrain.maxPower, maxPower);
        Scale(ref drivetrain.maxTorque, maxTorque);
        Scale(ref drivetrain.shiftTime, shiftTime);
        Scale(ref drivetrain.finalDriveRatio, finalDriveRatio);
        for (int i = 0; i < drivetrain.torqueRPMValues.Count; i++)
            drivetrain.torqueRPMValues[i] *= new Vector2(1, Factor(maxTorque));

        Scale(ref controller.steerReleaseTime, steerReleaseTime);
        Scale(ref controller.steerTime, steerTime);
        Scale(ref controller.veloSteerReleaseTime, veloSteerReleaseTime);
        Scale(ref controller.veloSteerTime, veloSteerTime);
        Scale(ref sound.engineThrottlePitchFactor, engineThrottlePitchFactor);
        Scale(axles.frontAxle);
        Scale(axles.rearAxle);
        dynamics.SetWheelsParams();
        dynamics.SetBrakes();
        dynamics.SetTiresType();
        drivetrain.CalcValues(drivetrain.curveFactor, drivetrain.engineTorqueFromFile);
        drivetrain.CalcClutchTorque();
        drivetrain.CalcIdleThrottle();
        ShowFlames(value);
    }

    protected override void Created()
    {
        SportMode = DriverValues.Of(this, PropertyKeys.SportMode);
        SportMode.ValueChanged += ChangeMode;
        SportMode.Value = false;
        if (Transform.FindChild(FlamesName) is { } home)
            flames = home.Object.GetAllInChildren<Particles>(inactiveToo: true);
    }

    protected override void Destroyed()
    {
        SportMode.ValueChanged -= ChangeMode;
        throttle?.Stop();
    }

    private float Factor(float factor) => factor == 0 ? 1 : sportMode ? factor : 1 / factor;

    private void Scale(ref float value, float factor) => value *= Factor(factor);

    private void Scale(Axle axle)
    {
        Scale(ref axle.forwardGripFactor, forwardGripFactor);
        Scale(ref axle.sidewaysGripFactor, sidewaysGripFactor);
        Scale(ref axle.brakeFrictionTorque, brakeFrictionTorque);
        Scale(ref axle.suspensionRate, suspensionRate);
        Scale(ref axle.bumpRate, bumpRate);
        Scale(ref axle.reboundRate, reboundRate);
    }

    private void ShowFlames(bool on)
    {
        throttle?.Stop();
        foreach (var flame in flames)
        {
            if (on)
                flame.Play();
            else
                flame.Stop();
        }

        if (on)
            throttle = RunTask(FollowThrottle());
    }

    private IEnumerator<Wait> FollowThrottle()
    {
        while (true)
        {
            bool isPressed = Object.Get<CarController>() is { throttle: >= 0.5f };
            foreach (var flame in flames)
            {
                (flame.Rate, flame.StartSize, flame.Life) =
                    isPressed ? (40, new Spread(0.3f), new Spread(0.2f)) : (10, new Spread(0.1f), new Spread(0.1f));
            }

            yield return Wait.Seconds(throttleTime);
        }
    }
}
