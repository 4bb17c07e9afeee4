using System.Diagnostics;
using Kerbline.Content.Measures;

namespace Kerbline.Measure;

/// <summary>Starts the built program, without a display, and waits for its first picture.</summary>
internal static class ProgramStart
{
    private const int Rounds = 5;

    public static IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("kerbline-start-");
        var seconds = Enumerable.Range(0, Rounds).Select(_ => SecondsToPicture(folder.FullName)).Order().ToArray();
        folder.Delete(recursive: true);
        yield return new Figure("start", seconds[Rounds / 2], "s");
        yield return new Figure("start.slowest", seconds[^1], "s");
    }

    private static double SecondsToPicture(string folder)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "../../App/release/Kerbline.App");
        var how = new ProcessStartInfo(program, ["--no-sound", "--user-folder", folder]);
        how.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        string journal = Path.Combine(folder, "journal.txt");
        File.Delete(journal);
        long began = Stopwatch.GetTimestamp();
        using var process = Process.Start(how)!;
        try
        {
            // The program notes its name as soon as its first picture stands.
            while (!File.Exists(journal) || new FileInfo(journal).Length == 0)
            {
                if (process.WaitForExit(1))
                    throw new InvalidOperationException("The program ended without a picture.");
            }

            return Stopwatch.GetElapsedTime(began).TotalSeconds;
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
        }
    }
}
