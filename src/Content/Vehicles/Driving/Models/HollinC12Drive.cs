namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A city bus; swings out before it swings in.</summary>
internal static class HollinC12Drive
{
    public static DriveFigures Figures { get; } = Presets.Bus;
}
