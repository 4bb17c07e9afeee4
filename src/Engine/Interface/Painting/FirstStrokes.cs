using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Paints one of each kind out of sight. The graphics driver builds a program for every kind at its first use and stops the game
/// for up to 0.1 s; here that happens before the first picture.
/// </summary>
internal static class FirstStrokes
{
    private const int size = 512;

    public static void Paint(GRContext card, SkiaPainter painter)
    {
        using var surface = SKSurface.Create(card, true, new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (surface == null)
            return;

        var canvas = surface.Canvas;
        canvas.Translate(0, size);
        painter.Begin(canvas, Color.White);
        var rect = new Rect(40, 40, 200, 100);
        var half = Color.White.WithAlpha(0.5f);
        var shaded = new PlateStyle(half)
        {
            FillBelow = Color.Black,
            Radius = 18,
            Edge = half,
            Shadow = half,
            ShadowDrop = 10,
            ShadowBlur = 28,
        };
        painter.Plate(rect, shaded);
        painter.Plate(rect, shaded with { Radius = 0 });
        painter.Fill(rect, half);
        painter.Fill(rect, half, 12);
        painter.Frame(rect, half, 2);
        painter.Line(rect.Min, rect.Max, half, 3);
        painter.Lines([rect.Min, rect.Centre, new Vector2(200, 40)], half, 8);
        painter.Circle(rect.Centre, 30, half);
        painter.Arc(rect.Centre, 40, 20, 200, half, 8);
        painter.Arc(rect.Centre, 40, 20, 200, half, 0);
        if (Outline.Parse("M4 12L10 18L20 6 | M3 3h2v2z") is { } icon)
        {
            painter.Shape(icon, rect, half, 2);
            painter.Shape(icon, rect, half);
        }

        foreach (float height in (ReadOnlySpan<float>)[20, 60, 120, 300])
            painter.Text("Ag4", TextStyle.Plain with { Size = height }, rect.Min, half);

        painter.Clip(rect, 20);
        painter.Fill(rect, half);
        painter.Back();
        painter.ClipSector(rect.Centre, 50, 0, 100);
        painter.Fill(rect, half);
        painter.Back();
        using var image = surface.Snapshot();
        using var other = SKSurface.Create(card, true, new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        var all = new SKRect(0, 0, size, size);
        other?.Canvas.DrawImage(image, all, all, SkiaPainter.Hard, painter.Copying(1));
        other?.Canvas.DrawImage(image, all, new SKRect(0, 0, 300, 300), SkiaPainter.Soft, painter.Copying(0.5f));
        card.Flush();
    }
}
