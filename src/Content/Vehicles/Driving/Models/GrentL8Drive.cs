namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A lorry, strong as a horse and as stubborn.</summary>
internal static class GrentL8Drive
{
    public static DriveFigures Figures { get; } = Presets.Truck.Weighing(9000).Powered(280, 1180) with
    {
        CentreOfMass = new(0, 1.2f, -0.4f),
        Understeer = 2.1f
    };
}
