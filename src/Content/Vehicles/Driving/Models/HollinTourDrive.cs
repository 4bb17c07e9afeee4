namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A coach with manners and a long tail.</summary>
internal static class HollinTourDrive
{
    public static DriveFigures Figures { get; } = Presets.Bus.Weighing(14000).Powered(430, 1600) with
    {
        CentreOfMass = new(0, 1.25f, -0.95f)
    };
}
