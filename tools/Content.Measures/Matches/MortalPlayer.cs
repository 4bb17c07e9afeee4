using System.Diagnostics;
using System.Globalization;
using Kerbline.Content.Screens.Together;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using Velmorin.Hosting;
using Velmorin.Networking;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// Drives with others through short trophy events until somebody kills him. When a match is lost he does what its windows offer, as a player
/// would, and goes into the next one. Each line that he says is a <see cref="MortalLine"/>.
/// </summary>
public sealed class MortalPlayer
{
    /// <summary>Seconds of an event and of the pause behind it.</summary>
    private const float eventTime = 25, pauseTime = 15;

    /// <summary>
    /// Real seconds: without a road he is stuck; he reads a window; a button that has done nothing is pressed once more; the reward of an event comes.
    /// </summary>
    private const double longestWay = 400, reading = 1, again = 20, rewardTime = 8;

    private const float longestFrame = 0.1f;

    /// <summary>The one that loads fastest.</summary>
    private const string scenery = "LakeSideEvening";

    private readonly TextWriter words = System.Console.Out;
    private readonly HeadlessHost game;
    private readonly string service;
    private bool isDriving, isMaster, wasEvent;
    private double pressed, seen, drove;
    private double learnt = -1, known;
    private (double Since, string Event) owed = (double.MaxValue, "");
    private int errors, score;
    private string present = "", lost = "";

    private MortalPlayer(string folder, string service)
    {
        this.service = service;
        game = new HeadlessHost(new HostOptions { UserFolder = folder, Seed = Environment.ProcessId, Start = () => GameStart.Begin(new StartChoice()) })
        {
            FrameTime = 1 / 20f, // several share a computer
        };
    }

    /// <param name="order">His folder and the address of the service.</param>
    [Example("", "one player of match-deaths, which starts him")]
    public static IEnumerable<Figure> Measure(string order)
    {
        if (order.Split(' ') is not [var folder, var service])
            throw new ArgumentException("Say folder and service.");

        var player = new MortalPlayer(folder, service);
        System.Console.SetOut(TextWriter.Null);
        player.Live();
        yield break;
    }

    /// <summary>Grows with everything that he learns.</summary>
    private static double Experience => Core.GetModule<ExperienceModule>()!.GetCurrentLevel() * 100_000.0 + PropertyKeys.Experience.Value;

    /// <summary>The event that runs or has just ended, the same word for all who drive in it.</summary>
    private static string Event =>
        string.Create(CultureInfo.InvariantCulture, $"{Networking.Hosted?.RoomName}/{(int)(Networking.timestamp / (eventTime + pauseTime))}");

    private void Live()
    {
        bool isReady = false;
        var clock = Stopwatch.StartNew();
        for (double last = 0; ;)
        {
            double now = clock.Elapsed.TotalSeconds;
            if (now - last < game.FrameTime)
            {
                System.Threading.Thread.Sleep(1);
                continue;
            }

            game.Step(frameTime: Math.Min((float)(now - last), longestFrame));
            last = now;
            if (!isReady)
            {
                isReady = Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu };
                if (isReady)
                    Begin();

                continue;
            }

            Act(now);
            Watch();
        }
    }

    private void Begin()
    {
        foreach (var pack in MultiplayerModule.multiplayerData.missionList)
            pack.Missions![0].sceneryName = scenery;

        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (eventTime, pauseTime);
        Core.BehaviourHost.StartTask(FindService());
        known = Experience;
        Say(MortalLine.Begun, known);
    }

    /// <summary>As the program does it.</summary>
    private IEnumerator<Wait> FindService()
    {
        while (ServiceAddress.Current == null)
        {
            var call = Web.Get(service + Hello.Path);
            yield return call;
            if (call.Error == null && Hello.Read(call.Result!.Body) is { } hello)
                ServiceAddress.Set(service, hello.RoomPort);
            else
                yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>Looks at what stands on the screen, and presses what a player would.</summary>
    private void Act(double now)
    {
        bool drives = MultiplayerModule.gameStarted;
        if (drives != isDriving || drives && isMaster != Networking.isMasterClient)
        {
            (isDriving, isMaster) = (drives, Networking.isMasterClient);
            Say(drives ? MortalLine.Drives : MortalLine.Lost, isMaster ? 1 : 0, drives ? "" : MultiplayerModule.LossReason);
            pressed = now;
        }

        if (drives)
        {
            drove = now;
            if (World.Find<LaneDriver>() == null)
                new SceneObject("Driver").Add<LaneDriver>();
        }

        if (now - drove > longestWay)
        {
            Say(MortalLine.Stuck, 0, Describe());
            drove = now;
        }

        string window = Core.UI.GetCurrentFocusedWindow()?.Key ?? "";
        if (window != present)
            (present, seen) = (window, now);

        if (now - seen < reading)
            return;

        if (Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is DisconnectedWindow { IsVisible: true } loss)
        {
            if (loss.wayBack.Object.Active)
                loss.ComeBack();
            else if (now - pressed > again || !MultiplayerModule.IsConnected() && Networking.Hosted == null)
                loss.ProcessBackRequest();
            else
                return;

            (seen, pressed) = (now, now);
        }
        else if (window == WindowKeys.EventEnd)
        {
            Core.UI.HideWindow(window);
        }
        else if (Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu } && now - pressed > reading
            && Core.UI.DefinedWindows.LoadingWindow.IsHidden)
        {
            EnterMatch(now);
        }
    }

    private void EnterMatch(double now)
    {
        if (!MultiplayerModule.IsOBRINInitialized())
            return;

        bool isInRoom = Networking.connectionState is ConnectionStatus.InRoom or ConnectionStatus.InGame;
        if (isInRoom && (Networking.isMasterClient || Networking.GetRoomProperty(MultiplayerModule.MissionPackKey) != null))
        {
            MultiplayerCommands.JoinGame();
        }
        else if (!MultiplayerModule.IsConnected() && Networking.Hosted == null)
        {
            MultiplayerModule.ChooseWeeklyPack();
            MultiplayerCommands.ConnectToPhoton();
        }
        else if (now - pressed > again)
        {
            MultiplayerCommands.Disconnect();
        }
        else
        {
            return;
        }

        pressed = now;
    }

    /// <summary>What events bring, and what a lost connection takes.</summary>
    private void Watch()
    {
        if (Experience is var experience && Math.Abs(experience - known) > 0.01)
        {
            Say(MortalLine.Learnt, experience, Event);
            (known, learnt) = (experience, Clock.RealNow);
        }

        bool isEvent = isDriving && MultiplayerTrophyManager.EventRunning;
        if (wasEvent && !isEvent && isDriving && IsOwed())
            owed = (Clock.RealNow, Event);

        if (!isDriving || owed.Since <= learnt)
            owed = (double.MaxValue, "");

        if (Clock.RealNow - owed.Since > rewardTime)
        {
            Say(MortalLine.Missed, score, owed.Event);
            owed = (double.MaxValue, "");
        }

        int points = Networking.myPlayer?.GetPlayerProperty(MultiplayerModule.PlayerScorePropertyKey) as int? ?? 0;
        if (wasEvent && !isDriving)
            lost = Event;
        else if (isEvent && !wasEvent && lost == Event)
            Say(MortalLine.Back, points, $"{score} in {Event}");

        if (isDriving)
            score = points;

        wasEvent = isEvent;
        for (; errors < game.Errors.Count; errors++)
            Say(MortalLine.Error, 0, game.Errors[errors].Text);
    }

    /// <summary>Nobody learns anything alone, or beside those who have come too late.</summary>
    private static bool IsOwed()
    {
        var drivers = MultiplayerLeaderboard.GetPlayerScores().FindAll(entry => MultiplayerLeaderboard.HasDriven(entry.Player));
        return drivers.Count > 1 && drivers.Exists(entry => entry.Player == Networking.myPlayer);
    }

    private void Say(string what, double number, string text = "")
    {
        words.WriteLine(new MortalLine(what, number, text).ToString());
        words.Flush();
    }

    /// <summary>Where he is stuck, for whoever looks for the cause.</summary>
    private static string Describe()
    {
        var windows = Core.UI.GetWindows<Velmorin.UI.Window>().Where(window => !window.IsHidden).Select(window => window.Key);
        return $"state {Core.States.CurrentState.Key}{(Core.States.IsSwitchingState ? ", being switched" : "")}; windows {string.Join(", ", windows)}; "
            + $"level {GameManager.Instance?.GameState.ToString() ?? "none"}; connection {Networking.connectionState}, {Networking.players.Length} players, "
            + $"master {Networking.isMasterClient}, pack {Networking.GetRoomProperty(MultiplayerModule.MissionPackKey)}, service {ServiceAddress.Current}, "
            + $"signed in {MultiplayerModule.IsOBRINInitialized()}\n"
            + string.Join('\n', Journal.Recent.TakeLast(25).Select(line => $"  {line.Time:mm:ss.f} {line.Text}"));
    }
}
