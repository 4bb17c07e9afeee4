using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>The way round a corner of a block, from the end of one side to the start of the next.</summary>
internal static class Corner
{
    /// <summary>Straight pieces that make it look round.</summary>
    public static int Pieces(BlockSide side, BlockSide next)
    {
        const float mostTurn = 8; // degrees
        Vector2 from = side.Ahead(side.Length), to = next.Ahead(0);
        return MathF.Abs(Cross(from, to)) < Arc.LeastTurn ? 1 : (int)MathF.Ceiling(2 * MathF.Atan(Arc.HalfOf(from, to)) * 180 / MathF.PI / mostTurn);
    }

    /// <param name="before">Metres inwards from the road of the side that ends.</param>
    /// <param name="after">The same for the one that begins.</param>
    /// <param name="share">0 to 1.</param>
    /// <param name="isCut">Straight across instead of round.</param>
    public static Vector2 At(BlockSide side, BlockSide next, float before, float after, float share, bool isCut)
    {
        Vector2 start = side.At(side.Length, before), end = next.At(0, after);
        Vector2 from = side.Ahead(side.Length), to = next.Ahead(0), way = end - start;
        float turn = Cross(from, to), ahead = Cross(way, to) / turn, behind = Cross(from, way) / turn;
        if (MathF.Abs(turn) < Arc.LeastTurn || ahead <= 0 || behind <= 0)
            return start + way * share;

        var node = side.End;
        float length = MathF.Min(ahead, behind);
        if (turn > 0 && node.Crossing >= 0)
            length = MathF.Min(length, isCut ? CutLength(node, before) : MathF.Max(node.CornerRadius - MathF.Min(before, after),
                0.3f) * Arc.HalfOf(from, to));

        var corner = start + from * ahead;
        Vector2 first = corner - from * length, last = corner + to * length;
        if (isCut && turn > 0)
            return first + (last - first) * share;

        return new Arc(corner, from, to, length).At(share);
    }

    private static float CutLength(Node node, float inwards) => node.CornerRadius - 1 - (inwards < 3.5f ? 0.7f : 0);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
