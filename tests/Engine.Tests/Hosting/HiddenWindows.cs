using Kerbline.Engine.Hosting;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Kerbline.Engine.Tests;

public class HiddenWindows
{
    [Fact]
    public void DrawsOutOfSightInOneRunAfterAnother()
    {
        for (int round = 0; round < 3; round++)
        {
            using var run = new BareRun();
            using var window = Open(new HostOptions { Width = 64, Height = 32 });
            Assert.Equal((64, 32), (window.PixelWidth, window.PixelHeight));

            window.Gl.ClearColor(1, 0, 0, 1);
            window.Gl.Clear(ClearBufferMask.ColorBufferBit);
            FillRightHalf(window, SKColors.Lime);
            window.TakeGlBack();

            Assert.Equal(0xFF0000FFu, Pixel(window, 10, 10));
            Assert.Equal(0xFF00FF00u, Pixel(window, 50, 10));
            window.Swap();

            window.Resize(200, 100);
            Assert.Equal((200, 100), (window.PixelWidth, window.PixelHeight));
            window.TakeGlBack();
            window.Gl.Clear(ClearBufferMask.ColorBufferBit);
            Assert.Equal(0xFF0000FFu, Pixel(window, 190, 90));
        }
    }

    private static GameWindow Open(HostOptions options)
    {
        var window = GameWindow.Open(options, visible: false, out string problem);
        Assert.Equal("", problem);
        Assert.Same(window, GameWindow.Current);
        return window!;
    }

    private static void FillRightHalf(GameWindow window, SKColor color)
    {
        window.Skia.ResetContext();
        var frame = new GRGlFramebufferInfo(0, 0x8058);
        using var target = new GRBackendRenderTarget(window.PixelWidth, window.PixelHeight, 0, 8, frame);
        using var surface = SKSurface.Create(window.Skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        using var paint = new SKPaint { Color = color };
        surface.Canvas.DrawRect(window.PixelWidth / 2, 0, window.PixelWidth, window.PixelHeight, paint);
        window.Skia.Flush();
    }

    private static unsafe uint Pixel(GameWindow window, int x, int y)
    {
        uint pixel;
        window.Gl.ReadPixels(x, y, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
        return pixel;
    }
}
