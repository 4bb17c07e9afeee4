namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Metric horsepower, Nm, turns a minute, kg m².</summary>
public sealed record EngineFigures
{
    public required float Power { get; init; }

    public required float PowerRpm { get; init; }

    public required float Torque { get; init; }

    public required float TorqueRpm { get; init; }

    public required float IdleRpm { get; init; }

    public required float MostRpm { get; init; }

    public required float Inertia { get; init; }

    /// <summary>Share of the torque at most power.</summary>
    public required float Friction { get; init; }

    /// <summary>Litres on 100 km at <see cref="FuelSpeed"/>, in true km/h.</summary>
    public required float Fuel { get; init; }

    public float FuelSpeed { get; init; } = 90;

    /// <summary>Litres that it has with it; they are part of the vehicle's weight.</summary>
    public float Tank { get; init; } = 50;
}
