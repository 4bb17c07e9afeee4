using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace VirovovIror.Vehicles;

/// <summary>Steers by tilting the device; a base for those who add pedals.</summary>
public class MobileCarController : CarController
{
    public TouchButton throttleButton = new();
    public TouchButton brakeButton = new();
    public TouchButton handbrakeButton = new();
    public TouchButton gearUpButton = new();
    public TouchButton gearDownButton = new();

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
        throttleButton.Show(throttleInput);
        brakeButton.Show(brakeInput);
        handbrakeButton.Show(handbrakeInput);
        gearUpButton.Show(0);
        gearDownButton.Show(0);
    }
}

/// <summary>What one sees of a pedal or lever on the screen.</summary>
public class TouchButton
{
    /// <summary>Null: nothing is seen.</summary>
    public Widget? image;

    // How much it covers: 0 to 1.
    public float alphaButtonDown = 0.2f;
    public float alphaButtonReleased = 0.3f;

    public void Show(float input) => image.Alive()?.Color = image!.Color.WithAlpha(input > 0 ? alphaButtonDown : alphaButtonReleased);
}
