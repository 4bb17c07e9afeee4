using Clipper2Lib;
using Kerbline.Content.Sceneries.Blocks;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>An area seen from above, of any shape, with holes. Sums are exact to a millimetre, so all machines agree.</summary>
internal sealed class Region
{
    private const int Digits = 3;

    private readonly PathsD paths;

    private Region(PathsD paths) => this.paths = paths;

    public static Region Of(params IEnumerable<IReadOnlyList<Vector2>> outlines) =>
        new(Clipper.BooleanOp(ClipType.Union, new PathsD(outlines.Select(ToPath)), null, FillRule.NonZero, Digits));

    public bool IsEmpty => paths.Count == 0;

    public static Region operator -(Region region, Region hole) =>
        hole.IsEmpty ? region : new(Clipper.Difference(region.paths, hole.paths, FillRule.NonZero, Digits));

    public static Region operator &(Region region, Region other) =>
        new(Clipper.Intersect(region.paths, other.paths, FillRule.NonZero, Digits));

    public static Region operator +(Region region, Region other) =>
        new(Clipper.Union(region.paths, other.paths, FillRule.NonZero, Digits));

    /// <summary>Wider by so many metres on all sides, with round corners; narrower below 0.</summary>
    public Region Widened(double metres) =>
        new(Clipper.InflatePaths(paths, metres, JoinType.Round, EndType.Polygon, 2, Digits, 0.05));

    /// <summary>A band along a line.</summary>
    public static Region Band(IReadOnlyList<Vector2> line, double width) =>
        new(Clipper.InflatePaths([ToPath(line)], width / 2, JoinType.Round, EndType.Round, 2, Digits, 0.05));

    public bool Contains(Vector2 place)
    {
        bool isInside = false;
        foreach (var path in paths)
            isInside ^= Clipper.PointInPolygon(new PointD(place.X, place.Y), path, Digits) != PointInPolygonResult.IsOutside;

        return isInside;
    }

    /// <summary>Its outlines, anticlockwise; holes clockwise.</summary>
    public IEnumerable<Vector2[]> Outlines => paths.Select(ToOutline);

    /// <summary>Cut along a grid of squares into outlines without holes, anticlockwise.</summary>
    public IEnumerable<Vector2[]> Pieces(float cell)
    {
        var bounds = Clipper.GetBounds(paths);
        for (double x = Math.Floor(bounds.left / cell) * cell; x < bounds.right; x += cell)
        {
            var column = Clipper.RectClip(new RectD(x, bounds.top - 1, x + cell, bounds.bottom + 1), paths, Digits);
            var reach = Clipper.GetBounds(column);
            for (double y = Math.Floor(reach.top / cell) * cell; y < reach.bottom && column.Count > 0; y += cell)
            {
                foreach (var piece in Pieces(column, new RectD(x, y, x + cell, y + cell)))
                    yield return piece;
            }
        }
    }

    /// <summary>A piece with a hole is cut through the hole.</summary>
    private static IEnumerable<Vector2[]> Pieces(PathsD paths, RectD square)
    {
        var inside = Clipper.RectClip(square, paths, Digits);
        int hole = inside.FindIndex(path => Clipper.Area(path) < 0);
        if (hole >= 0)
        {
            // The quick way leaves holes that cover more than the outline round them.
            inside = Clipper.Union(inside, [], FillRule.Positive, Digits);
            hole = inside.FindIndex(path => Clipper.Area(path) < 0);
        }

        if (hole < 0)
        {
            foreach (var path in inside)
                yield return ToOutline(path);
            yield break;
        }

        var middle = Clipper.GetBounds(inside[hole]).MidPoint();
        foreach (var half in (RectD[])[new(square.left, square.top, middle.x, square.bottom), new(middle.x, square.top, square.right, square.bottom)])
        {
            foreach (var piece in Pieces(inside, half))
                yield return piece;
        }
    }

    private static PathD ToPath(IReadOnlyList<Vector2> outline)
    {
        var path = new PathD(outline.Count);
        foreach (var corner in outline)
            path.Add(new PointD(corner.X, corner.Y));

        return path;
    }

    private static Vector2[] ToOutline(PathD path) => [.. path.Select(point => new Vector2((float)point.x, (float)point.y))];
}
