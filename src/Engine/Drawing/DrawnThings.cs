namespace Kerbline.Engine.Drawing;

/// <summary>Everything that the cameras of this run may see, in no order.</summary>
internal static class DrawnThings
{
    private static readonly PerRun<List<IDrawn>> all = new(() => []);
    private static readonly PerRun<Dictionary<IDrawn, int>> places = new(() => []);

    public static IReadOnlyList<IDrawn> All => all.Value;

    public static void Add(IDrawn thing)
    {
        if (places.Value.TryAdd(thing, all.Value.Count))
            all.Value.Add(thing);
    }

    /// <summary>The last one takes its place: a whole town may go at once.</summary>
    public static void Remove(IDrawn thing)
    {
        if (!places.Value.Remove(thing, out int place))
            return;

        var things = all.Value;
        var last = things[^1];
        things.RemoveAt(things.Count - 1);
        if (last == thing)
            return;

        things[place] = last;
        places.Value[last] = place;
    }
}
