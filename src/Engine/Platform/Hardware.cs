using System.Globalization;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Kerbline.Engine;

/// <summary>Facts that each system tells in its own way, and some not at all.</summary>
internal static class Hardware
{
    private const GLEnum DedicatedOfNvidia = (GLEnum)0x9047;
    private const GLEnum FreeOfAmd = (GLEnum)0x87FC;

    public static string SystemVersion() => OfLinux("VERSION_ID=") ?? Environment.OSVersion.Version.ToString();

    public static string SystemTitle() => OfLinux("PRETTY_NAME=") ?? $"{Device.SystemName} {SystemVersion()}";

    public static string Model() => Lines("/sys/devices/virtual/dmi/id/product_name").FirstOrDefault("").Trim();

    public static string Processor() =>
        Lines("/proc/cpuinfo").FirstOrDefault(line => line.StartsWith("model name"))?.Split(':', 2)[^1].Trim()
        ?? Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER")
        ?? RuntimeInformation.ProcessArchitecture.ToString();

    public static int Megahertz()
    {
        if (int.TryParse(Lines("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq").FirstOrDefault(), out int kilohertz))
            return kilohertz / 1000;

        string? line = Lines("/proc/cpuinfo").FirstOrDefault(line => line.StartsWith("cpu MHz"));
        return float.TryParse(line?.Split(':')[^1], CultureInfo.InvariantCulture, out float megahertz) ? (int)megahertz : 0;
    }

    public static int GraphicsMegabytes(GL gl)
    {
        var kilobytes = new int[4];
        if (gl.IsExtensionPresent("GL_NVX_gpu_memory_info"))
            gl.GetInteger(DedicatedOfNvidia, kilobytes);
        else if (gl.IsExtensionPresent("GL_ATI_meminfo"))
            gl.GetInteger(FreeOfAmd, kilobytes);

        return kilobytes[0] / 1024;
    }

    private static string? OfLinux(string mark) => OperatingSystem.IsLinux()
        ? Lines("/etc/os-release").FirstOrDefault(line => line.StartsWith(mark))?[mark.Length..].Trim('"', '\'')
        : null;

    private static string[] Lines(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllLines(path) : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return []; // unknown
        }
    }
}
