using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Gearbox, clutch and the wheels that are driven.</summary>
public sealed record GearFigures
{
    public required Drivetrain.Transmissions Driven { get; init; }

    /// <summary>From first gear on.</summary>
    public required float[] Ratios { get; init; }

    /// <summary>Above 0.</summary>
    public required float Reverse { get; init; }

    public required float Final { get; init; }

    public required float Inertia { get; init; }

    /// <summary>Turns a minute at which the gearbox changes.</summary>
    public required float DownRpm { get; init; }

    public required float UpRpm { get; init; }

    /// <summary>Seconds.</summary>
    public required float ShiftTime { get; init; }

    /// <summary>Turns a minute at which the clutch closes and opens.</summary>
    public required float CloseRpm { get; init; }

    public required float OpenRpm { get; init; }
}
