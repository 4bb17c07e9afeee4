using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>What the maker's buses have in common.</summary>
internal static class HollinParts
{
    public static HeavyWheel FrontWheel { get; } = new(.478, .275, .30, IsTwin: false);

    public static HeavyWheel RearWheel { get; } = new(.478, .55, .30, IsTwin: true);

    /// <summary>A pane of the right or left side.</summary>
    public static Patch Pane(double from, double to, double bottom, double top, double round = .06) =>
        Flank(BusGlass, from, bottom, to, bottom, to, top, from, top) with { IsWindow = true, Round = round };

    /// <summary>A door with two wings of glass in a dark frame.</summary>
    public static IEnumerable<Patch> Door(double middle, double width, double bottom, double top)
    {
        double half = width / 2;
        yield return Flank(Black, middle - half - .06, bottom, middle + half + .06, bottom, middle + half + .06, top, middle - half - .06, top)
            with
        { Until = 1 };
        foreach (int wing in new[] { -1, 1 }) yield return Pane(middle + wing * .035, middle + wing * (half - .03), bottom + .10, top - .10, .05);
    }

    /// <summary>Four round lamps one above the other: brake, tail, indicator, reverse.</summary>
    public static IEnumerable<Patch> RearLamps(double x, double top)
    {
        yield return Tail(Black, x - .085, top - .70, x + .085, top - .70, x + .085, top, x - .085, top) with { Until = 1, Round = .02 };
        Finish[] lamps = [BrakeLamp, TailLamp, Indicator, ReverseLamp];
        for (int i = 0; i < lamps.Length; i++)
            yield return new(Side.Tail, lamps[i], Outline.Circle(x, top - .105 - i * .165, .064, 14)) { Until = i < 3 ? 1 : 0, Depth = -.008 };
    }

    public static void AddCeilingLamps(MeshBuilder builder, float y, float from, float to)
    {
        builder.Finish = CeilingLamp;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .52f, y, (from + to) / 2), new(.10f, .02f, from - to));
    }
}
