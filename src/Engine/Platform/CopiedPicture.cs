using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;
using static SDL.SDL3;

namespace Kerbline.Engine;

/// <summary>A picture in the clipboard: the system asks for it when somebody pastes, maybe much later.</summary>
internal static unsafe class CopiedPicture
{
    /// <summary>First: only one kind arrives on Windows, and this is the one that all programs there can paste.</summary>
    private static ReadOnlySpan<byte> Bitmap => "image/bmp\0"u8;

    private static ReadOnlySpan<byte> Png => "image/png\0"u8;

    public static bool Offer(byte[] png)
    {
        // Both lengths, then both pictures. The system gives it back when something else is copied.
        byte[] bitmap = ToBitmap(png);
        var memory = (nuint*)NativeMemory.Alloc((nuint)(2 * sizeof(nuint) + png.Length + bitmap.Length));
        (memory[0], memory[1]) = ((nuint)png.Length, (nuint)bitmap.Length);
        png.CopyTo(new Span<byte>(memory + 2, png.Length));
        bitmap.CopyTo(new Span<byte>((byte*)(memory + 2) + png.Length, bitmap.Length));
        fixed (byte* first = Bitmap, second = Png)
        {
            byte** kinds = stackalloc byte*[] { first, second };
            return SDL_SetClipboardData(&Give, &Free, (nint)memory, kinds, 2);
        }
    }

    /// <summary>An uncompressed one with four bytes a pixel. Its rows go upwards.</summary>
    public static byte[] ToBitmap(byte[] png)
    {
        const int head = 54, fileHead = 14, depth = 32;
        using var image = SKImage.FromEncodedData(png);
        var kind = new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var pixels = new SKBitmap(kind);
        image.ReadPixels(kind, pixels.GetPixels(), kind.RowBytes, 0, 0);

        byte[] file = new byte[head + kind.BytesSize];
        "BM"u8.CopyTo(file);
        Put(2, file.Length);
        Put(10, head);
        Put(14, head - fileHead);
        Put(18, kind.Width);
        Put(22, kind.Height);
        Put(26, 1 | depth << 16);
        Put(34, kind.BytesSize);

        for (int row = 0; row < kind.Height; row++)
            pixels.GetPixelSpan().Slice(row * kind.RowBytes, kind.RowBytes).CopyTo(file.AsSpan(file.Length - (row + 1) * kind.RowBytes));

        return file;

        void Put(int place, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(place), value);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Give(nint memory, byte* kind, nuint* length)
    {
        if (memory == 0 || kind == null)
            return 0;

        var lengths = (nuint*)memory;
        bool isPng = MemoryMarshal.CreateReadOnlySpanFromNullTerminated(kind).SequenceEqual(Png[..^1]);
        *length = lengths[isPng ? 0 : 1];
        return (nint)(lengths + 2) + (isPng ? 0 : (nint)lengths[0]);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Free(nint memory) => NativeMemory.Free((void*)memory);
}
