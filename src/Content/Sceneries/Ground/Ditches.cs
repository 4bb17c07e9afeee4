using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// Ditches beside country roads, so flat that a car comes through them. They end before junctions, bridges and bays; ways cross them over
/// a pipe.
/// </summary>
internal sealed class Ditches(City city)
{
    /// <summary>Metres from the edge of the road to the bottom, and to where the land begins.</summary>
    public const float Middle = 2.9f, End = 4.3f;

    public const float Depth = 0.42f;

    /// <summary>Metres in which the bottom comes up at both ends.</summary>
    public const float Rise = 2;

    private const float shortest = 14, fromJunction = 10, fromBridge = 4, fromBay = 4, fromWay = 0.7f;

    /// <summary>Where they begin and end on the way along a block.</summary>
    public IEnumerable<(float From, float To)> Along(BlockSide side)
    {
        if (side.Depth > 0 || side.Road.Form.Ice || city.Season.IsWinter || city.Plan.Waters.Count > 0)
            yield break;

        var gaps = city.Entries.Where(entry => entry.Side == side).Select(entry => (entry.From - fromWay, entry.To + fromWay)).ToList();
        gaps.AddRange(city.Bridges.Where(bridge => bridge.Road == side.Road).Select(bridge => side.Backward ? side.Road.End - bridge.At : bridge.At - side.Road.Begin)
            .Select(way => (way - Brook.HalfBridge - fromBridge, way + Brook.HalfBridge + fromBridge)));
        if (side.Strip is { } strip)
        {
            var bays = StripMaker.Extent(side, strip);
            gaps.Add((bays.From - fromBay, bays.To + fromBay));
        }

        gaps.Add((side.Length - fromJunction, side.Length));
        gaps.Sort();
        float from = fromJunction;
        foreach (var gap in gaps)
        {
            if (gap.Item1 - from >= shortest)
                yield return (from, gap.Item1);

            from = MathF.Max(from, gap.Item2);
        }
    }

    /// <summary>How deep it is there: 0 at its ends and beyond, 1 between them.</summary>
    public static float Share((float From, float To) ditch, float way) => Math.Clamp(MathF.Min(way - ditch.From, ditch.To - way) / Rise, 0, 1);

    /// <summary>The ends of the pipes below the ways.</summary>
    public IEnumerable<Thing> Pipes()
    {
        const float intoRise = 1.1f;
        foreach (var entry in city.Entries)
        {
            foreach (var (from, to) in Along(entry.Side))
            {
                if (MathF.Abs(entry.From - fromWay - to) < 0.01f)
                    yield return Pipe(entry.Side, to - intoRise, 180);
                if (MathF.Abs(entry.To + fromWay - from) < 0.01f)
                    yield return Pipe(entry.Side, from + intoRise, 0);
            }
        }

        static Thing Pipe(BlockSide side, float way, float turn)
        {
            var at = side.At(way, Middle);
            return new Thing(ThingKind.Culvert, new Vector3(at.X, side.HeightAt(way) - Depth, at.Y), Bearings.Wrap(Bearings.Of(side.Ahead(way)) + turn));
        }
    }
}
