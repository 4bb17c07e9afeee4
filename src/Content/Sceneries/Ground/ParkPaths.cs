namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Ways through a park: two crossing ones, and a round place where they meet.</summary>
internal static class ParkPaths
{
    public const float PlaceRadius = 11;

    private const float PathWidth = 3.5f;

    public static Region Of(Region park)
    {
        var outline = park.Outlines.MaxBy(corners => MathF.Abs(Blocks.Polygon.Area(corners)))!;
        var middle = Middle(outline);
        var paths = Region.Band([middle, middle + new Vector2(0.01f, 0)], 2 * PlaceRadius);
        foreach (var corner in Corners(outline, middle))
            paths += Region.Band([middle, corner], PathWidth);

        return paths;
    }

    /// <summary>The four that ways lead to.</summary>
    public static Vector2[] Corners(Vector2[] outline, Vector2 middle) =>
        [.. new Vector2[] { new(1, 1), new(-1, 1), new(1, -1), new(-1, -1) }.Select(way =>
            outline.MaxBy(point => Vector2.Dot(point - middle, way)))];

    public static Vector2 Middle(IReadOnlyCollection<Vector2> outline) =>
        new((outline.Min(point => point.X) + outline.Max(point => point.X)) / 2,
            (outline.Min(point => point.Y) + outline.Max(point => point.Y)) / 2);
}
