using System.Diagnostics;
using Kerbline.Engine.Hosting;
using Velmorin.Networking;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// One player of a measured match, in a process of his own: goes into the match of the week, drives, and notes where he sees everybody.
/// His frames follow the computer's clock, since others wait for him.
/// </summary>
internal static class MatchPlayer
{
    public const string ErrorsName = "errors.log";

    /// <summary>Seconds between two notes.</summary>
    private const double interval = 0.1;

    private const float longestFrame = 0.1f;

    /// <param name="order">Folder, then seconds to play. It tells nothing: two files there do.</param>
    public static IEnumerable<Figure> Measure(string order)
    {
        Console.SetOut(TextWriter.Null);
        int space = order.LastIndexOf(' ');
        string folder = order[..space];
        float seconds = float.Parse(order[space..]);
        using var game = new HeadlessHost(new HostOptions
        {
            UserFolder = folder,
            Start = () => GameStart.Begin(new StartChoice { Match = true })
        });
        using var log = new StreamWriter(Path.Combine(folder, MatchLine.FileName));
        var clock = Stopwatch.StartNew();
        for (double last = 0, noted = 0; clock.Elapsed.TotalSeconds < seconds;)
        {
            double now = clock.Elapsed.TotalSeconds;
            if (now - last < game.FrameTime)
            {
#pragma warning disable RS0030 // a program of its own, which has to keep pace with the others
                System.Threading.Thread.Sleep(1);
#pragma warning restore RS0030
                continue;
            }

            game.Step(frameTime: Math.Min((float)(now - last), longestFrame));
            last = now;
            if (MultiplayerModule.gameStarted && World.Find<LaneDriver>() == null)
                new SceneObject("Driver").Add<LaneDriver>();

            if (now - noted < interval)
                continue;

            noted = now;
            Note(log);
        }

        File.WriteAllLines(Path.Combine(folder, ErrorsName), game.Errors.Select(line => line.Text));
        yield break;
    }

    private static void Note(StreamWriter log)
    {
#pragma warning disable RS0030 // a program of its own, which has to keep pace with the others
        long wall = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
#pragma warning restore RS0030
        foreach (var car in MultiplayerModule.cars)
        {
            if (car.IsAlive)
                log.WriteLine(new MatchLine(wall, Networking.timestamp, Networking.myID, car.view.viewID, car.Transform.Position));
        }
    }
}
