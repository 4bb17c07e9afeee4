namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>The same tractor with a tank that likes to lean.</summary>
internal static class GrentTankDrive
{
    public static DriveFigures Figures { get; } = Presets.Truck with
    {
        Trailer = Presets.SemiTrailer.Weighing(18000) with { CentreOfMass = new(0, 1.9f, 0) }
    };
}
