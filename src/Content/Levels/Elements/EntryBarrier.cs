using GameStateRecording;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Closes the way into a car park, and opens by itself for whoever comes. Its post stands at the right.</summary>
internal static class EntryBarrier
{
    private const float Post = 4, Reach = 7.2f, Height = 1, Eye = 2.3f, Raised = -82; // metres and degrees
    private const float Seconds = 1.1f;
    private const string Arm = "Arm", Entry = "OnEntry", Exit = "OnExit", Rest = "Start", Opening = "Otwieranie", Closing = "Zamykanie";

    private static readonly PerRun<Mesh> box = new(MakeBox), arm = new(MakeArm), lens = new(MakeLens);

    public static void Build(SceneObject root)
    {
        root.Add<LevelElement>();
        var barrier = new SceneObject("Barrier", root.Transform);
        barrier.Transform.LocalPosition = new Vector3(Post, 0, 0);
        barrier.Add<Model>(model => (model.Mesh, model.Material) = (box.Value, Plastic.Material));
        barrier.Add<BoxShape>(solid => (solid.Size, solid.Centre) = (new Vector3(0.4f, 1.2f, 0.4f), new Vector3(0, 0.6f, 0)));
        var boom = new SceneObject(Arm, barrier.Transform);
        boom.Transform.LocalPosition = new Vector3(0, Height, 0);
        boom.Add<Model>(model => (model.Mesh, model.Material) = (arm.Value, Plastic.Material));
        var watcher = new SceneObject("Watcher", barrier.Transform);
        watcher.Transform.LocalPosition = new Vector3(0, Eye, 0);
        watcher.Add<Model>(model => (model.Mesh, model.Material) = (lens.Value, Plastic.Material));
        watcher.Add<LookAtCamera>();
        barrier.Add<StatePlayer>(player => player.Graph = MakeGraph());
        barrier.Add<AnimationStateRecorder>(recorder => recorder.animLenght = Seconds);

        var zone = new SceneObject("Zone", root.Transform);
        zone.Transform.LocalScale = new Vector3(12, 1, 26);
        Zones.AddVolume(zone);
        zone.Add<UniversalTrigger>(trigger => trigger.AnimObject = barrier);
    }

    private static StateGraph MakeGraph() => new()
    {
        States =
        [
            new GraphState(Rest, Turn(Rest, 0, 0)), new GraphState(Opening, Turn(Opening, 0, Raised)), new GraphState(Closing, Turn(Closing, Raised, 0))
        ],
        Transitions =
        [
            new GraphTransition(Rest, Opening, [new GraphCondition(Entry, Comparison.Triggered)]),
            new GraphTransition(Opening, Closing, [new GraphCondition(Exit, Comparison.Triggered)]),
            new GraphTransition(Closing, Opening, [new GraphCondition(Entry, Comparison.Triggered)])
        ]
    };

    private static Motion Turn(string name, float from, float to) => new()
    {
        Name = name,
        Length = Seconds,
        Tracks = [new Track(Arm, TrackKind.Roll, new Curve(new CurveKey(0, from), new CurveKey(Seconds, to)))]
    };

    private static Mesh MakeBox()
    {
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xE9A92C)) { Gloss = 0.4f } };
        mesh.Box(new Vector3(0, 0.6f, 0), new Vector3(0.36f, 1.2f, 0.36f), 0.04f);
        mesh.Finish = new Finish(Color.Hex(0x7FC8FF)) { Glow = 0.5f, Channel = GlowChannel.AtNight };
        mesh.Box(new Vector3(0, 0.95f, -0.185f), new Vector3(0.2f, 0.14f, 0.02f));
        mesh.Finish = Colors.Make(0x5B626B);
        mesh.Rod(new Vector3(0, 1.2f, 0.1f), new Vector3(0, Eye, 0.1f), 0.03f, 0.03f);
        return mesh.Build("Barrier");
    }

    /// <summary>A small camera that never lets a visitor out of its eye.</summary>
    private static Mesh MakeLens()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xF4F2EC) };
        mesh.Box(new Vector3(0, 0.08f, 0), new Vector3(0.16f, 0.14f, 0.34f), 0.02f);
        mesh.Finish = Colors.Make(0x16181C);
        mesh.Rod(new Vector3(0, 0.08f, 0.16f), new Vector3(0, 0.08f, 0.21f), 0.05f, 0.05f);
        mesh.Finish = new Finish(Color.Hex(0xFF4030)) { Glow = 0.8f, Channel = GlowChannel.Always };
        mesh.Box(new Vector3(0.05f, 0.13f, 0.175f), new Vector3(0.02f, 0.02f, 0.01f));
        return mesh.Build("Watcher");
    }

    private static Mesh MakeArm()
    {
        const int stripes = 9;
        var mesh = new MeshBuilder();
        for (int i = 0; i < stripes; i++)
        {
            mesh.Finish = Colors.Make(i % 2 == 0 ? 0xF4F2EC : 0xC8302B);
            mesh.Box(new Vector3(-(i + 0.5f) * Reach / stripes, 0, 0), new Vector3(Reach / stripes, 0.11f, 0.07f));
        }

        return mesh.Build("Arm");
    }
}
