using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>The painting of one sheet in one frame.</summary>
/// <param name="Card">Where kept pictures lie; null: in plain memory.</param>
/// <param name="Density">Pixels for one unit in kept pictures.</param>
internal readonly record struct PaintRound(DrawingOrder Order, SkiaPainter Painter, GRContext? Card, float Density)
{
    /// <param name="basis">From the panel's units, y downwards, to the canvas.</param>
    public void Paint(SKCanvas canvas, in SKMatrix basis, in DrawnWidget drawn, int panel, float opacity)
    {
        int state = canvas.Save();
        try
        {
            Clip(canvas, basis, drawn.Clip, panel);
            Place(canvas, basis, drawn.ToPanel);
            var widget = drawn.Widget;
            Painter.Begin(canvas, widget.Color, widget.Grey, drawn.Opacity * opacity);
            widget.Paint(Painter, drawn.Size);
        }
        catch (Exception exception)
        {
            Journal.Error(exception, drawn.Widget);
        }

        canvas.RestoreToCount(state);
    }

    /// <summary>Cuts what follows, until the canvas is restored. Leaves its matrix changed.</summary>
    public void Clip(SKCanvas canvas, in SKMatrix basis, int clip, int panel)
    {
        var clips = Order.Clips;
        for (; clip >= 0 && clips[clip].Panel == panel; clip = clips[clip].Outer)
        {
            Place(canvas, basis, clips[clip].ToPanel);
            Painter.ClipTo(canvas, new Rect(0, 0, clips[clip].Size.X, clips[clip].Size.Y), clips[clip].Radius);
        }
    }

    /// <summary>Pixels of the panel that the clips leave of a rectangle.</summary>
    public SKRectI Cut(SKRectI pixels, int clip, int panel, ref HashCode look)
    {
        var clips = Order.Clips;
        for (; clip >= 0 && clips[clip].Panel == panel; clip = clips[clip].Outer)
        {
            var cut = clips[clip];
            pixels = SKRectI.Intersect(pixels, cut.ToPanel.PixelsOf(new Rect(0, 0, cut.Size.X, cut.Size.Y), Density));
            look.Add(cut.ToPanel);
            look.Add(cut.Size);
            look.Add(cut.Radius);
        }

        return pixels;
    }

    public static void Place(SKCanvas canvas, in SKMatrix basis, in Matrix3x2 place)
    {
        var matrix = SKMatrix.Concat(basis, place.ToCanvas());
        canvas.SetMatrix(in matrix);
    }
}
