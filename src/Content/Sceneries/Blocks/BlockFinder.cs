using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>Finds the blocks of a town: walks along a road and turns left as sharply as possible until it is back.</summary>
internal static class BlockFinder
{
    public static List<Block> Find(StreetNet streets, CityPlan plan)
    {
        var blocks = new List<Block>();
        var walked = new HashSet<RoadSide>();
        foreach (var road in streets.Roads)
        {
            foreach (bool backward in (ReadOnlySpan<bool>)[false, true])
            {
                var sides = new List<BlockSide>();
                for (var side = new BlockSide(road, backward); walked.Add(side.Side); side = After(side))
                    sides.Add(side);
                if (sides.Count > 0)
                    blocks.Add(MakeBlock(sides, plan));
            }
        }

        return blocks;
    }

    private static BlockSide After(BlockSide side)
    {
        var arms = side.End.Arms;
        int came = arms.FindIndex(arm => arm.Road == side.Road && arm.AtStart == side.Backward);
        var arm = arms[(came + 1) % arms.Count];
        return new BlockSide(arm.Road, !arm.AtStart);
    }

    private static Block MakeBlock(List<BlockSide> sides, CityPlan plan)
    {
        var corners = sides.Select(side => side.Start.At).ToArray();
        bool isOutside = Polygon.Area(corners) < 0;
        var planned = isOutside ? null : plan.Blocks.FirstOrDefault(block => Polygon.Contains(corners, block.Inside));
        bool isVillage = !isOutside && sides.TrueForAll(side => side.Depth > 0);
        return new Block(sides, planned?.Zone ?? (isVillage ? Zone.Housing : Zone.Country), isOutside);
    }
}
