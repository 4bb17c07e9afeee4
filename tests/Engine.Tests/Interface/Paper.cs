using Kerbline.Engine.Interface;
using SkiaSharp;

namespace Kerbline.Engine.Tests.Interface;

/// <summary>The sheets of the present run, drawn into plain memory: no window, no graphics card.</summary>
internal sealed class Paper : IDisposable
{
    private readonly SKSurface surface;
    private readonly SkiaPainter painter = new();

    public Paper(int width = 1280, int height = 720) => surface = SKSurface.Create(new SKImageInfo(width, height));

    public void Draw(uint background = 0xFF000000)
    {
        surface.Canvas.Clear(new SKColor(background));
        SheetRenderer.Draw(surface.Canvas, surface.Canvas.DeviceClipBounds.Height, painter, card: null);
    }

    /// <summary>Counted from the upper left.</summary>
    public Color At(int x, int y)
    {
        using var pixels = surface.PeekPixels();
        var color = pixels.GetPixelColor(x, y);
        return new Color(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);
    }

    /// <summary>For looking at it: goes beside the build's other output.</summary>
    public void Save(string name)
    {
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(Path.Combine(AppContext.BaseDirectory, name), data.ToArray());
    }

    public void Dispose()
    {
        painter.Dispose();
        surface.Dispose();
    }
}
