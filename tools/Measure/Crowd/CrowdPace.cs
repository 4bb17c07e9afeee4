using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Threading;
using System.Threading.Tasks;
using Kerbline.Content.Measures;
using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Measure.Crowd;

/// <summary>How fast the service answers when so many questions come each second, while all players wait for messages, too.</summary>
internal static class CrowdPace
{
    private const int family = 20, playersPerQuestion = 1; // each player asks once a second
    private const int week = 7 * 24 * 3600;

    /// <param name="order">Questions a second, then seconds: "500 20" by itself.</param>
    [Example("500 20", "how fast the service answers 500 questions a second, for 20 seconds")]
    public static IEnumerable<Figure> Measure(string order)
    {
        int[] wanted = order == "showroom" ? [] : [.. order.Split(' ').Select(word => int.Parse(word, CultureInfo.InvariantCulture))];
        int rate = wanted.ElementAtOrDefault(0) is > 0 and var a ? a : 500, seconds = wanted.ElementAtOrDefault(1) is > 0 and var b ? b : 20;
        var folder = Directory.CreateTempSubdirectory("kerbline-pace-");
        int port = CrowdMeasure.FreePort(), count = rate * playersPerQuestion;
        using var service = CrowdMeasure.Start(folder.FullName, port, week);
        CrowdWeb[] ways = [.. Enumerable.Range(0, (count + family - 1) / family).Select(number => new CrowdWeb(number, port, lost: 0))];
        try
        {
            var tokens = Task.WhenAll(Enumerable.Range(0, count).Select(number => SignIn(ways[number / family], number))).GetAwaiter().GetResult();
            for (int i = 0; i < count; i++)
                _ = Listen(ways[i / family], tokens[i]);

            var times = new ConcurrentBag<(string Name, double Time)>();
            int failed = 0;
            Ask(seconds: 3, (_, _) => { }); // the first of each kind take longer
            Ask(seconds, (name, time) =>
            {
                if (time < 0)
                    Interlocked.Increment(ref failed);
                else
                    times.Add((name, time));
            });
            double[] sorted = [.. times.Select(answer => answer.Time).Order()];
            yield return new Figure("answers", sorted.Length / (double)seconds, "each second");
            yield return new Figure("answers.failed", failed, "");
            yield return new Figure("answer.middle", sorted[sorted.Length / 2], "ms");
            yield return new Figure("answer.99-percent", sorted[sorted.Length * 99 / 100], "ms");
            yield return new Figure("answer.slowest", sorted[^1], "ms");
            foreach (var kind in times.GroupBy(answer => answer.Name).OrderBy(kind => kind.Key))
            {
                double[] own = [.. kind.Select(answer => answer.Time).Order()];
                yield return new Figure(kind.Key + ".99-percent", own[own.Length * 99 / 100], $"ms, {own.Length} answers");
            }

            void Ask(int seconds, Action<string, double> tell)
            {
                var asked = new List<Task>();
                var clock = Stopwatch.StartNew();
                for (int i = 0; i < rate * seconds; i++)
                {
                    double wait = (double)i / rate - clock.Elapsed.TotalSeconds;
                    if (wait > 0)
                        Thread.Sleep((int)Math.Ceiling(wait * 1000));

                    int player = i % count, kind = i / count + player;
                    asked.Add(Task.Run(() => Time(ways[player / family], tokens[player], kind, tell)));
                }

                Task.WaitAll([.. asked]);
            }
        }
        finally
        {
            service.Kill();
            service.WaitForExit();
            foreach (var way in ways)
                way.Dispose();

            folder.Delete(recursive: true);
        }
    }

    private static async Task<string> SignIn(CrowdWeb way, int number)
    {
        var question = new SignInQuestion { key = $"{number}".PadLeft(64, '0'), name = $"Player {number}", country = "PL" };
        while (true)
        {
            if (await way.Ask(MatchRoads.SignIn, question, null) is { Value: { } answer })
            {
                await way.Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = 0 }, answer.token);
                return answer.token;
            }

            await Task.Delay(500);
        }
    }

    private static async Task Listen(CrowdWeb way, string token)
    {
        while (await way.Ask(MatchRoads.Messages, new MessagesQuestion(), token) is { Value: not null })
        {
        }
    }

    /// <summary>What games ask for, in about the same shares.</summary>
    private static async Task Time(CrowdWeb way, string token, int kind, Action<string, double> tell)
    {
        long began = Stopwatch.GetTimestamp();
        var (name, isGood) = (kind % 20) switch
        {
            < 4 => await Ask(MatchRoads.League, new LeagueQuestion()),
            < 8 => await Ask(MatchRoads.Rankings, new RankingsQuestion { from = kind % 300 + 1, top = 30 }),
            < 10 => await Ask(MatchRoads.Status, new StatusChange { status = UserStatus.Playing, category = "1" }),
            < 12 => await Ask(MatchRoads.Rewards, new RewardsQuestion()),
            < 14 => await Ask(MatchRoads.Friends, new Nothing()),
            < 15 => await Ask(MatchRoads.News, new Nothing()),
            < 16 => await Ask(MatchRoads.ManageLeague, new LeagueQuestion()),
            < 17 => await Ask(MatchRoads.ReportScore, Report(kind)),
            < 18 => await Ask(MatchRoads.Opponent, new OpponentQuestion { category = "1", forceBot = true }),
            _ => await Ask(MatchRoads.ReportBattle, new BattleQuestion { entry = $"{kind}" }),
        };
        tell(name, isGood ? Stopwatch.GetElapsedTime(began).TotalMilliseconds : -1);

        async Task<(string, bool)> Ask<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question) where TAnswer : class =>
            (road.Path, await way.Ask(road, question, token) is { Refusal: null or Refusal.NotFound });
    }

    private static ScoreReport Report(int kind)
    {
        var run = CrowdPlayer.RunOf("Halvesk_Car/level06", Random.Shared);
        return new ScoreReport { category = ScoreReport.OpenLeague, score = run.Score, run = run.ToBytes(), id = $"{kind}" };
    }
}
