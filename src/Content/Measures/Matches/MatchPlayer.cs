using System.Diagnostics;
using System.Globalization;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using Velmorin.Hosting;
using Velmorin.Networking;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// One player of a measured match, in a process of his own: goes into the match of the week, drives, and notes where he sees everybody.
/// His frames follow the computer's clock, since others wait for him.
/// </summary>
internal sealed class MatchPlayer : IDisposable
{
    public const string ErrorsName = "errors.log";

    /// <summary>Milliseconds of the computer's clock when he knocked, and when all were in his room.</summary>
    public const string MeetingName = "meeting.log";

    /// <summary>Seconds between two notes.</summary>
    private const double interval = 0.1;

    private const float longestFrame = 0.1f;

    /// <summary>Seconds until he drives at the latest: many players load at once on a busy computer.</summary>
    private const double patience = 180;

    private readonly HeadlessHost game;
    private readonly StreamWriter log;
    private readonly string folder;
    private readonly int company;
    private long knocked;
    private long met;

    private MatchPlayer(string folder, string service, int company)
    {
        (this.folder, this.company) = (folder, company);
        log = new StreamWriter(Path.Combine(folder, MatchLine.FileName));
        game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => Start(service, company) });
    }

    private static long Wall => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <param name="order">Folder, address of the service, players, seconds to drive. It tells nothing: files in the folder do.</param>
    [Example("", "one player of match, which starts him")]
    public static IEnumerable<Figure> Measure(string order)
    {
        Console.SetOut(TextWriter.Null);
        string[] words = order.Split(' ');
        using var player = new MatchPlayer(string.Join(' ', words[..^3]), words[^3], int.Parse(words[^2], CultureInfo.InvariantCulture));
        player.Play(double.Parse(words[^1], CultureInfo.InvariantCulture));
        yield break;
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    private static void Start(string service, int company)
    {
        GameStart.Begin(new StartChoice { Match = true, Company = company });
        var call = Web.Get(service + Hello.Path);
        call.Done += _ => ServiceAddress.Set(service, Hello.Read(call.Result!.Body)!.RoomPort);
    }

    private void Play(double seconds)
    {
        var clock = Stopwatch.StartNew();
        for (double last = 0, noted = 0, end = patience; clock.Elapsed.TotalSeconds < end;)
        {
            double now = clock.Elapsed.TotalSeconds;
            if (now - last < game.FrameTime)
            {
                System.Threading.Thread.Sleep(1);
                continue;
            }

            game.Step(frameTime: Math.Min((float)(now - last), longestFrame));
            last = now;
            NoteMeeting();
            if (MultiplayerModule.gameStarted && World.Find<LaneDriver>() == null)
            {
                new SceneObject("Driver").Add<LaneDriver>();
                end = now + seconds;
            }

            if (now - noted < interval)
                continue;

            noted = now;
            NotePlaces();
        }

        File.WriteAllLines(Path.Combine(folder, ErrorsName), game.Errors.Select(line => line.Text));
    }

    private void NoteMeeting()
    {
        if (knocked == 0 && Networking.Hosted != null)
            knocked = Wall;

        if (met != 0 || Networking.players.Length < company)
            return;

        met = Wall;
        File.WriteAllText(Path.Combine(folder, MeetingName), $"{knocked};{met}\n");
    }

    private void NotePlaces()
    {
        long wall = Wall;
        foreach (var car in MultiplayerModule.cars)
        {
            if (car.IsAlive)
                log.WriteLine(new MatchLine(wall, Networking.timestamp, Networking.myID, car.view.viewID, car.Transform.Position));
        }
    }
}
