using DataManagement;
using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Game.Tests.Levels;

/// <summary>The least that levels need: scenes, a vehicle, a finish, a cone, and three missions of one pack.</summary>
internal static class TestContent
{
    public static void Register()
    {
        Assets.Register("music", () => SoundClip.FromSamples("music", new float[4800]));
        Scenes.Register("menu", Empty);
        Scenes.Register("garage", Empty);
        Scenes.Register("game", BuildGame);
        Scenes.Register("game_Yard", BuildGround);
        Scenes.Register("game_Field", BuildGround);

        Template("Vehicles/Box/Normal/Car", root =>
        {
            root.Add<LevelElement>();
            AddPart(root, "Box", new Vector3(2, 1, 4), ahead: 0).Add<TestVehicle>();
        });
        Template("Vehicles/RoadTrain/Normal/Car", root =>
        {
            root.Add<LevelElement>();
            AddPart(root, "Last", new Vector3(2, 2, 5), ahead: -12).Add<Trailer>().index = 1;
            AddPart(root, "First", new Vector3(2, 2, 5), ahead: -6).Add<Trailer>().index = 0;
            AddPart(root, "Tractor", new Vector3(2.4f, 2, 4), ahead: 0).Add<TestVehicle>();
        });
        Template("Finish/Test", root => root.Add<TestFinish>());
        Template("Obstacles/Cone", root =>
        {
            root.Add<BoxShape>(box => (box.Size, box.IsVolume) = (Vector3.One / 2, false));
            root.Add<Body>(body => body.Mass = 1);
            root.Add<Obstacle>();
        });

        foreach (string path in (string[])["Yard_Car/level01", "Yard_Car/level02", "Yard_Car/level03", "Field_Car/level01"])
            Level(path, MakeLevel());
    }

    /// <summary>As the game's own levels are made known.</summary>
    public static void Level(string path, LevelData level) =>
        Assets.Register("Levels/" + path, () => Serializer.Serialize(level)!);

    public static LevelData MakeLevel() => new()
    {
        Settings = { LevelName = "test", TargetTime = 60 },
        Elements =
        {
            ["Player/Car"] = [At(0, 0, 0)],
            ["Finish/Test"] = [At(0, 0, 40)],
            ["Obstacles/Cone"] = [At(5, 0.25f, 5), At(-5, 0.25f, 5)],
        }
    };

    public static LevelElementSerializable At(float x, float y, float z) =>
        new() { TransformValue = new TransformValue(new Vector3(x, y, z), Vector3.Zero) };

    public static void Template(string path, Action<SceneObject> build) =>
        Assets.RegisterTemplate(LevelDataManager.elementsResourcePath + path, build);

    /// <summary>A box that rolls without wheels; its own point lies on the ground below its middle.</summary>
    private static SceneObject AddPart(SceneObject root, string name, Vector3 size, float ahead)
    {
        var part = new SceneObject(name, root.Transform) { Layer = Layers.Number(LayerNames.Vehicle) };
        part.Transform.LocalPosition = new Vector3(0, 0, ahead);
        part.Add<BoxShape>(box => (box.Size, box.Centre) = (size, new Vector3(0, size.Y / 2, 0)));
        part.Add<Body>(body => (body.Mass, body.Drag) = (1000, 1));
        var mesh = new MeshBuilder();
        mesh.Box(new Vector3(0, size.Y / 2, 0), size);
        part.Add<Model>().Mesh = mesh.Build(name);
        return part;
    }

    private static IEnumerable<float> BuildGame(Scene scene)
    {
        new SceneObject("Level").Add<GameManager>();
        new SceneObject("Route").Add<WaypointManager>();
        new SceneObject("Recorder").Add<GameStateRecorder>();
        new SceneObject("Judge").Add<TestJudge>();
        new SceneObject("End").Add<TestEndAnimation>();
        yield return 1;
    }

    private static IEnumerable<float> BuildGround(Scene scene)
    {
        var ground = new SceneObject("Ground");
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Add<BoxShape>(box => box.Size = new Vector3(200, 1, 200));
        yield return 0.5f;
        yield return 1;
    }

    private static IEnumerable<float> Empty(Scene scene)
    {
        yield return 1;
    }
}
