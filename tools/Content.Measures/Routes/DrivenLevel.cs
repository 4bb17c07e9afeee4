using Kerbline.Content.Sceneries;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Measures.Routes;

/// <summary>One mission of the real game, without a window, driven to its end by a driver who plans his way.</summary>
public sealed class DrivenLevel : IDisposable
{
    /// <summary>Metres round the parking place, and round each place to wait in, in which obstacles are seen; elsewhere the lanes are free.</summary>
    private const float Sight = 160, SightOnTheWay = 50;

    /// <summary>Seconds: a slow computer's, for half the work.</summary>
    private const float FrameTime = 1 / 30f;

    /// <summary>Plans that he makes at most: when he is stuck, or stands badly, he tries again from there.</summary>
    private const int Attempts = 4;

    private readonly HashSet<Collider> touched = [];
    private readonly List<string> mishaps = [];

    /// <param name="mission">"pack/mission".</param>
    /// <param name="pictures">True: the drive can be watched by screenshots.</param>
    /// <param name="seed">Decides what traffic there is.</param>
    /// <param name="isTrial">True: with simulated adverts and shops.</param>
    /// <exception cref="ArgumentException">There is no such mission.</exception>
    /// <exception cref="InvalidOperationException">It does not begin.</exception>
    public DrivenLevel(string mission, bool pictures = false, int seed = 1, bool isTrial = false)
    {
        var choice = new StartChoice { Mission = mission, IsTrial = isTrial };
        if (GameStart.Refuses(choice, out string problem))
            throw new ArgumentException(problem);

        Game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(choice), Seed = seed }, pictures)
        {
            DrawsOnlyScreenshots = true,
            FrameTime = FrameTime
        };
        try
        {
            WaitForPlay();
        }
        catch
        {
            Game.Dispose(); // else no other run could begin
            throw;
        }
    }

    /// <summary>A mission that is being played already. Whoever has begun the game ends it.</summary>
    public DrivenLevel(HeadlessHost game) => Game = game;

    public HeadlessHost Game { get; }

    public IReadOnlyList<JournalLine> Errors => Game.Errors;

    /// <summary>Things that the car has hit, each counted once.</summary>
    public int Hits => touched.Count;

    /// <summary>What it has hit, where and when, and why he had to plan anew: for whoever looks for the cause.</summary>
    public IReadOnlyList<string> Mishaps => mishaps;

    /// <summary>How exactly it stood in the end, 0 to 1.</summary>
    public float Precision { get; private set; }

    public bool IsWon { get; private set; }

    /// <summary>Level time in seconds.</summary>
    public float Time { get; private set; }

    public float Target => Level.BestTime;

    /// <summary>Length of the way that he has planned at the start.</summary>
    public float Metres { get; private set; }

    public int Stars { get; private set; }

    public int Points { get; private set; }

    /// <summary>What the points came from.</summary>
    public IReadOnlyList<PointsEntry> Deeds { get; private set; } = [];

    /// <summary>How often he was praised for it.</summary>
    public int Praised(ComfortPointsType type) => Deeds.Where(deed => deed.Type == type && deed.Points > 0).Sum(deed => deed.Count);

    /// <summary>Begins another mission.</summary>
    /// <param name="mission">"pack/mission".</param>
    /// <param name="seed">Decides what traffic there is, whatever was driven before; only last digits may differ.</param>
    /// <param name="vehicle">Null: the player's own. Some missions bring theirs.</param>
    /// <exception cref="ArgumentException">There is no such mission.</exception>
    public void Change(string mission, int seed = 1, string? vehicle = null)
    {
        string[] names = mission.Split('/');
        if (names.Length != 2 || !GameplaySettings.Choose(names[0], names[1]))
            throw new ArgumentException($"There is no mission \"{mission}\".");

        if (vehicle != null)
            GameplaySettings.VehicleId.Value = vehicle;

        string? scenery = GameManager.Instance?.lastLoadedScenery;
        Leave();
        Scenes.UnloadNow(Scenes.Get(SceneNames.SceneryPrefix + scenery)); // its lights and drivers are as an earlier seed made them
        Game.AlignSteps();
        Chance.Game.Seed = seed;
        WaitForPlay();
    }

    /// <summary>Loads the same mission as a player does who goes on in that place: it stands already.</summary>
    public void Stay()
    {
        Leave();
        WaitForPlay();
    }

    /// <summary>Plans and drives until the end screen comes.</summary>
    /// <param name="style">Null: careful.</param>
    /// <param name="limit">Seconds after which he gives up.</param>
    /// <exception cref="InvalidOperationException">There is no way to the end.</exception>
    public void Drive(DrivingStyle? style = null, float limit = 360)
    {
        style ??= DrivingStyle.Careful;
        Core.UI.HideWindow(WindowKeys.Intro);
        Core.UI.WindowShown += Read;
        touched.Clear();
        mishaps.Clear();
        var level = Level;
        var car = (Car)level.Vehicle!;
        car.VehicleCollision += Note;
        if (!PropertyKeys.CanDrive.Value)
            DriverSwitches.Engine();

        if (style.HasGoodHabits)
        {
            level.RunTask(Buckle(style.LateBelt));
            if (ComfortPoints.Instance!.isNightScenery && PropertyKeys.HeadLights.Value == 0)
                DriverSwitches.Lights();
        }

        Game.StepUntil(() => car.CanDrive, limit: 10); // a countdown holds him
        Game.StepSeconds(0.5f); // he looks first
        if (level.ScoringMode == ScoringMode.Drift && style.HasGoodHabits)
            SlideInCircles(car);

        var body = DrivenBody.Of(car, level.Trailer, level.VehicleSize);
        var driver = new SceneObject("Driver").Add<RouteDriver>();
        var way = Plan(car, body, style, out var deadEnd) ?? throw new InvalidOperationException(
            $"There is no way to the end of this mission: none leads to the place at {deadEnd.At.X:0},{deadEnd.At.Y:0}.");
        Metres = RoutePlan.Length(way);
        double end = Clock.RealNow + limit;
        for (int attempt = 1; way != null; attempt++)
        {
            driver.Follow(way, body, style);
            Game.StepUntil(() => level.GameState != GameState.Playing || driver.HasArrived || driver.IsStuck,
                (float)(end - Clock.RealNow));
            if (driver.IsStuck)
                Tell("stuck");

            Game.StepSeconds(0.1f);
            Game.StepUntil(() => level is not { GameState: GameState.Playing, FinishMonitor: PreciseParkingFinish { IsParked: true } }); // it has to stand for a while
            way = level is { GameState: GameState.Playing, FinishMonitor: not FollowVehicleFinish } && attempt < Attempts &&
                Clock.RealNow < end ? Plan(car, body, style, out _) : null;
        }

        Core.UI.WindowShown -= Read;
        World.DestroyNow(driver.Object);
        Time = level.ElapsedTime;
        Precision = (level.FinishMonitor as PreciseParkingFinish)?.ParkingPrecision ?? 0;
        IsWon = level is { GameResult: GameResult.Finished, GameState: not GameState.Playing }
            && Game.StepUntil(() => level.GameState == GameState.EndGameScreen, limit: 10);
        Deeds = [.. ComfortPoints.Instance!.Account.Entries];
        (Stars, Points) = (level.Score?.StarCount ?? 0, level.Score?.finalScore ?? 0);
    }

    /// <summary>Pages of lessons: they take the keys until they are closed.</summary>
    private static void Read(IWindow window)
    {
        if (window.Key == WindowKeys.Intro || window.Key.StartsWith(TutorialTrigger.Window, StringComparison.Ordinal))
            window.Hide();
    }

    /// <summary>Until there are points for all stars. Sliding along the way itself is for people.</summary>
    private void SlideInCircles(Car car)
    {
        const float rolling = 4; // m/s; below it the wheels would only spin
        const float turnedIn = 0.6f; // as far as keys turn the wheels at that speed; with more the nose slides instead of the tail
        var judge = PointsManager.Instance!;
        var input = PlayerInput.Instance;
        (input.UseRemote, input.remoteSteer) = (true, turnedIn);
        Game.StepUntil(() =>
        {
            input.remoteThrottle = car.Velocity < rolling ? 0.35f : 1;
            return judge.totalPoints + judge.currentPoints > RunScore.TimeScoreMax || Level.GameState != GameState.Playing;
        });
    }

    private static IEnumerator<Wait> Buckle(float late)
    {
        if (late > 0)
            yield return Wait.Seconds(late);

        DriverSwitches.Belt();
    }

    /// <summary>Begins the mission again and again.</summary>
    public void Restart(int times)
    {
        for (; times > 0; times--)
        {
            Level.RestartLevel();
            WaitForPlay();
        }
    }

    public void Dispose() => Game.Dispose();

    private static GameManager Level => GameManager.Instance!;

    /// <summary>Through the gates that are left, as things stand now.</summary>
    private static List<PathPoint>? Plan(Car car, DrivenBody body, DrivingStyle style, out Pose deadEnd)
    {
        var left = WaypointManager.Instance!.Waypoints.Where(gate => !gate.IsVisited).ToList();
        var places = left.OfType<Checkpoint>().Select(place => (place.Transform.Position, SightOnTheWay)).Append((Level.FinishMonitor!.Transform.Position, Sight));
        var obstacles = Obstacles.Around(places, style.SeesCones);
        var plan = new RoutePlan(body, obstacles, SceneryCatalogue.City(Level.lastLoadedScenery ?? ""), style.Room);
        var marks = left.Select(MarkOf).ToArray();
        var goal = Pose.Of(Level.FinishMonitor!.Transform);
        WayMark[] shortCuts = [.. marks];
        for (int i = 0; i < marks.Length; i++)
        {
            if (marks[i].Rest > 0)
                continue;

            var gate = marks[i].Place;
            var next = i + 1 < marks.Length ? marks[i + 1].Place : goal;
            float inside = MathF.Sign(Vector2.Dot(next.At - gate.At, gate.Right));
            var cut = gate with { At = gate.At + gate.Right * (inside * style.Cutting) };
            if (!obstacles.Meets(body.Box(cut, 0.3f)))
                shortCuts[i] = new WayMark(cut);
        }

        var start = Pose.Of(car.Transform);
        float fold = Level.Trailer is { } trailer ? Pose.Turn(Pose.Of(trailer.Transform).Heading, start.Heading) : 0;
        var way = plan.Find(start, shortCuts, goal, fold) ?? plan.Find(start, marks, goal, fold);
        deadEnd = plan.DeadEnd;
        return way;
    }

    private static WayMark MarkOf(Waypoint gate)
    {
        const float reserve = 0.3f;
        var place = Pose.Of(gate.Transform);
        return gate switch
        {
            Checkpoint halt => new WayMark(place, halt.checkpointTime + reserve, halt.includeAngleInCalculation),
            BusStop stop => new WayMark(place, stop.boardingTime + reserve),
            _ => new WayMark(place)
        };
    }

    /// <summary>For the mission that was chosen. The present one, or its last page, goes first.</summary>
    private void Leave()
    {
        LevelLoader.LoadLevel();
        Game.StepUntil(() => GameManager.Instance is { GameState: GameState.LoadingLevel });
    }

    private void WaitForPlay()
    {
        if (!Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } || Game.Errors.Count > 0))
            throw new InvalidOperationException("The mission never began.");

        if (Game.Errors.Count > 0)
            throw new InvalidOperationException(Game.Errors[0].Text);
    }

    private void Note(in Contact contact)
    {
        if (!touched.Add(contact.Other))
            return;

        float theirs = contact.Other.Body is { } body ? body.Velocity.Length() : 0;
        Tell($"hit {contact.Other.Object.Name}, which drove {theirs:0.0} m/s,");
    }

    private void Tell(string what)
    {
        var car = Level.Vehicle!;
        mishaps.Add($"{Level.ElapsedTime:0.0} s: {what} at {car.Transform.Position.X:0},{car.Transform.Position.Z:0}" +
            $" with {((Car)car).DrivingDirection:0.0} m/s");
    }
}
