using Kerbline.Engine.Input;

namespace VirovovIror.Vehicles;

/// <summary>Drives by bindings of keys and pads, for tools and trials.</summary>
public class AxisCarController : BoundCarController
{
    public string throttleAxis = "Throttle";
    public string brakeAxis = "Brake";

    /// <summary>To the right, and to the left.</summary>
    public string steerAxis = "Horizontal";
    public string steerLeftAxis = "HorizontalLeft";
    public string handbrakeAxis = "Handbrake";

    protected override void GetInput(
        out float throttleInput,
        out float brakeInput,
        out float steerInput,
        out float handbrakeInput,
        out float clutchInput,
        out bool startEngineInput,
        out int targetGear)
    {
        throttleInput = ValueOf(throttleAxis);
        brakeInput = ValueOf(brakeAxis);
        steerInput = ValueOf(steerAxis) - ValueOf(steerLeftAxis);
        handbrakeInput = ValueOf(handbrakeAxis);
        clutchInput = ValueOf(clutchAxis);
        startEngineInput = Bindings.Get(startEngineButton) is { IsDown: true };
        targetGear = WantedGear();
    }
}
