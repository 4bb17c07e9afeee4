using Kerbline.Engine.Hosting;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>The window's picture as the interface paints on it, after the cameras are done.</summary>
internal sealed class WindowCanvas
{
    private const uint eightBitColours = 0x8058; // GL_RGBA8

    private static readonly PerRun<WindowCanvas> current = new(() => new WindowCanvas());

    private SKSurface? surface;
    private GRContext? card;
    private (int, int) size;

    private WindowCanvas() => Host.Here.Ended += Dispose;

    public static WindowCanvas Current => current.Value;

    public SkiaPainter Painter { get; } = new();

    /// <summary>Ready to paint, in pixels from the upper left. <see cref="End"/> must follow.</summary>
    public SKCanvas Begin(GameWindow window)
    {
        bool isFirst = card != window.Skia;
        card = window.Skia;
        card.ResetContext(); // the cameras have changed everything that the library believes to know
        if (isFirst)
            FirstStrokes.Paint(card, Painter);

        if (surface == null || isFirst || size != (window.PixelWidth, window.PixelHeight))
            Renew(window);

        return surface!.Canvas;
    }

    public void End(GameWindow window)
    {
        window.Skia.Flush();
        window.Gl.Flush();
        window.TakeGlBack();
    }

    private void Renew(GameWindow window)
    {
        surface?.Dispose();
        size = (window.PixelWidth, window.PixelHeight);
        using var target = new GRBackendRenderTarget(
            size.Item1, size.Item2, 0, 8, new GRGlFramebufferInfo(0, eightBitColours));
        surface = SKSurface.Create(window.Skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888) ??
            throw new InvalidOperationException("The graphics driver gives the interface no way to draw into the window.");
    }

    private void Dispose()
    {
        surface?.Dispose();
        Painter.Dispose();
    }
}
