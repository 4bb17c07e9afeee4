using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>Gradients, blurs and lines that were painted lately, so that painting them again makes nothing new.</summary>
internal sealed class PaintStore : IDisposable
{
    private readonly RecentThings<(Vector2, Vector2, SKColor, SKColor), SKShader> gradients = new(200);
    private readonly RecentThings<float, SKMaskFilter> blurs = new(50);
    private readonly RecentThings<(SKColor, bool), SKColorFilter> tints = new(100);
    private readonly RecentThings<long, SKPath> courses = new(50);
    private readonly SKPathBuilder builder = new();

    public SKShader Gradient(Vector2 from, Vector2 to, SKColor first, SKColor second)
    {
        var key = (from, to, first, second);
        return gradients.Find(key) ?? gradients.Add(key, SKShader.CreateLinearGradient(
            new SKPoint(from.X, -from.Y), new SKPoint(to.X, -to.Y), [first, second], SKShaderTileMode.Clamp));
    }

    public SKMaskFilter Blur(float sigma) =>
        blurs.Find(sigma) ?? blurs.Add(sigma, SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma));

    public SKColorFilter Tint(SKColor color, bool grey) =>
        tints.Find((color, grey)) ?? tints.Add((color, grey), MakeTint(color, grey));

    public SKPath Course(ReadOnlySpan<Vector2> points)
    {
        var hash = new HashCode();
        hash.AddBytes(MemoryMarshal.AsBytes(points));
        long key = (long)hash.ToHashCode() << 32 | (uint)points.Length;
        if (courses.Find(key) is { } known)
            return known;

        builder.Reset();
        builder.MoveTo(points[0].X, -points[0].Y);
        foreach (var point in points[1..])
            builder.LineTo(point.X, -point.Y);

        return courses.Add(key, builder.Detach());
    }

    public void Dispose()
    {
        gradients.Dispose();
        blurs.Dispose();
        tints.Dispose();
        courses.Dispose();
        builder.Dispose();
    }

    private static SKColorFilter MakeTint(SKColor color, bool grey)
    {
        if (!grey)
            return SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);

        float light = color.Red / 255f; // a grey tint has the same everywhere
        float[] row = [0.3f * light, 0.59f * light, 0.11f * light, 0, 0];
        return SKColorFilter.CreateColorMatrix([.. row, .. row, .. row, 0, 0, 0, 1, 0]);
    }
}
