namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A village bus that knows everybody.</summary>
internal static class HollinM8Drive
{
    public static DriveFigures Figures { get; } = Presets.Bus.Weighing(7000).Powered(210, 800).Steering(45) with
    {
        CentreOfMass = new(0, 1.05f, -0.6f),
        Understeer = 1.5f
    };
}
