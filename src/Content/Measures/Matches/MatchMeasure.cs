using System.Diagnostics;
using System.Globalization;

namespace Kerbline.Content.Measures.Matches;

/// <summary>Lets several players, each a process without a window, play one match, then compares what they have seen.</summary>
public static class MatchMeasure
{
    private const float longest = 120, shortest = 10;

    /// <param name="order">Players, then seconds that each drives; "2 40" by itself.</param>
    /// <param name="service">Where they meet.</param>
    public static IEnumerable<Figure> Measure(string order, string service)
    {
        int[] wanted = [.. order.Split(' ').Select(word => int.TryParse(word, out int number) ? number : 0)];
        int players = wanted[0] > 0 ? wanted[0] : 2;
        float seconds = Math.Clamp(wanted.ElementAtOrDefault(1) is > 0 and var given ? given : 40, shortest, longest);
        var folder = Directory.CreateTempSubdirectory("kerbline-match-");
        try
        {
            var games = Enumerable.Range(0, players)
                .Select(number => Start(folder.CreateSubdirectory($"{number}").FullName, service, players, seconds)).ToArray();
            foreach (var game in games)
                game.WaitForExit();

            yield return new Figure("broken", games.Count(game => game.ExitCode != 0), "players");
            string[] errors = [.. Lines(folder, MatchPlayer.ErrorsName)];
            yield return new Figure("errors", errors.Length, "");
            foreach (string error in errors)
                Console.Error.WriteLine(error);

            long[][] meetings = [.. Lines(folder, MatchPlayer.MeetingName).Select(line => line.Split(';').Select(long.Parse).ToArray())];
            yield return new Figure("met", meetings.Length, "players in one room");
            if (meetings.Length > 0)
                yield return new Figure("met.after", (meetings.Max(moments => moments[1]) - meetings.Max(moments => moments[0])) / 1000.0, "s");

            var logs = folder.GetFiles(MatchLine.FileName, SearchOption.AllDirectories)
                .Select(log => File.ReadLines(log.FullName).Select(MatchLine.Read).ToArray())
                .Where(log => log.Length > 0).ToArray();
            foreach (var figure in new MatchComparison(logs).Figures())
                yield return figure;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static IEnumerable<string> Lines(DirectoryInfo folder, string name) =>
        folder.GetFiles(name, SearchOption.AllDirectories).SelectMany(file => File.ReadLines(file.FullName));

    /// <summary>This very program once more, whether it was started by itself or by "dotnet".</summary>
    private static Process Start(string folder, string service, int players, float seconds)
    {
        string program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        string time = seconds.ToString(CultureInfo.InvariantCulture);
        return Process.Start(program, [.. itself, "match-player", folder, service, $"{players}", time]);
    }
}
