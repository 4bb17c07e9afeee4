using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>Computers without a graphics card draw with their processor.</summary>
internal static class SoftwareDriver
{
    // Names of <malloc.h>.
    private const int trimThreshold = -1, topPad = -2, mapThreshold = -3;

    /// <summary>Of Mesa, of Windows without any driver, and of virtual machines and Macs.</summary>
    private static readonly string[] names =
        ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Microsoft Basic Render Driver", "Apple Software Renderer"];

    public static bool Serves(GL gl) => names.Any(gl.GetStringS(StringName.Renderer).Contains);

    /// <summary>
    /// Such a driver takes and frees tens of megabytes in every frame, and the C library hands them back to the system each time:
    /// a picture would take twice as long.
    /// </summary>
    public static void KeepItsMemory()
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            _ = mallopt(trimThreshold, 1 << 30);
            _ = mallopt(topPad, 64 << 20);
            _ = mallopt(mapThreshold, 1 << 30);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int what, int value);
}
