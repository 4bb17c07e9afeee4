using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>What a kept picture shows of one widget.</summary>
/// <param name="Number">In the drawing order of this frame; means nothing later.</param>
/// <param name="Look">Stands for version, place, size, cover and clips.</param>
/// <param name="Pixels">All that it can have painted, in pixels of its panel.</param>
internal readonly record struct KeptWidget(Widget Widget, int Number, int Look, SKRectI Pixels)
{
    public bool LooksLike(in KeptWidget other) => Widget == other.Widget && Look == other.Look && Pixels == other.Pixels;
}
