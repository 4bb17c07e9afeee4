using Kerbline.Engine.Physics;

namespace VirovovIror;

/// <summary>
/// Inside its box solid lines may be crossed: takes their volumes away when the level begins, and puts them back when it goes,
/// for the scenery may stay.
/// </summary>
public class RemoveSolidLinesColliders : Behaviour
{
    private const int most = 256;

    private SceneObject[] lines = [];

    protected override void Started()
    {
        if (Object.Get<BoxShape>() is not { } box)
            return;

        var found = new Collider[most];
        var space = new Bounds(Transform.PointToWorld(box.Centre), box.Size * Transform.WorldScale);
        var filter = new CastFilter(Layers.Of(LayerNames.LinesPassingNotAllowed)) { Volumes = true };
        int count = Casts.InBox(space, Transform.Rotation, filter, found);
        lines = [.. found.Take(count).Select(line => line.Object)];
        foreach (var line in lines)
            line.Active = false;
    }

    protected override void Destroyed()
    {
        foreach (var line in lines)
            line.Alive()?.Active = true;
    }
}
