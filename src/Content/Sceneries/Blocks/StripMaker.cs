using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>Bays along a kerb, between the lane and the pavement.</summary>
internal static class StripMaker
{
    public const float BayLength = 6.6f, BayWidth = 2.4f;

    /// <summary>The kerb swings out over this length at both ends.</summary>
    public const float Taper = 1.5f;

    /// <summary>Where the bays begin and end on the way along the block, and how many they are.</summary>
    public static (float From, float To, int Count) Extent(BlockSide side, PlannedStrip strip)
    {
        float from = side.WayOf(strip.To), to = side.WayOf(strip.From);
        int count = (int)((to - from) / BayLength);
        float spare = (to - from - count * BayLength) / 2;
        return (from + spare, to - spare, count);
    }

    public static IEnumerable<Bay> Make(BlockSide side, PlannedStrip strip, Func<int, bool> mustStayFree)
    {
        var (_, end, count) = Extent(side, strip);
        for (int i = 0; i < count; i++)
        {
            // Drivers meet them from the far end: they have the block on their right.
            float way = end - (i + 0.5f) * BayLength;
            var at = side.At(way, Road.StripWidth - BayWidth / 2);
            yield return new Bay(strip.Name, i + 1, new Vector3(at.X, side.HeightAt(way), at.Y), Bearings.Of(-side.Ahead(way)),
                BayWidth, BayLength, mustStayFree(i + 1));
        }
    }
}
