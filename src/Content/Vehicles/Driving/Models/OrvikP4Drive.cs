using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A pick-up for work, with a trailer behind it.</summary>
internal static class OrvikP4Drive
{
    public static DriveFigures WithBox { get; } = Alone with
    {
        Trailer = Presets.CarTrailer with { CentreOfMass = new(0, 0.75f, -0.45f), DragArea = 3 }
    };

    /// <summary>Two axles.</summary>
    public static DriveFigures WithBoat { get; } = Alone with
    {
        Trailer = Presets.CarTrailer.Weighing(1100).OnAxles(2) with { CentreOfMass = new(0, 0.85f, 0), DragArea = 2.5f }
    };

    private static DriveFigures Alone => Presets.Family.Weighing(2000).Powered(180, 380) with
    {
        CentreOfMass = new(0, 0.75f, 0.15f),
        DragArea = 2.8f,
        Gears = Presets.Family.Gears! with { Driven = Drivetrain.Transmissions.RWD }
    };
}
