using static VirovovIror.Vehicles.CarDynamics.Tires;

namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A suit with running shoes.</summary>
internal static class LindenMSDrive
{
    public static DriveFigures Figures { get; } = Presets.Sports.Weighing(1600).Powered(340, 320).On(sport_front, sport_rear);
}
