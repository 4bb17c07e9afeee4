using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Spawning;

/// <summary>A level in a field with nine straight streets side by side, 600 m long, and cars that stand where they appear.</summary>
internal sealed class TrafficTown : IDisposable
{
    private const int Streets = 9, StreetGap = 30, Reach = 300, PointGap = 20;

    public TrafficTown(int cars = 20)
    {
        Scenes.Register("game_Yard", _ => Build(cars));
        Run.Play("level01");
    }

    public LevelRun Run { get; } = new();

    public TrafficManager Traffic => TrafficManager.Instance!;

    public Vector3 Player => GameManager.Instance!.Vehicle!.Transform.Position;

    public void GoTo(Vector3 place, float seconds)
    {
        GameManager.Instance!.Vehicle!.Object.Get<Body>()!.Transform.Position = place;
        Run.Host.StepSeconds(seconds);
    }

    /// <summary>Each car in one list, and the lanes count those that are on them.</summary>
    public void CheckLists()
    {
        var idle = Traffic.multiplayerVehiclesInstances.Values.SelectMany(pool => pool).ToList();
        var all = idle.Concat(Traffic.activeTrafficCars).ToList();
        Assert.Equal(all.Count, all.Distinct().Count());
        Assert.Equal(World.FindAll<TrafficCarBehaviour>(inactiveToo: true).Length, all.Count);
        Assert.All(idle, car => Assert.False(car.Object.Active));
        Assert.All(Traffic.activeTrafficCars, car => Assert.True(car.Object.Active));
        foreach (var lane in Traffic.trafficGroups)
        {
            Assert.Equal(Traffic.activeTrafficCars.Count(car => ((RouteWrapperTraffic_v2)car.RouteWrapper!).GetCurrentGroup() == lane),
                lane.ObjectsOnGroup);
        }
    }

    public void Dispose() => Run.Dispose();

    private static IEnumerable<float> Build(int cars)
    {
        new SceneObject("Ground").Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(2000, 1, 2000), new Vector3(0, -0.5f, 0)));
        new SceneObject("Traffic").Add<TrafficManager>(traffic =>
        {
            (traffic.enabledNewTraffic, traffic.makeAllPointsOptional, traffic.maxActiveCars) = (true, true, cars);
            foreach (var type in (TrafficVehicleType[])[TrafficVehicleType.Car0, TrafficVehicleType.Car1])
                traffic.vehicleData.Add(new() { vehicleType = type, vehiclePrefab = Template(type), defaultVehiclePool = 12 });
        });
        new SceneObject("Routes").Add<TrafficRouteContainer>();
        for (int street = 0; street < Streets; street++)
        {
            var home = new SceneObject($"street {street}");
            home.Transform.LocalPosition = new Vector3((street - Streets / 2) * StreetGap, 0, 0);
            home.Add<TrafficLineGroup>(lane =>
            {
                lane.GUID = lane.Name;
                for (int z = -Reach; z <= Reach; z += PointGap)
                    lane.points.Add(new(new(0, 0, z), Vector3.Zero));
            });
        }

        yield return 1;
    }

    private static SceneObject Template(TrafficVehicleType type)
    {
        string path = "Test/Traffic/" + type;
        Assets.RegisterTemplate(path, root =>
        {
            root.Layer = Layers.Number(LayerNames.Traffic);
            root.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(2, 1, 4), new Vector3(0, 0.6f, 0)));
            root.Add<Body>(body => (body.Mass, body.IsKinematic) = (1000, true));
            root.Add<RouteWrapperTraffic_v2>();
            root.Add<StandingCar>().vehicleType = type;
        });
        return Assets.Load<SceneObject>(path)!;
    }
}

internal sealed class StandingCar : TrafficCarBehaviour
{
    protected override void Frame()
    {
    }
}
