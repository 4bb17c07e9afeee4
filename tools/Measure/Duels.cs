using System.Diagnostics;
using System.Globalization;
using System.Threading.Tasks;
using Dapper;
using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Duels;
using Kerbline.Measure.Crowd;
using Microsoft.Data.Sqlite;

namespace Kerbline.Measure;

/// <summary>
/// Two players, each a program of his own, live through weeks of a minute: duels, the league and its rewards, gifts, the daily spin. Their
/// programs die and begin again, and the service may die as well. In the end nobody may have a coin too many or too few.
/// </summary>
internal static class Duels
{
    private const string stake = "1", nobodyDies = "-", serviceDies = "service";
    private const int stakeWorth = 50, giftWorth = 50; // coins
    private const int week = 60; // seconds
    private const int shortestLife = 10, longestLife = 80; // seconds, of programs that die at any moment
    private static readonly TimeSpan lifeOfService = TimeSpan.FromSeconds(20), absence = TimeSpan.FromSeconds(4);
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    [Example("", "two players whose programs die at each step of a duel: is every coin where it belongs?")]
    [Example("-", "the same, and nobody dies")]
    [Example("service", "only the service dies, every 20 seconds")]
    [Example("25 service", "each player dies 25 times at any moment, and the service as well")]
    public static IEnumerable<Figure> Measure(string order)
    {
        string[] words = order == "showroom" ? [.. DuelSteps.All.Keys] : order.Split(' ');
        bool isServiceMortal = words.Contains(serviceDies);
        string[] fates = [.. words.Where(word => word is not (serviceDies or nobodyDies)).SelectMany(FatesIn)];
        var folder = Directory.CreateTempSubdirectory("kerbline-duels-");
        int port = CrowdMeasure.FreePort(), deathsOfService = 0;
        var service = CrowdMeasure.Start(folder.FullName, port, week);
        try
        {
            var players = new[] { "one", "other" }.Select(name => new Player(name, folder.CreateSubdirectory(name).FullName, port)).ToArray();
            var lives = Task.WhenAll(players.Select(player => Task.Run(() => player.Live(fates))));
            while (isServiceMortal && !Ends(lives, lifeOfService))
            {
                service.Kill();
                service.WaitForExit();
                deathsOfService++;
                Ends(lives, absence);
                service = CrowdMeasure.Start(folder.FullName, port, week);
            }

            lives.GetAwaiter().GetResult();
            yield return new Figure("deaths", fates.Length == 0 ? 0 : players.Sum(player => player.Deaths), $"and {deathsOfService} of the service");
            foreach (var player in players)
            {
                var (duels, won, rewards, gifts) = Expect(folder, player.Id);
                double spins = player.End["spins"], ranks = player.End["ranks"];
                yield return new Figure(player.Name + ".coins", player.End["coins"], $"after {duels} duels");
                yield return new Figure(player.Name + ".wrong", player.End["coins"] - DuelPlayer.Purse - won - rewards - gifts - spins - ranks,
                    $"coins, with {won} from duels, {rewards} from rewards, {gifts} from gifts, {spins} from spins and {ranks} from ranks");
                yield return new Figure(player.Name + ".errors", player.End["errors"], "");
            }
        }
        finally
        {
            service.Kill();
            service.WaitForExit();
            SqliteConnection.ClearAllPools();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>A number stands for so many deaths at any moment.</summary>
    private static string[] FatesIn(string word) => int.TryParse(word, CultureInfo.InvariantCulture, out int times)
        ? [.. Enumerable.Repeat("", times)]
        : DuelSteps.All.ContainsKey(word) ? [word] : throw new ArgumentException($"Nobody dies at \"{word}\". There are {string.Join(", ", DuelSteps.All.Keys)}.");

    /// <summary>Whether it is over after that time. What went wrong in it is told later.</summary>
    private static bool Ends(Task task, TimeSpan time) => Task.WaitAny([task], time) == 0;

    /// <summary>Coins, as the service has decided.</summary>
    private static (long Duels, long Won, long Rewards, long Gifts) Expect(DirectoryInfo folder, string id)
    {
        using var data = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "service.db")}");
        var winners = data.Query<string?>(
            "SELECT winner FROM battles JOIN battle_sides ON battle = id WHERE player = @id AND begun IS NOT NULL", new { id }).AsList();
        if (winners.Contains(null))
            throw new InvalidOperationException("A duel was never decided.");

        return (
            winners.Count,
            winners.Sum(winner => winner == "" ? 0 : winner == id ? stakeWorth : -stakeWorth),
            data.ExecuteScalar<long?>("SELECT SUM(coins) FROM rewards WHERE player = @id AND is_credited = 1", new { id }) ?? 0,
            data.ExecuteScalar<long>("SELECT COUNT(*) FROM gifts WHERE receiver = @id AND kind = 'g'", new { id }) * giftWorth);
    }

    private sealed class Player(string name, string folder, int port)
    {
        private static readonly int killed = OperatingSystem.IsWindows() ? -1 : 128 + 9; // exit codes

        public string Name => name;

        /// <summary>On the service.</summary>
        public string Id => File.ReadAllText(Path.Combine(folder, "id"));

        public int Deaths { get; private set; }

        /// <summary>What he says when he has lived to the end.</summary>
        public Dictionary<string, double> End { get; private set; } = [];

        /// <summary>One life for each of them, and a last one in which he dies of nothing.</summary>
        /// <param name="fates">Steps at which he dies; empty: at any moment.</param>
        public void Live(string[] fates)
        {
            foreach (string fate in fates)
                Begin(fate);

            End = Begin(nobodyDies);
        }

        private Dictionary<string, double> Begin(string fate)
        {
            string program = Environment.ProcessPath!;
            string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
            string[] order = [.. itself, "duel-player", folder, $"http://127.0.0.1:{port}/", stake, fate == "" ? nobodyDies : fate];
            using var game = Process.Start(new ProcessStartInfo(program, order) { RedirectStandardOutput = true })!;
            var reading = game.StandardOutput.ReadToEndAsync();
            var life = fate == "" ? TimeSpan.FromSeconds(shortestLife + Random.Shared.NextDouble() * (longestLife - shortestLife)) : patience;
            if (!game.WaitForExit(life))
            {
                game.Kill();
                game.WaitForExit();
                if (fate != "")
                    throw new InvalidOperationException($"{name} never comes to an end after \"{fate}\".");
            }

            if (game.ExitCode == killed)
                Deaths++;
            else if (game.ExitCode != 0)
                throw new InvalidOperationException($"{name} could not play until \"{fate}\".");

            return reading.GetAwaiter().GetResult().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' '))
                .ToDictionary(words => words[0], words => double.Parse(words[1], CultureInfo.InvariantCulture));
        }
    }
}
