using Kerbline.Engine.Hosting;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Kerbline.Engine.Drawing;

/// <summary>The one kind of <see cref="RenderTarget"/>. Its memory on the graphics card is taken at the first use.</summary>
internal sealed class PictureTarget : RenderTarget
{
    private const uint eightBitColours = 0x8058; // GL_RGBA8, as the interface library calls it

    private Canvas? canvas;
    private SKImage? image;

    public PictureTarget(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        (Width, Height) = (width, height);
    }

    public override int Width { get; }

    public override int Height { get; }

    /// <summary>
    /// Always shows the newest picture, though the library takes it for a still one. Null until a camera has drawn: to make the
    /// memory here would disturb the interface, which is drawing.
    /// </summary>
    internal override SKImage? Image
    {
        get
        {
            if (image != null || canvas == null || GameWindow.Current is not { } window)
                return image;

            var texture = new GRGlTextureInfo((uint)TextureTarget.Texture2D, canvas.Picture.Texture, eightBitColours);
            using var wrapped = new GRBackendTexture(Width, Height, false, texture);
            return image = SKImage.FromTexture(window.Skia, wrapped, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
    }

    /// <summary>As it looks now.</summary>
    public override Picture Part(Rect pixels) => Still().Part(pixels);

    public override byte[] ToPng() => Still().ToPng();

    internal override Canvas GetCanvas(GraphicsCard card)
    {
        if (canvas != null)
            return canvas;

        canvas = new Canvas(card, Width, Height, withDepth: true);
        canvas.Open();
        card.Gl.ClearColor(0, 0, 0, 0);
        card.Gl.Clear(ClearBufferMask.ColorBufferBit);
        return canvas;
    }

    internal override CardPicture Upload(GraphicsCard card) => GetCanvas(card).Picture;

    private PixelPicture Still()
    {
        var pixels = new byte[Width * Height * 4];
        if (Renderer.Card is { } card)
        {
            GetCanvas(card).Open();
            card.Read(0, 0, Width, Height, pixels);
        }

        return PixelPicture.Create(Width, Height, pixels);
    }
}
