using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Plots;

/// <summary>Containers in rows, with streets between them that lorries can use; and the warehouses of a dock.</summary>
internal static class StackPlots
{
    public const float Length = 12.2f, Width = 2.5f, Across = 3;

    private const float Edge = 15, Street = 13, Gap = 0.8f;

    private const int PerRow = 4;

    public static IEnumerable<Plot> Make(Block block, IReadOnlyList<Lot> lots, Chance chance)
    {
        var land = block.Land(Edge);
        Vector2 least = land.Aggregate(Vector2.Min), most = land.Aggregate(Vector2.Max);
        for (float y = least.Y; y + Across * Width <= most.Y; y += Across * Width + Street)
        {
            int count = 0;
            for (float x = least.X; x + Length <= most.X; x += Length + Gap)
            {
                // A way across after some of them.
                if (++count % (PerRow + 1) == 0)
                    continue;

                Vector2[] corners = [new(x, y), new(x + Length, y), new(x + Length, y + Across * Width), new(x, y + Across * Width)];
                int seed = chance.Range(1, 1 << 30);
                if (lots.All(lot => !Polygon.Overlap(corners, lot.Corners) && Polygon.Distance(lot.Corners, corners[0]) > 6))
                    yield return new Plot(Zone.Containers, corners, [PlotEdge.Open, PlotEdge.Open, PlotEdge.Open, PlotEdge.Open], Streets.Kerb.Height, seed);
            }
        }
    }

    /// <summary>Behind both rows of a car park for semi-trailers.</summary>
    public static IEnumerable<Plot> Docks(Lot lot)
    {
        const float depth = 27;
        if (lot.Plan.House != Zone.Containers)
            yield break;

        float near = lot.Front - 1.5f, far = lot.Depth + 1;
        if (lot.Bays.Any(bay => bay.Number == 1))
            yield return Hall([new(lot.Left, far), new(lot.Left, near), new(lot.Left - depth, near), new(lot.Left - depth, far)], 1);
        if (lot.Plan.Rows > 1)
            yield return Hall([new(lot.Right, near), new(lot.Right, far), new(lot.Right + depth, far), new(lot.Right + depth, near)], 1 + lot.Plan.Bays / 2);

        Plot Hall(Vector2[] own, int first)
        {
            Vector2[] corners = [.. own.Select(corner => lot.At(corner))];
            if (Polygon.Area(corners) < 0)
                corners = [corners[1], corners[0], corners[3], corners[2]];
            return new Plot(Zone.Containers, corners, [PlotEdge.Street, PlotEdge.Open, PlotEdge.Open, PlotEdge.Open], lot.Height, first) { Name = "Docks" };
        }
    }
}
