using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>
/// Keeps a second game away from the folder of one player: each would write over what the other has earned. The system holds the
/// lock, so it ends with the program, however that ends.
/// </summary>
public sealed class FolderLock : IDisposable
{
    private const string Place = "running.lock";
    private const int MillisecondsToEnd = 3000;

    private readonly FileStream? file;

    private FolderLock(FileStream? file) => this.file = file;

    /// <summary>
    /// Null while another game uses the folder; the problem is one sentence for the player. A folder that takes no files needs no
    /// lock: nothing can be saved there.
    /// </summary>
    public static FolderLock? Take(HostOptions options, out string problem)
    {
        string folder = options.Folder;
        problem = "";
        // The game before may still be on its way out.
        for (long end = Environment.TickCount64 + MillisecondsToEnd; ; Thread.Sleep(50))
        {
            try
            {
                Directory.CreateDirectory(folder);
                var file = Open(Path.Combine(folder, Place));
                RemoveLeftovers(folder);
                return new FolderLock(file);
            }
            catch (IOException error) when (IsTaken(error))
            {
                if (Environment.TickCount64 < end)
                    continue;

                problem = "Kerbline is running already: go to its window, or start this one with a --user-folder of its own.";
                return null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new FolderLock(null);
            }
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>Whoever shares the folder with another account of this computer may perhaps only read the file that was made there.</summary>
    private static FileStream Open(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (UnauthorizedAccessException) when (File.Exists(path))
        {
            return new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
        }
    }

    /// <summary>Windows says 32 or 33; Linux 11 and macOS 35.</summary>
    private static bool IsTaken(IOException error) => (error.HResult & 0xFFFF) is 32 or 33 or 11 or 35;

    /// <summary>What games left behind that were killed while they wrote.</summary>
    private static void RemoveLeftovers(string folder)
    {
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (string path in Directory.EnumerateFiles(folder, "*", everywhere).Where(SafeFile.IsLeftover).ToArray())
            SafeFile.Remove(path);
    }
}
