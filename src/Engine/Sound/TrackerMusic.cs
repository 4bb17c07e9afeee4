using System.Runtime.InteropServices;

namespace Kerbline.Engine.Sound;

/// <summary>
/// Music of trackers, such as .mod and .xm: notes together with the sounds that play them. The system's libopenmpt plays it, where that is
/// installed. Files come from anybody, so there is a most to their size and length.
/// </summary>
internal sealed class TrackerMusic : IDisposable
{
    public const int Channels = 2;

    private const int mostBytes = 64 << 20, mostMinutes = 10;
    private const string player = "libopenmpt";

    /// <summary>Of the kinds of files that the library knows: music itself, and no packed one.</summary>
    private const ulong plainFiles = 1;

    /// <summary>0: not installed.</summary>
    private static readonly nint library =
        NativeLibrary.TryLoad(OperatingSystem.IsLinux() ? player + ".so.0" : player, typeof(TrackerMusic).Assembly, null, out nint found) ? found : 0;

    /// <summary>Else it writes to the terminal what it thinks of a file.</summary>
    private static readonly nint silence = IsPlayable ? NativeLibrary.GetExport(library, "openmpt_log_func_silent") : 0;

    private readonly string name;
    private readonly nint song;
    private long frames;

    static TrackerMusic() => NativeLibrary.SetDllImportResolver(typeof(TrackerMusic).Assembly, (wanted, _, _) => wanted == player ? library : 0);

    /// <exception cref="InvalidDataException">Damaged or too large.</exception>
    public TrackerMusic(string name, byte[] file)
    {
        this.name = name;
        if (file.Length <= mostBytes)
            song = openmpt_module_create_from_memory2(file, (nuint)file.Length, silence, 0, 0, 0, 0, 0, 0);
        if (song == 0)
            throw new InvalidDataException($"The music \"{name}\" is damaged or too large.");
    }

    public static bool IsPlayable => library != 0;

    /// <summary>False for all when nothing plays it.</summary>
    public static bool Is(byte[] file) =>
        IsPlayable && openmpt_probe_file_header(plainFiles, file, (nuint)file.Length, (ulong)file.Length, silence, 0, 0, 0, 0, 0) == 1;

    /// <returns>Count of samples, left and right in turn; 0 at the end.</returns>
    /// <exception cref="InvalidDataException">It goes on for too long.</exception>
    public int Read(float[] buffer)
    {
        int count = (int)openmpt_module_read_interleaved_float_stereo(song, Mixer.Rate, (nuint)(buffer.Length / Channels), buffer);
        frames += count;
        return frames <= mostMinutes * 60 * Mixer.Rate ? count * Channels
            : throw new InvalidDataException($"The music \"{name}\" is longer than {mostMinutes} minutes.");
    }

    public void Dispose() => openmpt_module_destroy(song);

    [DllImport(player)]
    private static extern int openmpt_probe_file_header(
        ulong kinds, byte[] file, nuint size, ulong fullSize, nint log, nint logUser, nint fault, nint faultUser, nint code, nint message);

    [DllImport(player)]
    private static extern nint openmpt_module_create_from_memory2(
        byte[] file, nuint size, nint log, nint logUser, nint fault, nint faultUser, nint code, nint message, nint settings);

    [DllImport(player)]
    private static extern nuint openmpt_module_read_interleaved_float_stereo(nint song, int rate, nuint frames, float[] samples);

    [DllImport(player)]
    private static extern void openmpt_module_destroy(nint song);
}
