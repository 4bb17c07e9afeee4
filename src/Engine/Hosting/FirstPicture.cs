using Kerbline.Engine.Interface;
using SkiaSharp;

namespace Kerbline.Engine.Hosting;

/// <summary>What the player sees while the program starts: the name of the game over a painted kerb.</summary>
internal static class FirstPicture
{
    public const float Slant = 0.2126f; // 12 degrees

    public static readonly SKColor Ground = new(0x1A, 0x27, 0x40);
    public static readonly SKColor Letters = new(0xF2, 0xF6, 0xFC);
    public static readonly SKColor Amber = new(0xFF, 0xB4, 0x22);

    private const int Blocks = 15;

    private static readonly SKColor deepGround = new(0x0B, 0x11, 0x1D);

    public static void Show(GameWindow window, string name)
    {
        window.Skia.ResetContext();
        var frame = new GRGlFramebufferInfo(0, 0x8058);
        using (var target = new GRBackendRenderTarget(window.PixelWidth, window.PixelHeight, 0, 8, frame))
        using (var surface = SKSurface.Create(window.Skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888))
        {
            Paint(surface.Canvas, new SKSize(window.PixelWidth, window.PixelHeight), name.ToUpperInvariant());
            window.Skia.Flush();
        }

        window.TakeGlBack();
        window.Swap();
    }

    public static SKFont Font(float size)
    {
        using var family = SKTypeface.FromFile(FontVariety.GameFontPath);
        var heavyAndNarrow = FontVariety.Cut(family, weight: 900, width: 75, out float narrowing);
        return new SKFont(heavyAndNarrow, size) { ScaleX = 0.82f * narrowing, Subpixel = true, Hinting = SKFontHinting.None };
    }

    private static void Paint(SKCanvas canvas, SKSize size, string name)
    {
        using var backdrop = SKShader.CreateLinearGradient(
            SKPoint.Empty, new SKPoint(size.Width * 0.3f, size.Height), [Ground, deepGround], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = backdrop, IsAntialias = true, IsDither = true };
        canvas.DrawPaint(paint);

        using var font = Font(size.Height * 0.145f);
        float gap = font.Size * 0.04f;
        float width = font.MeasureText(name) + gap * (name.Length - 1);
        canvas.Translate((size.Width - width) / 2, size.Height / 2 + font.Size * 0.3f);
        canvas.Skew(-Slant, 0);

        paint.Shader = null;
        paint.Color = Letters;
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = font.Size * 0.036f;
        paint.StrokeJoin = SKStrokeJoin.Round;
        float place = 0;
        foreach (char letter in name)
        {
            canvas.DrawText(letter.ToString(), place, 0, SKTextAlign.Left, font, paint);
            place += font.MeasureText([letter]) + gap;
        }

        paint.Style = SKPaintStyle.Fill;
        float block = width / Blocks;
        for (int index = 0; index < Blocks; index++)
        {
            paint.Color = index % 2 == 0 ? Amber : Letters;
            canvas.DrawRect(index * block, font.Size * 0.112f, block, font.Size * 0.096f, paint);
        }
    }
}
