using Kerbline.Engine.Input;

namespace VirovovIror.Vehicles;

/// <summary>Drives by the mouse: its place steers, its buttons are throttle, brake and handbrake. For tools and trials.</summary>
public class MouseCarController : BoundCarController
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
        throttleInput = Mouse.IsDown(MouseButton.Left) ? 1 : 0;
        brakeInput = Mouse.IsDown(MouseButton.Right) ? 1 : 0;
        handbrakeInput = Mouse.IsDown(MouseButton.Middle) ? 1 : 0;
        float half = Display.Width / 2f;
        steerInput = half > 0 ? Math.Clamp((Mouse.Position.X - half) / half, -1, 1) : 0;
        clutchInput = ValueOf(clutchAxis);
        startEngineInput = Bindings.Get(startEngineButton) is { WentDown: true };
        targetGear = WantedGear();
    }
}
