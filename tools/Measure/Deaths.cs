using System.Diagnostics;
using System.Globalization;
using System.Net.Http;
using System.Text.Json;
using System.Threading.Tasks;
using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Deaths;
using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using Kerbline.Service;
using Microsoft.Data.Sqlite;
using OBRIN;

namespace Kerbline.Measure;

/// <summary>
/// Kills a player at any moment, again and again, while a friend sends him gifts and days pass. Each time he begins anew, and must have what he
/// had: the last moment may be missing, nothing else, and nothing may come twice.
/// </summary>
internal static class Deaths
{
    private const int usual = 50, most = 2000, daysApart = 3, giftsApart = 4; // lives
    private const int longestLife = 9000; // ms
    private const int lastWords = 20; // lines
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(150);

    [Example("200", "a player buys, wins, gets gifts and daily rewards, keeps games and postcards, and is killed 200 times")]
    public static IEnumerable<Figure> Measure(string order)
    {
        int kills = int.TryParse(order, NumberStyles.None, CultureInfo.InvariantCulture, out int wanted) ? Math.Clamp(wanted, 1, most) : usual;
        var folder = Directory.CreateTempSubdirectory("kerbline-deaths-");
        string own = folder.CreateSubdirectory("player").FullName;
        var clock = new LaterClock();
        var service = ServiceHost.Start(new ServiceSettings { Folder = folder.FullName, Clock = clock }).GetAwaiter().GetResult();
        try
        {
            using var friend = new Friend(service.Address);
            var (luck, days) = (new Random(11), new HashSet<long>());
            var past = new List<(long Time, DeathLine Line)>();
            int wrong = 0, broken = 0, sent = 0, inStart = 0;
            double worst = 0;
            for (int life = 0; life <= kills; life++)
            {
                if (life % daysApart == 0)
                    clock.Days++;

                if (life % giftsApart == 1 && File.Exists(Path.Combine(own, "id")) && friend.Give(File.ReadAllText(Path.Combine(own, "id"))))
                    sent++;

                using var player = Start(own, service.Address);
                var lines = new List<(long Time, DeathLine Line)>();
                var reading = Task.Run(() =>
                {
                    while (player.StandardOutput.ReadLine() is { } line)
                    {
                        lock (lines)
                            lines.Add((Stopwatch.GetTimestamp(), DeathLine.Read(line)));
                    }
                });

                if (life == kills || luck.Next(6) != 0)
                {
                    for (var waiting = Stopwatch.StartNew(); Count(lines) == 0 && waiting.Elapsed < patience && !player.HasExited;)
                        Task.Delay(20).Wait();
                }

                bool hasDied = player.WaitForExit(luck.Next(longestLife));
                if (hasDied)
                {
                    broken++;
                    string journal = Path.Combine(own, "journal.txt");
                    var last = File.Exists(journal) ? File.ReadLines(journal).TakeLast(lastWords) : [];
                    Tell($"life {life}: he ended by himself, exit code {player.ExitCode} (137: the system has killed him)\n{string.Join('\n', last)}");
                }

                long killed = Stopwatch.GetTimestamp();
                player.Kill();
                reading.Wait();
                if (lines.Count == 0)
                {
                    inStart++;
                    continue;
                }

                var first = lines[0].Line;
                if (past.Count > 0 && Compare(past, first, days) is var lost && lost < 0)
                    Tell($"life {life}: {first} after {string.Join(", ", past.TakeLast(4).Select(entry => entry.Line))}");
                else if (past.Count > 0)
                    worst = Math.Max(worst, Compare(past, first, days));

                if (first.Copies != first.SoundCopies)
                    Tell($"life {life}: a damaged copy");

                if (lines[^1].Line.Errors > 0)
                    Tell($"life {life}: errors");

                foreach (var (line, next) in lines.Zip(lines.Skip(1)))
                {
                    if (line.Line.What == DeathLine.Bonus && next.Line.Earned > line.Line.Earned && !days.Add(line.Line.Detail))
                        Tell($"life {life}: day {line.Line.Detail} has paid twice");
                }

                past = [.. lines, (killed, lines[^1].Line)];
            }

            foreach (string file in Directory.GetFiles(own, "*.png", SearchOption.AllDirectories).Where(file => Picture.Decode(File.ReadAllBytes(file)) == null))
                Tell($"{file} is no picture");

            foreach (string file in Directory.GetFiles(own, "*.damaged*", SearchOption.AllDirectories))
                Tell(file);

            int came = past.Count > 0 ? past[^1].Line.Gifts : 0;
            yield return new Figure("kills", kills, $"{inStart} of them before he had begun");
            yield return new Figure("wrong", wrong, "times");
            yield return new Figure("broken", broken, "lives");
            yield return new Figure("gifts.lost", sent - came, $"of {sent}");
            yield return new Figure("lost", worst, "s of play at most");

            void Tell(string fault)
            {
                wrong++;
                Console.Error.WriteLine(fault);
            }
        }
        finally
        {
            service.DisposeAsync().AsTask().Wait();
            SqliteConnection.ClearAllPools();
            folder.Delete(recursive: true);
        }
    }

    private static int Count(List<(long, DeathLine)> lines)
    {
        lock (lines)
            return lines.Count;
    }

    /// <summary>Seconds of play that are missing; below 0: he has something that he never had.</summary>
    private static double Compare(List<(long Time, DeathLine Line)> past, DeathLine now, HashSet<long> days)
    {
        const int mostForOneDeed = 3000;
        var (end, last) = past[^1];
        long more = now.Earned - last.Earned;
        if (last.What == DeathLine.Bonus && more > 0)
            days.Add(last.Detail);

        if (last.What is DeathLine.Bonus or DeathLine.Mission && more is >= 0 and <= mostForOneDeed)
            return 0;

        int known = past.FindLastIndex(entry => entry.Line.Earned == now.Earned);
        return known < 0 ? -1 : known == past.Count - 1 ? 0 : Stopwatch.GetElapsedTime(past[known + 1].Time, end).TotalSeconds;
    }

    /// <summary>This very program once more, whether it was started by itself or by "dotnet".</summary>
    private static Process Start(string folder, string service)
    {
        string program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        return Process.Start(new ProcessStartInfo(program, [.. itself, "deaths-player", folder, service]) { RedirectStandardOutput = true })!;
    }

    private sealed class LaterClock : TimeProvider
    {
        public int Days { get; set; }

        public override DateTimeOffset GetUtcNow() => System.GetUtcNow().AddDays(Days);
    }

    /// <summary>Has no game: he asks the service by himself.</summary>
    private sealed class Friend(string service) : IDisposable
    {
        private readonly HttpClient web = new();

        public void Dispose() => web.Dispose();

        public bool Give(string player)
        {
            string pass = Ask(MatchRoads.SignIn, new SignInQuestion { key = new string('F', 64), name = "Ida" }, "")!.token;
            Ask(MatchRoads.ChangeFriends, new FriendChange { who = player }, pass);
            return Ask(MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = player, key = "g", category = "gift" }, pass) != null;
        }

        private TAnswer? Ask<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, string pass) where TAnswer : class
        {
            using var call = new HttpRequestMessage(HttpMethod.Post, service + road.Path)
            {
                Content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(question, road.Question)),
            };
            call.Content.Headers.ContentType = new("application/json");
            if (pass != "")
                call.Headers.Authorization = new("Bearer", pass);

            using var reply = web.Send(call);
            return reply.IsSuccessStatusCode ? JsonSerializer.Deserialize(reply.Content.ReadAsStream(), road.Answer) : null;
        }
    }
}
