using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>Land between roads: the pavements round it and what lies behind them.</summary>
/// <param name="Sides">Anticlockwise.</param>
/// <param name="IsOutside">The land round the whole town; its sides run clockwise and have it on their left as well.</param>
public sealed record Block(IReadOnlyList<BlockSide> Sides, Zone Zone, bool IsOutside)
{
    public BlockSide Next(BlockSide side)
    {
        for (int i = 0; i < Sides.Count; i++)
        {
            if (Sides[i] == side)
                return Sides[(i + 1) % Sides.Count];
        }

        throw new ArgumentException("That is another block's side.", nameof(side));
    }
}
