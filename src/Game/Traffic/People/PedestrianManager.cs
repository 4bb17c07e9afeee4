using GameStateRecording;
using Performance;
using Velmorin.Networking;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;

namespace VirovovIror.Traffic;

/// <summary>
/// All people of a scenery, and its list of pavements. They are made once, at the first level, and from then on go to and fro
/// between the pavements round the player and their pool.
/// </summary>
public class PedestrianManager : Behaviour
{
    /// <summary>In a match: templates of people whom all players see, by their names.</summary>
    private const string sharedPeople = "Prefabs/Multiplayer/Pedestrians/";

    /// <summary>Where people are made whom others see, too.</summary>
    private static readonly Vector3 underground = new(0, -100, 0);

    private readonly PeopleFlow flow;
    private readonly StreetHours hours;

    public PedestrianManager()
    {
        flow = new PeopleFlow(this);
        hours = new StreetHours(HandleLevelLoaded, flow.Follow, HandleGameRestart);
    }

    /// <summary>Null without people.</summary>
    public static PedestrianManager? Instance => World.Single<PedestrianManager>();

    public List<PedestrianPoolData> pedestrianData = [];

    /// <summary>Metres from the player at which people appear: from, and how much further.</summary>
    public float spawnFromDinstance = 100;
    public float spawnRange = 50;

    /// <summary>Metres between them where they appear.</summary>
    public float spawnDistanceToOthePedestrians = 5;

    /// <summary>Metres from the player from which on people go when nobody looks.</summary>
    public float despawnDistance = 200;

    /// <summary>
    /// Metres before the player from where all these distances count: who drives on sees more of the people ahead of him.
    /// </summary>
    public float aheadOfPlayer;

    /// <summary>Places, and people, that are looked at in each frame.</summary>
    public int checkPointsPerFrame = 5;

    /// <summary>Nobody appears on a pavement that holds so many.</summary>
    public int maxPedestriansOnGroup = 3;

    /// <summary>All pavements; <see cref="TrafficLineGroup.GroupId"/> is the index.</summary>
    public List<TrafficLineGroup> TrafficGroups { get; } = [];

    /// <summary>Where people may appear; empty until the level is loaded.</summary>
    public List<TrafficPointData> SpawnPoints { get; } = [];

    /// <summary>Those in play; a recycled one leaves the list.</summary>
    public List<PedestrianBehaviour> ActivePedestrians { get; } = [];

    /// <summary>The pool: those who wait.</summary>
    public List<PedestrianBehaviour> multiplayerPedestrianInstances { get; } = [];

    /// <summary>Sends somebody for a walk. Null when the pool is empty.</summary>
    /// <param name="point">Where he appears.</param>
    /// <param name="pedestrian">This very one; null: the next of the pool.</param>
    public virtual PedestrianBehaviour? SpawnPedestrian(TrafficPointData point, PedestrianBehaviour? pedestrian)
    {
        if (pedestrian == null && multiplayerPedestrianInstances.Count == 0)
            return null;

        var person = pedestrian ?? multiplayerPedestrianInstances[0];
        if (person.Initialized)
            person.DisablePedestrian();

        UpdatePedestrianStatus(person, true);
        person.Init(point);
        person.Object.Active = true;
        return person;
    }

    /// <summary>Back into the pool.</summary>
    /// <param name="pedestrian">In play.</param>
    /// <param name="withRemoveFromActive">False only for those who empty the list themselves.</param>
    public virtual void DisablePedestrian(PedestrianBehaviour pedestrian, bool withRemoveFromActive)
    {
        pedestrian.DisablePedestrian();
        if (!multiplayerPedestrianInstances.Contains(pedestrian))
            multiplayerPedestrianInstances.Add(pedestrian);
        if (withRemoveFromActive)
            ActivePedestrians.Remove(pedestrian);

        pedestrian.Object.Active = false;
    }

    /// <summary>A rewind has switched somebody on or off: puts him into the right list.</summary>
    public void UpdatePedestrianStatus(PedestrianBehaviour pedestrian, bool active)
    {
        var (from, to) = active ? (multiplayerPedestrianInstances, ActivePedestrians)
            : (ActivePedestrians, multiplayerPedestrianInstances);
        from.Remove(pedestrian);
        if (!to.Contains(pedestrian))
            to.Add(pedestrian);
    }

    /// <summary>In a match, when this program takes the people over.</summary>
    public void SpawnPedestriansContinue()
    {
        if (!IsOpen)
            return;

        if (SpawnPoints.Count == 0)
            CollectSpawnPoints();

        if (IsEmpty)
            CreatePool(); // the last master has not come so far

        flow.Resume(SpawnPoints);
    }

    /// <summary>Somebody new, who waits in the pool; in a match he was made for all players.</summary>
    public void Adopt(PedestrianBehaviour pedestrian) => multiplayerPedestrianInstances.Add(pedestrian);

    /// <summary>He has gone with the match to which he belonged.</summary>
    public void Forget(PedestrianBehaviour pedestrian)
    {
        ActivePedestrians.Remove(pedestrian);
        multiplayerPedestrianInstances.Remove(pedestrian);
    }

    /// <summary>Somebody whom another program has walked until now takes the nearest pavement, from where he is.</summary>
    public void GoOnWith(PedestrianBehaviour pedestrian)
    {
        if (SpawnPoints.Count == 0)
            CollectSpawnPoints();

        var place = pedestrian.Transform;
        var (position, rotation) = (place.Position, place.Rotation);
        if (SpawnPoints.MinBy(point => Vector3.DistanceSquared(point.cachedGlobalPosition, position)) is not { } nearest)
            return;

        UpdatePedestrianStatus(pedestrian, true);
        pedestrian.Init(nearest);
        place.Place(position, rotation);
        pedestrian.InitAfterTimeRewind();
    }

    protected override void Created()
    {
        if (GameManager.Instance != null && IsOpen)
            hours.Begin();
    }

    protected override void Destroyed() => hours.End();

    protected override void Frame() => hours.Frame();

    private static bool IsMatch => GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;

    private static bool IsOpen => !IsMatch || MultiplayerModule.pedestriansEnabled;

    private bool IsEmpty => ActivePedestrians.Count + multiplayerPedestrianInstances.Count == 0;

    private void HandleLevelLoaded()
    {
        CollectSpawnPoints();
        if (IsMatch && !Networking.isMasterClient)
            return;

        if (IsEmpty)
            CreatePool();

        if (GameManager.Instance?.Vehicle.Alive() is { } player)
            flow.Begin(SpawnPoints, player);
    }

    private void HandleGameRestart()
    {
        flow.Stop();
        foreach (var person in ActivePedestrians)
            DisablePedestrian(person, false);

        ActivePedestrians.Clear();
    }

    private void CollectSpawnPoints()
    {
        SpawnPoints.Clear();
        foreach (var pavement in TrafficGroups)
        {
            if (pavement.pointType != PointType.Pavement)
                continue;

            // Not at the ends: there people come round corners.
            for (int i = 1; i < pavement.points.Count - 1; i++)
                SpawnPoints.Add(pavement.points[i]);
        }
    }

    private void CreatePool()
    {
        for (int kind = 0; kind < pedestrianData.Count; kind++)
        {
            if (pedestrianData[kind].pedestrianPrefab is not { } template)
                continue;

            int size = pedestrianData[kind].SizeFor(DevicePerformance.Instance.PerformanceClass);
            for (int number = 0; number < size; number++)
            {
                if (IsMatch)
                {
                    Networking.NetworkInstantiate(sharedPeople + template.Name, underground, Quaternion.Identity, sceneObject: true)?.Active = false;
                    continue;
                }

                var home = World.Copy(template, Transform);
                home.Name += $" {kind}{number}";
                if (home.GetInChildren<PedestrianBehaviour>(inactiveToo: true) is { } person)
                {
                    multiplayerPedestrianInstances.Add(person);
                    person.Object.Add<PedestrianStateRecorder>();
                }

                home.Active = false;
            }
        }

        // Else all of one kind would come first.
        TrafficUtils.ShuffleList(multiplayerPedestrianInstances);
    }
}
