using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// The simpler looks of a vehicle for greater distances. Each differs from the one before it by less than a pixel, so nobody sees
/// them change. They are made when they are first seen.
/// </summary>
/// <param name="Open">From each of these metres on a simpler body that one can still look into. The first looks like the finest.</param>
/// <param name="Closed">From here on one no longer looks through the glass.</param>
/// <param name="Whole">From each of these on a simpler look that carries its own still wheels.</param>
internal sealed record DistantLooks(float[] Open, float Closed, params float[] Whole)
{
    /// <summary>For each metre of distance: about the width of a pixel.</summary>
    private const float Tolerance = 0.0013f;

    /// <summary>The same for bodies that are near enough to be looked at, and for their wheels.</summary>
    private const float ClosedTolerance = 0.0007f, OpenTolerance = 0.0008f, WheelTolerance = 0.0009f;

    /// <summary>Metres in the shadow map.</summary>
    private const float ShadowTolerance = 0.07f;

    /// <param name="open">The finest body.</param>
    /// <param name="closed">With dark glass and nothing inside.</param>
    public (DetailLevel[] Levels, Mesh Shadow) Make(Mesh open, Mesh closed, IReadOnlyList<WheelModel> wheels)
    {
        var levels = new List<DetailLevel>();
        foreach (float start in Open)
        {
            var finer = levels.Count > 0 ? levels[^1].Mesh! : open;
            bool isSoft = levels.Count == 1;
            levels.Add(new DetailLevel(start, Later(finer, () => SimplerMesh.Of(
                isSoft ? Softened(finer) : finer, start * OpenTolerance, Finishes.Care), $"open from {start} m")));
        }

        levels.Add(new DetailLevel(Closed, Later(closed, () => SimplerMesh.Of(closed, Closed * ClosedTolerance, Finishes.Care), "closed")));
        var whole = WithWheels(closed, wheels);
        var first = Later(whole, () => SimplerMesh.Of(whole, Whole[0] * Tolerance), $"from {Whole[0]} m");
        levels.Add(new DetailLevel(Whole[0], first));
        foreach (float start in Whole.AsSpan(1))
        {
            var finer = levels[^1].Mesh!;
            levels.Add(new DetailLevel(start, Later(finer, () => SimplerMesh.Of(finer, start * Tolerance), $"from {start} m")));
        }

        return ([.. levels], Later(whole, () => SimplerMesh.OutlineOf(first, ShadowTolerance), "shadow"));

        Mesh Later(Mesh meanwhile, Func<Mesh> make, string name) => new LateMesh(meanwhile, make) { Name = $"{open.Name}, {name}" };
    }

    /// <summary>They end where the body carries still ones.</summary>
    /// <param name="reach">Of the wheels from the middle of the vehicle, from where the body's distance is counted.</param>
    public DetailLevel[] MakeWheels(Mesh wheel, float reach) =>
    [
        .. Open.Append(Closed).Select(start => new DetailLevel(
            start, new LateMesh(wheel, () => SimplerMesh.Of(wheel, start * WheelTolerance)) { Name = $"{wheel.Name}, from {start} m" })),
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

    private static Mesh WithWheels(Mesh body, IReadOnlyList<WheelModel> wheels)
    {
        var builder = new MeshBuilder();
        builder.Add(body);
        foreach (var wheel in wheels)
            StillWheel.Add(builder, wheel);

        return builder.Build(body.Name);
    }
}
