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
    /// <exception cref="InvalidOperationException">It does not begin.</exception>
    public DrivenLevel(string mission)
    {
        game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        GameStart.StartFramework(new StartChoice { Mission = mission });
        if (!game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 30))
            throw new InvalidOperationException($"{mission} does not begin: {string.Join(' ', game.Errors.Select(line => line.Text))}");
    }

    public IReadOnlyList<Engine.JournalLine> Errors => game.Errors;

    /// <summary>Things that the car has hit, each counted once.</summary>
    public int Hits => touched.Count;

    /// <summary>How exactly it stood in the end, 0 to 1.</summary>
    public float Precision => (GameManager.Instance?.FinishMonitor as PreciseParkingFinish)?.ParkingPrecision ?? 0;

    public bool IsWon => GameManager.Instance is { GameResult: GameResult.Finished, GameState: GameState.EndGameAnimation or GameState.EndGameScreen };

    /// <summary>Level time in seconds.</summary>
    public float Time { get; private set; }

    public int Stars => GameManager.Instance?.Score?.StarCount ?? 0;

    /// <summary>Plans and drives until the level ends.</summary>
    /// <param name="limit">Seconds after which he gives up.</param>
    /// <exception cref="InvalidOperationException">There is no way to the end.</exception>
    public void Drive(float limit = 300)
    {
        var level = GameManager.Instance!;
        var car = (Car)level.Vehicle!;
        car.VehicleCollision += Note;
        PropertyKeys.CanDrive.Value = PropertyKeys.Seatbelts.Value = true;
        game.StepSeconds(0.5f);

        var body = DrivenBody.Of(car, level.VehicleSize);
        var city = SceneryCatalogue.City(level.lastLoadedScenery ?? "");
        var plan = new RoutePlan(body, Obstacles.Around(car.Transform.Position with { Y = 0 }, Sight), city);
        var gates = WaypointManager.Instance!.Waypoints.Select(gate => Pose.Of(gate.Transform)).ToArray();
        var way = plan.Find(Pose.Of(car.Transform), gates, Pose.Of(level.FinishMonitor!.Transform));
        new SceneObject("Driver").Add<RouteDriver>().Follow(way, body);
        game.StepUntil(() => level.GameState != GameState.Playing, limit);
        Time = level.ElapsedTime;
        game.StepSeconds(0.1f);
    }

    public void Dispose() => game.Dispose();

    private void Note(in Contact contact) => touched.Add(contact.Other);
}
