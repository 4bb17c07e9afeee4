using Kerbline.Content.Sceneries;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Measures.Routes;

/// <summary>One mission of the real game, without a window, driven to its end by a driver who plans his way.</summary>
public sealed class DrivenLevel : IDisposable
{
    /// <summary>Metres round the start in which obstacles are seen.</summary>
    private const float Sight = 160;

    private readonly HeadlessHost game;
    private readonly HashSet<Collider> touched = [];

    /// <param name="mission">"pack/mission".</param>
    /// <exception cref="ArgumentException">There is no such mission.</exception>
    /// <exception cref="InvalidOperationException">It does not begin.</exception>
    public DrivenLevel(string mission)
    {
        var choice = new StartChoice { Mission = mission };
        if (GameStart.Refuses(choice, out string problem))
            throw new ArgumentException(problem);

        game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(choice) });
        WaitForPlay();
    }

    public IReadOnlyList<JournalLine> Errors => game.Errors;

    /// <summary>Things that the car has hit, each counted once.</summary>
    public int Hits => touched.Count;

    /// <summary>How exactly it stood in the end, 0 to 1.</summary>
    public float Precision { get; private set; }

    public bool IsWon { get; private set; }

    /// <summary>Level time in seconds.</summary>
    public float Time { get; private set; }

    public float Target => Level.BestTime;

    public int Stars { get; private set; }

    public int Points { get; private set; }

    /// <summary>Plans and drives until the end screen comes.</summary>
    /// <param name="limit">Seconds after which he gives up.</param>
    /// <exception cref="InvalidOperationException">There is no way to the end.</exception>
    public void Drive(float limit = 300)
    {
        var level = Level;
        var car = (Car)level.Vehicle!;
        car.VehicleCollision += Note;
        PropertyKeys.CanDrive.Value = PropertyKeys.Seatbelts.Value = true;
        game.StepSeconds(0.5f); // he looks first

        var body = DrivenBody.Of(car, level.VehicleSize);
        var plan = new RoutePlan(body, Obstacles.Around(car.Transform.Position, Sight), SceneryCatalogue.City(level.lastLoadedScenery ?? ""));
        var gates = WaypointManager.Instance!.Waypoints.Select(gate => Pose.Of(gate.Transform)).ToArray();
        var way = plan.Find(Pose.Of(car.Transform), gates, Pose.Of(level.FinishMonitor!.Transform));
        new SceneObject("Driver").Add<RouteDriver>().Follow(way, body);

        game.StepUntil(() => level.GameState != GameState.Playing, limit);
        Time = level.ElapsedTime;
        Precision = (level.FinishMonitor as PreciseParkingFinish)?.ParkingPrecision ?? 0;
        IsWon = level.GameResult == GameResult.Finished && game.StepUntil(() => level.GameState == GameState.EndGameScreen, limit: 10);
        (Stars, Points) = (level.Score?.StarCount ?? 0, level.Score?.finalScore ?? 0);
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

    public void Dispose() => game.Dispose();

    private static GameManager Level => GameManager.Instance!;

    private void WaitForPlay()
    {
        if (!game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } || game.Errors.Count > 0))
            throw new InvalidOperationException("The mission never began.");

        if (game.Errors.Count > 0)
            throw new InvalidOperationException(game.Errors[0].Text);
    }

    private void Note(in Contact contact) => touched.Add(contact.Other);
}
