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
        var edges = SquaresOnEdges(cell);
        int top = (int)Math.Floor(bounds.bottom / cell), right = (int)Math.Floor(bounds.right / cell);
        for (int x = (int)Math.Floor(bounds.left / cell); x <= right; x++)
        {
            PathsD? column = null;
            bool? isInside = null;
            for (int y = (int)Math.Floor(bounds.top / cell); y <= top; y++)
            {
                if (edges.Contains((x, y)))
                {
                    column ??= Clipper.RectClip(new RectD(x * cell, bounds.top - 1, (x + 1) * cell, bounds.bottom + 1), paths,
                        Digits);
                    isInside = null;
                    foreach (var piece in Pieces(column, new RectD(x * cell, y * cell, (x + 1) * cell, (y + 1) * cell)))
                        yield return piece;
                    continue;
                }

                // No edge lies between this square and the one below.
                isInside ??= Contains(new Vector2((x + 0.5f) * cell, (y + 0.5f) * cell));
                if (isInside.Value)
                    yield return [new(x * cell, y * cell), new((x + 1) * cell, y * cell), new((x + 1) * cell, (y + 1) * cell),
                        new(x * cell, (y + 1) * cell)];
            }
        }
    }

    /// <summary>All squares that an edge may touch.</summary>
    private HashSet<(int, int)> SquaresOnEdges(float cell)
    {
        var squares = new HashSet<(int, int)>();
        foreach (var path in paths)
        {
            for (int i = 0; i < path.Count; i++)
            {
                var (from, to) = (path[i], path[(i + 1) % path.Count]);
                int steps = 1 + (int)(Math.Max(Math.Abs(to.x - from.x), Math.Abs(to.y - from.y)) / cell * 2);
                for (int step = 0; step < steps; step++)
                    Mark(At(step), At(step + 1));

                (double X, double Y) At(int step) => (from.x + (to.x - from.x) * step / steps,
                    from.y + (to.y - from.y) * step / steps);
            }
        }

        return squares;

        void Mark((double X, double Y) a, (double X, double Y) b)
        {
            const double touch = 0.01;
            for (int x = Square(Math.Min(a.X, b.X) - touch); x <= Square(Math.Max(a.X, b.X) + touch); x++)
            {
                for (int y = Square(Math.Min(a.Y, b.Y) - touch); y <= Square(Math.Max(a.Y, b.Y) + touch); y++)
                    squares.Add((x, y));
            }
        }

        int Square(double place) => (int)Math.Floor(place / cell);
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
        foreach (var half in (RectD[])[new(square.left, square.top, middle.x, square.bottom),
            new(middle.x, square.top, square.right, square.bottom)])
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
