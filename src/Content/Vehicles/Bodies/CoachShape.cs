using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>An axle of a heavy vehicle.</summary>
/// <param name="Across">From the centre line to the middle of the wheel, or of its pair.</param>
internal sealed record HeavyAxle(double Z, double Across, IWheelShape Wheel, bool Steers);

/// <summary>
/// All numbers of a bus or of a lorry's cab: one loft with everything cut into it. <see cref="CoachBody"/> makes the model.
/// </summary>
internal sealed record CoachShape
{
    public required string Name { get; init; }

    public required Color Paint { get; init; }

    public required string PlateText { get; init; }

    public required Loft Body { get; init; }

    /// <summary>On both sides.</summary>
    public required Patch[] Patches { get; init; }

    /// <summary>On one side only, after the common ones.</summary>
    public Patch[] RightPatches { get; init; } = [];

    public Patch[] LeftPatches { get; init; } = [];

    public (Side Side, double[] Points)[] Seams { get; init; } = [];

    public required HeavyAxle[] Axles { get; init; }

    public required WheelArch[] Arches { get; init; }

    /// <summary>y and z of the plates.</summary>
    public required (double Y, double Z) FrontPlate { get; init; }

    public required (double Y, double Z) RearPlate { get; init; }

    /// <summary>Height of the lower edge of its glass.</summary>
    public required double Windscreen { get; init; }

    /// <summary>Right wing mirror: middle and size.</summary>
    public required Vector3 Mirror { get; init; }

    public required Vector3 MirrorSize { get; init; }

    /// <summary>Seats, floor, people within the body: only in the finest level, with their own light.</summary>
    public required Action<MeshBuilder, Loft> Inside { get; init; }

    /// <summary>Roof units, displays, frames, tanks.</summary>
    public required Action<MeshBuilder, int> Extras { get; init; }

    /// <summary>Middle of the steering wheel and radius; the eyes are above and behind it.</summary>
    public required Vector3 SteeringWheel { get; init; }

    public required Vector3 Eyes { get; init; }

    public required CabinLook Look { get; init; }

    /// <summary>The solid parts, without wheels.</summary>
    public required Bounds[] Boxes { get; init; }

    public Vector3[] Exhausts { get; init; } = [];

    public required Vector3 Engine { get; init; }

    public Vector3? Coupling { get; init; }

    /// <summary>Lamps that are not part of the loft, right side; the left ones are mirrored.</summary>
    public LampPlace[] MoreLamps { get; init; } = [];
}
