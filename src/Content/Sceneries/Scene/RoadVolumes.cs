using Kerbline.Content.Sceneries.Ground;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Volumes by which the player's rules notice junctions and solid lines.</summary>
internal static class RoadVolumes
{
    private const float Height = 5, LineHeight = 1, LineWidth = 0.3f, LongestStraight = 12;

    public static void Add(City city, IReadOnlyList<TrafficCrossing> crossings)
    {
        for (int i = 0; i < crossings.Count; i++)
            AddJunction(crossings[i], 2 * city.Streets.Crossings[i].Node.Reach);

        var root = new SceneObject("Solid lines") { Layer = Layers.Number(LayerNames.LinesPassingNotAllowed) }.Transform;
        foreach (var road in city.Streets.Roads.Where(road => !road.Form.Gravel))
        {
            foreach (var (from, to) in SolidLines.Of(city, road))
                AddLine(road, from, to, root);
        }
    }

    /// <summary>Lit crossings switch their own box off, so theirs is on an object below.</summary>
    private static void AddJunction(TrafficCrossing crossing, float size)
    {
        var home = crossing.allwaysGreen ? crossing.Object : new SceneObject("Crossroad", crossing.Transform);
        home.Layer = Layers.Number(LayerNames.Crossroad);
        home.Add<BoxShape>(box => (box.IsVolume, box.Centre, box.Size) = (true, new Vector3(0, Height / 2, 0),
            new Vector3(size, Height, size)));
    }

    private static void AddLine(Streets.Road road, float from, float to, Transform root)
    {
        int pieces = road.Line.IsCurved ? (int)MathF.Ceiling((to - from) / LongestStraight) : 1;
        for (int i = 0; i < pieces; i++)
        {
            Vector3 start = road.Place(from + (to - from) * i / pieces, 0),
                end = road.Place(from + (to - from) * (i + 1) / pieces, 0);
            var line = new SceneObject("Solid line", root) { Fixed = true };
            line.Transform.LocalPosition = (start + end) / 2;
            line.Transform.LookAt(end);
            line.Add<BoxShape>(box => (box.IsVolume, box.Size) =
                (true, new Vector3(LineWidth, LineHeight, Vector3.Distance(start, end))));
        }
    }
}
