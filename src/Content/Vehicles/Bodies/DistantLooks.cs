using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// The simpler looks of a vehicle for greater distances. Each differs from the one before it by less than a pixel, so nobody sees
/// them change.
/// </summary>
/// <param name="Open">From so many metres on fine details of the open body go.</param>
/// <param name="Closed">From here on one no longer looks through the glass.</param>
/// <param name="Whole">From here on each look carries its own still wheels.</param>
internal sealed record DistantLooks(float Open, float Closed, params float[] Whole)
{
    /// <summary>For each metre of distance: about the width of a pixel.</summary>
    private const float Tolerance = 0.0013f;

    /// <summary>The same for bodies that are near enough to be looked at.</summary>
    private const float ClosedTolerance = 0.0007f, OpenTolerance = 0.0009f;

    /// <summary>Metres in the shadow map.</summary>
    private const float ShadowTolerance = 0.07f;

    /// <param name="open">The finest body.</param>
    /// <param name="closed">With dark glass and nothing inside.</param>
    /// <param name="wheels">Without those of a trailer.</param>
    public (DetailLevel[] Levels, Mesh Shadow) Make(Mesh open, Mesh closed, IReadOnlyList<WheelModel> wheels)
    {
        var whole = WithWheels(closed, wheels);
        var levels = new List<DetailLevel>
        {
            new(Open, SimplerMesh.Of(Softened(open), Open * OpenTolerance, $"{open.Name} open", IsOnPlate)),
            new(Closed, SimplerMesh.Of(closed, Closed * ClosedTolerance, closed.Name))
        };
        foreach (float start in Whole)
            levels.Add(new DetailLevel(start, whole = SimplerMesh.Of(whole, start * Tolerance, $"{open.Name} {start}")));

        return ([.. levels], SimplerMesh.OutlineOf(levels[2].Mesh!, ShadowTolerance, $"{open.Name} shadow"));
    }

    /// <summary>They end where the body carries still ones.</summary>
    /// <param name="reach">Of the wheels from the middle of the vehicle, from where the body's distance is counted.</param>
    public DetailLevel[] MakeWheels(Mesh fine, Mesh simple, float reach) =>
    [
        new(Open, SimplerMesh.Of(fine, Open * 1.4f * OpenTolerance, $"{fine.Name} open")), new(Closed, SimplerMesh.Of(simple, Closed * ClosedTolerance, simple.Name)),
        new(Whole[0] + reach, null)
    ];

    /// <summary>Gaps thinner than a pixel would look like dotted lines.</summary>
    private static Mesh Softened(Mesh open)
    {
        var soft = open.Copy();
        foreach (ref var vertex in soft.EditVertices())
        {
            if (vertex.Finish == Finishes.Shut) vertex.Finish = Finishes.FarShut;
        }

        return soft;
    }

    private static bool IsOnPlate(Finish finish) => finish == Finishes.PlateInk || finish == Finishes.PlateBlue || finish == Finishes.Plate;

    private static Mesh WithWheels(Mesh body, IReadOnlyList<WheelModel> wheels)
    {
        var builder = new MeshBuilder();
        builder.Add(body);
        foreach (var wheel in wheels)
            StillWheel.Add(builder, wheel);

        builder.Tidy();
        return builder.Build(body.Name);
    }
}
