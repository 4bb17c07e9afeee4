using System.Diagnostics;
using System.Threading;
using Kerbline.Content.Measures;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Velmorin.Networking.Rooms;

namespace Kerbline.Measure;

/// <summary>
/// What a service costs that holds many rooms: players without a game, each of whom moves one car like a real one, all from this
/// process. The service is one of its own; both use only the loopback.
/// </summary>
internal static class Rooms
{
    private const int players = 8;
    private const int workers = 4;

    /// <summary>Seconds: until all stand in their rooms, and then of moving.</summary>
    private const double entering = 20, moving = 10;

    [Example("100", "one service with so many rooms of eight moving players: share of a core, bytes, delay")]
    [Example("100 flood", "the same while one player sends 10 000 messages a second")]
    public static IEnumerable<Figure> Measure(string order)
    {
        using var run = new HeadlessHost(new HostOptions()); // connections tell the time by it
        string[] words = order.Split(' ');
        int rooms = int.TryParse(words[0], out int wanted) ? Math.Clamp(wanted, 1, 200) : 100;
        int port = 27700 + Environment.ProcessId % 100;
        var folder = Directory.CreateTempSubdirectory("kerbline-rooms-");
        string program = Path.Combine(AppContext.BaseDirectory, "../../App/release/Kerbline.App");
        using var service = Process.Start(new ProcessStartInfo(program, ["--serve", "--port", $"{port}", "--user-folder", folder.FullName])
        {
            RedirectStandardOutput = true
        })!;
        try
        {
            service.StandardOutput.ReadLine(); // it runs
            Mover[] all = [.. Enumerable.Range(0, rooms * players).Select(number => new Mover(port, $"room {number / players}"))];
            Drive(all, entering, () => all.All(mover => mover.Company == players));
            yield return new Figure("in-rooms", all.Count(mover => mover.Company == players), "players");

            using var flooder = words.Contains("flood") ? new Flooder(port, "room 0") : null;
            Drive(all, 2, () => false);
            long bytes = all.Sum(mover => mover.Traffic);
            foreach (var mover in all)
                mover.Delays.Clear();

            service.Refresh();
            var used = service.TotalProcessorTime;
            var clock = Stopwatch.StartNew();
            Drive(all, moving, () => false);
            double seconds = clock.Elapsed.TotalSeconds;
            service.Refresh();
            yield return new Figure("service", (service.TotalProcessorTime - used).TotalSeconds / seconds * 100, "% of a core");
            yield return new Figure("traffic", (all.Sum(mover => mover.Traffic) - bytes) / seconds / all.Length, "bytes a second for each player");
            double[] delays = [.. all.SelectMany(mover => mover.Delays).Order()];
            yield return new Figure("states", delays.Length / seconds / all.Length, "a second for each player");
            yield return new Figure("delay.half", delays[delays.Length / 2], "ms");
            yield return new Figure("delay.99-percent", delays[delays.Length * 99 / 100], "ms");
            yield return new Figure("lost", all.Count(mover => mover.Company != players), "players");
            if (flooder != null)
                yield return new Figure("flooder.sent-away", flooder.TimesSentAway, "times");

            foreach (var mover in all)
                mover.Dispose();
        }
        finally
        {
            service.Kill();
            service.WaitForExit();
            folder.Delete(recursive: true);
        }
    }

    private static void Drive(Mover[] all, double seconds, Func<bool> isDone)
    {
        var clock = Stopwatch.StartNew();
        bool isOver = false;
        Thread[] threads = [.. all.Chunk((all.Length + workers - 1) / workers).Select(part => new Thread(() =>
        {
            while (!isOver)
            {
                foreach (var mover in part)
                    mover.Advance();

                Thread.Sleep(1);
            }
        }))];
        foreach (var thread in threads)
            thread.Start();

        while (clock.Elapsed.TotalSeconds < seconds && !isDone())
            Thread.Sleep(50);

        isOver = true;
        foreach (var thread in threads)
            thread.Join();
    }

    private static RoomClient Enter(UdpLink link, string room)
    {
        var seat = new RoomClient(link);
        seat.Greet(new RoomGreeting("measure", "1", "none"));
        seat.Welcomed += () => seat.Wish(new RoomWish(RoomWishKind.Named, room, "", "", players + 1, false, new Dictionary<string, object?>(), []));
        return seat;
    }

    /// <summary>Tells ten times a second where his car is, and notes how old the news of the others are.</summary>
    private sealed class Mover : IDisposable
    {
        private const double interval = 0.1;
        private readonly UdpLink link;
        private readonly RoomClient seat;
        private readonly byte[] state = new byte[56]; // as large as that of a car
        private long last = Stopwatch.GetTimestamp();

        public Mover(int port, string room)
        {
            link = UdpLink.Connect("127.0.0.1", port, RoomGreeting.Key, hasThread: false);
            seat = Enter(link, room);
            seat.StateCame += (_, told) => Delays.Add(Stopwatch.GetElapsedTime(BitConverter.ToInt64(told)).TotalMilliseconds);
        }

        public List<double> Delays { get; } = [];

        /// <summary>Players in his room, without one who only disturbs.</summary>
        public int Company { get; private set; }

        public long Traffic => link.Traffic;

        public void Advance()
        {
            seat.Poll();
            Company = seat.Players.Count(mate => !mate.Properties.ContainsKey(Flooder.Mark));
            if (seat.OwnNumber == 0 || Stopwatch.GetElapsedTime(last).TotalSeconds < interval)
                return;

            last = Stopwatch.GetTimestamp();
            BitConverter.TryWriteBytes(state, last);
            seat.SendState(seat.OwnNumber * 1000 + 2, 0, state);
        }

        public void Dispose() => seat.Dispose();
    }

    /// <summary>Sends ten thousand messages a second into a room, and comes back whenever he is sent away.</summary>
    private sealed class Flooder : IDisposable
    {
        public const string Mark = "flooder";
        private readonly Thread thread;
        private volatile bool isOver;

        public Flooder(int port, string room)
        {
            thread = new Thread(() =>
            {
                while (!isOver)
                    Flood(port, room);
            });
            thread.Start();
        }

        public int TimesSentAway { get; private set; }

        public void Dispose()
        {
            isOver = true;
            thread.Join();
        }

        private void Flood(int port, string room)
        {
            using var seat = Enter(UdpLink.Connect("127.0.0.1", port, RoomGreeting.Key), room);
            bool isLost = false;
            seat.Lost += _ => isLost = true;
            seat.Entered += () => seat.SetProperty(seat.OwnNumber, Mark, true);
            while (!isOver && !isLost)
            {
                seat.Poll();
                for (int i = 0; i < 20 && seat.OwnNumber != 0; i++)
                    seat.Call(0, "Noise", i);

                Thread.Sleep(2);
            }

            TimesSentAway += isLost ? 1 : 0;
        }
    }
}
