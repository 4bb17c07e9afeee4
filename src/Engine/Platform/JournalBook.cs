using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>
/// The journal of one run: its last lines, and all of them in a file. The file of the run before stays beside it, or that with the lines before
/// when they have become too many: others' programs can make a game write without end.
/// </summary>
internal sealed class JournalBook
{
    private const int Remembered = 500;

    /// <summary>Bytes of a file. A long evening has far less.</summary>
    private const int Longest = 10_000_000;

    private readonly Lock gate = new();
    private readonly Queue<JournalLine> recent = new();
    private StreamWriter? file;
    private bool isClosed;

    public IReadOnlyList<JournalLine> Recent
    {
        get
        {
            lock (gate)
                return recent.ToArray();
        }
    }

    public void Add(JournalLine line, Host run)
    {
        lock (gate)
        {
            recent.Enqueue(line);
            if (recent.Count > Remembered)
                recent.Dequeue();

            if (isClosed)
                return;

            try
            {
                file ??= Open(run);
                file.WriteLine($"{line.Time:yyyy-MM-dd HH:mm:ss.fff} {Journal.ForPeople(line)}");
                if (file.BaseStream.Position < Longest)
                    return;

                file.Dispose();
                file = null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                isClosed = true;
                Console.Error.WriteLine($"The journal cannot be written, so only the console has it: {error.Message}");
            }
        }
    }

    private StreamWriter Open(Host run)
    {
        string path = Path.Combine(PlayerFolder.Of(run.Options), "journal.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (File.Exists(path))
            SafeFile.Replace(Path.ChangeExtension(path, "before.txt"), path);

        run.Ended -= Close;
        run.Ended += Close;
        return new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete))
        {
            AutoFlush = true // the last lines before a crash are the ones that matter
        };
    }

    private void Close()
    {
        lock (gate)
        {
            isClosed = true;
            try
            {
                file?.Dispose();
            }
            catch (IOException)
            {
                // A full disk: its last lines are on the console, and the end of the run must not fail for them.
            }

            file = null;
        }
    }
}
