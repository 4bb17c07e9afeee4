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

    private readonly List<FlatBox> boxes = [];

    /// <param name="middle">On the ground.</param>
    /// <param name="reach">Metres to each side.</param>
    /// <param name="lightToo">Also what a car pushes away.</param>
    public static Obstacles Around(Vector3 middle, float reach, bool lightToo = true)
    {
        var found = new Collider[Most];
        var size = new Vector3(2 * reach, Highest - Lowest, 2 * reach);
        var space = new Bounds(middle + new Vector3(0, (Lowest + Highest) / 2, 0), size);
        var moving = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic, LayerNames.Pedestrian);
        int count = Casts.InBox(space, Quaternion.Identity, LayerSet.All.Without(moving), found);
        var all = new Obstacles();
        foreach (var collider in found.AsSpan(0, count))
        {
            if (collider is not MeshShape && (lightToo || collider.Body == null)) // meshes are ground and hills
                all.boxes.Add(Flatten(collider));
        }

        return all;
    }

    /// <summary>The same and some more.</summary>
    public Obstacles And(params ReadOnlySpan<FlatBox> more)
    {
        var all = new Obstacles();
        all.boxes.AddRange(boxes);
        all.boxes.AddRange(more);
        return all;
    }

    public bool Meets(in FlatBox body)
    {
        foreach (ref readonly var box in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(boxes))
        {
            if (box.Overlaps(body))
                return true;
        }

        return false;
    }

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
