using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>The free places on the pavement along one side of a block. People walk 1.2 and 3.4 metres from the kerb.</summary>
internal sealed class Pavement(BlockSide side, IEnumerable<Entry> entries)
{
    private const float NearKerb = 0.5f, OnVerge = 1.3f, BetweenWalkers = 2;

    /// <summary>Crosswalks end here.</summary>
    private const float Corner = 6.5f;

    private readonly List<(float From, float To)> taken =
        [.. entries.Where(entry => entry.Side == side).Select(entry => (entry.From - 1.5f, entry.To + 1.5f))];

    public float Length => side.Length;

    /// <summary>Cars leave the road there.</summary>
    public bool IsEntry(float way) => entries.Any(entry => entry.Side == side && way > entry.From - 2 && way < entry.To + 2);

    /// <summary>Takes the place when it is free.</summary>
    /// <param name="room">Metres along the kerb.</param>
    public bool Take(float way, float room)
    {
        var (from, to) = (way - room / 2, way + room / 2);
        if (from < Corner || to > side.Length - Corner || taken.Exists(other => from < other.To && to > other.From))
            return false;

        taken.Add((from, to));
        return true;
    }

    public Thing AtKerb(ThingKind kind, float way, float size = 0) =>
        Place(kind, way, (side.Depth > 0 ? NearKerb : OnVerge) + Bays(way), size);

    public Thing InMiddle(ThingKind kind, float way, float size = 0) => Place(kind, way, side.Depth - BetweenWalkers, size);

    public Thing AtWall(ThingKind kind, float way) => Place(kind, way, side.Depth - 0.28f, 0);

    /// <summary>For drivers who come along this kerb.</summary>
    public Thing ForDrivers(ThingKind kind, float way, float size = 0) =>
        AtKerb(kind, way, size) with { Yaw = Bearings.Of(side.Ahead(way)) };

    private Thing Place(ThingKind kind, float way, float inwards, float size)
    {
        var at = side.At(way, inwards);
        float height = side.HeightAt(way) + (side.Depth > 0 ? Kerb.Height : -0.05f);
        return new Thing(kind, new Vector3(at.X, height, at.Y), Bearings.Of(-side.Inwards(way)), size);
    }

    /// <summary>Room that bays take from the pavement there.</summary>
    private float Bays(float way)
    {
        if (side.Strip is not { } strip)
            return 0;

        var (from, to, _) = StripMaker.Extent(side, strip);
        return way > from - StripMaker.Taper - 0.5f && way < to + StripMaker.Taper + 0.5f ? Road.StripWidth : 0;
    }
}
