using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Which part of a body a <see cref="Patch"/> lies on, and from where it is projected.</summary>
internal enum Side { Nose, Tail, Flank, Top, Windscreen, RearWindow, SideWindow }

/// <summary>
/// A window, lamp, grille or stripe: a part of the surface with a finish of its own. Listed for the right half; points at x = 0
/// lie on the centre line. Later ones paint over earlier ones.
/// </summary>
internal sealed record Patch(Side Side, Finish Finish, Outline Outline)
{
    /// <summary>The first detail level that has it, for simple stand-ins of finer ones.</summary>
    public int From { get; init; }

    /// <summary>The last detail level that has it.</summary>
    public int Until { get; init; }

    /// <summary>Metres that it is set back; below 0 it stands out.</summary>
    public double Depth { get; init; }

    /// <summary>Radius of its corners, in the finest level.</summary>
    public double Round { get; init; }

    /// <summary>In the finest level one looks through it.</summary>
    public bool IsWindow { get; init; }

    public View View => ViewOf(Side);

    public static View ViewOf(Side side) => side switch
    {
        Side.Flank or Side.SideWindow => View.Side,
        Side.Top => View.Top,
        _ => View.Front
    };

    public static Patch Nose(Finish finish, params ReadOnlySpan<double> outline) => new(Side.Nose, finish, Outline.Of(outline));

    public static Patch Tail(Finish finish, params ReadOnlySpan<double> outline) => new(Side.Tail, finish, Outline.Of(outline));

    public static Patch Flank(Finish finish, params ReadOnlySpan<double> outline) => new(Side.Flank, finish, Outline.Of(outline));

    public static Patch Top(Finish finish, params ReadOnlySpan<double> outline) => new(Side.Top, finish, Outline.Of(outline));

    public static Patch Windscreen(Finish finish, params ReadOnlySpan<double> outline) =>
        new(Side.Windscreen, finish, Outline.Of(outline));

    public static Patch RearWindow(Finish finish, params ReadOnlySpan<double> outline) =>
        new(Side.RearWindow, finish, Outline.Of(outline));

    public static Patch SideWindow(Finish finish, params ReadOnlySpan<double> outline) =>
        new(Side.SideWindow, finish, Outline.Of(outline));
}
