using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// A font at the one size in which texts are kept. Drawing scales it; without hinting the letters come out the same as if the
/// font had the wanted size.
/// </summary>
internal sealed class FontFace
{
    public const float Em = 64;

    /// <param name="share">Size beside the letters of the game's own font.</param>
    public FontFace(SKTypeface typeface, float share = 1, bool embolden = false)
    {
        Share = share;
        Letters = new SKFont(typeface, Em * share)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
            Embolden = embolden,
        };
    }

    public SKFont Letters { get; }

    public float Share { get; }

    public ushort Glyph(int character) => Letters.GetGlyph(character);

    /// <summary>As a part of the size.</summary>
    public float Advance(ushort glyph)
    {
        Span<float> widths = stackalloc float[1];
        Letters.GetGlyphWidths([glyph], widths, []);
        return widths[0] / Em;
    }
}
