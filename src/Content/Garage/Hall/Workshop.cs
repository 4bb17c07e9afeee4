using Kerbline.Engine.Drawing;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>What a workshop needs: benches with tools, tyres, shelves, lockers, and things that stand about.</summary>
internal sealed class Workshop
{
    private static readonly Finish wood = new(Color.Hex(0xA8743F)), steel = new(Color.Hex(0x8B949E)) { Gloss = 0.5f };
    private static readonly Finish iron = new(Color.Hex(0x2D3239)), rubber = new(Color.Hex(0x1B1C1F)),
        red = new(Color.Hex(0xC23A2B)) { Gloss = 0.6f };
    private static readonly int[] boxes = [0xB98E5E, 0xC99C66, 0x4E7FA8, 0xD2A33A, 0x7C8B58, 0xA9523F];

    private readonly MeshBuilder mesh = new();
    private readonly Chance chance = new(41);

    public static Mesh Make()
    {
        var shop = new Workshop();
        // Between the gates, each kind in its turn.
        for (int gate = FirstGate; gate <= LastGate + 1; gate++)
        {
            float x = GateMiddle(gate) - GatePitch / 2;
            switch (((gate % 4) + 4) % 4)
            {
                case 0: shop.AddBench(x); break;
                case 1: shop.AddShelf(x); break;
                case 2: shop.AddTyres(x); break;
                default: shop.AddLockers(x); break;
            }
        }

        foreach (var bay in GarageBay.All)
        {
            float left = bay.Centre.X - bay.Radius;
            shop.AddTrolley(new Vector3(left - 1.5f, 0, 6.7f), 12);
            shop.AddStack(new Vector3(left - 0.2f, 0, 7.5f), 4);
            shop.AddStack(new Vector3(left + 0.65f, 0, 7.6f), 2);
            shop.AddCone(new Vector3(bay.Centre.X + 1.9f, 0, 7.9f));
            shop.AddCone(new Vector3(bay.Centre.X + 6.4f, 0, 7.6f));
            shop.AddCone(new Vector3(bay.Centre.X + 6.9f, 0, 7.0f));
        }

        return shop.mesh.Build("Workshop");
    }

    private void Box(Finish finish, float x, float y, float z, float width, float height, float depth, float bevel = 0)
    {
        mesh.Finish = finish;
        mesh.Box(new Vector3(x, y, z), new Vector3(width, height, depth), bevel);
    }

    /// <summary>A workbench, and above it the board with the tools.</summary>
    private void AddBench(float x)
    {
        const float width = 2.1f, depth = 0.7f;
        float z = Back - depth / 2 - 0.02f;
        Box(wood, x, 0.9f, z, width, 0.07f, depth, 0.01f);
        Box(red, x - 0.62f, 0.46f, z, 0.8f, 0.8f, depth - 0.06f, 0.02f);
        for (int i = 0; i < 4; i++)
            Box(steel, x - 0.62f, 0.16f + i * 0.19f, z - depth / 2 + 0.02f, 0.5f, 0.025f, 0.03f);

        Box(iron, x + width / 2 - 0.06f, 0.44f, z, 0.07f, 0.88f, depth - 0.08f);
        Box(steel, x + 0.25f, 0.3f, z, 1, 0.03f, depth - 0.1f);
        Box(new Finish(Color.Hex(0x3C6E8F)) { Gloss = 0.5f }, x + 0.5f, 0.45f, z, 0.36f, 0.26f, 0.3f, 0.02f);
        Box(iron, x + 0.78f, 1.02f, z - 0.15f, 0.16f, 0.17f, 0.24f, 0.02f); // the vice
        Box(steel, x + 0.78f, 1.1f, z - 0.3f, 0.2f, 0.05f, 0.04f);

        Box(new Finish(Color.Hex(0xC8B28C)), x, 1.85f, Back - 0.03f, width, 1.15f, 0.04f);
        float left = x - 0.92f;
        for (int i = 0; i < 7; i++)
            AddSpanner(left + i * 0.12f, 2.2f, 0.42f - i * 0.035f);

        for (int i = 0; i < 5; i++)
            AddScrewdriver(left + 0.98f + i * 0.11f, 2.25f, i % 2 == 0 ? 0xD8432F : 0xF2C230);

        AddHammer(left + 1.68f, 2.1f);
        AddSaw(left + 0.1f, 1.55f);
        AddHammer(left + 1.05f, 1.6f);
        mesh.Finish = rubber;
        for (int i = 0; i < 12; i++) // a coil of hose
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 12);
            var (nextSin, nextCos) = MathF.SinCos(MathF.Tau * (i + 1) / 12);
            var middle = new Vector3(left + 1.6f, 1.55f, Back - 0.09f);
            mesh.Rod(middle + new Vector3(sin, cos, 0) * 0.15f, middle + new Vector3(nextSin, nextCos, 0) * 0.15f, 0.025f, 0.025f, 6);
        }

        Box(iron, x, 2.62f, Back - 0.28f, 1.5f, 0.05f, 0.16f);
        Box(new Finish(new Color(1, 0.86f, 0.62f)) { Glow = 0.9f }, x, 2.59f, Back - 0.28f, 1.42f, 0.03f, 0.1f);
    }

    private void AddSpanner(float x, float top, float length)
    {
        float z = Back - 0.07f;
        Box(steel, x, top - length / 2, z, 0.028f, length, 0.015f);
        Box(steel, x, top, z, 0.07f, 0.05f, 0.018f, 0.01f);
        Box(steel, x, top - length, z, 0.06f, 0.05f, 0.018f, 0.01f);
    }

    private void AddScrewdriver(float x, float top, int color)
    {
        Box(new Finish(Color.Hex(color)) { Gloss = 0.6f }, x, top - 0.06f, Back - 0.08f, 0.04f, 0.13f, 0.04f, 0.01f);
        Box(steel, x, top - 0.21f, Back - 0.08f, 0.014f, 0.18f, 0.014f);
    }

    private void AddHammer(float x, float middle)
    {
        Box(wood, x, middle, Back - 0.08f, 0.035f, 0.34f, 0.03f);
        Box(iron, x, middle + 0.16f, Back - 0.08f, 0.17f, 0.06f, 0.05f, 0.01f);
    }

    private void AddSaw(float x, float middle)
    {
        Box(steel, x + 0.32f, middle, Back - 0.07f, 0.5f, 0.09f, 0.01f);
        Box(wood, x + 0.04f, middle, Back - 0.08f, 0.12f, 0.13f, 0.03f, 0.02f);
    }

    /// <summary>Boards full of boxes and cans.</summary>
    private void AddShelf(float x)
    {
        const float width = 2.2f, depth = 0.5f, height = 2.5f;
        float z = Back - depth / 2 - 0.02f;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Box(iron, x + side * width / 2, height / 2, z - depth / 2 + 0.03f, 0.05f, height, 0.05f);
            Box(iron, x + side * width / 2, height / 2, z + depth / 2 - 0.03f, 0.05f, height, 0.05f);
        }

        for (float y = 0.25f; y < height; y += 0.56f)
        {
            Box(steel, x, y, z, width, 0.035f, depth);
            for (float at = x - width / 2 + 0.08f; at < x + width / 2 - 0.3f;)
            {
                float size = chance.Range(0.2f, 0.42f), tall = chance.Range(0.16f, 0.42f);
                if (chance.Happens(0.25f))
                    AddCan(new Vector3(at + 0.1f, y + 0.02f, z - 0.08f));
                else
                    Box(new Finish(Color.Hex(chance.Pick<int>(boxes))), at + size / 2, y + 0.02f + tall / 2, z, size - 0.03f,
                        tall, chance.Range(0.25f, 0.4f), 0.01f);

                at += size;
            }
        }
    }

    private void AddCan(Vector3 foot)
    {
        mesh.Finish = new Finish(Color.Hex(chance.Pick<int>([0x2F7F93, 0xD8432F, 0xF2C230, 0xE8E4DA]))) { Gloss = 0.7f };
        mesh.Rod(foot, foot + new Vector3(0, 0.24f, 0), 0.085f, 0.085f, 10);
        mesh.Finish = steel;
        mesh.Rod(foot + new Vector3(0, 0.24f, 0), foot + new Vector3(0, 0.27f, 0), 0.05f, 0.05f, 8);
    }

    /// <summary>Two rows of tyres on a rack.</summary>
    private void AddTyres(float x)
    {
        foreach (float y in (ReadOnlySpan<float>)[0.42f, 1.28f, 2.14f])
        {
            Box(iron, x, y - 0.34f, Back - 0.2f, 2.3f, 0.05f, 0.05f);
            Box(iron, x, y - 0.34f, Back - 0.5f, 2.3f, 0.05f, 0.05f);
            for (int i = 0; i < 8; i++)
                AddTyre(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(x - 0.98f + i * 0.27f, y, Back - 0.36f));
        }

        foreach (float side in (ReadOnlySpan<float>)[-1.15f, 1.15f])
            Box(iron, x + side, 1.25f, Back - 0.35f, 0.06f, 2.5f, 0.4f);
    }

    private void AddStack(Vector3 foot, int count)
    {
        for (int i = 0; i < count; i++)
        {
            float aside = chance.Range(-0.03f, 0.03f);
            AddTyre(Matrix4x4.CreateTranslation(foot + new Vector3(aside, 0.11f + i * 0.215f, -aside)));
        }
    }

    /// <summary>Lying; 0.64 across.</summary>
    private void AddTyre(in Matrix4x4 place)
    {
        var home = mesh.Place;
        (mesh.Place, mesh.Finish) = (place * home, rubber);
        mesh.Lathe([new(0.2f, -0.09f), new(0.27f, -0.105f), new(0.31f, -0.08f), new(0.325f, 0), new(0.31f, 0.08f),
            new(0.27f, 0.105f), new(0.2f, 0.09f), new(0.19f, 0), new(0.2f, -0.09f)], 18);
        mesh.Place = home;
    }

    private void AddLockers(float x)
    {
        for (int i = 0; i < 4; i++)
        {
            float at = x - 0.84f + i * 0.5f;
            var paint = new Finish(Color.Hex(i == 2 ? 0xC0923C : 0x3F6A78)) { Gloss = 0.35f };
            Box(paint, at, 1, Back - 0.26f, 0.48f, 1.9f, 0.48f, 0.015f);
            Box(iron, at + 0.17f, 1.05f, Back - 0.51f, 0.03f, 0.14f, 0.03f);
            for (int line = 0; line < 3; line++)
                Box(iron, at, 1.62f + line * 0.06f, Back - 0.502f, 0.26f, 0.018f, 0.01f);
        }

        mesh.Finish = red; // the fire extinguisher
        mesh.Rod(new Vector3(x + 1.28f, 0.75f, Back - 0.14f), new Vector3(x + 1.28f, 1.2f, Back - 0.14f), 0.08f, 0.08f);
        Box(iron, x + 1.28f, 1.27f, Back - 0.14f, 0.06f, 0.12f, 0.1f);
    }

    private void AddTrolley(Vector3 foot, float yaw)
    {
        var home = mesh.Place;
        mesh.Place = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot) * home;
        Box(red, 0, 0.52f, 0, 0.78f, 0.74f, 0.5f, 0.03f);
        Box(iron, 0, 0.91f, 0, 0.82f, 0.05f, 0.54f, 0.015f);
        for (int i = 0; i < 5; i++)
            Box(steel, 0, 0.24f + i * 0.14f, -0.255f, 0.66f, 0.022f, 0.03f);

        foreach (float side in (ReadOnlySpan<float>)[-0.3f, 0.3f])
        {
            Box(rubber, side, 0.08f, -0.17f, 0.05f, 0.15f, 0.14f, 0.03f);
            Box(rubber, side, 0.08f, 0.17f, 0.05f, 0.15f, 0.14f, 0.03f);
        }

        Box(steel, 0.16f, 0.955f, 0.05f, 0.34f, 0.02f, 0.035f);
        AddCan(new Vector3(-0.24f, 0.935f, 0.08f));
        mesh.Place = home;
    }

    private void AddCone(Vector3 foot)
    {
        Box(iron, foot.X, 0.02f, foot.Z, 0.36f, 0.04f, 0.36f, 0.01f);
        var home = mesh.Place;
        mesh.Place = Matrix4x4.CreateTranslation(foot) * home;
        ReadOnlySpan<(float From, float To, int Color)> rings = [(0.04f, 0.2f, 0xE8602C), (0.2f, 0.34f, 0xF3F1EA),
            (0.34f, 0.46f, 0xE8602C), (0.46f, 0.56f, 0xF3F1EA), (0.56f, 0.66f, 0xE8602C)];
        foreach (var (from, to, color) in rings)
        {
            mesh.Finish = new Finish(Color.Hex(color));
            mesh.Lathe([new(Wide(from), from), new(Wide(to), to)], 14);
        }

        mesh.Place = home;

        static float Wide(float height) => 0.145f - 0.17f * height;
    }
}
