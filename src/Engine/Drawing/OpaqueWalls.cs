namespace Kerbline.Engine.Drawing;

/// <summary>
/// Tells cameras what nobody can look through, such as the houses of a town: things that lie wholly behind are not drawn. They draw
/// nothing themselves. Their object keeps its place.
/// </summary>
public sealed class OpaqueWalls : Component
{
    private static readonly PerRun<List<OpaqueWalls>> working = new(() => []);

    /// <summary>Those of one building run anticlockwise round it, seen from above.</summary>
    public IReadOnlyList<OpaqueWall> Walls { get; set; } = [];

    internal static IReadOnlyList<OpaqueWalls> Working => working.Value;

    internal override void OnSwitched(bool on)
    {
        base.OnSwitched(on);
        if (on)
            working.Value.Add(this);
        else
            working.Value.Remove(this);
    }
}
