using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>Faster than its own shadow; all wheels pull.</summary>
internal static class ZerithDrive
{
    public static DriveFigures Figures { get; } = Presets.Sports.Weighing(1400) with
    {
        EngineBrake = 0.02f,
        BendHelp = 0.25f,
        Leans = true,
        Wing = 1.2f,
        ReverseThrottle = 0.25f,
        Engine = Presets.Sports.Engine! with { Power = 820, PowerRpm = 7800, Torque = 800, TorqueRpm = 7000, MostRpm = 8500 },
        Gears = Presets.Sports.Gears! with { Driven = Drivetrain.Transmissions.AWD, UpRpm = 7900, ShiftTime = 0.2f }
    };
}
