using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Driving;

/// <summary>Hands and feet that do as they are told, for measurements and tests.</summary>
public sealed class ScriptedDriver : CarController
{
    public float Throttle { get; set; }

    public float Brake { get; set; }

    /// <summary>-1 left, 1 right.</summary>
    public float Steer { get; set; }

    public float HandBrake { get; set; }

    protected override void GetInput(
        out float throttleInput,
        out float brakeInput,
        out float steerInput,
        out float handbrakeInput,
        out float clutchInput,
        out bool startEngineInput,
        out int targetGear)
    {
        (throttleInput, brakeInput, steerInput, handbrakeInput) = (Throttle, Brake, Steer, HandBrake);
        (clutchInput, startEngineInput, targetGear) = (0, false, CurrentGear);
    }
}
