using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>An outline as the drawing library keeps it, y downwards.</summary>
/// <param name="lines">Drawn with lines or filled, as wished.</param>
/// <param name="dots">Always filled; null for none.</param>
/// <param name="frame">What is fitted into the wanted rectangle: the whole square of an icon, else the shape itself.</param>
internal sealed class PathOutline(SKPath lines, SKPath? dots, SKRect frame) : Outline
{
    public SKPath Lines => lines;

    public SKPath? Dots => dots;

    public SKRect Frame => frame;

    public override Rect Bounds
    {
        get
        {
            var bounds = lines.TightBounds;
            if (dots != null)
                bounds.Union(dots.TightBounds);

            return new Rect(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height);
        }
    }

    public override Outline Changed(in Matrix3x2 change)
    {
        // Here y counts downwards.
        var matrix = new SKMatrix(change.M11, -change.M21, change.M31, -change.M12, change.M22, -change.M32, 0, 0, 1);
        var changed = new SKPath();
        lines.Transform(matrix, changed);
        SKPath? changedDots = null;
        if (dots != null)
            dots.Transform(matrix, changedDots = new SKPath());

        return new PathOutline(changed, changedDots, changed.TightBounds);
    }

    public static Outline? Read(string text, float square)
    {
        string[] parts = text.Split('|', 2, StringSplitOptions.TrimEntries);
        var lines = SKPath.ParseSvgPathData(parts[0]);
        var dots = parts.Length > 1 ? SKPath.ParseSvgPathData(parts[1]) : null;
        bool isRead = lines != null && (parts.Length == 1 || dots != null);
        return isRead ? new PathOutline(lines!, dots, new SKRect(0, 0, square, square)) : null;
    }

    public static Outline Join(ReadOnlySpan<Vector2> points, bool closed)
    {
        using var builder = new SKPathBuilder();
        for (int i = 0; i < points.Length; i++)
        {
            if (i == 0)
                builder.MoveTo(points[i].X, -points[i].Y);
            else
                builder.LineTo(points[i].X, -points[i].Y);
        }

        if (closed && points.Length > 0)
            builder.Close();

        var path = builder.Detach();
        return new PathOutline(path, null, path.TightBounds);
    }

    public static Outline Write(string text, TextStyle style)
    {
        using var builder = new SKPathBuilder();
        var letters = new LetterWalk(style.Cut, text, style.Spacing);
        float scale = style.Size / FontFace.Em;
        while (letters.MoveNext())
        {
            using var letter = letters.Letter.Face.Letters.GetGlyphPath(letters.Letter.Glyph);
            if (letter == null)
                continue;

            var place = SKMatrix.CreateScaleTranslation(scale, scale, letters.Start * style.Size, 0);
            builder.AddPath(letter, in place, SKPathAddMode.Append);
        }

        var path = builder.Detach();
        return new PathOutline(path, null, path.TightBounds);
    }
}
