namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>The estate with a holiday behind it and an engine that pulls more.</summary>
internal static class MarnikCaravanDrive
{
    public static DriveFigures Figures { get; } = MarnikEstateDrive.Figures.Powered(170, 340) with
    {
        Trailer = Presets.CarTrailer.Weighing(1300) with { CentreOfMass = new(0, 0.85f, 0.1f), DragArea = 3 }
    };
}
