namespace Kerbline.Engine.Drawing;

/// <summary>Everything that the cameras of this run may see.</summary>
internal static class DrawnThings
{
    private static readonly PerRun<List<IDrawn>> all = new(() => []);

    public static IReadOnlyList<IDrawn> All => all.Value;

    public static void Add(IDrawn thing) => all.Value.Add(thing);

    public static void Remove(IDrawn thing) => all.Value.Remove(thing);
}
