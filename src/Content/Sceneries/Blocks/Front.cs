using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>The line where the pavement of one side of a block ends.</summary>
/// <param name="CornerCut">Pavements round wide junctions need more room.</param>
internal sealed record Front(Vector2 At, Vector2 Ahead, float Length, float Height, float CornerCut)
{
    public Vector2 Inwards => new(-Ahead.Y, Ahead.X);

    /// <param name="inwards">Metres further into the block.</param>
    public static Front Of(BlockSide side, float inwards = 0)
    {
        var (start, end) = (side.At(0, side.Depth + inwards), side.At(side.Length, side.Depth + inwards));
        float height = side.HeightAt(side.Length / 2) + Kerb.Height;
        return new Front(start, Vector2.Normalize(end - start), Vector2.Distance(start, end), height,
            side.Start.CornerRadius - 2);
    }

    /// <summary>Null when both are one line, or the land lies inside the bend.</summary>
    public Vector2? Meet(Front next)
    {
        float turn = Ahead.X * next.Ahead.Y - Ahead.Y * next.Ahead.X;
        if (turn < 0.4f)
            return null;

        var way = next.At - At;
        return At + Ahead * ((way.X * next.Ahead.Y - way.Y * next.Ahead.X) / turn);
    }
}
