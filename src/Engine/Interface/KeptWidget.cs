using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>What a kept picture shows of one widget. While these values stay equal, nothing is painted.</summary>
/// <param name="look">Stands for version, place, size, cover and clips.</param>
/// <param name="pixels">All that it can have painted, in pixels of its panel.</param>
internal readonly struct KeptWidget(Widget widget, int number, int look, SKRectI pixels)
{
    public Widget Widget => widget;

    /// <summary>In the drawing order of this frame; means nothing later.</summary>
    public int Number => number;

    public SKRectI Pixels => pixels;

    public static bool operator ==(in KeptWidget first, in KeptWidget second) =>
        first.Widget == second.Widget && first.Look == second.Look && first.Pixels == second.Pixels;

    public static bool operator !=(in KeptWidget first, in KeptWidget second) => !(first == second);

    public override bool Equals(object? other) => other is KeptWidget kept && this == kept;

    public override int GetHashCode() => Look;

    private int Look => look;
}
