using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What grows on open land.</summary>
internal static class Meadow
{
    private static readonly int[] grass = [0x5B7039, 0x63783D, 0x546935, 0x6E7D43, 0x5B7039];

    /// <summary>One for each kind; 0: none.</summary>
    private static readonly int[] flowers = [0, 0xF0EDE0, 0, 0, 0xE8C23A];

    /// <summary>One metre high: copies are scaled.</summary>
    public static Prop Tuft(int kind)
    {
        const int blades = 11;
        var mesh = new MeshBuilder();
        var chance = new Chance(500 + kind);
        for (int i = 0; i < blades; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Vector3 out_ = new(cos, 0, sin), side = new Vector3(-sin, 0, cos) * 0.085f, foot = out_ * (0.45f * MathF.Sqrt((i + 0.5f) / blades));
            var tip = foot + out_ * chance.Range(0.1f, 0.4f) + new Vector3(0, chance.Range(0.35f, 1f), 0);
            AddLeaf(mesh, foot - side, tip, foot + side, grass[kind], 0.55f);
            if (flowers[kind] != 0 && i % 2 == 0)
                AddLeaf(mesh, tip - side * 1.2f, tip + new Vector3(0, 0.16f, 0) + out_ * 0.05f, tip + side * 1.2f, flowers[kind], 1);
        }

        var made = mesh.Build("Tuft");
        return new Prop(made, made, 0) { GoneFrom = 60 };
    }

    /// <summary>One metre high, a little wider: copies are scaled.</summary>
    public static Prop Reeds(int kind)
    {
        const int stalks = 34;
        var mesh = new MeshBuilder();
        var chance = new Chance(540 + kind);
        for (int i = 0; i < stalks; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Vector3 side = new Vector3(-sin, 0, cos) * 0.014f, foot = new Vector3(cos, 0, sin * 0.7f) * (0.75f * MathF.Sqrt((i + 0.5f) / stalks));
            var tip = foot + new Vector3(chance.Range(-0.12f, 0.12f), chance.Range(0.6f, 1f), chance.Range(-0.12f, 0.12f));
            AddLeaf(mesh, foot - side, tip, foot + side, i % 3 == 0 ? 0xA89A5A : 0x6F8040, 0.6f);
            if (i % 6 == 0)
                AddLeaf(mesh, tip - side * 1.2f - new Vector3(0, 0.16f, 0), tip + new Vector3(0, 0.04f, 0), tip + side * 1.2f - new Vector3(0, 0.16f, 0), 0x5E4028, 1);
        }

        var made = mesh.Build("Reeds");
        return new Prop(made, made, 0) { GoneFrom = 130 };
    }

    /// <summary>Lit like the ground, seen from both sides.</summary>
    private static void AddLeaf(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 c, int color, float light)
    {
        var finish = new Finish(Color.Hex(color));
        int first = mesh.Vertex(new Vertex(a, Vector3.UnitY, finish) { Daylight = light });
        mesh.Vertex(new Vertex(b, Vector3.UnitY, finish));
        mesh.Vertex(new Vertex(c, Vector3.UnitY, finish) { Daylight = light });
        mesh.Triangle(first, first + 1, first + 2);
        mesh.Triangle(first, first + 2, first + 1);
    }
}
