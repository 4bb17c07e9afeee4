namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Where things stand inside a car.</summary>
internal sealed record CarInterior
{
    /// <summary>The driver's hips: the middle of the seat's rear edge.</summary>
    public required Vector3 Driver { get; init; }

    /// <summary>z of the rear edges of further rows.</summary>
    public double[] Rows { get; init; } = [];

    /// <summary>Seats in each further row.</summary>
    public int Across { get; init; } = 3;

    /// <summary>Height and rear edge of the dashboard.</summary>
    public required double DashTop { get; init; }

    public required double DashRear { get; init; }

    /// <summary>Foot of the windscreen in the middle.</summary>
    public required double DashFront { get; init; }

    /// <summary>Where the room for luggage ends.</summary>
    public required double RearEnd { get; init; }

    public double Floor { get; init; } = 0.28;

    /// <summary>The driver's eyes above the hips and before them.</summary>
    public Vector2 Eyes { get; init; } = new(0.70f, 0.12f);

    public required CabinLook Look { get; init; }

    /// <summary>Middle of the inner mirror; null: none.</summary>
    public Vector3? Mirror { get; init; }
}
