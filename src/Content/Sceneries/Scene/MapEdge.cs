using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Round every scenery: first a belt in which the driver is told to turn round, behind it one that ends his run.
/// </summary>
internal static class MapEdge
{
    // Metres from the outermost junctions.
    private const float Warning = 110;
    private const float End = 170;

    private const float Depth = 60;
    private const float Height = 300;

    private const string WarningText = "turnAround";

    public static void Add(City city)
    {
        var places = city.Streets.Nodes.Select(node => node.At).ToArray();
        Vector2 least = places.Aggregate(Vector2.Min), most = places.Aggregate(Vector2.Max);
        var root = new SceneObject("Edge").Transform;
        AddBelt(root, LayerNames.WarningArea, least, most, Warning, End - Warning)
            .Add<EndGameWarningTrigger>(trigger => trigger.levelEndZoneWarningLocaleKey = WarningText);
        AddBelt(root, LayerNames.EndGameArea, least, most, End, Depth).Add<EndGameTrigger>();
    }

    private static SceneObject AddBelt(Transform root, string layer, Vector2 least, Vector2 most, float distance, float depth)
    {
        var belt = new SceneObject(layer, root) { Layer = Layers.Number(layer), Fixed = true };
        Vector2 middle = (least + most) / 2, reach = (most - least) / 2 + new Vector2(distance + depth / 2);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            AddSide(new(middle.X + side * reach.X, middle.Y), new(depth, 2 * reach.Y + depth));
            AddSide(new(middle.X, middle.Y + side * reach.Y), new(2 * reach.X + depth, depth));
        }

        return belt;

        void AddSide(Vector2 at, Vector2 size) => belt.Add<BoxShape>(box =>
            (box.IsVolume, box.Centre, box.Size) = (true, new Vector3(at.X, 0, at.Y), new Vector3(size.X, Height, size.Y)));
    }
}
