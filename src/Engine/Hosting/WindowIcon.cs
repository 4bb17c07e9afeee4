using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kerbline.Engine.Hosting;

/// <summary>The game in the list of windows: a letter over a painted kerb. The program file on Windows has the same as a file.</summary>
internal static unsafe class WindowIcon
{
    private const int Size = 256;
    private const int Blocks = 4;

    public static void Show(GameWindow window)
    {
        using var picture = Paint();
        const SDL_PixelFormat kind = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888; // from the highest byte to the lowest
        var surface = SDL_CreateSurfaceFrom(Size, Size, kind, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window.Handle, surface);
        SDL_DestroySurface(surface);
    }

    private static SKBitmap Paint()
    {
        var picture = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { IsAntialias = true, Color = FirstPicture.Ground };
        canvas.Clear(SKColors.Transparent);
        using var edge = new SKRoundRect(SKRect.Create(Size, Size), 52);
        canvas.ClipRoundRect(edge, antialias: true);
        canvas.DrawPaint(paint);

        for (int index = 0; index < Blocks; index++)
        {
            paint.Color = index % 2 == 0 ? FirstPicture.Amber : FirstPicture.Letters;
            canvas.DrawRect(index * Size / Blocks, 204, Size / Blocks, Size - 204, paint);
        }

        using var font = FirstPicture.Font(222);
        paint.Color = FirstPicture.Letters;
        canvas.Translate(Size / 2 - 14, 184);
        canvas.Skew(-FirstPicture.Slant, 0);
        canvas.DrawText("K", 0, 0, SKTextAlign.Center, font, paint);
        return picture;
    }
}
