using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// The picture of a sheet or a group: kept layers, and between them what is painted anew in every frame. There are as few layers
/// as the order allows: a still widget gets a new one only where it covers a live one.
/// </summary>
internal sealed class PanelPicture : IDisposable
{
    private const int region = 2048; // pixels; parts of an inner panel come and go in steps of this

    private readonly List<KeptLayer> layers = [];
    private readonly List<Live> live = [];
    private readonly List<Covering> covering = [];

    /// <summary>Something that is drawn in every frame: a live widget, or an inner panel.</summary>
    /// <param name="Level">Number of the kept layer under it.</param>
    private readonly record struct Live(int Level, int Widget, int Panel);

    /// <summary>A part over which later still widgets need a higher layer than the first.</summary>
    private readonly record struct Covering(SKRectI Pixels, int StillLevel, int LiveLevel);

    /// <summary>Sorts the widgets into layers and paints what is new. Afterwards it knows its size.</summary>
    /// <param name="seen">Pixels from its own origin that can be seen at all.</param>
    /// <returns>All pixels of these that it may touch.</returns>
    public SKRectI Prepare(in PaintRound round, int panel, SKRectI seen)
    {
        live.Clear();
        covering.Clear();
        foreach (var layer in layers)
            layer.Begin();

        var all = SKRectI.Empty;
        var panels = round.Order.Panels;
        int inner = panel + 1;
        for (int i = panels[panel].First; i < panels[panel].End;)
        {
            if (inner == panels.Length || panels[inner].First > i)
            {
                all = Join(all, AddWidget(round, i++, panel, seen));
                continue;
            }

            int end = panels[inner].End;
            if (end > i)
                all = Join(all, AddPanel(round, inner, panel, seen));

            inner++; // and past those inside of it
            while (inner < panels.Length && panels[inner].First < end)
                inner++;

            i = end;
        }

        for (int i = 0; i < layers.Count; i++)
            layers[i].Refresh(round, panel);

        return all;
    }

    /// <param name="basis">From its units, y downwards, to the canvas.</param>
    public void Draw(SKCanvas canvas, SKMatrix basis, in PaintRound round, int panel, float opacity)
    {
        bool isExact = Snap(ref basis, round.Density);
        int next = 0;
        for (int level = 0; level < Math.Max(1, layers.Count); level++)
        {
            if (level < layers.Count)
                DrawLayer(canvas, basis, layers[level], round, isExact, opacity);

            for (; next < live.Count && live[next].Level <= level; next++)
                DrawLive(canvas, basis, live[next], round, panel, opacity);
        }
    }

    public void Dispose()
    {
        foreach (var layer in layers)
            layer.Dispose();

        layers.Clear();
    }

    /// <summary>
    /// At the kept size a panel lies on whole pixels: then it stays sharp, and its live parts move with it. False: it is turned
    /// or scaled.
    /// </summary>
    private static bool Snap(ref SKMatrix basis, float density)
    {
        const float tolerance = 1e-3f;
        bool isExact = MathF.Abs(basis.ScaleX / density - 1) < tolerance && MathF.Abs(basis.ScaleY / density - 1) < tolerance &&
            basis is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 };
        if (isExact)
            (basis.TransX, basis.TransY) = (MathF.Round(basis.TransX), MathF.Round(basis.TransY));

        return isExact;
    }

    private static SKRectI Join(SKRectI all, SKRectI more) => more.IsEmpty ? all : all.IsEmpty ? more : SKRectI.Union(all, more);

    private SKRectI AddWidget(in PaintRound round, int number, int panel, SKRectI seen)
    {
        var drawn = round.Order.Widgets[number];
        var widget = drawn.Widget;
        if (drawn.Opacity <= 0 || widget.Color.A <= 0 || widget is ClearWidget || !widget.IsWorking)
            return SKRectI.Empty;

        var look = new HashCode();
        float reach = widget.Overhang;
        var rect = new Rect(0, 0, drawn.Size.X, drawn.Size.Y).Inset(-reach);
        var pixels = SKRectI.Intersect(seen, drawn.ToPanel.PixelsOf(rect, round.Density));
        pixels = round.Cut(pixels, drawn.Clip, panel, ref look);
        if (pixels.Width <= 0 || pixels.Height <= 0)
            return SKRectI.Empty;

        int level = LevelFor(pixels, widget.IsLive);
        if (widget.IsLive)
        {
            AddLive(new Live(level, number, -1), pixels);
            return pixels;
        }

        look.Add(widget.Version);
        look.Add(drawn.ToPanel);
        look.Add(drawn.Size);
        look.Add(drawn.Opacity);
        while (layers.Count <= level)
            layers.Add(new KeptLayer());

        layers[level].Add(new KeptWidget(widget, number, look.ToHashCode(), pixels));
        if (level > 0)
            covering.Add(new Covering(pixels, level, level));

        return pixels;
    }

    private SKRectI AddPanel(in PaintRound round, int number, int panel, SKRectI seen)
    {
        var inner = round.Order.Panels[number];
        if (inner.Opacity <= 0 || !Matrix3x2.Invert(inner.ToOuter, out var toInner))
            return SKRectI.Empty;

        float density = round.Density;
        var own = inner.Picture.Prepare(round, number, Widen(toInner.PixelsOf(UnitsOf(seen, density), density)));
        if (own.IsEmpty)
            return SKRectI.Empty;

        var look = new HashCode();
        var pixels = round.Cut(inner.ToOuter.PixelsOf(UnitsOf(own, density), density), inner.Clip, panel, ref look);
        if (pixels.Width <= 0 || pixels.Height <= 0)
            return SKRectI.Empty;

        pixels.Inflate(1, 1); // it may move to the next whole pixel
        AddLive(new Live(LevelFor(pixels, isLive: true), -1, number), pixels);
        return pixels;
    }

    private static Rect UnitsOf(SKRectI pixels, float density) =>
        new(pixels.Left / density, -pixels.Bottom / density, pixels.Width / density, pixels.Height / density);

    /// <summary>In steps, so that a panel that moves paints little anew; no wider than a picture can be.</summary>
    private static SKRectI Widen(SKRectI seen)
    {
        const int most = 4 * region;
        int left = Down(seen.Left), top = Down(seen.Top);
        int width = Math.Min(most, Down(seen.Right - left) + region), height = Math.Min(most, Down(seen.Bottom - top) + region);
        return SKRectI.Create(left, top, width, height);

        static int Down(int value) => (int)MathF.Floor((float)value / region) * region;
    }

    private void AddLive(Live item, SKRectI pixels)
    {
        covering.Add(new Covering(pixels, item.Level + 1, item.Level));
        int place = live.Count;
        while (place > 0 && live[place - 1].Level > item.Level)
            place--;

        live.Insert(place, item);
    }

    /// <summary>The lowest layer on which it still covers all that lies under it.</summary>
    private int LevelFor(SKRectI pixels, bool isLive)
    {
        int level = 0;
        foreach (var part in CollectionsMarshal.AsSpan(covering))
        {
            int needed = isLive ? part.LiveLevel : part.StillLevel;
            if (needed > level && part.Pixels.IntersectsWith(pixels))
                level = needed;
        }

        return level;
    }

    private static void DrawLayer(
        SKCanvas canvas, in SKMatrix basis, KeptLayer layer, in PaintRound round, bool isExact, float opacity)
    {
        canvas.Save();
        var matrix = SKMatrix.Concat(basis, SKMatrix.CreateScale(1 / round.Density, 1 / round.Density));
        if (isExact)
            matrix = SKMatrix.CreateTranslation(basis.TransX, basis.TransY);

        canvas.SetMatrix(in matrix);
        layer.Draw(canvas, round.Painter.Copying(opacity), isExact ? SkiaPainter.Hard : SkiaPainter.Soft);
        canvas.Restore();
    }

    private static void DrawLive(
        SKCanvas canvas, in SKMatrix basis, Live item, in PaintRound round, int panel, float opacity)
    {
        if (item.Widget >= 0)
        {
            round.Paint(canvas, basis, round.Order.Widgets[item.Widget], panel, opacity);
            return;
        }

        var inner = round.Order.Panels[item.Panel];
        canvas.Save();
        round.Clip(canvas, basis, inner.Clip, panel);
        inner.Picture.Draw(canvas, SKMatrix.Concat(basis, inner.ToOuter.ToCanvas()), round, item.Panel, opacity * inner.Opacity);
        canvas.Restore();
    }
}
