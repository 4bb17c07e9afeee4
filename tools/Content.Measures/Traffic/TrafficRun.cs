using Kerbline.Content.People;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Traffic;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>
/// The streets of a scenery with as many cars and people as wanted, without a window. The player's car hangs high above the
/// middle of the town, where it is in nobody's way and all traffic is near.
/// </summary>
public sealed class TrafficRun : IDisposable
{
    /// <summary>Any one will do: only its player is needed.</summary>
    private const string Mission = "Halvesk_Car/level01";

    private const float Height = 40;

    /// <summary>Metres from the player in which cars appear: everywhere.</summary>
    private const float Reach = 500;

    private readonly string scenery;
    private readonly int cars, people;

    /// <param name="people">On all pavements together.</param>
    /// <param name="pictures">True: it can be watched by screenshots.</param>
    /// <param name="seed">Decides who goes where.</param>
    /// <exception cref="ArgumentException">There is no such scenery.</exception>
    public TrafficRun(string scenery, int cars, int people = 0, bool pictures = false, int seed = 1)
    {
        if (SceneryCatalogue.All.All(known => known.Name != scenery))
            throw new ArgumentException($"There is no scenery \"{scenery}\".");

        (this.scenery, this.cars, this.people) = (scenery, cars, people);
        Game = new HeadlessHost(new HostOptions { Start = Begin, Seed = seed }, pictures);
        if (!Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } || Game.Errors.Count > 0) ||
            Game.Errors.Count > 0)
        {
            string problem = Game.Errors.Count > 0 ? Game.Errors[0].Text : "The streets never came to life.";
            Game.Dispose();
            throw new InvalidOperationException(problem);
        }
    }

    public HeadlessHost Game { get; }

    public TrafficManager Traffic => TrafficManager.Instance!;

    public PedestrianManager People => PedestrianManager.Instance!;

    public void RemovePeople()
    {
        People.Enabled = false;
        while (People.ActivePedestrians.Count > 0)
            People.DisablePedestrian(People.ActivePedestrians[^1], true);
    }

    public void Dispose() => Game.Dispose();

    private void Begin()
    {
        var choice = new StartChoice { Mission = Mission };
        GameStart.Prepare(choice);
        GameManager.InstanceInit += Prepare;
        GameStart.StartFramework(choice);
    }

    private void Prepare()
    {
        GameplaySettings.Mission.Value!.sceneryName = scenery;
        GameManager.Instance!.VehicleLoaded += Fill;
    }

    private void Fill()
    {
        var nodes = SceneryCatalogue.City(scenery)!.Streets.Nodes;
        var middle = nodes.Aggregate(Vector2.Zero, (sum, node) => sum + node.At) / nodes.Count;
        var player = GameManager.Instance!.Vehicle!.Rigidbody;
        player.IsKinematic = true;
        player.Teleport(new Vector3(middle.X, nodes[0].Height + Height, middle.Y), Quaternion.Identity);
        (Traffic.maxActiveCars, Traffic.vehicleData) = (cars, [.. TrafficFleet.For(cars, SceneryCatalogue.City(scenery)!.Plan)]);
        (Traffic.spawnOptionalCarsFromDinstance, Traffic.despawnDistance) = (Reach, Reach + 500);
        People.pedestrianData = [.. PeopleCast.For(people)];
        (People.spawnFromDinstance, People.spawnRange, People.despawnDistance) = (0, Reach, Reach + 500);
        (Traffic.maxCarsPerGroup, Traffic.keepsCrossingsClear) = (int.MaxValue, true);
    }
}
