using System.Diagnostics;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Sceneries;

public class SceneTests
{
    public static TheoryData<string> Names => [.. SceneryCatalogue.All.Select(scenery => scenery.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void ASceneryLoadsAndLeavesNothing(string name)
    {
        using var game = Begin();
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        var scene = Scenes.LoadNow("game_" + name)!;
        game.Step(3);
        // Processor time of all threads, for the machine may be busy; loading alone takes less.
        double seconds = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds;
        Assert.True(seconds < 12, $"Loading takes {seconds:0.0} seconds of processor time.");

        var city = SceneryCatalogue.City(name)!;
        Assert.Equal(city.Streets.Lanes.Lanes.Length, TrafficManager.Instance!.trafficGroups.Count);
        Assert.NotEmpty(PedestrianManager.Instance!.TrafficGroups);
        Assert.Empty(World.FindAll<Collider>().Where(solid => !solid.IsVolume && HitThings.NameOf(solid.Object) == null) // whoever hits it wants to know
            .Select(solid => solid.Object.Name).Distinct());
        Scenes.UnloadNow(scene);
        game.Step(2);
        Assert.Empty(World.FindAll<Transform>(inactiveToo: true));
        Assert.False(Casts.Ray(new Vector3(0, 50, 0), -Vector3.UnitY, 100, LayerSet.All, out _));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WheelsFindTheGroundUnderEveryLane()
    {
        using var game = Begin();
        foreach (string name in (string[])["Halvesk", "LakeSide"])
        {
            var scene = Scenes.LoadNow("game_" + name)!;
            game.Step();
            var lanes = SceneryCatalogue.City(name)!.Streets.Lanes;
            foreach (var point in lanes.Points)
            {
                Assert.True(Casts.Ray(point.At + Vector3.UnitY, -Vector3.UnitY, 2, LayerSet.All, out var hit),
                    $"There is a hole at {point.At} in {name}.");
                Assert.Equal(point.At.Y, hit.Point.Y, 0.05f);
                Assert.True(hit.Surface == RoadSurfaces.Asphalt || hit.Surface == RoadSurfaces.Gravel,
                    $"{hit.Surface} at {point.At} in {name}.");
            }

            Scenes.UnloadNow(scene);
        }
    }

    /// <summary>Also where pavements end and where the land begins: a wheel fell through there.</summary>
    [Fact]
    public void NoHoleGapesBesideTheStreets()
    {
        const int cell = 4, reach = 4; // metres, and cells round each point of a lane
        const float wheel = 0.15f;
        using var game = Begin();
        Scenes.LoadNow("game_WinterHills");
        game.Step();
        var cells = new HashSet<(int X, int Z)>();
        foreach (var point in SceneryCatalogue.City("WinterHills")!.Streets.Lanes.Points)
        {
            for (int x = -reach; x <= reach; x++)
            {
                for (int z = -reach; z <= reach; z++)
                    cells.Add(((int)point.At.X / cell + x, (int)point.At.Z / cell + z));
            }
        }

        foreach (var (x, z) in cells)
        {
            for (int step = 0; step < 16; step++)
            {
                var at = new Vector3(x * cell + step % 4, 60, z * cell + step / 4);
                Assert.True(Casts.Ball(at, wheel, -Vector3.UnitY, 80, LayerSet.All, out _), $"There is a hole at {at}.");
            }
        }
    }

    /// <summary>Whoever slides off the ice finds the shore under his wheels: where it stood higher he fell below it, without end.</summary>
    [Fact]
    public void TheFrozenLakeLeadsAshore()
    {
        using var game = Begin();
        Scenes.LoadNow("game_WinterHills");
        game.Step();
        var city = SceneryCatalogue.City("WinterHills")!;
        foreach (var outline in city.Plan.Ice)
        {
            for (int i = 0; i < outline.Length; i++)
            {
                Vector2 from = outline[i], way = outline[(i + 1) % outline.Length] - from, aside = 0.5f * Vector2.Normalize(new(way.Y, -way.X));
                for (float share = 0.05f; share < 1; share += 0.1f)
                {
                    var at = from + share * way;
                    at += city.IsIce(at + aside) ? -aside : aside;
                    Assert.True(Casts.Ray(new(at.X, 0.3f, at.Y), -Vector3.UnitY, 1, LayerSet.All, out _), $"There is no shore at {at}.");
                }
            }
        }
    }

    /// <summary>Rails stop a car that leaves its lane on a bridge, and behind them there is nothing but water.</summary>
    [Fact]
    public void NobodyFallsIntoTheBay()
    {
        using var game = Begin();
        Scenes.LoadNow("game_Tavoren");
        game.Step();
        var city = SceneryCatalogue.City("Tavoren")!;
        var points = city.Streets.Lanes.Points.ToArray().Where(point => city.IsWater(new(point.At.X, point.At.Z))).ToArray();
        Assert.NotEmpty(points);
        foreach (var point in points)
        {
            var aside = Vector3.Transform(Vector3.UnitX, Quaternion.CreateFromAxisAngle(Vector3.UnitY, point.Yaw * MathF.PI / 180));
            foreach (float side in (float[])[-1, 1])
                Assert.True(Casts.Ray(point.At + 0.6f * Vector3.UnitY, side * aside, 14, LayerSet.All, out _), $"There is no rail at {point.At}.");

            var beyond = point.At + 6 * aside + Vector3.UnitY;
            bool isLand = Casts.Ray(beyond, -Vector3.UnitY, 3, LayerSet.All, out var hit) && hit.Collider is MeshShape;
            Assert.False(isLand && city.IsWater(new(beyond.X, beyond.Z)), $"Land hangs in the air at {beyond}.");
        }
    }

    [Fact]
    public void TheWayToTheCarParkIsTheWantedOne()
    {
        using var game = Begin();
        Scenes.LoadNow("game_Halvesk");
        game.Step();
        var lanes = TrafficManager.Instance!.trafficGroups;
        var spots = SceneryCatalogue.City("Halvesk")!.Spots;
        var path = new List<TrafficLineGroup>();
        new TrafficAStar().GetPathToTarget(path, Find(spots["WestGate"].Lane!), Find("r4.F0"), firstMatchEnds: true, 0);
        Assert.Equal(["r20.F0", "r4.F0"], path.Select(lane => lane.GUID));
        new TrafficAStar().GetPathToTarget(path, Find("r4.F0"), Find(spots["Station.In"].Lane!), firstMatchEnds: true, 0);
        Assert.Equal(["r4.F0", "r5.F0"], path.Select(lane => lane.GUID));

        TrafficLineGroup Find(string name) => lanes.Find(lane => lane.GUID == name)!;
    }

    /// <summary>From the start on: the cameras of a level are there before its scenery.</summary>
    [Fact]
    public void HazeBeginsWhereItIsToldFromOutside()
    {
        using var game = Begin();
        Core.Plugins = new PM.CoreModule.QuietPlugins();
        PM.CoreModule.QuietPlugins.Parameters["CAMERA_SETTINGS"] = "classes=Plus@minDistance:10@maxDistance:60";
        Performance.DevicePerformance.Instance.InitPerformance();
        var air = Scenes.LoadNow("game_Halvesk")!.Surroundings!;
        Assert.Equal((10, 0.1f), (air.HazeStart, air.HazeDensity));
    }

    private static HeadlessHost Begin() => new(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
}
