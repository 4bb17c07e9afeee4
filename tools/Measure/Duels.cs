using System.Diagnostics;
using System.Globalization;
using System.Threading.Tasks;
using Dapper;
using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Duels;
using Kerbline.Service;
using Microsoft.Data.Sqlite;
using OBRIN;

namespace Kerbline.Measure;

/// <summary>
/// Two players, each a program of his own, live through weeks of a minute. Their programs die at one step after another and begin again.
/// In the end nobody may have a coin too many or too few.
/// </summary>
internal static class Duels
{
    private const string stake = "1";
    private const int worth = 50; // coins of that stake

    /// <summary>Nobody dies but the service, again and again, while both play.</summary>
    private const string serviceDies = "service";
    private static readonly TimeSpan lifeOfService = TimeSpan.FromSeconds(20), absence = TimeSpan.FromSeconds(4);
    private static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    [Example("", "two players whose programs die at each step of a duel: is every coin where it belongs?")]
    [Example("sometime service", "only at any moment, or only the service")]
    public static IEnumerable<Figure> Measure(string order)
    {
        string[] steps = order == "showroom" ? [.. DuelSteps.All.Keys, serviceDies] : order.Split(' ');
        var folder = Directory.CreateTempSubdirectory("kerbline-duels-");
        var settings = new ServiceSettings { Folder = folder.FullName, WeekLength = TimeSpan.FromMinutes(1) };
        var service = ServiceHost.Start(settings).GetAwaiter().GetResult();
        try
        {
            string[] names = ["one", "other"];
            double first = Play(service.Address, folder, names[0], 0, "-")["coins"];
            int deaths = 0;
            foreach (string step in steps)
            {
                var playing = Task.Run(() => names.AsParallel().Select(name => Play(service.Address, folder, name, 1, step)).ToArray());
                while (step == serviceDies && !playing.Wait(lifeOfService))
                {
                    service.DisposeAsync().AsTask().Wait();
                    playing.Wait(absence);
                    service = ServiceHost.Start(settings with { Port = service.Port }).GetAwaiter().GetResult();
                }

                var results = playing.GetAwaiter().GetResult();
                deaths += results.Count(result => result.Count == 0);
            }

            yield return new Figure("deaths", deaths, $"of {steps.Length * names.Length}");
            foreach (string name in names)
            {
                var end = Play(service.Address, folder, name, 1, "-");
                var (won, rewards, duels) = Expect(folder, name, File.ReadAllText(Path.Combine(folder.FullName, name, "id")));
                yield return new Figure(name + ".coins", end["coins"], $"after {duels} duels");
                yield return new Figure(name + ".wrong", end["coins"] - first - won - rewards, $"coins, with {won} from duels and {rewards} from rewards");
                yield return new Figure(name + ".errors", end["errors"], "");
            }
        }
        finally
        {
            service.DisposeAsync().AsTask().Wait();
            SqliteConnection.ClearAllPools();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>What the service has decided.</summary>
    private static (long Won, long Rewards, long Duels) Expect(DirectoryInfo folder, string name, string id)
    {
        using var data = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "service.db")}");
        var winners = data.Query<string?>(
            "SELECT winner FROM battles JOIN battle_sides ON battle = id WHERE player = @id AND begun IS NOT NULL", new { id }).AsList();
        if (winners.Contains(null))
            throw new InvalidOperationException($"A duel of {name} was never decided.");

        long won = winners.Sum(winner => winner == "" ? 0 : winner == id ? worth : -worth);
        long rewards = data.ExecuteScalar<long?>("SELECT SUM(coins) FROM rewards WHERE player = @id AND is_credited = 1", new { id }) ?? 0;
        return (won, rewards, winners.Count);
    }

    /// <summary>Empty when the program has died.</summary>
    private static Dictionary<string, double> Play(string address, DirectoryInfo folder, string name, int duels, string fatal)
    {
        string program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        string own = folder.CreateSubdirectory(name).FullName;
        var start = new ProcessStartInfo(program, [.. itself, "duel-player", own, address, stake, duels.ToString(CultureInfo.InvariantCulture), fatal])
        {
            RedirectStandardOutput = true,
        };
        using var game = Process.Start(start)!;
        string output = "";
        var reading = Task.Run(() => output = game.StandardOutput.ReadToEnd());
        if (!game.WaitForExit(longest))
        {
            game.Kill();
            throw new InvalidOperationException($"{name} never comes to an end after \"{fatal}\".");
        }

        reading.Wait();
        if (game.ExitCode == 1)
            throw new InvalidOperationException($"{name} could not play until \"{fatal}\".");

        return output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' '))
            .ToDictionary(words => words[0], words => double.Parse(words[1], CultureInfo.InvariantCulture));
    }
}
