using Kerbline.Engine.Drawing;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Other looks of a gate, where it is seen over open ground. All are built 1 m large and stretched to their gate.</summary>
internal static class GateSigns
{
    public const string Ring = "Prefabs/Particles/WayPointRoundNew";
    public const string Letter = "Prefabs/Particles/WayPointLetter";
    public const string Column = "Prefabs/Particles/WayPointColumn";

    private static readonly PerRun<Mesh> letter = new(MakeLetter), column = new(MakeColumn);

    /// <summary>An envelope that waits in the gate.</summary>
    public static void BuildLetter(SceneObject root) => Add<ParticleWaypointVisualLetter>(root, letter.Value);

    /// <summary>Light that stands high over the gate: it is found from afar.</summary>
    public static void BuildColumn(SceneObject root) => Add<ParticleWaypointVisualColumn>(root, column.Value);

    private static void Add<T>(SceneObject root, Mesh mesh) where T : ParticleWaypointVisual, new()
    {
        var model = root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh, Signs.Material, false));
        root.Add<T>(visual => (visual.renderers, visual.defaultColor) = ([model], Color.Hex(0xBFE6FF)));
    }

    private static Mesh MakeLetter()
    {
        var mesh = new LightMesh { Color = Color.Hex(0xFFF6E0) };
        Vector3 left = new(-0.5f, 0.6f, 0), right = new(0.5f, 0.6f, 0), up = new(0, 1.6f, 0);
        mesh.Sheet(left, right, up, 0.95f);
        mesh.Color = Color.Hex(0xE0A526);
        var front = new Vector3(0, 0, -0.02f);
        var middle = new Vector3(0, 1.3f, 0);
        Line(left + up, middle);
        Line(right + up, middle);
        Line(left, middle with { X = -0.12f });
        Line(right, middle with { X = 0.12f });
        return mesh.Build("Letter");

        void Line(Vector3 from, Vector3 to)
        {
            var thick = new Vector3(0, 0.09f, 0);
            mesh.Sheet(from + front, to + front, thick, 0.95f);
            mesh.Sheet(from - front, to - front, thick, 0.95f);
        }
    }

    private static Mesh MakeColumn()
    {
        const int sides = 16;
        var mesh = new LightMesh { Color = Color.Hex(0x38FF8C) };
        for (int i = 0; i < sides; i++)
            mesh.Sheet(At(i), At(i + 1), new Vector3(0, 3.4f, 0), 0.6f, 0);

        mesh.Color = Color.White;
        for (int i = 0; i < sides; i++)
            mesh.Sheet(At(i), At(i + 1), new Vector3(0, 0.06f, 0), 0.95f);

        return mesh.Build("Column");

        static Vector3 At(int side)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
            return new Vector3(sin / 2, 0, cos / 2);
        }
    }
}
