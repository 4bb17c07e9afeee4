using Kerbline.Engine.Physics;

namespace VirovovIror;

/// <summary>Inside its box solid lines may be crossed: takes their volumes away when the level begins.</summary>
public class RemoveSolidLinesColliders : Behaviour
{
    private const int most = 256;

    protected override void Started()
    {
        if (Object.Get<BoxShape>() is not { } box)
            return;

        var found = new Collider[most];
        var space = new Bounds(Transform.PointToWorld(box.Centre), box.Size * Transform.WorldScale);
        var lines = new CastFilter(Layers.Of(LayerNames.LinesPassingNotAllowed)) { Volumes = true };
        int count = Casts.InBox(space, Transform.Rotation, lines, found);
        foreach (var line in found.AsSpan(0, count))
            World.Destroy(line.Object);
    }
}
