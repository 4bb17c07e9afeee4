using GameStateRecording;
using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Drawing;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A gate at the water: two floating lamps, and a line on the ground round it. Always shown, also where arrows lead.</summary>
internal static class Buoys
{
    public const string Visual = "Prefabs/Particles/WayPointBuoy";
    public const string Frame = "Prefabs/Signs/BuoyFrame";
    public const string Side = "Prefabs/Signs/BuoyFrameSide";

    private static readonly PerRun<Mesh> lamps = new(MakeLamps), side = new(MakeSide);

    public static void Gate(SceneObject root)
    {
        Gates.AddBox(root, Gates.Size);
        root.Add<OptionalWaypoint>(gate => (gate.waypointVisualPath, gate.forceVisible) = (Visual, true));
        root.Add<WaypointStateRecorder>();
        root.Add<GateMark>().sign = MapSignKind.Gate;
    }

    public static void BuildVisual(SceneObject root)
    {
        var model = root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (lamps.Value, Signs.Material, false));
        root.Add<ParticleWaypointVisualBuoy>(visual =>
        {
            (visual.renderers, visual.defaultColor) = ([model], Color.Hex(0xFF7A52));
            visual.frame = Assets.Load<SceneObject>(Frame)?.Get<FrameVisualSquare>();
        });
    }

    public static void BuildFrame(SceneObject root) => root.Add<FrameVisualSquare>(frame => frame.frameSide = Assets.Load<SceneObject>(Side));

    public static void BuildSide(SceneObject root) =>
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (side.Value, Signs.Material, false));

    /// <summary>One metre apart; the gate stretches them.</summary>
    private static Mesh MakeLamps()
    {
        const float half = 0.5f, thick = 0.035f;
        var mesh = new LightMesh();
        foreach (float x in (ReadOnlySpan<float>)[-half + thick, half - thick])
        {
            mesh.Color = Color.Hex(0xE2573F);
            Post(x, 0, 0.34f, thick);
            mesh.Color = Color.Hex(0xF4F2EC);
            Post(x, 0.34f, 0.12f, thick);
            mesh.Color = Color.Hex(0xFFC23D);
            Post(x, 0.46f, 0.16f, thick * 0.6f);
        }

        return mesh.Build("Buoys");

        void Post(float x, float from, float height, float reach)
        {
            var up = new Vector3(0, height, 0);
            mesh.Sheet(new(x - reach, from, 0), new(x + reach, from, 0), up, 0.95f);
            mesh.Sheet(new(x, from, -0.2f), new(x, from, 0.2f), up, 0.95f);
        }
    }

    private static Mesh MakeSide()
    {
        var mesh = new LightMesh { Color = Color.Hex(0xFFC23D) };
        mesh.Strip((-0.02f, 0.02f), (-0.5f, 0.5f), 0.02f, 0.9f);
        return mesh.Build("Line");
    }
}
