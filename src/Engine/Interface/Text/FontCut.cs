using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>The letters of a font in one weight and width, with their measures as parts of the size.</summary>
internal sealed class FontCut
{
    private const int boldFrom = 600;
    private const int commonCount = 0x250; // Latin letters with their accents: no search for these

    private readonly Letter?[] common = new Letter?[commonCount];
    private readonly Dictionary<int, Letter> others = [];
    private readonly Dictionary<float, TextStore> texts = [];
    private readonly FontFace own;
    private readonly Kerning kerning;
    private readonly bool isBold;

    /// <param name="narrowing">What is left of the letters' width, for a font that has none as narrow.</param>
    public FontCut(SKTypeface typeface, int weight, int width, float narrowing)
    {
        own = new FontFace(typeface);
        own.Letters.ScaleX = narrowing;
        kerning = new Kerning(typeface, weight, width);
        isBold = weight >= boldFrom;
        var metrics = own.Letters.Metrics;
        Ascent = -metrics.Ascent / FontFace.Em;
        Descent = metrics.Descent / FontFace.Em;
        LineHeight = Ascent + Descent + metrics.Leading / FontFace.Em;
        CapHeight = metrics.CapHeight / FontFace.Em;
    }

    public float LineHeight { get; }

    public float Ascent { get; }

    public float Descent { get; }

    public float CapHeight { get; }

    public Letter Of(int character)
    {
        if (character < commonCount)
            return common[character] ??= Make(character);

        if (!others.TryGetValue(character, out var letter))
            others[character] = letter = Make(character);

        return letter;
    }

    public float Between(in Letter left, in Letter right) =>
        left.Kerning && right.Kerning ? kerning.Between(left.Character, right.Character) * own.Letters.ScaleX : 0;

    /// <summary>The text as one line, ready to draw; kept for the next time.</summary>
    public TextLine Set(ReadOnlySpan<char> text, float spacing)
    {
        if (!texts.TryGetValue(spacing, out var store))
            texts[spacing] = store = new TextStore(this, spacing);

        return store.Get(text);
    }

    private Letter Make(int character)
    {
        ushort glyph = own.Glyph(character);
        if (glyph != 0)
            return new Letter(character, own, glyph, own.Advance(glyph), TextSigns.IsLetter(character), Spaced: true);

        // Without any font that has it, the own one shows its sign for a missing letter.
        var face = SystemFonts.Find(character, isBold) ?? own;
        glyph = face.Glyph(character);
        return new Letter(character, face, glyph, face.Advance(glyph), Kerning: false, Spaced: !TextSigns.IsSquare(character));
    }
}
