using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Game.Tests.Waypoints;

/// <summary>A level with gates, stops and a parking place that a test lays out, and a box that it moves about.</summary>
internal sealed class RouteRun : IDisposable
{
    private readonly LevelRun run = new();
    private readonly LevelData level = TestContent.MakeLevel();

    public RouteRun()
    {
        level.Elements.Remove("Obstacles/Cone");
        level.Elements.Remove("Finish/Test");
        Assets.RegisterTemplate("Prefabs/Particles/waypoint", root =>
        {
            var mesh = new MeshBuilder();
            mesh.Box(Vector3.Zero, Vector3.One);
            var yellow = new Material(Shading.Flat) { Color = new(1, 1, 0, 0.8f) };
            var model = root.Add<Model>(model => (model.Mesh, model.Material) = (mesh.Build("Gate"), yellow));
            root.Add<ParticleWaypointVisual>(visual => (visual.renderers, visual.allowColorChanges) = ([model], true));
        });
        AddTemplate<Waypoint>("Waypoint/Gate");
        AddTemplate<Checkpoint>("Waypoint/Bay");
        AddTemplate<BusStop>("Waypoint/BusStop");
        TestContent.Template("Waypoint/Group", root => root.Add<WaypointGroup>());
        AddFinish<PreciseParkingFinish>("Finish/Parking");
        AddFinish<PatientParkingFinish>("Finish/Patient");
    }

    public GameManager Level => run.Level;

    public WaypointManager Route => WaypointManager.Instance!;

    public IReadOnlyList<JournalLine> Errors => run.Errors;

    public RouteRun Put(string element, Vector3 place, params (string Key, object Value)[] parameters)
    {
        if (!level.Elements.TryGetValue(element, out var records))
            level.Elements[element] = records = [];

        var record = TestContent.At(place.X, place.Y, place.Z);
        foreach (var (key, value) in parameters)
            record.ElementParameters![key] = value;

        records.Add(record);
        return this;
    }

    /// <summary>10, 20, 30 ... metres ahead.</summary>
    public RouteRun Gates(params int[] indexes)
    {
        foreach (int index in indexes)
            Put("Waypoint/Gate", new Vector3(0, 0, 10 * (index + 1)), ("index", index));

        return this;
    }

    public RouteRun Play(string mission = "level01")
    {
        if (!level.Elements.Keys.Any(element => element.StartsWith("Finish/", StringComparison.Ordinal)))
            Put("Finish/Parking", new Vector3(0, 0, 80));

        TestContent.Level("Yard_Car/" + mission, level);
        run.Play(mission);
        return this;
    }

    public void Restart()
    {
        Level.RestartLevel();
        run.WaitFor(GameState.Playing);
    }

    /// <summary>Puts the vehicle there, at rest, and waits a moment.</summary>
    public void MoveTo(float x, float z, float yaw = 0, float seconds = 0.2f)
    {
        Level.Vehicle!.Rigidbody.Teleport(new Vector3(x, 0.02f, z), Maths.FromAngles(new Vector3(0, yaw, 0)));
        Wait(seconds);
    }

    public void Wait(float seconds) => run.Host.StepSeconds(seconds);

    public void Dispose() => run.Dispose();

    private static void AddFinish<T>(string path) where T : PreciseParkingFinish, new() => TestContent.Template(path, root =>
    {
        root.Add<T>();
        root.Add<VehicleVisualPlacement>();
    });

    private static void AddTemplate<T>(string path) where T : Waypoint, new() => TestContent.Template(path, root =>
    {
        root.Add<BoxShape>(box => (box.IsVolume, box.Size, box.Centre) = (true, new Vector3(6, 3, 1), new Vector3(0, 1.5f, 0)));
        root.Add<T>();
        if (typeof(T) == typeof(Checkpoint))
            root.Add<VehicleVisualPlacement>(marker => (marker.cabinTag, marker.trailerTag) = ("", ""));
    });
}
