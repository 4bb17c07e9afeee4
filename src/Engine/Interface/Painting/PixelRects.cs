using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>A few rectangles that cover many: those that touch grow together, so that no pixel is covered twice.</summary>
internal sealed class PixelRects(int most)
{
    private readonly List<SKRectI> rects = [];

    public ReadOnlySpan<SKRectI> All => CollectionsMarshal.AsSpan(rects);

    public bool IsEmpty => rects.Count == 0;

    public void Clear() => rects.Clear();

    public void Add(SKRectI rect)
    {
        if (rect.Width <= 0 || rect.Height <= 0)
            return;

        for (int i = 0; i < rects.Count; i++)
        {
            if (!Touch(rects[i], rect))
                continue;

            rect = SKRectI.Union(rects[i], rect);
            rects.RemoveAt(i);
            i = -1; // the grown one may touch others by now
        }

        if (rects.Count < most)
            rects.Add(rect);
        else
            Add(SKRectI.Union(TakeNearest(rect), rect));
    }

    private static bool Touch(SKRectI first, SKRectI second) =>
        first.Left <= second.Right && second.Left <= first.Right && first.Top <= second.Bottom && second.Top <= first.Bottom;

    /// <summary>The one that wastes the fewest pixels when both become one.</summary>
    private SKRectI TakeNearest(SKRectI rect)
    {
        int best = 0;
        long least = long.MaxValue;
        for (int i = 0; i < rects.Count; i++)
        {
            var both = SKRectI.Union(rects[i], rect);
            long waste = (long)both.Width * both.Height - (long)rects[i].Width * rects[i].Height;
            if (waste < least)
                (best, least) = (i, waste);
        }

        var nearest = rects[best];
        rects.RemoveAt(best);
        return nearest;
    }
}
