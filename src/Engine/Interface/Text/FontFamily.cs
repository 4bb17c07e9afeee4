using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>A font file with its cuts, made when first asked for.</summary>
internal sealed class FontFamily(SKTypeface typeface) : Font
{
    private readonly FontFace plain = new(typeface);
    private readonly Dictionary<(int Weight, int Width), FontCut> cuts = [];

    public override bool Has(int character) => plain.Glyph(character) != 0;

    public override bool CanShow(int character) => Has(character) || SystemFonts.Find(character, bold: false) != null;

    internal override FontCut Cut(int weight, int width)
    {
        if (!cuts.TryGetValue((weight, width), out var cut))
        {
            var letters = FontVariety.Cut(typeface, weight, width, out float narrowing);
            cuts[(weight, width)] = cut = new FontCut(letters, weight, width, narrowing);
        }

        return cut;
    }
}
