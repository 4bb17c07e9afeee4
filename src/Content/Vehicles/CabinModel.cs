using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>What the driver needs. Seats, dashboard and pillars are part of the finest body.</summary>
public sealed record CabinModel
{
    /// <summary>Metres that shapes behind dark glass may be off.</summary>
    private const float Dim = 0.008f;

    /// <summary>The driver's eyes.</summary>
    public required Vector3 Eyes { get; init; }

    /// <summary>Turns about its own z axis, which points from the driver along the column.</summary>
    public required Mesh SteeringWheel { get; init; }

    public required Vector3 SteeringWheelPlace { get; init; }

    public required Quaternion SteeringWheelRotation { get; init; }

    /// <summary>Somebody with his hands on the steering wheel. His clothes are painted.</summary>
    public Mesh Driver => field ??= SittingDriver.Make(this);

    /// <summary>The same, as one sees them from outside through the glass.</summary>
    public Mesh SteeringWheelOutside => field ??= new LateMesh(SteeringWheel, () => SimplerMesh.Of(SteeringWheel, Dim)) { Name = $"{SteeringWheel.Name}, outside" };

    public Mesh DriverOutside => field ??= new LateMesh(Driver, () => SimplerMesh.Of(Driver, Dim)) { Name = "Driver, outside" };

    public required IReadOnlyList<DialModel> Dials { get; init; }

    /// <summary>Speed in figures, gear and blinkers.</summary>
    public required MapScreenModel Readings { get; init; }

    /// <summary>Null: the driver has none.</summary>
    public MapScreenModel? Map { get; init; }

    /// <summary>Inner one first, then left and right; the inner one may be missing.</summary>
    public required IReadOnlyList<MirrorModel> Mirrors { get; init; }
}
