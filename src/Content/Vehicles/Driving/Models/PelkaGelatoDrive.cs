namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>An ice-cream van: small engine, tall body.</summary>
internal static class PelkaGelatoDrive
{
    public static DriveFigures Figures { get; } = Presets.Family.Weighing(1200).Powered(75, 130) with
    {
        CentreOfMass = new(0, 0.82f, 0.1f)
    };
}
