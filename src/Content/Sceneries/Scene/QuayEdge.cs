using Kerbline.Engine.Physics;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Keeps vehicles out of the water: the stone kerb along a quay is as solid as it looks.</summary>
internal static class QuayEdge
{
    /// <param name="quays">Their pieces; water lies on the left.</param>
    public static void Add(IReadOnlyList<(Vector2 From, Vector2 To)> quays)
    {
        const float width = 0.7f, height = 1;
        var root = new SceneObject("Quays").Transform;
        foreach (var (from, to) in quays)
        {
            var along = to - from;
            var middle = (from + to) / 2 + Vector2.Normalize(new Vector2(along.Y, -along.X)) * (width / 2);
            var solid = new SceneObject("Quay", root) { Fixed = true };
            solid.Transform.LocalPosition = new Vector3(middle.X, height / 2, middle.Y);
            solid.Transform.LocalAngles = new Vector3(0, MathF.Atan2(along.X, along.Y) * 180 / MathF.PI, 0);
            solid.Add<BoxShape>(box => box.Size = new Vector3(width, height, along.Length()));
        }
    }
}
