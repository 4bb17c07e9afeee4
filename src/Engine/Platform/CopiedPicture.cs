using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Kerbline.Engine;

/// <summary>A picture in the clipboard: the system asks for it when somebody pastes, maybe much later.</summary>
internal static unsafe class CopiedPicture
{
    private static ReadOnlySpan<byte> Kind => "image/png\0"u8;

    public static bool Offer(byte[] png)
    {
        // Its length, then the picture. The system gives it back when something else is copied.
        var memory = (nuint*)NativeMemory.Alloc((nuint)(sizeof(nuint) + png.Length));
        *memory = (nuint)png.Length;
        png.CopyTo(new Span<byte>(memory + 1, png.Length));
        fixed (byte* kind = Kind)
        {
            byte* kinds = kind;
            return SDL_SetClipboardData(&Give, &Free, (nint)memory, &kinds, 1);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Give(nint memory, byte* kind, nuint* length)
    {
        if (memory == 0)
            return 0;

        *length = *(nuint*)memory;
        return memory + sizeof(nuint);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Free(nint memory) => NativeMemory.Free((void*)memory);
}
