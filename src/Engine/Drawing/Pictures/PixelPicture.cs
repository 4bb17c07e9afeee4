using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kerbline.Engine.Drawing;

/// <summary>A picture whose pixels never change.</summary>
internal sealed class PixelPicture(SKImage image) : Picture
{
    public override int Width => image.Width;

    public override int Height => image.Height;

    internal override SKImage Image => image;

    /// <param name="pixels">Rows from the bottom.</param>
    public static PixelPicture Create(int width, int height, ReadOnlySpan<byte> pixels)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, width * height * 4);
        return new PixelPicture(SKImage.FromPixelCopy(Format(width, height), TurnOver(pixels, width), width * 4));
    }

    public override Picture Part(Rect pixels)
    {
        int top = Height - (int)MathF.Round(pixels.Y + pixels.Height), left = (int)MathF.Round(pixels.X);
        var area = SKRectI.Create(left, top, (int)MathF.Round(pixels.Width), (int)MathF.Round(pixels.Height));
        area.Intersect(SKRectI.Create(Width, Height));
        return new PixelPicture(image.Subset(area)) { Repeats = Repeats, Smooth = Smooth, Name = Name };
    }

    public override byte[] ToPng()
    {
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Rows from the bottom.</summary>
    public byte[] GetPixels()
    {
        var pixels = new byte[Width * Height * 4];
        var pinned = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            if (!image.ReadPixels(Format(Width, Height), pinned.AddrOfPinnedObject(), Width * 4, 0, 0))
                throw new InvalidOperationException($"The pixels of {this} cannot be read.");
        }
        finally
        {
            pinned.Free();
        }

        return TurnOver(pixels, Width);
    }

    internal override CardPicture Upload(GraphicsCard card) =>
        CardPicture.Create(card, Width, Height, GetPixels(), Repeats, Smooth);

    private static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    private static byte[] TurnOver(ReadOnlySpan<byte> pixels, int width)
    {
        var turned = new byte[pixels.Length];
        int row = width * 4;
        for (int start = 0; start < pixels.Length; start += row)
            pixels.Slice(start, row).CopyTo(turned.AsSpan(pixels.Length - start - row));

        return turned;
    }
}
