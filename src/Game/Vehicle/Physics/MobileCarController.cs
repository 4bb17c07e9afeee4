using Kerbline.Engine.Input;

namespace VirovovIror.Vehicles;

/// <summary>Steers by tilting the device; a base for those who add pedals.</summary>
public class MobileCarController : CarController
{
    protected override void GetInput(
        out float throttleInput,
        out float brakeInput,
        out float steerInput,
        out float handbrakeInput,
        out float clutchInput,
        out bool startEngineInput,
        out int targetGear)
    {
        throttleInput = brakeInput = handbrakeInput = clutchInput = 0;
        steerInput = Math.Clamp(-MotionSensor.Acceleration.Y, -1, 1);
        startEngineInput = false;
        targetGear = CurrentGear;
    }
}
