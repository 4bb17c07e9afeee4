using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Darkens a picture from the left, so that a menu can be read on it.</summary>
public sealed class SideVeil : Sign
{
    /// <summary>Cover at the left edge.</summary>
    public float Left { get; set => Change(ref field, value); } = 0.93f;

    /// <summary>Cover where the menu ends.</summary>
    public float Middle { get; set => Change(ref field, value); } = 0.78f;

    /// <summary>Cover at the right edge of the veil.</summary>
    public float Right { get; set => Change(ref field, value); }

    /// <summary>Where the menu ends, in units.</summary>
    public float MenuEnd { get; set => Change(ref field, value); } = 450;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var menu = new Rect(0, 0, MenuEnd, size.Y);
        var rest = new Rect(MenuEnd, 0, size.X - MenuEnd, size.Y);
        painter.Gradient(menu, Vector2.Zero, new(MenuEnd, 0), Palette.DeepInk.WithAlpha(Left), Palette.DeepInk.WithAlpha(Middle));
        var middle = Palette.DeepInk.WithAlpha(Middle);
        painter.Gradient(rest, new(MenuEnd, 0), new(size.X, 0), middle, Palette.DeepInk.WithAlpha(Right));
    }
}
