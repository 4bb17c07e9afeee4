using System.Diagnostics;
using System.Threading;

namespace Kerbline.Content.Measures.Matches;

/// <summary>Lets several players, each a process without a window, play one match, then compares what they have seen.</summary>
public static class MatchMeasure
{
    /// <summary>Seconds until all drive at the latest: they load at once, perhaps on a busy computer.</summary>
    private const double patience = 240;

    /// <summary>
    /// Of the own network: each measurement has one of its own, or players of two that run at once would meet. The next one is used, too. All
    /// lie below those that the system gives to other programs.
    /// </summary>
    private static int OwnPort => 20000 + Environment.ProcessId % 6000 * 2;

    /// <param name="service">Where they meet; not looked at for a match in the own network.</param>
    public static IEnumerable<Figure> Measure(MatchPlan plan, string service)
    {
        var folder = Directory.CreateTempSubdirectory("kerbline-match-");
        var games = new List<Process>();
        try
        {
            int atFirst = plan.HasLateOne ? plan.Players - 1 : plan.Players;
            for (int number = 0; number < atFirst; number++)
                games.Add(Start(number));

            WaitFor(() => Notes(folder, MatchPlayer.DrivingName).Length >= atFirst);
            if (plan.HasLateOne)
            {
                games.Add(Start(atFirst));
                WaitFor(() => Notes(folder, MatchPlayer.DrivingName).Length >= plan.Players);
            }

            yield return new Figure("met", Notes(folder, MatchPlayer.MeetingName).Length, "players in one room");
            if (Notes(folder, MatchPlayer.MeetingName) is [_, ..] meetings && !plan.HasLateOne)
                yield return new Figure("met.after", (meetings.Max(moments => moments[1]) - meetings.Max(moments => moments[0])) / 1000.0, "s");

            Thread.Sleep(TimeSpan.FromSeconds(plan.Seconds / 2));
            if (plan.DropsOne)
            {
                WaitFor(() => Notes(folder, MatchPlayer.DrivingName).Length > plan.Players, limit: 60);
                if (Notes(folder, MatchPlayer.DroppedName) is [var dropped]
                    && Notes(folder, MatchPlayer.DrivingName).Max(note => note[2]) is var back && back > dropped[0])
                    yield return new Figure("drove-again.after", (back - dropped[0]) / 1000.0, "s");
            }

            if (plan.KillsMaster && Notes(folder, MatchPlayer.DrivingName).FirstOrDefault(note => note[1] == 1) is [var master, ..])
            {
                long killed = MatchPlayer.Wall;
                games[(int)master].Kill();
                WaitFor(() => Notes(folder, MatchPlayer.MasterName).Count(note => note[0] > killed) >= plan.Players - 1, limit: 30);
                long[] heard = [.. Notes(folder, MatchPlayer.MasterName).Select(note => note[0]).Where(moment => moment > killed)];
                yield return new Figure("new-master.told", heard.Length, "players");
                if (heard.Length > 0)
                    yield return new Figure("new-master.after", (heard.Max() - killed) / 1000.0, "s");
            }

            Thread.Sleep(TimeSpan.FromSeconds(plan.Seconds / 2));
            File.WriteAllText(Path.Combine(folder.FullName, MatchPlayer.EndName), "");
            foreach (var game in games)
                game.WaitForExit(TimeSpan.FromSeconds(30));

            yield return new Figure("broken", games.Count(game => !game.HasExited || game.ExitCode != 0) - (plan.KillsMaster ? 1 : 0), "players");
            string[] errors = [.. Lines(folder, MatchPlayer.ErrorsName)];
            yield return new Figure("errors", errors.Length, "");
            foreach (string error in errors)
                Console.Error.WriteLine(error);

            if (Notes(folder, MatchPlayer.MotionName) is [_, ..] motions)
            {
                yield return new Figure("jump.worst", motions.Max(note => note[0]) / 1000.0, "m");
                yield return new Figure("hitches", 1000.0 * motions.Sum(note => note[2]) / Math.Max(1, motions.Sum(note => note[1])), "of 1000 frames");
            }

            var logs = folder.GetFiles(MatchLine.FileName, SearchOption.AllDirectories)
                .Select(log => File.ReadLines(log.FullName).Where(MatchLine.IsWhole).Select(MatchLine.Read).ToArray())
                .Where(log => log.Length > 0).ToArray();
            foreach (var figure in new MatchComparison(logs).Figures())
                yield return figure;
        }
        finally
        {
            foreach (var game in games.Where(game => !game.HasExited))
                game.Kill();

            folder.Delete(recursive: true);
        }

        Process Start(int number) => StartPlayer(
            folder.CreateSubdirectory($"{number}").FullName, plan.IsLocal ? $"{OwnPort}" : service, number, plan);
    }

    private static void WaitFor(Func<bool> isDone, double limit = patience)
    {
        var clock = Stopwatch.StartNew();
        while (!isDone() && clock.Elapsed.TotalSeconds < limit)
            Thread.Sleep(100);
    }

    private static IEnumerable<string> Lines(DirectoryInfo folder, string name) =>
        folder.GetFiles(name, SearchOption.AllDirectories).SelectMany(file => File.ReadAllLines(file.FullName));

    private static long[][] Notes(DirectoryInfo folder, string name) =>
        [.. Lines(folder, name).Select(line => line.Split(';').Select(long.Parse).ToArray())];

    /// <summary>This very program once more, whether it was started by itself or by "dotnet".</summary>
    private static Process StartPlayer(string folder, string place, int number, MatchPlan plan)
    {
        string program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        return Process.Start(program, [.. itself, "match-player", folder, place, $"{number}", .. plan.Order.Split(' ')]);
    }
}
