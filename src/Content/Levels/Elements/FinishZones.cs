using GameStateRecording;
using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A chequered field on the ground: whoever comes in after the last gate has won, and the game brakes for him.</summary>
internal static class FinishZones
{
    public const string Field = "Prefabs/Signs/FinishField";

    private static readonly PerRun<Mesh> mesh = new(Make);

    public static void Build(SceneObject root)
    {
        Gates.AddBox(root, new Vector3(6, 3, 6));
        root.Add<EnterZoneFinish>(finish => finish.zoneVisuals = Assets.Load<SceneObject>(Field));
        root.Add<MapMark>().sign = MapSignKind.Parking;
    }

    public static void BuildField(SceneObject root) =>
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh.Value, Signs.Material, false));

    private static Mesh Make()
    {
        const int fields = 8;
        const float side = 3, step = 2 * side / fields;
        var mesh = new LightMesh();
        for (int i = 0; i < fields * fields; i++)
        {
            int x = i % fields, z = i / fields;
            mesh.Color = (x + z) % 2 == 0 ? Color.White : Color.Hex(0x15202E);
            mesh.Strip((x * step - side, (x + 1) * step - side), (z * step - side, (z + 1) * step - side), 0, 0.8f);
        }

        mesh.Color = Color.Hex(0x38FF8C);
        var up = new Vector3(0, 1.3f, 0);
        Vector3 a = new(-side, 0, -side), b = new(side, 0, -side), c = new(side, 0, side), d = new(-side, 0, side);
        mesh.Sheet(a, b, up, 0.5f, 0);
        mesh.Sheet(b, c, up, 0.5f, 0);
        mesh.Sheet(c, d, up, 0.5f, 0);
        mesh.Sheet(d, a, up, 0.5f, 0);
        return mesh.Build("Finish field");
    }
}
