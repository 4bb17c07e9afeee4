using System.Diagnostics;

namespace Kerbline.Framework.Tests.Data;

/// <summary>
/// The other process of the tests: tells what it has loaded, then saves higher and higher numbers, each in three values that
/// must never come apart.
/// </summary>
internal static class SavingPlayer
{
    public const string ForEver = "save-for-ever";
    public const string FullDisk = "save-on-full-disk";
    private const string mark = "player:";

    /// <summary>More than one piece of the stored text, so that a save takes its time.</summary>
    private const int longest = 300_000;

    /// <param name="shell">Shell commands before the start; null: none.</param>
    public static Process Start(string mode, string folder, string? shell = null)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Kerbline.Framework.Tests.dll");
        var start = shell == null
            ? new ProcessStartInfo("dotnet", [program, mode, folder])
            : new ProcessStartInfo("sh", ["-c", $"{shell}; exec dotnet \"$0\" \"$1\" \"$2\"", program, mode, folder]);
        start.RedirectStandardOutput = true;
        start.RedirectStandardError = true;
        var process = Process.Start(start)!;
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        return process;
    }

    /// <summary>The next thing it says; null at its end.</summary>
    public static string? Listen(Process player)
    {
        while (player.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith(mark))
                return line[mark.Length..];
        }

        return null;
    }

    public static void SaveForEver(string folder)
    {
        using var run = new FrameworkRun(userFolder: folder);
        for (int number = Load(); ; number++)
            Say(Save(number + 1, (number + 1) * 7919 % longest) ? number + 1 : "failed");
    }

    public static void SaveOnFullDisk(string folder)
    {
        using var run = new FrameworkRun(userFolder: folder);
        Load();
        Say(Save(1, 10));
        Say(Save(2, longest));
        Say(Save(3, 10));
    }

    private static int Load()
    {
        int first = Core.Data.GetProperty("first", 0, "Local").Value;
        int second = Core.Data.GetProperty("second", 0, "Cloud").Value;
        string text = Core.Data.GetProperty("text", defaultValue: "0", "Local").Value;
        Say(first == second && text.Split(' ')[0] == first.ToString() ? first : $"torn: {first}, {second}, {text.Split(' ')[0]}");
        return first;
    }

    private static bool Save(int number, int length)
    {
        Core.Data.GetProperty("first", 0, "Local").Value = number;
        Core.Data.GetProperty("second", 0, "Cloud").Value = number;
        Core.Data.GetProperty("text", defaultValue: "0", "Local").Value = $"{number} ".PadRight(length, 'x');
        bool isSaved = false;
        Core.Data.SaveAll(result => isSaved = result);
        return isSaved;
    }

    private static void Say(object what)
    {
        Console.Out.WriteLine(mark + what);
        Console.Out.Flush();
    }
}
