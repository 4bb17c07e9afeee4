using HarfBuzzSharp;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>Fine distances between pairs of letters, as the font has them for its weight and width. Without them large capitals gape: "PA", "LT", "AY".</summary>
internal sealed class Kerning
{
    /// <summary>Nothing else may change a pair, such as a single sign for two letters.</summary>
    private static readonly Feature[] kerningAlone =
        [new(Tag.Parse("kern"), 1), new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0), new(Tag.Parse("calt"), 0)];

    private readonly Dictionary<(int Left, int Right), float> known = [];
    private readonly HarfBuzzSharp.Buffer pair = new();
    private readonly HarfBuzzSharp.Font font;
    private readonly float unitsPerEm;

    public Kerning(SKTypeface typeface, int weight, int width)
    {
        unitsPerEm = Math.Max(1, typeface.UnitsPerEm);
        using var face = new Face((_, tag) => Table(typeface, tag)) { UnitsPerEm = (int)unitsPerEm };
        font = new HarfBuzzSharp.Font(face);
        font.SetVariations([new() { Tag = Tag.Parse("wght"), Value = weight }, new() { Tag = Tag.Parse("wdth"), Value = width }]);
    }

    /// <summary>As a part of the size; negative brings them together.</summary>
    public float Between(int left, int right)
    {
        if (!known.TryGetValue((left, right), out float distance))
            known[(left, right)] = distance = Find(left, right) / unitsPerEm;

        return distance;
    }

    private int Find(int left, int right)
    {
        pair.ClearContents();
        pair.AddUtf32([left, right]);
        pair.GuessSegmentProperties();
        font.Shape(pair, kerningAlone);
        int distance = 0;
        foreach (var position in pair.GetGlyphPositionSpan())
            distance += position.XAdvance;

        foreach (var glyph in pair.GetGlyphInfoSpan())
            distance -= font.GetHorizontalGlyphAdvance(glyph.Codepoint);

        return distance;
    }

    /// <summary>A copy, because the memory of an array moves.</summary>
    private static unsafe Blob Table(SKTypeface typeface, Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out byte[]? bytes) || bytes == null)
            return Blob.Empty;

        fixed (byte* first = bytes)
            return new Blob((nint)first, bytes.Length, MemoryMode.Duplicate);
    }
}
