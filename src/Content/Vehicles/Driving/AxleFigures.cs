using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Springs, brakes and tyres of one axle; each value for one wheel. Newtons, metres, kilograms, degrees.</summary>
public sealed record AxleFigures
{
    public required CarDynamics.Tires Tyre { get; init; }

    /// <summary>kPa.</summary>
    public float Pressure { get; init; } = 200;

    /// <summary>The whole wheel.</summary>
    public required float WheelWeight { get; init; }

    public required float Travel { get; init; }

    public required float Spring { get; init; }

    /// <summary>Damper when the spring is pressed in, and when it comes out.</summary>
    public required float Bump { get; init; }

    public required float Rebound { get; init; }

    public float AntiRoll { get; init; }

    public float Steering { get; init; }

    /// <summary>Nm; the balance between the axles comes on top.</summary>
    public required float Brake { get; init; }

    public float HandBrake { get; init; }

    public float ForwardGrip { get; init; } = 1;

    public float SidewaysGrip { get; init; } = 1;

    /// <summary>The same axle for another load: it stands as high and feels as firm.</summary>
    public AxleFigures For(float factor) => this with
    {
        Spring = Spring * factor,
        Bump = Bump * factor,
        Rebound = Rebound * factor,
        AntiRoll = AntiRoll * factor,
        Brake = Brake * factor,
        HandBrake = HandBrake * factor
    };
}
