using static VirovovIror.Vehicles.CarDynamics.Tires;

namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>Light, low, a little vain.</summary>
internal static class KestoCXDrive
{
    public static DriveFigures Figures { get; } = Presets.Sports.Weighing(1300).Powered(320, 350).On(sport_front, sport_rear) with { BendHelp = 0.2f, Leans = true };
}
