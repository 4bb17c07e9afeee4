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

    /// <summary>A roof on posts over a bench with its blade and the log that is being cut. Its name looks forward.</summary>
    public static Prop SawShed(bool isWinter)
    {
        const float wide = 6, length = 9, height = 3.6f;
        var mesh = new MeshBuilder { Finish = Colors.Make(0x7A5A3C) };
        foreach (float x in (ReadOnlySpan<float>)[-wide / 2, wide / 2])
        {
            foreach (float z in (ReadOnlySpan<float>)[-length / 2, 0, length / 2])
                mesh.Box(new Vector3(x, height / 2, z), new Vector3(0.22f, height, 0.22f));
            mesh.Box(new Vector3(x, height, 0), new Vector3(0.26f, 0.26f, length + 0.6f));
        }

        mesh.Finish = Colors.Make(isWinter ? 0xF2F6FB : 0x8C4A38);
        mesh.Box(new Vector3(0, height + 0.25f, 0), new Vector3(wide + 1.4f, 0.24f, length + 1.4f), 0.06f);
        mesh.Finish = Colors.Make(0xF0E8D6);
        mesh.Box(new Vector3(0, height + 0.9f, length / 2 + 0.5f), new Vector3(6, 1.2f, 0.14f), 0.02f);
        mesh.Finish = Colors.Make(0x4A3226);
        SolidLetters.Add(mesh, "SAWMILL", new(0, height + 0.9f, length / 2 + 0.58f), -Vector3.UnitX, Vector3.UnitY, 0.8f);
        mesh.Finish = Colors.Make(0x3F6E8C);
        mesh.Box(new Vector3(0, 0.45f, 0), new Vector3(1.3f, 0.9f, length - 1.6f));
        mesh.Finish = new Finish(Color.Hex(0xC9CED2)) { Gloss = 0.9f };
        mesh.Rod(new Vector3(-0.03f, 1.15f, 0.4f), new Vector3(0.03f, 1.15f, 0.4f), 0.75f, 0.75f, 20);
        mesh.Finish = Colors.Make(0xD9B27A);
        mesh.Rod(new Vector3(0.34f, 1.18f, -3.2f), new Vector3(0.34f, 1.18f, 0.5f), 0.27f, 0.25f, 10);
        mesh.Ball(new Vector3(1.7f, -0.1f, 1.2f), 0.9f); // sawdust
        return Prop.Of(mesh, new Vector3(wide + 0.3f, height, length), goneFrom: 300, tolerance: 0.03f);
    }

    /// <summary>What a sawmill lives on, between posts; the last kind are boards.</summary>
    public static Prop Logs(int kind)
    {
        const float width = 2.3f, length = 5.2f;
        var mesh = new MeshBuilder();
        var chance = new Chance(kind + 40);
        if (kind == 2)
        {
            for (int layer = 0; layer < 5; layer++)
            {
                mesh.Finish = Colors.Make(0x7A5A3C);
                foreach (float z in (ReadOnlySpan<float>)[-1.8f, 0, 1.8f])
                    mesh.Box(new Vector3(0, 0.06f + layer * 0.42f, z), new Vector3(width, 0.12f, 0.12f));
                mesh.Finish = Colors.Make(layer % 2 == 0 ? 0xE0BC82 : 0xD6AE72);
                for (int i = 0; i < 4; i++)
                    mesh.Box(new Vector3((i - 1.5f) * 0.57f, 0.27f + layer * 0.42f, chance.Range(-0.12f, 0.12f)), new Vector3(0.54f, 0.29f, length - 0.3f));
            }

            return Prop.Of(mesh, new Vector3(width, 2.1f, length), goneFrom: 260, tolerance: 0.035f);
        }

        float radius = kind == 0 ? 0.29f : 0.19f, step = radius * 2.02f;
        int wide = (int)((width - 0.2f) / step), layers = kind == 0 ? 4 : 6;
        for (int layer = 0; layer < layers; layer++)
        {
            int count = wide - layer % 2;
            for (int i = 0; i < count; i++)
            {
                float x = (i - (count - 1) / 2f) * step, y = radius + layer * step * 0.87f, own = radius * chance.Range(0.86f, 1),
                    back = -length / 2 + chance.Range(0, 0.3f), front = length / 2 - chance.Range(0, 0.3f);
                mesh.Finish = Colors.Make(chance.Pick<int>([0x6E5138, 0x7C5C40, 0x5F4836]));
                mesh.Rod(new Vector3(x, y, back), new Vector3(x, y, front), own, own * 0.94f, 8);
                // Freshly cut at both ends.
                mesh.Finish = Colors.Make(chance.Pick<int>([0xE2BE88, 0xD8AE74, 0xE8C898]));
                mesh.Rod(new Vector3(x, y, back - 0.015f), new Vector3(x, y, front + 0.015f), own * 0.86f, own * 0.8f, 8);
            }
        }

        mesh.Finish = Colors.Steel;
        foreach (float z in (ReadOnlySpan<float>)[-1.6f, 1.6f])
        {
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                mesh.Box(new Vector3(side * width / 2, 1.1f, z), new Vector3(0.1f, 2.3f, 0.12f));
        }

        return Prop.Of(mesh, new Vector3(width + 0.1f, 2.1f, length), goneFrom: 260, tolerance: 0.035f);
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
