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

    /// <summary>Outline of the land behind the pavements, so many metres further in.</summary>
    public Vector2[] Land(float inwards)
    {
        var fronts = Sides.Select(side => Front.Of(side, inwards)).ToArray();
        var corners = new List<Vector2>();
        for (int i = 0; i < fronts.Length; i++)
        {
            var (front, next) = (fronts[i], fronts[(i + 1) % fronts.Length]);
            if (front.Meet(next) is { } corner)
                corners.Add(corner);
            else
                corners.AddRange([front.At + front.Ahead * front.Length, next.At]);
        }

        return [.. corners];
    }
}
