using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>
/// One road along a block, walked with the block on the left. The way counts from where the junction before it ends.
/// </summary>
/// <param name="Backward">Walked against the road's own direction.</param>
public sealed record BlockSide(Road Road, bool Backward)
{
    /// <summary>Metres from the kerb to the block behind the pavement.</summary>
    public float Depth => Road.Form.Pavement > 0 ? Kerb.Gutter + Road.Form.Pavement + Road.Extra(left: !Backward) : 0;

    public float Length => Road.End - Road.Begin;

    public Node Start => Backward ? Road.To : Road.From;

    public Node End => Backward ? Road.From : Road.To;

    /// <summary>As drivers beside the block name it.</summary>
    public RoadSide Side => new(Road.Number, !Backward);

    public PlannedStrip? Strip => Backward ? Road.RightStrip : Road.LeftStrip;

    /// <param name="inwards">Metres from the edge of the road towards the block.</param>
    public Vector2 At(float way, float inwards) =>
        Road.Line.At(Distance(way), Backward ? Road.HalfWidth + inwards : -Road.HalfWidth - inwards);

    /// <summary>Walking direction, length 1.</summary>
    public Vector2 Ahead(float way) => Backward ? -Road.Line.Direction(Distance(way)) : Road.Line.Direction(Distance(way));

    /// <summary>Into the block, length 1.</summary>
    public Vector2 Inwards(float way)
    {
        var ahead = Ahead(way);
        return new Vector2(-ahead.Y, ahead.X);
    }

    public float HeightAt(float way) => Road.HeightAt(Distance(way));

    /// <summary>Where a driver beside the block is after that share of the road.</summary>
    public float WayOf(float share) => Length * (1 - share);

    private float Distance(float way) => Backward ? Road.End - way : Road.Begin + way;
}
