using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Widgets that stand still, painted into one picture. Only the parts in which something has changed are painted again, and only
/// the parts that hold something are copied to the window.
/// </summary>
internal sealed class KeptLayer : IDisposable
{
    private const int step = 64; // its size grows in steps, so that small changes need no new memory

    private readonly PixelRects changed = new(6);
    private readonly PixelRects used = new(12);
    private List<KeptWidget> former = [];
    private List<KeptWidget> present = [];
    private SKSurface? surface;
    private SKImage? image;
    private SKRectI frame;
    private float density;

    public void Begin()
    {
        (former, present) = (present, former);
        present.Clear();
    }

    public void Add(in KeptWidget widget) => present.Add(widget);

    /// <summary>Paints what is new.</summary>
    public void Refresh(in PaintRound round, int panel)
    {
        changed.Clear();
        if (density != round.Density)
        {
            density = round.Density;
            Forget();
        }

        Compare();
        if (changed.IsEmpty)
            return;

        used.Clear();
        var all = SKRectI.Empty;
        foreach (var widget in present)
        {
            used.Add(widget.Pixels);
            all = all.IsEmpty ? widget.Pixels : SKRectI.Union(all, widget.Pixels);
        }

        if (all.IsEmpty)
        {
            Dispose();
            return;
        }

        image?.Dispose(); // else the surface would copy itself before the first change
        image = null;
        if (surface == null || !frame.Contains(all))
            Renew(all, round.Card);

        var canvas = surface!.Canvas;
        var basis = SKMatrix.CreateScaleTranslation(density, density, -frame.Left, -frame.Top);
        foreach (var part in changed.All)
            Repaint(canvas, basis, part, round, panel);

        canvas.ResetMatrix();
        image = surface.Snapshot();
    }

    /// <summary>The canvas counts in pixels of this layer.</summary>
    public void Draw(SKCanvas canvas, SKPaint paint, SKSamplingOptions sampling)
    {
        if (image == null)
            return;

        foreach (var part in used.All)
        {
            var pixels = SKRectI.Intersect(part, frame);
            SKRect from = pixels, to = pixels;
            from.Offset(-frame.Left, -frame.Top);
            canvas.DrawImage(image, from, to, sampling, paint);
        }
    }

    public void Dispose()
    {
        Forget();
        present.Clear();
        used.Clear();
    }

    private void Forget()
    {
        image?.Dispose();
        surface?.Dispose();
        (image, surface) = (null, null);
        former.Clear();
    }

    /// <summary>
    /// Equal beginnings and ends of both lists are compared one by one; of what came, went or changed places between them
    /// everything is painted.
    /// </summary>
    private void Compare()
    {
        int start = 0, end = 0, shorter = Math.Min(former.Count, present.Count);
        while (start < shorter && former[start].Widget == present[start].Widget)
            Compare(former[start], present[start++]);

        while (end < shorter - start && former[^(end + 1)].Widget == present[^(end + 1)].Widget)
            Compare(former[^(end + 1)], present[^(++end)]);

        for (int i = start; i < former.Count - end; i++)
            changed.Add(former[i].Pixels);

        for (int i = start; i < present.Count - end; i++)
            changed.Add(present[i].Pixels);
    }

    private void Compare(in KeptWidget before, in KeptWidget now)
    {
        if (now.LooksLike(before))
            return;

        changed.Add(before.Pixels);
        changed.Add(now.Pixels);
    }

    private void Renew(SKRectI all, GRContext? card)
    {
        surface?.Dispose();
        frame = new SKRectI(Down(all.Left), Down(all.Top), Up(all.Right), Up(all.Bottom));
        var info = new SKImageInfo(frame.Width, frame.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        surface = card == null ? SKSurface.Create(info) : SKSurface.Create(card, true, info);
        if (surface == null)
            throw new InvalidOperationException($"No room for a picture of {info.Width} x {info.Height} pixels.");

        changed.Clear();
        changed.Add(frame);

        static int Down(int value) => (int)MathF.Floor((float)value / step) * step;
        static int Up(int value) => (int)MathF.Ceiling((float)value / step) * step;
    }

    private void Repaint(SKCanvas canvas, in SKMatrix basis, SKRectI part, in PaintRound round, int panel)
    {
        canvas.Save();
        canvas.ResetMatrix();
        SKRect inside = part;
        inside.Offset(-frame.Left, -frame.Top);
        canvas.ClipRect(inside, SKClipOperation.Intersect, antialias: false);
        canvas.Clear(SKColors.Transparent);
        var widgets = round.Order.Widgets;
        foreach (var widget in present)
        {
            if (widget.Pixels.IntersectsWith(part))
                round.Paint(canvas, basis, widgets[widget.Number], panel, 1);
        }

        canvas.Restore();
    }
}
