using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What stands on works yards and behind shops.</summary>
internal static class WorksThings
{
    /// <summary>Boxes on pallets.</summary>
    public static Prop Crates(int kind)
    {
        var mesh = new MeshBuilder();
        var chance = new Chance(kind + 3);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.68f, 0), (0.68f, 0.1f)])
        {
            mesh.Finish = Colors.Make(0xB08A58);
            for (int i = -1; i <= 1; i++)
                mesh.Box(new Vector3(x, 0.07f, z + i * 0.36f), new Vector3(1.2f, 0.13f, 0.14f));
            mesh.Box(new Vector3(x, 0.15f, z), new Vector3(1.2f, 0.03f, 0.86f));
            int layers = chance.Range(1, 4);
            for (int layer = 0; layer < layers; layer++)
            {
                mesh.Finish = Colors.Make(chance.Pick<int>([0xC7A270, 0xB98E58, 0x8FA3B0, 0xD8CDB4]));
                mesh.Box(new Vector3(x + chance.Range(-0.03f, 0.03f), 0.44f + layer * 0.54f, z), new Vector3(1.06f, 0.52f, 0.76f), 0.03f);
            }
        }

        return Prop.Of(mesh, new Vector3(2.6f, 1.2f, 1.1f), goneFrom: 170, tolerance: 0.035f);
    }

    /// <summary>Upright, on feet, with a ladder.</summary>
    public static Prop Tank
    {
        get
        {
            var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xD3D8DA)) { Gloss = 0.5f } };
            mesh.Lathe([new(0.4f, 1), new(1.9f, 1.7f), new(1.9f, 8.2f), new(1.2f, 8.9f), new(0, 9.1f)], 20);
            mesh.Finish = Colors.Make(0x2F6B8E);
            mesh.Lathe([new(1.93f, 6), new(1.93f, 7)], 20);
            mesh.Finish = Colors.Steel;
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 4);
                mesh.Rod(new Vector3(sin * 1.7f, 0, cos * 1.7f), new Vector3(sin * 1.7f, 2, cos * 1.7f), 0.11f, 0.11f, 7);
            }

            foreach (float x in (ReadOnlySpan<float>)[-0.25f, 0.25f])
                mesh.Rod(new Vector3(x, 0.2f, 2.05f), new Vector3(x, 9.4f, 2.05f), 0.035f, 0.035f, 5);
            for (float y = 0.5f; y < 9; y += 0.45f)
                mesh.Box(new Vector3(0, y, 2.05f), new Vector3(0.5f, 0.04f, 0.04f));

            return Prop.Of(mesh, new Vector3(3.9f, 9, 3.9f), goneFrom: 0);
        }
    }

    /// <summary>Of brick, to be seen from the whole town.</summary>
    public static Prop Chimney
    {
        get
        {
            const float height = 34;
            var mesh = new MeshBuilder { Finish = Colors.Make(0xA85C42) };
            mesh.Box(new Vector3(0, 1.6f, 0), new Vector3(4.2f, 3.4f, 4.2f));
            mesh.Lathe([new(1.75f, 3.2f), new(1.15f, height), new(1.35f, height + 0.1f), new(1.35f, height + 1), new(0, height + 1)], 16);
            mesh.Finish = Colors.Make(0xE8E2D4);
            foreach (float y in (ReadOnlySpan<float>)[height - 3.2f, height - 7.2f])
            {
                float radius = 1.75f + (1.15f - 1.75f) * (y - 3.2f) / (height - 3.2f) + 0.04f;
                mesh.Lathe([new(radius, y), new(radius - 0.03f, y + 1.7f)], 16);
            }

            return Prop.Of(mesh, new Vector3(4.2f, 6, 4.2f), goneFrom: 0);
        }
    }
}
