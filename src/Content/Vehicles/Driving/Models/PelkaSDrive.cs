namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A tiny town car that turns on a plate.</summary>
internal static class PelkaSDrive
{
    public static DriveFigures Figures { get; } = Presets.Family.Weighing(900).Powered(75, 130).Steering(40) with
    {
        CentreOfMass = new(0, 0.65f, 0)
    };
}
