using System.Collections.Frozen;
using Kerbline.Engine.Interface;
using SkiaSharp;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// Letters as part of a mesh, for number plates, company names and signs. Capitals, digits and a few marks; for any thread. Each is a flat
/// piece that shows its place in one picture of them all: as shapes they would be scribble from some metres on.
/// </summary>
public static class SolidLetters
{
    internal const int PictureWidth = 1024, PictureHeight = 512;

    private const string characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-.&'";
    private const int weight = 680, width = 84;

    /// <summary>As a part of the letters' height. A little air keeps them apart from afar.</summary>
    private const float spacing = 0.035f, space = 0.34f;

    /// <summary>Pixels of the picture: a capital's height, a row, and what stays free round each letter for the smaller copies.</summary>
    private const int capital = 80, rowHeight = 128, rim = 16;

    private static readonly FrozenDictionary<char, PaintedLetter> letters;
    private static readonly FrozenDictionary<(char, char), float> pairs;
    private static readonly byte[] cover;

    static SolidLetters()
    {
        // A font of its own, since letters can be asked for by several threads, and the game's belongs to one.
        var cut = Font.LoadDefault().Cut(weight, width);
        using var picture = new SKBitmap(new SKImageInfo(PictureWidth, PictureHeight, SKColorType.Alpha8));
        using var canvas = new SKCanvas(picture);
        using var ink = new SKPaint { IsAntialias = true };
        float scale = capital / (FontFace.Em * cut.CapHeight);
        int x = 0, row = 0;
        letters = characters.ToFrozenDictionary(letter => letter, letter =>
        {
            var found = cut.Of(letter);
            using var path = found.Face.Letters.GetGlyphPath(found.Glyph)!;
            path.Transform(SKMatrix.CreateScale(scale, scale));
            var box = SKRect.Inflate(path.Bounds, rim, rim);
            if (x + box.Width > PictureWidth)
                (x, row) = (0, row + rowHeight);

            path.Offset(x - box.Left, row - box.Top);
            canvas.DrawPath(path, ink);
            // Rows count from the bottom, as in all pictures on the card.
            var place = new Rect((float)x / PictureWidth, 1 - (row + box.Height) / PictureHeight, box.Width / PictureWidth, box.Height / PictureHeight);
            x += (int)MathF.Ceiling(box.Width);
            return new PaintedLetter(
                new Rect(box.Left / capital, -box.Bottom / capital, box.Width / capital, box.Height / capital), place, found.Advance / cut.CapHeight);
        });
        canvas.Flush();
        cover = picture.Bytes;
        pairs = (from left in characters
                 from right in characters
                 let distance = cut.Between(cut.Of(left), cut.Of(right)) / cut.CapHeight
                 where distance != 0
                 select ((left, right), distance)).ToFrozenDictionary(pair => pair.Item1, pair => pair.distance);
    }

    /// <summary>From edge to edge.</summary>
    public static float Width(string text, float height)
    {
        float width = 0;
        for (int i = 0; i < text.Length; i++) width += Step(text, i);
        return (width - spacing) * height;
    }

    /// <param name="middle">Of the whole text.</param>
    /// <param name="right">Unit vector along the line, as the reader sees it.</param>
    /// <param name="up">Unit vector.</param>
    /// <param name="height">Of a capital, in metres.</param>
    public static void Add(MeshBuilder builder, string text, Vector3 middle, Vector3 right, Vector3 up, float height)
    {
        var normal = Vector3.Cross(up, right);
        var finish = builder.Finish with { Writing = true, Letter = true };
        var start = middle - right * (Width(text, height) / 2) - up * (height / 2);
        for (int i = 0; i < text.Length; i++)
        {
            if (letters.TryGetValue(text[i], out var letter))
            {
                int first = Corner(letter, 0, 0);
                Corner(letter, 0, 1);
                Corner(letter, 1, 1);
                Corner(letter, 1, 0);
                builder.Triangle(first, first + 1, first + 2);
                builder.Triangle(first, first + 2, first + 3);
            }

            start += right * (Step(text, i) * height);
        }

        int Corner(PaintedLetter letter, int x, int y)
        {
            var (shape, picture) = (letter.Shape, letter.Picture);
            var place = start + (right * (shape.X + x * shape.Width) + up * (shape.Y + y * shape.Height)) * height;
            return builder.Vertex(new(place, normal, finish) { Place = new(picture.X + x * picture.Width, picture.Y + y * picture.Height) });
        }
    }

    /// <summary>The picture of all letters for the graphics card: rows from the bottom, the cover of each pixel in all four bytes.</summary>
    internal static byte[] Paint()
    {
        var pixels = new byte[cover.Length * 4];
        for (int i = 0; i < cover.Length; i++)
        {
            int row = PictureHeight - 1 - i / PictureWidth;
            pixels.AsSpan((row * PictureWidth + i % PictureWidth) * 4, 4).Fill(cover[i]);
        }

        return pixels;
    }

    /// <summary>To the next letter.</summary>
    private static float Step(string text, int i) =>
        spacing + (letters.TryGetValue(text[i], out var letter) ? letter.Advance : space) +
        (i + 1 < text.Length ? pairs.GetValueOrDefault((text[i], text[i + 1])) : 0);

    /// <param name="Shape">From the start of the letter on its line, with the free rim, in heights of a capital.</param>
    /// <param name="Picture">The same in the picture of all letters, in parts of it.</param>
    private readonly record struct PaintedLetter(Rect Shape, Rect Picture, float Advance);
}
