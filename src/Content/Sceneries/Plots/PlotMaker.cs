using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Plots;

/// <summary>Cuts the land along the pavements of a block into plots, and leaves out what meets a car park.</summary>
internal sealed class PlotMaker(Block block, Zone zone, IReadOnlyList<Lot> lots, Chance chance)
{
    private readonly PlotForm form = PlotForm.Of(zone)!;
    private readonly List<Plot> plots = [];

    public static IEnumerable<Plot> Make(Block block, Func<BlockSide, Zone> zoneBeside, IReadOnlyList<Lot> lots, Chance chance)
    {
        if (block.Zone == Zone.Containers)
            return StackPlots.Make(block, lots, chance);

        if (!block.IsOutside && block.Zone != Zone.Country)
            return PlotForm.Of(block.Zone) == null ? [] : new PlotMaker(block, block.Zone, lots, chance).AllRound();

        // Round the town, and along village streets, houses stand in single rows.
        return block.Sides.Where(side => side.Depth > 0 && PlotForm.Of(zoneBeside(side)) != null)
            .SelectMany(side => new PlotMaker(block, zoneBeside(side), lots, chance).Row(side));
    }

    /// <summary>Behind a car park in the country.</summary>
    /// <param name="others">Where they come too near, it is only as wide as the car park.</param>
    public static Plot? Behind(Lot lot, IReadOnlyList<Plot> others, Chance chance)
    {
        const float gap = 2.5f, usual = 24;
        if (lot.Plan.House is not { } zone)
            return null;

        float middle = (lot.Left + lot.Right) / 2, front = lot.Depth + gap, back = front + (zone == Zone.Industry ? 30 : 15);
        var corners = Corners(usual);
        if (others.Any(other => Polygon.Overlap(corners, [.. other.Corners])))
            corners = Corners(lot.Right - lot.Left);

        return new Plot(zone, corners, [PlotEdge.Street, PlotEdge.Open, PlotEdge.Open, PlotEdge.Open], lot.Height,
            chance.Range(1, 1 << 30))
        { Name = lot.Name };

        Vector2[] Corners(float width) => [lot.At(new(middle - width / 2, front)), lot.At(new(middle + width / 2, front)),
            lot.At(new(middle + width / 2, back)), lot.At(new(middle - width / 2, back))];
    }

    /// <summary>Without a garden: it stands on paving.</summary>
    public static Plot Single(PlannedHouse house, Chance chance)
    {
        const float width = 17;
        var (east, north) = MathF.SinCos(house.Yaw * MathF.PI / 180);
        Vector2 front = new(east, north), right = new(-front.Y, front.X), left = house.At + front * Home.SetBack - right * (width / 2), back = -front * 20;
        return new Plot(house.Zone, [left, left + right * width, left + right * width + back, left + back],
            [PlotEdge.Street, PlotEdge.Open, PlotEdge.Open, PlotEdge.Open], Streets.Kerb.Height, chance.Range(1, 1 << 30))
        { Name = "Single" };
    }

    private List<Plot> AllRound()
    {
        int count = block.Sides.Count;
        var fronts = block.Sides.Select(side => Front.Of(side)).ToArray();
        for (int i = 0; i < count; i++)
        {
            // Halls fill a block from two opposite sides.
            if (form.Corner == 0 && i % 2 == 1)
                continue;

            var (before, front, after) = (fronts[(i + count - 1) % count], fronts[i], fronts[(i + 1) % count]);
            var start = before.Meet(front) ?? front.At;
            var end = front.Meet(after) ?? front.At + front.Ahead * front.Length;
            bool hasCorner = form.Corner > 0 && AddCorner(before, front, start);
            bool endsAtCorner = form.Corner > 0 && front.Meet(after) != null;
            float from = hasCorner ? form.Corner : 0, to = Vector2.Distance(start, end) - (endsAtCorner ? form.Corner : 0);
            AddRow(front with { At = start }, block.Sides[i], from, to, hasCorner, endsAtCorner);
        }

        return plots;
    }

    private List<Plot> Row(BlockSide side)
    {
        const float corner = 3;
        var front = Front.Of(side);
        AddRow(front, side, corner, front.Length - corner, joinsBefore: false, joinsAfter: false);
        return plots;
    }

    private bool AddCorner(Front before, Front front, Vector2 corner)
    {
        if (before.Meet(front) == null)
            return false;

        float size = form.Corner, cut = form.CutOff + front.CornerCut;
        Vector2 a = corner - before.Ahead * size, b = corner + front.Ahead * size;
        var inner = new Front(a, before.Inwards, 0, 0, 0).Meet(new Front(b, front.Inwards, 0, 0, 0)) ?? a + front.Ahead * size;
        Add([corner + front.Ahead * cut, b, inner, a, corner - before.Ahead * cut],
            [PlotEdge.Street, PlotEdge.Neighbour, PlotEdge.Neighbour, PlotEdge.Street, PlotEdge.Street], front.Height);
        return true;
    }

    private void AddRow(Front front, BlockSide side, float from, float to, bool joinsBefore, bool joinsAfter)
    {
        float at = from;
        foreach (var lot in lots.Where(lot => lot.Side == side).OrderBy(lot => lot.Way))
        {
            float middle = Vector2.Dot(lot.Origin - front.At, front.Ahead);
            AddPiece(front, at, middle + lot.Left, joinsBefore, joinsAfter: false);
            at = middle + lot.Right;
            joinsBefore = false;
        }

        AddPiece(front, at, to, joinsBefore, joinsAfter);
    }

    /// <summary>The last one takes the rest, and one that would be too narrow is left to its neighbour.</summary>
    private void AddPiece(Front front, float from, float to, bool joinsBefore, bool joinsAfter)
    {
        if (to - from < form.LeastWidth * 0.7f)
            return;

        for (float at = from; at < to - 0.01f;)
        {
            float width = MathF.Round(chance.Range(form.LeastWidth, form.MostWidth));
            if (to - at - width < form.LeastWidth * 0.7f)
                width = to - at;

            Vector2 left = front.At + front.Ahead * at, right = left + front.Ahead * width, back = front.Inwards * form.Depth;
            bool isFirst = at == from && !joinsBefore, isLast = at + width >= to - 0.01f && !joinsAfter;
            Add([left, right, right + back, left + back],
                [PlotEdge.Street, isLast ? PlotEdge.Open : PlotEdge.Neighbour, PlotEdge.Open, isFirst ? PlotEdge.Open
                    : PlotEdge.Neighbour],
                front.Height);
            at += width;
        }
    }

    private void Add(Vector2[] corners, PlotEdge[] edges, float height)
    {
        int seed = chance.Range(1, 1 << 30);
        if (lots.Any(lot => Polygon.Overlap(corners, lot.Corners))
            || plots.Exists(plot => Polygon.Overlap(corners, [.. plot.Corners])))
            return;

        plots.Add(new Plot(zone, corners, edges, height, seed));
    }
}
