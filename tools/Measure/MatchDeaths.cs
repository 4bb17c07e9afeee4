using System.Diagnostics;
using System.Globalization;
using System.Threading;
using System.Threading.Tasks;
using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Matches;
using Kerbline.Measure.Crowd;
using Microsoft.Data.Sqlite;

namespace Kerbline.Measure;

/// <summary>
/// Kills players, the master of their match, and the service, at any moment of short trophy events. Whoever lives must drive again soon, and
/// have what the events have brought him, once.
/// </summary>
internal static class MatchDeaths
{
    private const int week = 7 * 24 * 60 * 60; // seconds
    private const int shortestPeace = 3, longestPeace = 40, longestAbsence = 8; // seconds

    /// <summary>So many die in one go at most, some seconds after each other.</summary>
    private const int together = 4;

    /// <summary>Seconds in which all drive again, also on a busy computer.</summary>
    private const int patience = 500;

    /// <summary>Seconds in which a reward may still be on its way to the disk.</summary>
    private const double onItsWay = 1;

    private static readonly string[] fates = ["player", "player", "master", "service"];

    [Example("3 50", "three players drive through trophy events while 50 times a player, the master or the service is killed")]
    public static IEnumerable<Figure> Measure(string order)
    {
        int[] numbers = [.. order.Split(' ').Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        int count = Math.Clamp(numbers[0], 2, 8), deaths = Math.Clamp(numbers.ElementAtOrDefault(1), 1, 500);
        var folder = Directory.CreateTempSubdirectory("kerbline-match-deaths-");
        int port = CrowdMeasure.FreePort();
        var service = CrowdMeasure.Start(folder.FullName, port, week);
        Player[] players = [.. Enumerable.Range(0, count).Select(number =>
            new Player(number, folder.CreateSubdirectory($"{number}").FullName, $"http://127.0.0.1:{port}/"))];
        try
        {
            var (luck, killed, slowest) = (new Random(), new SortedDictionary<string, int>(), 0.0);
            foreach (var player in players)
                player.Begin();

            int late = 0;
            for (int death = 0, untilPeace = 0; death < deaths; death++)
            {
                if (untilPeace-- > 0)
                {
                    Sleep(luck.Next(longestAbsence));
                }
                else
                {
                    late += WaitForAll(players, ref slowest);
                    Sleep(luck.Next(shortestPeace, longestPeace));
                    untilPeace = luck.Next(together);
                }

                string fate = fates[luck.Next(fates.Length)];
                var victim = players.FirstOrDefault(player => fate == "master" && player.IsMaster) ?? players[luck.Next(count)];
                killed[fate] = killed.GetValueOrDefault(fate) + 1;
                Console.Error.WriteLine($"{death + 1}: {fate} {(fate == "service" ? "" : victim.Number)}");
                if (fate == "service")
                {
                    service.Kill();
                    service.WaitForExit();
                    Sleep(luck.Next(longestAbsence));
                    service = CrowdMeasure.Start(folder.FullName, port, week);
                }
                else
                {
                    victim.Die();
                    Sleep(luck.Next(longestAbsence));
                    victim.Begin();
                }
            }

            late += WaitForAll(players, ref slowest);
            Sleep(longestPeace);
            yield return new Figure("deaths", deaths, string.Join(", ", killed.Select(pair => $"{pair.Value} {pair.Key}")));
            yield return new Figure("late", late, $"times somebody did not drive again within {patience} s");
            yield return new Figure("slowest", slowest, "s until all drove again");
            foreach (var (name, what) in new[]
            {
                ("stuck", "times"), ("errors", ""), ("rewards", "of events"), ("twice", "rewards"), ("missed", "rewards"), ("gone", "after a death"),
                ("points.gone", "times, when the connection came back")
            })
                yield return new Figure(name, players.Sum(player => player.Counts.GetValueOrDefault(name)), what);
        }
        finally
        {
            foreach (var player in players)
                player.Die();

            service.Kill();
            service.WaitForExit();
            SqliteConnection.ClearAllPools();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>How many did not come.</summary>
    private static int WaitForAll(Player[] players, ref double slowest)
    {
        Sleep(longestAbsence); // until they have noticed
        var clock = Stopwatch.StartNew();
        while (players.Any(player => !player.IsDriving) && clock.Elapsed.TotalSeconds < patience)
            Thread.Sleep(100);

        slowest = Math.Max(slowest, clock.Elapsed.TotalSeconds);
        foreach (var player in players.Where(player => !player.IsDriving))
            Console.Error.WriteLine($"{player.Number} does not drive");

        return players.Count(player => !player.IsDriving);
    }

    private static void Sleep(int seconds) => Thread.Sleep(TimeSpan.FromSeconds(seconds));

    private sealed class Player(int number, string folder, string service)
    {
        private readonly HashSet<string> rewarded = [];
        private Process? game;
        private Task reading = Task.CompletedTask;
        private double experience, before;
        private long learnt, died;

        public int Number => number;

        public bool IsDriving { get; private set; }

        public bool IsMaster { get; private set; }

        public Dictionary<string, int> Counts { get; } = [];

        public void Begin()
        {
            string program = Environment.ProcessPath!;
            string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
            var started = game = Process.Start(new ProcessStartInfo(program, [.. itself, "match-mortal", folder, service]) { RedirectStandardOutput = true })!;
            reading = Task.Run(() =>
            {
                while (started.StandardOutput.ReadLine() is { } line)
                {
                    if (line.Split(' ').Length >= 3)
                        Hear(MortalLine.Read(line));
                }
            });
        }

        public void Die()
        {
            game?.Kill();
            game?.WaitForExit();
            reading.Wait();
            game = null;
            (IsDriving, IsMaster, died) = (false, false, Stopwatch.GetTimestamp());
        }

        private void Hear(MortalLine line)
        {
            switch (line.What)
            {
                case MortalLine.Begun:
                    bool mayBeLate = Stopwatch.GetElapsedTime(learnt, died).TotalSeconds < onItsWay;
                    if (line.Number < (mayBeLate ? before : experience) - 0.01)
                        Count("gone", $"{line.Number} after {experience}");

                    experience = line.Number;
                    break;
                case MortalLine.Drives:
                    (IsDriving, IsMaster) = (true, line.Number > 0);
                    break;
                case MortalLine.Lost:
                    (IsDriving, IsMaster) = (false, false);
                    break;
                case MortalLine.Learnt:
                    (before, experience, learnt) = (experience, line.Number, Stopwatch.GetTimestamp());
                    Count("rewards");
                    if (!rewarded.Add(line.Text))
                        Count("twice", line.Text);

                    break;
                case MortalLine.Missed:
                    Count("missed", $"{line.Text}, {line.Number} points");
                    break;
                case MortalLine.Back:
                    if (line.Number < double.Parse(line.Text.Split(' ')[0], CultureInfo.InvariantCulture))
                        Count("points.gone", $"{line.Number} of {line.Text}");

                    break;
                case MortalLine.Stuck:
                    Count("stuck", line.Text);
                    break;
                default:
                    Count("errors", line.Text);
                    break;
            }
        }

        private void Count(string what, string? fault = null)
        {
            Counts[what] = Counts.GetValueOrDefault(what) + 1;
            if (fault != null)
                Console.Error.WriteLine($"{number}: {what}: {fault}");
        }
    }
}
