namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>An honest hatchback; forgives everything but haste.</summary>
internal static class TorvanT150Drive
{
    public static DriveFigures Figures { get; } = Presets.Family;
}
