using System.Runtime.InteropServices;
using Kerbline.Engine.Physics;
using VirovovIror;

namespace Kerbline.Content.Measures.Routes;

/// <summary>Everything solid in a part of the world that a car body could touch.</summary>
internal sealed class Obstacles
{
    // Metres above the ground: kerbs can be driven over, branches and signs hang higher.
    private const float Lowest = 0.25f;
    private const float Highest = 1.4f;

    private const int Most = 2048;

    /// <summary>Metres of one field of the ground; a body looks only for what stands in or near its own.</summary>
    private const float Field = 12;

    /// <summary>From the middle of the longest body to its corner.</summary>
    private const float LongestBody = 8;

    private readonly List<FlatBox> boxes = [];
    private readonly Dictionary<(int East, int North), List<FlatBox>> fields = [];

    /// <param name="places">Where to look: points on the ground, and metres to each side.</param>
    /// <param name="lightToo">Also what a car pushes away.</param>
    public static Obstacles Around(IEnumerable<(Vector3 Middle, float Reach)> places, bool lightToo = true)
    {
        var found = new Collider[Most];
        var seen = new HashSet<Collider>();
        var moving = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic, LayerNames.Pedestrian);
        var all = new Obstacles();
        foreach (var (middle, reach) in places)
        {
            var size = new Vector3(2 * reach, Highest - Lowest, 2 * reach);
            var space = new Bounds(middle + new Vector3(0, (Lowest + Highest) / 2, 0), size);
            int count = Casts.InBox(space, Quaternion.Identity, LayerSet.All.Without(moving), found);
            foreach (var collider in found.AsSpan(0, count))
            {
                if (collider is not MeshShape && (lightToo || collider.Body == null) && seen.Add(collider)) // meshes are ground and hills
                    all.Add(Flatten(collider));
            }
        }

        return all;
    }

    /// <summary>The same and some more.</summary>
    public Obstacles And(params ReadOnlySpan<FlatBox> more)
    {
        var all = new Obstacles();
        foreach (var box in boxes)
            all.Add(box);

        foreach (var box in more)
            all.Add(box);

        return all;
    }

    public bool Meets(in FlatBox body)
    {
        var near = body.Reach > LongestBody ? boxes : fields.GetValueOrDefault(FieldOf(body.Middle.At));
        foreach (ref readonly var box in CollectionsMarshal.AsSpan(near))
        {
            if (box.Overlaps(body))
                return true;
        }

        return false;
    }

    private void Add(in FlatBox box)
    {
        boxes.Add(box);
        var reach = new Vector2(box.Reach + LongestBody);
        var (first, last) = (FieldOf(box.Middle.At - reach), FieldOf(box.Middle.At + reach));
        for (int east = first.East; east <= last.East; east++)
        {
            for (int north = first.North; north <= last.North; north++)
            {
                if (!fields.TryGetValue((east, north), out var near))
                    fields[(east, north)] = near = [];

                near.Add(box);
            }
        }
    }

    private static (int East, int North) FieldOf(Vector2 at) => ((int)MathF.Floor(at.X / Field), (int)MathF.Floor(at.Y / Field));

    /// <summary>Seen from above.</summary>
    public static FlatBox Flatten(Collider collider)
    {
        var place = collider.Transform;
        if (collider is BoxShape box)
        {
            var size = box.Size * place.WorldScale;
            return new FlatBox(Pose.Of(place.PointToWorld(box.Centre), place.Forward), size.Z, size.X);
        }

        var bounds = collider.Bounds;
        return new FlatBox(Pose.Of(bounds.Centre, Vector3.UnitZ), bounds.Size.Z, bounds.Size.X);
    }
}
