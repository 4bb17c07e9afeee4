using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Kerbline.Engine;

/// <summary>
/// Writes a whole file under a new name and lets it take the old one's place. Whatever happens meanwhile, one of the two is there
/// complete. From any thread.
/// </summary>
internal static class SafeFile
{
    private const string Mark = ".new";
    private const int MillisecondsToReplace = 1500;

    public static bool IsUnfinished(string path) => path.EndsWith(Mark);

    /// <summary>Its writer is dead, so nobody will finish it.</summary>
    public static bool IsLeftover(string path)
    {
        if (!IsUnfinished(path) || !int.TryParse(Path.GetExtension(path[..^Mark.Length]).AsSpan().TrimStart('.'), out int writer))
            return false;

        try
        {
            using var process = Process.GetProcessById(writer);
            return writer == Environment.ProcessId; // the number has come round to us, who have written nothing yet
        }
        catch (ArgumentException)
        {
            return true;
        }
    }

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        // Two games may share one folder: each has its own unfinished file.
        string unfinished = $"{path}.{Environment.ProcessId}{Mark}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }

            Replace(path, unfinished);
            FlushNames(Path.GetDirectoryName(path)!);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Remove(unfinished);
            throw new IOException($"{path} was not written, and what was there before is untouched: {error.Message}", error);
        }
    }

    /// <summary>
    /// The second file takes the place of the first. A backup or a virus scanner may hold one of them for a moment, and then Windows
    /// refuses.
    /// </summary>
    public static void Replace(string path, string by)
    {
        for (long end = Environment.TickCount64 + MillisecondsToReplace; ; Thread.Sleep(50))
        {
            try
            {
                File.Move(by, path, overwrite: true);
                return;
            }
            catch (Exception error) when (IsHeld(error) && Environment.TickCount64 < end)
            {
                // Once more.
            }
        }
    }

    /// <summary>If it can be done.</summary>
    public static void Remove(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It does no harm, and whoever comes here has more important things to report.
        }
    }

    /// <summary>
    /// Else a new name stays in memory for some seconds, and whoever loses power then has the old file again. Windows knows no such request.
    /// </summary>
    private static void FlushNames(string folder)
    {
        int handle = OperatingSystem.IsWindows() ? -1 : open(folder, 0);
        if (handle < 0)
            return;

        _ = fsync(handle);
        _ = close(handle);
    }

    [DllImport("libc")]
    private static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc")]
    private static extern int fsync(int handle);

    [DllImport("libc")]
    private static extern int close(int handle);

    private static bool IsHeld(Exception error) =>
        OperatingSystem.IsWindows() && (error is UnauthorizedAccessException || (error.HResult & 0xFFFF) is 32 or 33);
}
