namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>Carries anything, hurries never.</summary>
internal static class MarnikEstateDrive
{
    public static DriveFigures Figures { get; } = Presets.Family.Weighing(1500).Powered(170, 280);
}
