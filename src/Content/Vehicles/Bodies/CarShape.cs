using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>All numbers of one passenger car. <see cref="CarBody"/> makes the model from them.</summary>
internal sealed record CarShape
{
    public required string Name { get; init; }

    public required Color Paint { get; init; }

    public required Loft Tub { get; init; }

    /// <summary>Stands in the tub; its lower edge lies below the tub's deck.</summary>
    public required Loft Cabin { get; init; }

    /// <summary>Patches of the nose reach back to here, those of the tail forward to there.</summary>
    public required double NoseFrom { get; init; }

    public required double TailFrom { get; init; }

    public required Patch[] Patches { get; init; }

    /// <summary>Gaps between doors, wings and lids: lines of points.</summary>
    public required (Side Side, double[] Points)[] Seams { get; init; }

    /// <summary>Height up to which the sills are dark.</summary>
    public double Sill { get; init; } = 0.245;

    public required WheelPair FrontAxle { get; init; }

    public required WheelPair RearAxle { get; init; }

    /// <summary>The plate has room for six signs, such as "AV 707".</summary>
    public required string PlateText { get; init; }

    /// <summary>Heights of the number plates.</summary>
    public required double FrontPlate { get; init; }

    public required double RearPlate { get; init; }

    /// <summary>Middle and size of the right wing mirror.</summary>
    public required Vector3 Mirror { get; init; }

    public Vector3 MirrorSize { get; init; } = new(0.20f, 0.125f, 0.11f);

    /// <summary>Width of the mirror's rounded edges, and the flat part of its back that holds the glass.</summary>
    public float MirrorBevel => MirrorSize.Z * 0.3f;

    public Vector2 MirrorGlass => new(MirrorSize.X - 1.9f * MirrorBevel, MirrorSize.Y - 1.9f * MirrorBevel);

    /// <summary>z and y of each door handle.</summary>
    public (double Z, double Y)[] Handles { get; init; } = [];

    /// <summary>Right ends of the exhausts; mirrored when there are two.</summary>
    public Vector3[] Exhausts { get; init; } = [];

    public required CarInterior Interior { get; init; }

    /// <summary>Openings in the deck, seen from above.</summary>
    public Outline[] Cuts { get; init; } = [];

    /// <summary>Spoilers, rails, racks.</summary>
    public Action<MeshBuilder, int>? Extras { get; init; }

    public Vector3 FrontPlatePlace => new(0, (float)FrontPlate, Tub.EndAt((float)FrontPlate, isFront: true) + 0.016f);

    public Vector3 RearPlatePlace => new(0, (float)RearPlate, Tub.EndAt((float)RearPlate, isFront: false) - 0.016f);

    /// <summary>
    /// Stretches of the floor from front to rear with the half width that is free there: the wheels need their room.
    /// </summary>
    /// <param name="inset">From the skin inwards.</param>
    public IEnumerable<(float From, float To, float Start, float End)> Floor(float from, float to, float y, float inset)
    {
        var breaks = new List<float> { from };
        foreach (var axle in new[] { FrontAxle, RearAxle })
        {
            foreach (int side in new[] { 1, -1 }) breaks.Add((float)(axle.Z + side * (axle.Arch.Radius + 0.01)));
        }

        breaks.Add(to);
        breaks = [.. breaks.Where(z => z <= from && z >= to).OrderDescending()];
        for (int i = 0; i + 1 < breaks.Count; i++)
        {
            float middle = (breaks[i] + breaks[i + 1]) / 2;
            var wheel = new[] { FrontAxle, RearAxle }.FirstOrDefault(axle => Math.Abs(axle.Z - middle) < axle.Arch.Radius);
            const int Parts = 3;
            for (int k = 0; k < Parts; k++)
            {
                float a = breaks[i] + (breaks[i + 1] - breaks[i]) * k / Parts, b = breaks[i] + (breaks[i + 1] - breaks[i]) * (k + 1) / Parts;
                yield return (a, b, Free(a), Free(b));
            }

            float Free(float z) => wheel == null
                ? Tub.SideAt(z, y) - inset
                : (float)(wheel.Track / 2 - wheel.Wheel.Width / 2 - 0.06);
        }
    }

    /// <summary>Half width between the rear wheels' tubs.</summary>
    public float BetweenRearWheels => (float)(RearAxle.Track / 2 - RearAxle.Wheel.Width / 2 - 0.06);

    /// <summary>Where a trailer hangs; null: no tow bar.</summary>
    public Vector3? Coupling { get; init; }
}
