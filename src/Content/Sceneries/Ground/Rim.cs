using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// The whole edge of a block, as places one after the other at which the cross-section of its pavement is known. A place in the
/// cross-section is given by metres from the kerb or, with <c>fromBack</c>, from where the pavement ends.
/// </summary>
internal sealed class Rim
{
    private const float LongestOverWater = 6, RampSide = 0.6f;

    /// <summary>Metres in which a pavement comes down to the verge.</summary>
    private const float EndRamp = 1.3f;

    private readonly Block block;
    private readonly Ditches ditches;
    private readonly Func<Vector2, bool> isWater;
    private readonly List<Station> stations = [];

    public Rim(Block block, IEnumerable<Entry> entries, IEnumerable<(Road Road, float At)> bridges, Ditches ditches, Func<Vector2, bool> isWater)
    {
        (this.block, this.ditches, this.isWater) = (block, ditches, isWater);
        foreach (var side in block.Sides)
        {
            var own = bridges.Where(bridge => bridge.Road == side.Road)
                .Select(bridge => side.Backward ? side.Road.End - bridge.At : bridge.At - side.Road.Begin);
            AddSide(side, [.. entries.Where(entry => entry.Side == side)], [.. own]);
            var next = block.Next(side);
            int pieces = Corner.Pieces(side, next);
            bool isOverWater = isWater(side.At(side.Length, -side.Road.HalfWidth));
            for (int i = 0; i <= pieces; i++)
                stations.Add(new Station(side, side.Length, next, (float)i / pieces, 0, 0, false, isOverWater));
        }
    }

    public int Count => stations.Count;

    /// <summary>Cars cross the pavement here.</summary>
    public bool IsEntry(int index) => this[index].IsEntry;

    /// <summary>The road runs over water here.</summary>
    public bool IsBridge(int index) => this[index].IsBridge;

    /// <summary>A bridge over open water, not over a brook.</summary>
    public bool IsHigh(int index) => isWater(At(index, -3));

    public bool HasPavement(int index) => this[index].Side.Depth > 0 && (this[index].Next?.Depth ?? 1) > 0;

    /// <summary>The last place of a pavement before a verge.</summary>
    public bool IsOpenEnd(int index) => HasPavement(index) && !(HasPavement(index + 1) && HasPavement(index + Count - 1));

    /// <summary>Room that kerb bays take there.</summary>
    public float Bays(int index) => this[index].Bays;

    /// <summary>How deep the ditch beside the road is there, 0 to 1.</summary>
    public float Ditch(int index) => this[index].Ditch;

    /// <summary>On a straight or bent side, not at a corner.</summary>
    public bool IsAlong(int index) => this[index].Next == null;

    public BlockSide SideAt(int index) => this[index].Side;

    public float HeightAt(int index)
    {
        var station = this[index];
        return station.Next == null ? station.Side.HeightAt(station.Way) : station.Side.End.Height;
    }

    public Vector2 At(int index, float metres, bool fromBack = false)
    {
        var station = this[index];
        if (station.Next is not { } next)
            return station.Side.At(station.Way, metres + (fromBack ? station.Side.Depth : station.Bays));

        float before = metres + (fromBack ? station.Side.Depth : 0), after = metres + (fromBack ? next.Depth : 0);
        return Corner.At(station.Side, next, before, after, station.Turn, isCut: fromBack && !block.IsOutside);
    }

    /// <summary>The line where pavements end.</summary>
    public Vector2[] Back(float metres = 0) => [.. Enumerable.Range(0, Count).Select(i => At(i, metres, fromBack: true))];

    private Station this[int index] => stations[index % stations.Count];

    private void AddSide(BlockSide side, Entry[] entries, float[] bridges)
    {
        var road = side.Road;
        SortedSet<float> ways = [.. road.Joints.Select(joint => side.Backward ? road.End - joint : joint - road.Begin)];
        int steps = isWater(side.At(side.Length / 2, -road.HalfWidth)) ? (int)MathF.Ceiling(side.Length / LongestOverWater) : 1;
        for (int i = 1; i < steps; i++)
            ways.Add(side.Length * i / steps);
        if (side.Depth > 0 && block.Next(side).Depth <= 0)
            ways.Add(MathF.Max(side.Length - EndRamp, 0));
        if (side.Depth > 0 && block.Sides.Any(before => before.Depth <= 0 && block.Next(before) == side))
            ways.Add(MathF.Min(EndRamp, side.Length));
        foreach (var entry in entries)
        {
            ways.RemoveWhere(way => way > entry.From - RampSide && way < entry.To + RampSide);
            ways.UnionWith([entry.From - RampSide, entry.From, entry.To, entry.To + RampSide]);
        }

        foreach (float bridge in bridges)
            ways.UnionWith([bridge - Brook.HalfBridge - 0.5f, bridge - Brook.HalfBridge, bridge + Brook.HalfBridge,
                bridge + Brook.HalfBridge + 0.5f]);

        (float from, float to, int _) bays = side.Strip is { } strip ? StripMaker.Extent(side, strip) : default;
        if (side.Strip != null)
            ways.UnionWith([bays.from - StripMaker.Taper, bays.from, bays.to, bays.to + StripMaker.Taper]);
        (float From, float To)[] own = [.. ditches.Along(side)];
        foreach (var ditch in own)
            ways.UnionWith([ditch.From, ditch.From + Ditches.Rise, ditch.To - Ditches.Rise, ditch.To]);
        foreach (float way in ways)
        {
            float depth = own.Length == 0 ? 0 : own.Max(ditch => Ditches.Share(ditch, way));
            bool isEntry = entries.Any(entry => way >= entry.From && way <= entry.To);
            float inBays = side.Strip != null && way >= bays.from && way <= bays.to ? Road.StripWidth : 0;
            bool isBridge = bridges.Any(bridge => MathF.Abs(way - bridge) <= Brook.HalfBridge + 0.01f) || isWater(side.At(way, -side.Road.HalfWidth));
            stations.Add(new Station(side, way, null, 0, inBays, depth, isEntry, isBridge));
        }
    }

    /// <param name="Next">At a corner the side after it.</param>
    /// <param name="Turn">Share of the corner.</param>
    private readonly record struct Station(BlockSide Side, float Way, BlockSide? Next, float Turn, float Bays, float Ditch, bool IsEntry,
        bool IsBridge);
}
