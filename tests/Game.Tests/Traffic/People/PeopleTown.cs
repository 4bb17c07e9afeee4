/*
 * Makes the level that the pedestrian tests play in. The constructor registers the scene and
 * starts the level, which runs Build; that lays the ground, both managers, the crossing and the
 * pavements, with people made from Template. The properties look their objects up at each call, so
 * they still hold after a restart has built the scene again. A test places somebody with Send,
 * steps Run and disposes of the town at the end.
 */
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.People;

/// <summary>
/// A level in a field with a lit crossing 40 m beside the player: one pavement leads north to it, over the road and on. Many
/// more lie around, each without an end.
/// </summary>
internal sealed class PeopleTown : IDisposable
{
    public const float Aside = 40;

    public PeopleTown(int people)
    {
        // Registered before Play, so that the level finds this scene. The number of people is kept
        // for each time it is built.
        Scenes.Register("game_Yard", _ => Build(people));
        Run.Play("level01");
    }

    public LevelRun Run { get; } = new();

    public PedestrianManager People => PedestrianManager.Instance!;

    public TrafficCrossing Crossing => World.Find<TrafficCrossing>()!;

    public Vector3 Player => GameManager.Instance!.Vehicle!.Transform.Position;

    /// <summary>Sends the only one there is for a walk along the pavement that leads to the crossing.</summary>
    /// <param name="point">Number of the point where he begins; 4 is the last but one.</param>
    public PedestrianBehaviour Send(int point)
    {
        var pavement = People.TrafficGroups.Single(group => group.GUID == "here");
        // Whoever walks goes back to the pool first; with a pool of one there would be nobody to
        // send otherwise.
        if (People.ActivePedestrians.Count > 0)
            People.DisablePedestrian(People.ActivePedestrians[0], true);

        People.Enabled = false; // nobody comes or goes by himself
        // Null leaves it to the manager whom it takes.
        return People.SpawnPedestrian(pavement.points[point], null)!;
    }

    public void Dispose() => Run.Dispose();

    /// <summary>
    /// An iterator: nothing is built until the caller asks for the first value, and everything
    /// stands by the time it gets it.
    /// </summary>
    private static IEnumerable<float> Build(int people)
    {
        // One metre thick with its middle at -0.5, so that people walk at height 0.
        new SceneObject("Ground").Add<BoxShape>(box => (box.Size, box.Centre) =
            (new Vector3(2000, 1, 2000), new Vector3(0, -0.5f, 0)));
        new SceneObject("Traffic").Add<TrafficManager>();
        new SceneObject("People").Add<PedestrianManager>(manager =>
            manager.pedestrianData.Add(new() { pedestrianPrefab = Template(), defaultPedestrianPool = people }));
        var crossing = new SceneObject("Crossing").Add<TrafficCrossing>(made =>
            made.pavementConnectionType = PavementConnectionType.FourSide);
        // All four lie in one line. The gap from -6 to 6 between the two connectors is the road
        // that has to be crossed.
        TrafficLineGroup here = Lane("here", PointType.Pavement, Aside, [-70, -55, -40, -25, -12]),
            edge = Lane("edge", PointType.PavementConnector, Aside, [-10, -6]),
            beyond = Lane("beyond", PointType.PavementConnector, Aside, [6, 10]),
            there = Lane("there", PointType.Pavement, Aside, [12, 25, 40, 55, 70]);
        (here.crossing, edge.crossing) = (crossing, crossing);
        // The links lead north only, and the last pavement has none.
        here.AddNextGroupConnection(new GroupConnection(edge, Direction.Straight));
        edge.AddNextGroupConnection(new GroupConnection(beyond, Direction.Straight));
        beyond.AddNextGroupConnection(new GroupConnection(there, Direction.Straight));
        // These run from x -145 to 130 in steps of 25. The nearest to the pavement at 40 is at 30,
        // so none lies on it.
        for (int i = 0; i < 12; i++)
            Lane($"street {i}", PointType.Pavement, (i - 6) * 25 + 5, [-150, -120, -90, -60, -30, 0, 30, 60, 90, 120, 150]);

        yield return 1;
    }

    private static TrafficLineGroup Lane(string name, PointType type, float x, float[] places)
    {
        var home = new SceneObject(name);
        home.Transform.LocalPosition = new Vector3(x, 0, 0);
        return home.Add<TrafficLineGroup>(lane =>
        {
            (lane.GUID, lane.pointType) = (name, type);
            (lane.incomingSide, lane.outgoingSide) = (CrossroadSide.Bottom, CrossroadSide.Bottom);
            // The object is moved in x alone, so the numbers given are also the z of the points in
            // the world.
            lane.points.AddRange(places.Select(z => new TrafficPointData(new Vector3(0, 0, z), Vector3.Zero)));
        });
    }

    private static SceneObject Template()
    {
        Assets.RegisterTemplate("Test/Person", root =>
        {
            root.Layer = Layers.Number(LayerNames.Pedestrian);
            root.Add<CapsuleShape>(rod => (rod.Radius, rod.Length, rod.Centre, rod.IsVolume) =
                (0.25f, 1.4f, new Vector3(0, 1, 0), true));
            root.Add<Body>(body => (body.IsKinematic, body.Touches) = (true, false));
            root.Add<PedestrianBehaviour>(person =>
            {
                // The player's vehicle is both what a person looks out for and what can knock him
                // down; other traffic has a layer of its own.
                person.detectionLayers = person.playerCrashLayer = Layers.Of(LayerNames.Vehicle);
                person.otherCrashLayer = Layers.Of(LayerNames.Traffic);
            });
            root.Add<TestFigure>();
        });
        return Assets.Load<SceneObject>("Test/Person")!;
    }
}

/// <summary>
/// Remembers just whether it was last told to fall or to stand up, so that a test can ask; the
/// velocity is not used.
/// </summary>
internal sealed class TestFigure : Behaviour, IPedestrianFigure
{
    public bool Lies { get; private set; }

    public void Fall(Vector3 velocity) => Lies = true;

    public void StandUp() => Lies = false;
}
