using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>Tells where one may cross a road.</summary>
internal static class SolidLine
{
    /// <summary>No solid line lies between two places.</summary>
    public static bool IsFree(Vector3 from, Vector3 to)
    {
        var (middle, size) = ((from + to) / 2, Vector3.Abs(from - to));
        var space = new Bounds(middle, new Vector3(size.X + 1, size.Y + 8, size.Z + 1));
        return Casts.InBox(space, Quaternion.Identity, Layers.Of(LayerNames.LinesPassingNotAllowed), new Collider[1]) == 0;
    }
}
