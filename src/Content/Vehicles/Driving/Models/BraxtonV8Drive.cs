namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>All bark, all bite.</summary>
internal static class BraxtonV8Drive
{
    public static DriveFigures Figures { get; } = Presets.Sports.Powered(520, 560) with { TractionFrom = 10, LovesToDrift = true };
}
