namespace Kerbline.Engine.Drawing;

/// <summary>Everything that the cameras of this run may see, in no order.</summary>
internal static class DrawnThings
{
    private static readonly PerRun<List<IDrawn>> all = new(() => []);
    private static readonly PerRun<Dictionary<IDrawn, int>> places = new(() => []);

    private static readonly PerRun<int> stillVersion = new();

    public static IReadOnlyList<IDrawn> All => all.Value;

    /// <summary>Grows whenever something that <see cref="IDrawn.IsStill"/> and casts a shadow came, went or changed.</summary>
    public static int StillVersion => stillVersion.Value;

    public static void StillChanged() => stillVersion.Value++;

    public static void Add(IDrawn thing)
    {
        if (!places.Value.TryAdd(thing, all.Value.Count))
            return;

        all.Value.Add(thing);
        if (thing is { IsStill: true, CastsShadow: true })
            StillChanged();
    }

    /// <summary>The last one takes its place: a whole town may go at once.</summary>
    public static void Remove(IDrawn thing)
    {
        if (!places.Value.Remove(thing, out int place))
            return;

        if (thing is { IsStill: true, CastsShadow: true })
            StillChanged();

        var things = all.Value;
        var last = things[^1];
        things.RemoveAt(things.Count - 1);
        if (last == thing)
            return;

        things[place] = last;
        places.Value[last] = place;
    }
}
