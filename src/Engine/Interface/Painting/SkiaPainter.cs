using Kerbline.Engine.Drawing;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Paints with the drawing library on any of its canvases: the window, a kept layer, a picture in memory. The canvas counts y
/// downwards from the widget's lower left corner, so that letters need no turning.
/// </summary>
internal sealed class SkiaPainter : Painter, IDisposable
{
    private const float topOfLibrary = -90; // it counts from the right

    private readonly SKPaint filling = new() { IsAntialias = true };
    private readonly SKPaint blurring = new() { IsAntialias = true };
    private readonly SKPaint line = new()
    {
        IsAntialias = true,
        IsStroke = true,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    private readonly SKPaint shading = new() { IsAntialias = true, IsDither = true }; // dark gradients show bands without
    private readonly SKPaint printing = new() { IsAntialias = true };
    private readonly SKPaint copying = new();
    private readonly SKRoundRect corners = new();
    private readonly PaintStore store = new();
    private readonly List<float> covers = [];
    private SKCanvas canvas = null!;
    private Color tint;
    private bool isGrey;
    private float cover;

    /// <summary>Also for pictures that are shown much smaller than they are; these get smaller copies, once.</summary>
    public static SKSamplingOptions Smooth => new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>For what changes all the time, so that making smaller copies would not pay.</summary>
    public static SKSamplingOptions Soft => new(SKFilterMode.Linear);

    public static SKSamplingOptions Hard => new(SKFilterMode.Nearest);

    /// <summary>All that follows goes to this canvas, whose present matrix leads from units, y downwards.</summary>
    public void Begin(SKCanvas target, Color color, bool grey = false, float opacity = 1)
    {
        canvas = target;
        tint = color;
        isGrey = grey;
        cover = opacity;
        covers.Clear();
    }

    /// <summary>Takes back what was left open.</summary>
    public void End()
    {
        while (covers.Count > 0)
            Back();
    }

    /// <summary>For copying a finished picture.</summary>
    public SKPaint Copying(float opacity)
    {
        copying.Color = SKColors.White.WithAlpha(ToByte(opacity));
        return copying;
    }

    public override void Fill(Rect rect, Color color, float radius = 0)
    {
        filling.Color = Mix(color);
        DrawRect(rect, radius, filling);
    }

    public override void Plate(Rect rect, PlateStyle style)
    {
        if (style.Shadow.A > 0)
        {
            blurring.Color = Mix(style.Shadow);
            blurring.MaskFilter = style.ShadowBlur > 0 ? store.Blur(style.ShadowBlur / 2) : null;
            DrawRect(rect with { Y = rect.Y - style.ShadowDrop }, style.Radius, blurring);
        }

        if (style.FillBelow is { } below)
        {
            var (top, bottom) = (new Vector2(0, rect.Max.Y), new Vector2(0, rect.Y));
            Shade(top, bottom, style.Fill, below);
            DrawRect(rect, style.Radius, shading);
        }
        else
        {
            Fill(rect, style.Fill, style.Radius);
        }

        if (style.Edge.A > 0 && style.EdgeWidth > 0)
            Frame(rect, style.Edge, style.EdgeWidth, style.Radius);
    }

    public override void Frame(Rect rect, Color color, float width, float radius = 0)
    {
        line.Color = Mix(color);
        line.StrokeWidth = width;
        if (radius <= 0)
            line.StrokeJoin = SKStrokeJoin.Miter;

        DrawRect(rect.Inset(width / 2), MathF.Max(0, radius - width / 2), line);
        line.StrokeJoin = SKStrokeJoin.Round;
    }

    public override void Gradient(Rect rect, Vector2 from, Vector2 to, Color fromColor, Color toColor)
    {
        Shade(from, to, fromColor, toColor);
        DrawRect(rect, 0, shading);
    }

    public override void Line(Vector2 from, Vector2 to, Color color, float width)
    {
        line.StrokeWidth = width;
        line.Color = filling.Color = Mix(color);
        if (IsSolid(color))
            DrawSolid([from, to], width);
        else
            canvas.DrawLine(from.X, -from.Y, to.X, -to.Y, line);
    }

    public override void Lines(ReadOnlySpan<Vector2> points, Color color, float width)
    {
        if (points.Length < 2)
            return;

        line.StrokeWidth = width;
        line.Color = filling.Color = Mix(color);
        if (IsSolid(color))
            DrawSolid(points, width);
        else
            canvas.DrawPath(store.Course(points), line);
    }

    public override void Circle(Vector2 centre, float radius, Color color)
    {
        filling.Color = Mix(color);
        canvas.DrawCircle(centre.X, -centre.Y, radius, filling);
    }

    public override void Arc(Vector2 centre, float radius, float start, float sweep, Color color, float width)
    {
        bool isFilled = width <= 0;
        var paint = isFilled ? filling : line;
        paint.Color = Mix(color);
        paint.StrokeWidth = width;
        var square = new SKRect(centre.X - radius, -centre.Y - radius, centre.X + radius, -centre.Y + radius);
        line.StrokeCap = SKStrokeCap.Butt;
        canvas.DrawArc(square, start + topOfLibrary, sweep, isFilled, paint);
        line.StrokeCap = SKStrokeCap.Round;
    }

    public override void Shape(Outline outline, Rect rect, Color color, float lineWidth = 0)
    {
        var path = (PathOutline)outline;
        var frame = path.Frame;
        float across = frame.Width > 0 ? rect.Width / frame.Width : float.MaxValue;
        float upright = frame.Height > 0 ? rect.Height / frame.Height : float.MaxValue;
        float scale = MathF.Min(across, upright);
        if (scale is <= 0 or float.MaxValue)
            return;

        canvas.Save();
        canvas.Translate(rect.Centre.X - frame.MidX * scale, -rect.Centre.Y - frame.MidY * scale);
        canvas.Scale(scale);
        filling.Color = line.Color = Mix(color);
        line.StrokeWidth = lineWidth;
        canvas.DrawPath(path.Lines, lineWidth > 0 ? line : filling);
        if (path.Dots != null)
            canvas.DrawPath(path.Dots, filling);

        canvas.Restore();
    }

    public override void Picture(Picture picture, Rect rect, Color tint)
    {
        if ((picture.Alive() as IHasImage)?.Image is not { } image)
            return;

        var color = Mix(tint);
        printing.Color = SKColors.White.WithAlpha(color.Alpha);
        printing.ColorFilter = isGrey || color.WithAlpha(255) != SKColors.White ? store.Tint(color.WithAlpha(255), isGrey) : null;
        var sampling = !picture.Smooth ? Hard : picture is RenderTarget ? Soft : Smooth;
        var border = picture.StretchBorder;
        if (border == default)
            canvas.DrawImage(image, Turn(rect), sampling, printing);
        else
            DrawStretched(image, rect, border, sampling);
    }

    public override void Text(
        ReadOnlySpan<char> text, TextStyle style, Vector2 place, Color color, TextAlign align = TextAlign.Left)
    {
        var cut = style.Cut;
        if (TextSigns.IsNumber(text))
        {
            Number(text, style, cut, place, color, align);
            return;
        }

        var set = cut.Set(text, style.Spacing);
        Letters(set, style, place - new Vector2(ShareBefore(align) * set.Width * style.Size, 0), color);
    }

    public override void Move(Vector2 by, float turn = 0, float scale = 1)
    {
        Keep();
        canvas.Translate(by.X, -by.Y);
        if (turn != 0)
            canvas.RotateDegrees(turn);

        if (scale != 1)
            canvas.Scale(scale);
    }

    public override void Clip(Rect rect, float radius = 0)
    {
        Keep();
        ClipTo(canvas, rect, radius);
    }

    public override void ClipSector(Vector2 centre, float radius, float start, float sweep)
    {
        Keep();
        if (MathF.Abs(sweep) >= 360)
            return;

        using var builder = new SKPathBuilder();
        builder.MoveTo(centre.X, -centre.Y);
        var square = new SKRect(centre.X - radius, -centre.Y - radius, centre.X + radius, -centre.Y + radius);
        builder.ArcTo(square, start + topOfLibrary, sweep, false);
        builder.Close();
        using var sector = builder.Detach();
        canvas.ClipPath(sector, SKClipOperation.Intersect, antialias: true);
    }

    public void ClipTo(SKCanvas target, Rect rect, float radius)
    {
        if (radius <= 0)
        {
            target.ClipRect(Turn(rect), SKClipOperation.Intersect, antialias: true);
            return;
        }

        corners.SetRect(Turn(rect), radius, radius);
        target.ClipRoundRect(corners, SKClipOperation.Intersect, antialias: true);
    }

    public override void Fade(float opacity)
    {
        Keep();
        cover *= Math.Clamp(opacity, 0, 1);
    }

    public override void Back()
    {
        if (covers.Count == 0)
            throw new InvalidOperationException("Nothing is left to take back.");

        canvas.Restore();
        cover = covers[^1];
        covers.RemoveAt(covers.Count - 1);
    }

    public void Dispose()
    {
        store.Dispose();
        filling.Dispose();
        blurring.Dispose();
        line.Dispose();
        shading.Dispose();
        printing.Dispose();
        copying.Dispose();
        corners.Dispose();
    }

    private static SKRect Turn(Rect rect) => new(rect.X, -rect.Max.Y, rect.Max.X, -rect.Y);

    private static float ShareBefore(TextAlign align) => align switch { TextAlign.Left => 0, TextAlign.Centre => 0.5f, _ => 1 };

    private void Keep()
    {
        canvas.Save();
        covers.Add(cover);
    }

    /// <summary>For colours that may overlap unseen: rods and discs are drawn many times as fast as paths.</summary>
    private bool IsSolid(Color color) => color.A * tint.A * cover >= 1;

    private void DrawSolid(ReadOnlySpan<Vector2> points, float width)
    {
        line.StrokeCap = SKStrokeCap.Butt;
        for (int i = 1; i < points.Length; i++)
            canvas.DrawLine(points[i - 1].X, -points[i - 1].Y, points[i].X, -points[i].Y, line);

        line.StrokeCap = SKStrokeCap.Round;
        foreach (var point in points)
            canvas.DrawCircle(point.X, -point.Y, width / 2, filling);
    }

    private void DrawRect(Rect rect, float radius, SKPaint paint)
    {
        if (radius > 0)
            canvas.DrawRoundRect(Turn(rect), radius, radius, paint);
        else
            canvas.DrawRect(Turn(rect), paint);
    }

    private void Shade(Vector2 from, Vector2 to, Color fromColor, Color toColor)
    {
        // The cover of the whole stands apart, so that a fading panel needs no new gradients.
        shading.Color = SKColors.Black.WithAlpha(ToByte(tint.A * cover));
        shading.Shader = store.Gradient(from, to, Mix(fromColor, tint.WithAlpha(1), 1), Mix(toColor, tint.WithAlpha(1), 1));
    }

    /// <summary>Running numbers, put together from kept characters: digits have one width, so nothing moves.</summary>
    private void Number(
        ReadOnlySpan<char> text, TextStyle style, FontCut cut, Vector2 place, Color color, TextAlign align)
    {
        float share = ShareBefore(align);
        if (share > 0)
        {
            var all = new LetterWalk(cut, text, style.Spacing);
            while (all.MoveNext())
            {
            }

            place.X -= share * all.End * style.Size;
        }

        var letters = new LetterWalk(cut, text, style.Spacing);
        while (letters.MoveNext())
        {
            if (letters.Letter.Character == ' ')
                continue;

            var sign = cut.Set(text.Slice(letters.Index, 1), style.Spacing);
            Letters(sign, style, place + new Vector2(letters.Start * style.Size, 0), color);
        }
    }

    private void Letters(TextLine set, TextStyle style, Vector2 place, Color color)
    {
        if (set.Letters is not { } letters)
            return;

        float scale = style.Size / FontFace.Em;
        canvas.Save();
        canvas.Translate(place.X, -place.Y);
        canvas.Scale(scale);
        if (style.Shadow.A > 0)
        {
            filling.Color = Mix(style.Shadow.WithAlpha(style.Shadow.A * color.A));
            canvas.DrawText(letters, 0, style.ShadowDrop / scale, filling);
        }

        if (style.Edge.A > 0 && style.EdgeWidth > 0)
        {
            line.Color = Mix(style.Edge.WithAlpha(style.Edge.A * color.A));
            line.StrokeWidth = style.EdgeWidth * 2 / scale; // half of it lies under the letters
            canvas.DrawText(letters, 0, 0, line);
        }

        filling.Color = Mix(color);
        canvas.DrawText(letters, 0, 0, filling);
        canvas.Restore();
    }

    /// <summary>Nine parts: corners keep their size, edges grow in one direction.</summary>
    private void DrawStretched(SKImage image, Rect rect, Margins border, SKSamplingOptions sampling)
    {
        var to = Turn(rect);
        float shrink = MathF.Min(1, MathF.Min(
            rect.Width / MathF.Max(1, border.Left + border.Right), rect.Height / MathF.Max(1, border.Top + border.Bottom)));
        ReadOnlySpan<float> fromX = [0, border.Left, image.Width - border.Right, image.Width];
        ReadOnlySpan<float> fromY = [0, border.Top, image.Height - border.Bottom, image.Height];
        ReadOnlySpan<float> toX = [to.Left, to.Left + border.Left * shrink, to.Right - border.Right * shrink, to.Right];
        ReadOnlySpan<float> toY = [to.Top, to.Top + border.Top * shrink, to.Bottom - border.Bottom * shrink, to.Bottom];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var part = new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]);
                var place = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (part.Width > 0 && part.Height > 0 && place.Width > 0 && place.Height > 0)
                    canvas.DrawImage(image, part, place, sampling, printing);
            }
        }
    }

    private SKColor Mix(Color color) => Mix(color, tint, cover);

    private SKColor Mix(Color color, Color with, float opacity)
    {
        var (red, green, blue) = (color.R * with.R, color.G * with.G, color.B * with.B);
        if (isGrey)
            red = green = blue = 0.3f * red + 0.59f * green + 0.11f * blue;

        return new SKColor(ToByte(red), ToByte(green), ToByte(blue), ToByte(color.A * with.A * opacity));
    }

    private static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
