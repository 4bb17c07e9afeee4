using Kerbline.Engine.Drawing;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Other looks of a gate, where it is seen over open ground. All are built 1 m large and stretched to their gate.</summary>
internal static class GateSigns
{
    public const string Ring = "Prefabs/Particles/WayPointRoundNew";
    public const string Letter = "Prefabs/Particles/WayPointLetter";
    public const string Column = "Prefabs/Particles/WayPointColumn";

    private const string Arrows = "Prefabs/Particles/WayPointArrows";
    private const int MostArrows = 4, FewestArrows = 2;

    /// <summary>By <see cref="WaypointVisualType"/>.</summary>
    public static string[] Paths { get; } = [Gates.Visual, Ring, Letter, Column, Gates.Visual, Arrows + 4, Arrows + 3, Arrows + 2];

    private static readonly PerRun<Mesh> letter = new(MakeLetter), column = new(MakeColumn);

    /// <summary>An envelope that waits in the gate.</summary>
    public static void BuildLetter(SceneObject root) => Add<ParticleWaypointVisualLetter>(root, letter.Value);

    /// <summary>Light that stands high over the gate: it is found from afar.</summary>
    public static void BuildColumn(SceneObject root) => Add<ParticleWaypointVisualColumn>(root, column.Value);

    /// <summary>Arrows that become fewer from gate to gate: so many are left.</summary>
    public static IEnumerable<KeyValuePair<string, Action<SceneObject>>> ArrowTemplates =>
        from count in Enumerable.Range(FewestArrows, MostArrows - FewestArrows + 1)
        select KeyValuePair.Create<string, Action<SceneObject>>(Arrows + count, root => Add<FBXWaypointVisual>(root, MakeArrows(count)));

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

    /// <summary>One above the other, pointing down to the gate; from afar they lie on the ground and point ahead.</summary>
    private static Mesh MakeArrows(int count)
    {
        const float half = 0.3f;
        var mesh = new LightMesh();
        for (int i = 0; i < count; i++)
        {
            float tip = 0.08f + (float)i / MostArrows, step = 0.14f;
            mesh.Color = Color.Hex(0xFFC23D);
            var thick = new Vector3(0, 0.1f, 0);
            mesh.Sheet(new(0, tip, 0), new(-half, tip + step, 0), thick, 0.95f);
            mesh.Sheet(new(0, tip, 0), new(half, tip + step, 0), thick, 0.95f);
        }

        // All signs are as large, however many arrows they have.
        mesh.Sheet(new(-0.5f, 0, 0), new(0.5f, 0, 0), new(0, 1, 0), 0.08f);
        return mesh.Build("Arrows");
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
