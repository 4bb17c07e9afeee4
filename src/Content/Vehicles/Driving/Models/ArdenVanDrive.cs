namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>Seven seats; tall, so it leans.</summary>
internal static class ArdenVanDrive
{
    public static DriveFigures Figures { get; } = Presets.Family.Weighing(1900).Powered(150, 340) with
    {
        CentreOfMass = new(0, 0.65f, 0.1f)
    };
}
