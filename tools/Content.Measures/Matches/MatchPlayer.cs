using System.Diagnostics;
using System.Globalization;
using Kerbline.Content.Screens.Together;
using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using VirovovIror.Multiplayer;
using VirovovIror.States;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// One player of a measured match, in a process of his own: goes into the match of the week, drives, and notes where he sees everybody.
/// His frames follow the computer's clock, since others wait for him. What he notes are lines of numbers in files of his folder.
/// </summary>
internal sealed class MatchPlayer : IDisposable
{
    public const string ErrorsName = "errors.log";

    /// <summary>Milliseconds of the computer's clock when he knocked, and when all were in his room.</summary>
    public const string MeetingName = "meeting.log";

    /// <summary>His place among the players, 1 for the master, and when he began to drive; once more when he has come back.</summary>
    public const string DrivingName = "driving.log";

    /// <summary>When his connection was cut, and his number before.</summary>
    public const string DroppedName = "dropped.log";

    /// <summary>When he heard of a new master, and who that is.</summary>
    public const string MasterName = "master.log";

    /// <summary>Of others' cars as he has seen them: the largest jump in millimetres, frames of driving cars, frames in which one stood.</summary>
    public const string MotionName = "motion.log";

    /// <summary>A file beside the folders of the players: the match is over.</summary>
    public const string EndName = "end";

    /// <summary>Seconds between two notes.</summary>
    private const double interval = 0.1;

    private const float longestFrame = 0.1f;

    /// <summary>Nobody plays longer, even when nobody ends the match.</summary>
    private const double longest = 600;

    private readonly HeadlessHost game;
    private readonly StreamWriter log;
    private readonly string folder;
    private readonly int number;
    private readonly MatchPlan plan;
    private readonly MotionWatch motion = new();
    private long knocked;
    private bool hasMet;
    private bool hasDropped;
    private bool isDriving;
    private int pictured;

    private MatchPlayer(string folder, string place, int number, MatchPlan plan)
    {
        (this.folder, this.number, this.plan) = (folder, number, plan);
        log = new StreamWriter(Path.Combine(folder, MatchLine.FileName));
        game = new HeadlessHost(
            new HostOptions { UserFolder = folder, Seed = number + 1, Start = () => Start(place), Width = 960, Height = 540 }, plan.HasPictures)
        {
            DrawsOnlyScreenshots = true
        };
    }

    public static long Wall => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <param name="order">Folder, where all meet, his number from 0, then the plan.</param>
    [Example("", "one player of match, which starts him")]
    public static IEnumerable<Figure> Measure(string order)
    {
        Console.SetOut(TextWriter.Null);
        string[] words = order.Split(' ', 4);
        using var player = new MatchPlayer(words[0], words[1], int.Parse(words[2], CultureInfo.InvariantCulture), MatchPlan.Read(words[3]));
        player.Play();
        yield break;
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    private bool IsLate => plan.HasLateOne && number == plan.Players - 1;

    /// <summary>So many are in the room before the match begins.</summary>
    private int Company => plan.HasLateOne ? plan.Players - 1 : plan.Players;

    /// <param name="place">Address of the service; for a match in the own network its port.</param>
    private void Start(string place)
    {
        LinkQuality.Trouble = plan.Trouble == default ? null : plan.Trouble;
        FrameTasks.Run(FollowPlan());
        Networking.masterClientChanged += master => Note(MasterName, Wall, master.actorID);
        if (plan.IsLocal)
        {
            NetworkConfiguration.OwnPort = int.Parse(place, CultureInfo.InvariantCulture);
            GameStart.Begin(new StartChoice());
            FrameTasks.Run(GoLocally());
            return;
        }

        GameStart.Begin(plan.IsRace ? new StartChoice() : new StartChoice { Match = true, Company = IsLate ? 1 : Company });
        if (plan.IsRace)
            FrameTasks.Run(PressTogether());

        var call = Web.Get(place + Hello.Path);
        call.Done += _ => ServiceAddress.Set(place, Hello.Read(call.Result!.Body)!.RoomPort);
    }

    private IEnumerator<Wait> FollowPlan()
    {
        yield return Wait.Until(() => MultiplayerModule.multiplayerData.missionList.Count > 0);
        if (plan.Events > 0)
            MultiplayerModule.multiplayerData.multiplayerEventDuration = plan.Events;

        foreach (var pack in MultiplayerModule.multiplayerData.missionList)
        {
            if (plan.Scenery != "")
                pack.Missions![0].sceneryName = plan.Scenery;
        }
    }

    /// <summary>The first one is the host, and begins when all are there.</summary>
    private IEnumerator<Wait> GoLocally()
    {
        yield return Wait.Until(() => Core.States is { IsSwitchingState: false } && Core.States.Active?.Key == StateKeys.Menu);
        MultiplayerModule.ChooseWeeklyPack();
        if (plan.IsRace)
        {
            MultiplayerCommands.ConnectNearby();
            yield return Wait.Until(() => Networking.players.Length >= Company && Networking.isMasterClient);
            MultiplayerCommands.StartGame();
            yield break;
        }

        if (number > 0)
        {
            MultiplayerCommands.ConnectAsClient();
            yield return Wait.For(JoinHost());
            yield break;
        }

        MultiplayerCommands.ConnectAsServer();
        yield return Wait.Until(() => Networking.players.Length >= Company);
        MultiplayerCommands.StartGame();
    }

    /// <summary>When the host drives already; else this player begins with all others.</summary>
    private static IEnumerator<Wait> JoinHost()
    {
        yield return Wait.Until(() => MultiplayerModule.canJoinToGame && MultiplayerModule.IsMatchRunning && !Core.States.IsSwitchingState);
        MultiplayerCommands.JoinGame();
    }

    /// <summary>As friends do who count to three.</summary>
    private IEnumerator<Wait> PressTogether()
    {
        const long step = 2000; // milliseconds of the computer's clock
        yield return Wait.Until(() => Core.States is { IsSwitchingState: false } && Core.States.Active?.Key == StateKeys.Menu
            && MultiplayerModule.IsOBRINInitialized());
        MultiplayerModule.ChooseWeeklyPack();
        MultiplayerCommands.ConnectToPhoton();
        yield return Wait.Until(() => Networking.players.Length >= Company);
        long moment = (Wall / step + 2) * step;
        yield return Wait.Until(() => Wall >= moment);
        MultiplayerCommands.JoinGame();
    }

    private IEnumerator<Wait> DropAndComeBack()
    {
        hasDropped = true;
        yield return Wait.RealSeconds(plan.Seconds / 4);
        Note(DroppedName, Wall, Networking.myID);
        LinkQuality.Cut();
        yield return Wait.Until(() => !MultiplayerModule.gameStarted);
        yield return Wait.RealSeconds(1); // the player reads what has happened
        if (!plan.IsLocal)
        {
            MultiplayerCommands.ComeBack();
            yield break;
        }

        PM.ConsentManager.instance?.ChangeConsent(PM.ConsentType.multiplayer, true);
        ((DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!).ComeBack(); // by the car park
        yield return Wait.For(JoinHost());
    }

    /// <summary>So that they see each other.</summary>
    private static IEnumerator<Wait> JoinMaster()
    {
        yield return Wait.Until(() => MultiplayerModule.cars.Any(car => car is { view.isMine: false, PositionSynchronized: true }));
        yield return Wait.RealSeconds(3);
        MultiplayerModule.GetLocalCar()?.SpawnNearMaster();
    }

    private void Play()
    {
        string end = Path.Combine(folder, "..", EndName);
        var clock = Stopwatch.StartNew();
        for (double last = 0, noted = 0; clock.Elapsed.TotalSeconds < longest;)
        {
            double now = clock.Elapsed.TotalSeconds;
            if (now - last < game.FrameTime)
            {
                System.Threading.Thread.Sleep(1);
                continue;
            }

            game.Step(frameTime: Math.Min((float)(now - last), longestFrame));
            motion.Look((float)(now - last));
            last = now;
            NoteMeeting();
            if (isDriving != MultiplayerModule.gameStarted && (isDriving = !isDriving))
            {
                if (World.Find<LaneDriver>() == null)
                    new SceneObject("Driver").Add<LaneDriver>();

                if (plan.HasPictures && !Networking.isMasterClient)
                    FrameTasks.Run(JoinMaster());

                Note(DrivingName, number, Networking.isMasterClient ? 1 : 0, Wall);
                if (plan.DropsOne && number == plan.Players - 1 && !hasDropped)
                    FrameTasks.Run(DropAndComeBack());
            }

            if (now - noted < interval)
                continue;

            noted = now;
            NotePlaces();
            if (plan.HasPictures && isDriving)
                TakePicture();

            if (File.Exists(end))
                break;
        }

        Note(MotionName, (long)(motion.WorstJump * 1000), motion.Frames, motion.Hitches);
        File.WriteAllLines(Path.Combine(folder, ErrorsName), game.Errors.Select(line => line.Text));
    }

    /// <summary>Into the folder where the measurement was started, named by the time of the match and the player's place.</summary>
    private void TakePicture()
    {
        const int every = 10; // seconds of the match
        int time = (int)Networking.timestamp / every * every;
        if (time <= pictured)
            return;

        pictured = time;
        var picture = Screenshots.Take();
        game.Step(frameTime: 0.001f);
        File.WriteAllBytes($"match-{time:000}-{number}.png", picture.Result!.ToPng());
    }

    private void NoteMeeting()
    {
        if (knocked == 0 && (Networking.Hosted != null || Networking.connectionState != ConnectionStatus.NotConnected))
            knocked = Wall;

        if (hasMet || Networking.players.Length < (IsLate ? plan.Players : Company))
            return;

        hasMet = true;
        Note(MeetingName, knocked, Wall);
    }

    private void NotePlaces()
    {
        long wall = Wall;
        foreach (var car in MultiplayerModule.cars)
        {
            if (car.IsAlive)
                Note(car);
        }

        foreach (var car in MultiplayerModule.trafficCars)
        {
            if (car is { IsAlive: true, Object.Active: true, PositionSynchronized: true } or { IsAlive: true, Object.Active: true, view.isControlledByMe: true })
                Note(car);
        }

        void Note(NetworkingViewController car) => log.WriteLine(new MatchLine(
            wall, Networking.timestamp, Networking.myID, car.view.isScene ? -car.view.viewID : car.view.viewID, !car.view.isControlledByMe, car.Transform.Position));
    }

    private void Note(string name, params long[] numbers) =>
        File.AppendAllText(Path.Combine(folder, name), string.Join(';', numbers) + "\n");
}
