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

    /// <summary>Two covers over the whole, so that no seam shows where the menu ends.</summary>
    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        float more = 1 - (1 - Left) / (1 - Middle);
        painter.Gradient(rect, new(MenuEnd, 0), new(size.X, 0), Palette.DeepInk.WithAlpha(Middle), Palette.DeepInk.WithAlpha(Right));
        painter.Gradient(rect, Vector2.Zero, new(MenuEnd, 0), Palette.DeepInk.WithAlpha(more), Palette.DeepInk.WithAlpha(0));
    }
}
