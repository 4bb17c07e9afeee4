using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What buses and lorries come home to.</summary>
internal static class DepotThings
{
    private const int Blue = 0x1F5E8C, Cream = 0xEFEBDF, Amber = 0xF2B022, Ink = 0x23282E;

    /// <summary>Two islands below a roof that lorries fit under; one drives in from the front.</summary>
    public static Prop FuelPumps
    {
        get
        {
            const float width = 13, depth = 8, height = 5.2f, aside = 3.1f;
            var mesh = new MeshBuilder { Finish = Colors.Make(Cream) };
            mesh.Box(new(0, height + 0.45f, 0), new(width, 0.9f, depth), 0.03f);
            mesh.Finish = Colors.Make(Blue);
            mesh.Box(new(0, height + 0.3f, 0), new(width + 0.06f, 0.4f, depth + 0.06f));
            mesh.Finish = Colors.LampGlass;
            foreach (float x in (ReadOnlySpan<float>)[-aside * 1.5f, 0, aside * 1.5f])
                mesh.Box(new(x, height, 0), new(0.5f, 0.06f, depth * 0.6f));
            foreach (float x in (ReadOnlySpan<float>)[-aside, aside])
                AddIsland(mesh, x, height);

            mesh.Finish = Colors.Make(Blue);
            mesh.Box(new(0, height + 1.35f, depth / 2 - 0.1f), new(6.2f, 1.3f, 0.2f), 0.02f);
            AddLetters(mesh, "DEPOT", new(0, height + 1.35f, depth / 2 + 0.01f), 0.95f);
            return Prop.Of(mesh, solid: null, goneFrom: 0) with
            {
                SolidParts = [Island(-aside), Island(aside)]
            };

            static Bounds Island(float x) => new(new(x, 1, 0), new(1.1f, 2, 4.6f));
        }
    }

    /// <summary>A hall that is open at both ends, with brushes for vehicles of any height.</summary>
    public static Prop WashingLane
    {
        get
        {
            const float inside = 5.2f, wall = 0.35f, length = 13, height = 5.2f, side = (inside + wall) / 2;
            var mesh = new MeshBuilder();
            foreach (float way in (ReadOnlySpan<float>)[-1, 1])
            {
                mesh.Finish = Colors.Make(Cream);
                mesh.Box(new(way * side, height / 2, 0), new(wall, height, length));
                mesh.Finish = new Finish(Color.Hex(0x8FC3D6)) { Gloss = 0.85f };
                for (int i = -1; i <= 1; i++)
                    mesh.Box(new(way * side, 3.1f, i * 4.1f), new(wall + 0.06f, 1.5f, 3.5f));
                mesh.Finish = Colors.Make(Blue);
                mesh.Box(new(way * side, 0.5f, 0), new(wall + 0.08f, 1, length + 0.04f));
                AddBrush(mesh, new(way * (inside / 2 - 0.55f), 0.2f, 1.5f), Vector3.UnitY, 3.7f);
            }

            AddBrush(mesh, new(-inside / 2 + 0.1f, 4.25f, -1.5f), Vector3.UnitX, inside - 0.2f);
            mesh.Finish = Colors.Make(0x6F8C98); // wet
            mesh.Box(new(0, 0.012f, 0), new(inside, 0.02f, length + 1.6f));
            mesh.Finish = Colors.Make(Ink);
            mesh.Box(new(0, 0.03f, length / 2 + 0.2f), new(inside - 0.4f, 0.02f, 0.35f));
            mesh.Finish = Colors.Make(Blue);
            mesh.Box(new(0, height + 0.35f, 0), new(inside + 2 * wall + 0.5f, 0.7f, length + 0.8f), 0.04f);
            mesh.Box(new(0, height + 1.25f, length / 2 + 0.1f), new(5.2f, 1.3f, 0.2f), 0.02f);
            AddLetters(mesh, "WASH", new(0, height + 1.25f, length / 2 + 0.21f), 0.95f);
            // Hatched posts, so that nobody scrapes along the edge.
            foreach (float way in (ReadOnlySpan<float>)[-1, 1])
            {
                for (int i = 0; i < 5; i++)
                {
                    mesh.Finish = Colors.Make(i % 2 == 0 ? Amber : Ink);
                    mesh.Rod(new(way * side, i * 0.28f, length / 2 + 0.35f), new(way * side, (i + 1) * 0.28f, length / 2 + 0.35f), 0.13f, 0.13f, 8);
                }
            }

            return Prop.Of(mesh, solid: null, goneFrom: 0) with { SolidParts = [Side(-1), Side(1)] };

            static Bounds Side(float way) => new(new(way * side, height / 2, 0.2f), new(wall, height, length + 0.5f));
        }
    }

    private static void AddIsland(MeshBuilder mesh, float x, float height)
    {
        mesh.Finish = Colors.Make(0xC9C6BC);
        mesh.Box(new(x, 0.09f, 0), new(1.1f, 0.18f, 4.6f), 0.04f);
        mesh.Finish = Colors.Make(Amber);
        foreach (float end in (ReadOnlySpan<float>)[-2.1f, 2.1f])
            mesh.Rod(new(x, 0, end), new(x, 1.1f, end), 0.1f, 0.1f, 8);
        mesh.Finish = Colors.Steel;
        mesh.Box(new(x, height / 2, 0), new(0.3f, height, 0.3f));
        foreach (float z in (ReadOnlySpan<float>)[-1.1f, 1.1f])
        {
            mesh.Finish = Colors.Make(Cream);
            mesh.Box(new(x, 1.05f, z), new(0.55f, 1.75f, 0.9f), 0.04f);
            mesh.Finish = Colors.Make(Blue);
            mesh.Box(new(x, 0.55f, z), new(0.58f, 0.7f, 0.93f), 0.04f);
            mesh.Finish = Colors.Make(Ink);
            mesh.Box(new(x, 1.55f, z), new(0.6f, 0.42f, 0.62f));
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                // Hose and nozzle.
                Vector3 top = new(x + side * 0.3f, 1.75f, z + 0.4f), low = new(x + side * 0.48f, 0.5f, z + 0.42f), hook = new(x + side * 0.33f, 1.15f, z + 0.36f);
                mesh.Rod(top, low, 0.03f, 0.03f, 5);
                mesh.Rod(low, hook, 0.03f, 0.03f, 5);
                mesh.Box(hook, new(0.1f, 0.26f, 0.09f));
            }
        }
    }

    /// <summary>Bristles in two colours.</summary>
    private static void AddBrush(MeshBuilder mesh, Vector3 from, Vector3 along, float length)
    {
        const int rings = 9;
        for (int i = 0; i < rings; i++)
        {
            mesh.Finish = Colors.Make(i % 2 == 0 ? 0x2E7FB8 : 0xD8483A);
            float radius = i % 2 == 0 ? 0.46f : 0.42f;
            mesh.Rod(from + along * (length * i / rings), from + along * (length * (i + 1) / rings), radius, radius, 12);
        }
    }

    private static void AddLetters(MeshBuilder mesh, string text, Vector3 middle, float height)
    {
        mesh.Finish = new Finish(Color.Hex(0xFFF4DC)) { Glow = 0.6f, Channel = GlowChannel.AtNight };
        SolidLetters.Add(mesh, text, middle, -Vector3.UnitX, Vector3.UnitY, height);
    }
}
