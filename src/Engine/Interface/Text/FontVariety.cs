using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Weights and widths of a font. That of the game holds them all, but not every system can vary a font, such as Windows before 2018.
/// There the nearest of its single cuts stands in, and is drawn narrower.
/// </summary>
internal static class FontVariety
{
    private const string GameFont = "Roboto";
    private const int NormalWidth = 100;

    /// <summary>How much narrower the font itself gets, as a part of its width.</summary>
    private const float NarrowingOfAStep = 0.0045f;

    private static readonly string[] singleCuts = ["Regular", "Medium", "SemiBold", "Bold", "ExtraBold", "Black"]; // 400 to 900

    public static string GameFontPath => PathOf(GameFont);

    /// <summary>Other fonts without such axes stay as they are.</summary>
    /// <param name="narrowing">What is left of the width when it is drawn.</param>
    public static SKTypeface Cut(SKTypeface font, int weight, int width, out float narrowing)
    {
        narrowing = 1;
        var varied = font.Clone(new SKFontVariationPositionCoordinate[]
        {
            new() { Axis = SKFourByteTag.Parse("wght"), Value = weight },
            new() { Axis = SKFourByteTag.Parse("wdth"), Value = width }
        });
        if (font.FamilyName != GameFont || varied != null && WidthOf(varied) != WidthOf(font))
            return varied ?? font;

        string name = singleCuts[Math.Clamp((weight + 50) / 100 - 4, 0, singleCuts.Length - 1)];
        if (SKTypeface.FromFile(PathOf($"{GameFont}-{name}")) is not { } single)
            return font;

        narrowing -= (NormalWidth - width) * NarrowingOfAStep;
        return single;
    }

    private static string PathOf(string font) => Path.Combine(AppContext.BaseDirectory, "fonts", font + ".ttf");

    private static float WidthOf(SKTypeface typeface)
    {
        using var letters = new SKFont(typeface, FontFace.Em) { Subpixel = true, Hinting = SKFontHinting.None };
        return letters.MeasureText("Kerbline");
    }
}
