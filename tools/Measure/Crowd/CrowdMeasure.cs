using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Dapper;
using Kerbline.Content.Measures;
using Kerbline.Service;
using Microsoft.Data.Sqlite;

namespace Kerbline.Measure.Crowd;

/// <summary>
/// A thousand players live through four weeks in some minutes. The service dies on the way, and every fifth answer gets lost. In the end
/// every coin must be where the service's decisions have put it.
/// </summary>
internal static class CrowdMeasure
{
    private const int family = 20; // players of one address
    private const double lost = 0.2;

    /// <param name="order">Players, seconds of a week, weeks, deaths of the service: "1000 60 4 10" by itself.</param>
    [Example("", "a thousand players live through four weeks, the service dies ten times, every fifth answer is lost")]
    [Example("100 20 2 2", "players, seconds of a week, weeks, deaths")]
    public static IEnumerable<Figure> Measure(string order)
    {
        int[] wanted = order == "showroom" ? [] : [.. order.Split(' ').Select(word => int.Parse(word, CultureInfo.InvariantCulture))];
        var (count, week) = (wanted.ElementAtOrDefault(0) is > 0 and var a ? a : 1000, wanted.ElementAtOrDefault(1) is > 0 and var b ? b : 60);
        var (weeks, deaths) = (wanted.ElementAtOrDefault(2) is > 0 and var c ? c : 4, wanted.Length > 3 ? wanted[3] : 10);
        var folder = Directory.CreateTempSubdirectory("kerbline-crowd-");
        int port = FreePort();
        var service = Start(folder.FullName, port, week);
        string file = Path.Combine(folder.FullName, "service.db");
        CrowdBooks.KeepGifts(file);
        CrowdWeb[] ways = [.. Enumerable.Range(0, (count + family - 1) / family).Select(number => new CrowdWeb(number, port, lost))];
        try
        {
            var players = new List<CrowdPlayer>();
            players.AddRange(Enumerable.Range(0, count).Select(number => new CrowdPlayer(ways[number / family], number, players)));
            using var end = new CancellationTokenSource(TimeSpan.FromSeconds(week * weeks));
            var lives = Task.WhenAll(players.Select(player => player.Live(end.Token)));
            for (int death = 0; death < deaths; death++)
            {
                Thread.Sleep(TimeSpan.FromSeconds(week * weeks / (deaths + 1.0)));
                service.Kill();
                service.WaitForExit();
                service = Start(folder.FullName, port, week);
            }

            lives.GetAwaiter().GetResult();
            Thread.Sleep(TimeSpan.FromSeconds(week + 5)); // the last week ends, and the last messages arrive
            Task.WhenAll(players.Select(player => player.Close())).GetAwaiter().GetResult();
            yield return new Figure("players", count, $"in {weeks} weeks, the service died {deaths} times");
            yield return new Figure("deeds", players.Sum(player => player.Deeds), "");
            foreach (var figure in CrowdBooks.Check(file, players))
                yield return figure;
        }
        finally
        {
            service.Kill();
            service.WaitForExit();
            foreach (var way in ways)
                way.Dispose();

            SqliteConnection.ClearAllPools();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The service alone, in this process, until it is killed.</summary>
    /// <param name="order">Folder, port, seconds of a week.</param>
    [Example("", "the service of crowd, which starts it")]
    public static IEnumerable<Figure> Serve(string order)
    {
        string[] words = order.Split(' ');
        var host = ServiceHost.Start(new ServiceSettings
        {
            Folder = words[0],
            Port = int.Parse(words[1], CultureInfo.InvariantCulture),
            WeekLength = TimeSpan.FromSeconds(int.Parse(words[2], CultureInfo.InvariantCulture)),
        }).GetAwaiter().GetResult();
        yield return new Figure("port", host.Port, "");
        Thread.Sleep(Timeout.Infinite);
    }

    internal static Process Start(string folder, int port, int week)
    {
        string program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        var service = Process.Start(new ProcessStartInfo(program, [.. itself, "crowd-service", folder, $"{port}", $"{week}"])
        {
            RedirectStandardOutput = true,
        })!;
        service.StandardOutput.ReadLine(); // it answers now
        return service;
    }

    internal static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
