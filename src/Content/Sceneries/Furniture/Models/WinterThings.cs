using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What one only sees where it snows.</summary>
internal static class WinterThings
{
    private const int Snow = 0xF2F6FB, Timber = 0x7A4E30;

    /// <summary>A ramp on high legs, with a judges' tower. The landing lies in front of it.</summary>
    public static Prop SkiJump
    {
        get
        {
            var mesh = new MeshBuilder();
            const int steps = 14;
            const float width = 5, length = 78, high = 46;
            for (int i = 0; i < steps; i++)
            {
                Vector2 from = Track((float)i / steps), to = Track((i + 1f) / steps);
                mesh.Finish = Colors.Make(Snow);
                mesh.Quad(new(-width / 2, from.Y, from.X), new(-width / 2, to.Y, to.X), new(width / 2, to.Y, to.X), new(width / 2, from.Y, from.X));
                mesh.Finish = Colors.Make(0xD8432F);
                foreach (float x in (ReadOnlySpan<float>)[-width / 2, width / 2])
                {
                    var down = new Vector3(0, 2.6f, 0);
                    Vector3 a = new(x, from.Y + 1, from.X), b = new(x, to.Y + 1, to.X);
                    mesh.Quad(a - down, a, b, b - down);
                    mesh.Quad(b - down, b, a, a - down);
                }

                mesh.Finish = Colors.Make(0xC9CED2);
                mesh.Quad(
                    new(width / 2, from.Y - 1.6f, from.X), new(width / 2, to.Y - 1.6f, to.X),
                    new(-width / 2, to.Y - 1.6f, to.X), new(-width / 2, from.Y - 1.6f, from.X));
            }

            mesh.Finish = Colors.Make(0xE4E0D6);
            mesh.Box(new Vector3(0, high / 2, -length + 1), new Vector3(6.5f, high + 9, 6.5f));
            mesh.Finish = Colors.Make(0xD8432F);
            mesh.Box(new Vector3(0, high + 6.4f, -length + 1), new Vector3(9, 4.4f, 9), 0.2f);
            mesh.Finish = new Finish(Color.Hex(0x2C3A46)) { Gloss = 1, Glow = 0.8f, Channel = GlowChannel.AtNight };
            mesh.Box(new Vector3(0, high + 6.6f, -length + 1), new Vector3(9.1f, 1.8f, 9.1f));
            mesh.Finish = Colors.Make(Snow);
            mesh.Box(new Vector3(0, high + 9, -length + 1), new Vector3(9.6f, 0.8f, 9.6f), 0.2f);
            mesh.Finish = Colors.Make(0x8C959A);
            foreach (float z in (ReadOnlySpan<float>)[0.25f, 0.5f, 0.75f])
            {
                var at = Track(z);
                foreach (float x in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Rod(new Vector3(x * 5, -8, at.X), new Vector3(x * 1.5f, at.Y - 1.5f, at.X), 0.7f, 0.5f, 6);
            }

            Vector3[] feet = [.. ((float[])[0.25f, 0.5f, 0.75f]).SelectMany(share => (float[])[-4.4f, 4.4f], (share, x) => new Vector3(x, 3, Track(share).X))];
            return Still(mesh, null) with
            {
                SolidParts =
                [
                    new Bounds(new Vector3(0, 10, 1 - length), new Vector3(6.5f, 20, 6.5f)),
                    .. feet.Select(foot => new Bounds(foot, new Vector3(1.4f, 6, 1.4f)))
                ]
            };

            // Steep below the tower, nearly level at the edge.
            static Vector2 Track(float share) => new(-length + length * share, 5.5f + (high - 5.5f) * MathF.Pow(1 - share, 1.9f));
        }
    }

    /// <summary>A lorry with a wide blade, and snow before it.</summary>
    public static Prop SnowPlough
    {
        get
        {
            var orange = new Finish(Color.Hex(0xE8742A)) { Gloss = 0.4f };
            var mesh = new MeshBuilder { Finish = orange };
            mesh.Box(new Vector3(0, 1.9f, 2.1f), new Vector3(2.4f, 2.2f, 1.9f), 0.18f);
            mesh.Finish = Colors.Make(0x2A2D33);
            mesh.Box(new Vector3(0, 0.85f, -0.6f), new Vector3(2.1f, 0.4f, 7));
            mesh.Finish = new Finish(Color.Hex(0x1F2A33)) { Gloss = 1 };
            mesh.Box(new Vector3(0, 2.35f, 2.2f), new Vector3(2.42f, 0.8f, 1.8f), 0.1f);
            mesh.Finish = orange;
            mesh.Box(new Vector3(0, 1.75f, -1.6f), new Vector3(2.4f, 1.3f, 4.4f), 0.1f);
            mesh.Finish = Colors.Make(0x9A8F7C);
            mesh.Box(new Vector3(0, 2.45f, -1.6f), new Vector3(2.1f, 0.3f, 4.1f), 0.12f);
            mesh.Finish = Colors.Make(0x1B1C1E);
            foreach (float z in (ReadOnlySpan<float>)[2, -1.6f, -2.9f])
            {
                foreach (float x in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Rod(new Vector3(x * 0.85f, 0.52f, z), new Vector3(x * 1.2f, 0.52f, z), 0.52f, 0.52f, 14);
            }

            AddBlade(mesh, 4.1f);
            mesh.Finish = new Finish(Color.Hex(0xFFA126)) { Glow = 1.4f };
            foreach (float x in (ReadOnlySpan<float>)[-0.85f, 0.85f])
                mesh.Rod(new Vector3(x, 3, 1.6f), new Vector3(x, 3.28f, 1.6f), 0.13f, 0.11f, 10);
            return Prop.Of(mesh, new Vector3(2.5f, 3, 8), goneFrom: 300) with
            {
                SolidParts = [new(new(0, 0.7f, 4.1f), new(3.3f, 1.2f, 1.2f))] // the blade
            };
        }
    }

    /// <summary>For any vehicle that clears the road.</summary>
    /// <param name="front">Metres from the vehicle's origin to its nose.</param>
    public static Mesh Blade(float front)
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0x2A2D33) };
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 0.4f])
            mesh.Rod(new Vector3(x, 0.6f, front - 0.4f), new Vector3(x, 0.6f, front + 0.6f), 0.07f, 0.07f, 6);
        AddBlade(mesh, front + 0.6f);
        mesh.Tidy();
        return mesh.Build("Plough");
    }

    /// <summary>Black and yellow, turned to the right, with the snow that it pushes.</summary>
    private static void AddBlade(MeshBuilder mesh, float front)
    {
        mesh.Place = Matrix4x4.CreateRotationY(0.35f) * Matrix4x4.CreateTranslation(0, 0, front);
        for (int i = 0; i < 8; i++)
        {
            mesh.Finish = Colors.Make(i % 2 == 0 ? 0xF2C230 : 0x1E2022);
            mesh.Box(new Vector3((i - 3.5f) * 0.44f, 0.68f, 0), new Vector3(0.44f, 1.15f, 0.14f));
        }

        mesh.Finish = Colors.Make(Snow);
        mesh.Ball(new Vector3(0.7f, 0.25f, 0.6f), 0.75f);
        mesh.Ball(new Vector3(-0.6f, 0.15f, 0.6f), 0.6f);
        mesh.Place = Matrix4x4.Identity;
    }

    public static Prop Snowman
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(Snow) };
            mesh.Ball(new Vector3(0, 0.5f, 0), 0.6f, 2);
            mesh.Ball(new Vector3(0, 1.3f, 0), 0.43f, 2);
            mesh.Ball(new Vector3(0, 1.92f, 0), 0.3f, 2);
            mesh.Finish = Colors.Make(0xE8742A);
            mesh.Rod(new Vector3(0, 1.92f, 0.27f), new Vector3(0, 1.88f, 0.62f), 0.05f, 0.01f, 6);
            mesh.Finish = Colors.Make(0x26282C);
            mesh.Rod(new Vector3(0, 2.15f, 0), new Vector3(0, 2.19f, 0), 0.36f, 0.36f, 14);
            mesh.Rod(new Vector3(0, 2.19f, 0), new Vector3(0, 2.55f, 0), 0.23f, 0.22f, 14);
            foreach (float x in (ReadOnlySpan<float>)[-0.1f, 0.1f])
                mesh.Ball(new Vector3(x, 2, 0.27f), 0.035f, 0);
            mesh.Finish = Colors.Make(0xC8402E);
            mesh.Rod(new Vector3(0, 1.6f, 0), new Vector3(0, 1.72f, 0), 0.33f, 0.3f, 14);
            mesh.Finish = Colors.Make(Timber);
            mesh.Rod(new Vector3(0.35f, 1.4f, 0), new Vector3(1.1f, 1.85f, 0.1f), 0.03f, 0.02f, 5);
            mesh.Rod(new Vector3(-0.35f, 1.4f, 0), new Vector3(-1.1f, 1.7f, 0.1f), 0.03f, 0.02f, 5);
            return Prop.Of(mesh, null, goneFrom: 160);
        }
    }

    /// <summary>On runners, so that it leaves before the ice does. A stool, a rod and a bucket stand round the hole.</summary>
    public static Prop FishingHut(int kind)
    {
        const float width = 2.1f, depth = 2.4f, wall = 2;
        var paint = Colors.Make(kind switch { 0 => 0xB8452F, 1 => 0x2F6B8E, 2 => 0xE0A63A, _ => 0x4E7F62 });
        var mesh = new MeshBuilder { Finish = Colors.Make(0x5E4330) };
        foreach (float x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
            mesh.Box(new Vector3(x, 0.08f, 0), new Vector3(0.14f, 0.16f, depth + 0.7f));
        mesh.Finish = paint;
        mesh.Box(new Vector3(0, 0.16f + wall / 2, 0), new Vector3(width, wall, depth));
        mesh.Finish = Colors.Make(0xF1EFE8);
        foreach (float x in (ReadOnlySpan<float>)[-width / 2, width / 2])
        {
            foreach (float z in (ReadOnlySpan<float>)[-depth / 2, depth / 2])
                mesh.Box(new Vector3(x, 0.16f + wall / 2, z), new Vector3(0.12f, wall, 0.12f));
        }

        mesh.Box(new Vector3(-0.35f, 1.1f, depth / 2), new Vector3(0.86f, 1.8f, 0.08f));
        mesh.Finish = paint;
        mesh.Box(new Vector3(-0.35f, 1.08f, depth / 2 + 0.02f), new Vector3(0.7f, 1.66f, 0.08f));
        mesh.Finish = new Finish(Color.Hex(0x30404C)) { Gloss = 1, Glow = 1.1f, Channel = GlowChannel.AtNight };
        mesh.Box(new Vector3(0.58f, 1.4f, depth / 2), new Vector3(0.5f, 0.5f, 0.06f));
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
            mesh.Box(new Vector3(x * width / 2, 1.4f, 0), new Vector3(0.06f, 0.55f, 0.8f));

        // A low roof under snow, and the pipe of a stove.
        const float eaves = wall + 0.1f, ridge = wall + 0.75f, over = 0.25f;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 low = new(side * (width / 2 + over), eaves, 0), high = new(0, ridge, 0), front = new(0, 0, depth / 2 + over), thick = new(0, 0.2f, 0);
            mesh.Finish = Colors.Make(Snow);
            if (side > 0)
                mesh.Quad(low - front + thick, high - front + thick, high + front + thick, low + front + thick);
            else
                mesh.Quad(low + front + thick, high + front + thick, high - front + thick, low - front + thick);
            foreach (float end in (ReadOnlySpan<float>)[-1, 1])
            {
                Vector3 a = low + front * end, b = a + thick, c = high + front * end + thick, d = high + front * end;
                mesh.Quad(a, b, c, d);
                mesh.Quad(d, c, b, a);
            }

            mesh.Quad(low - front, low - front + thick, low + front + thick, low + front);
            mesh.Quad(low + front, low + front + thick, low - front + thick, low - front);
        }

        mesh.Finish = paint;
        foreach (float end in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 left = new(-width / 2, eaves, end * depth / 2), right = new(width / 2, eaves, end * depth / 2), top = new(0, ridge, end * depth / 2);
            mesh.Quad(left, top, top, right);
            mesh.Quad(right, top, top, left);
        }

        mesh.Finish = Colors.Make(0x3A3D40);
        mesh.Rod(new Vector3(0.55f, 2.2f, -0.6f), new Vector3(0.55f, 3.2f, -0.6f), 0.08f, 0.08f, 8);
        mesh.Rod(new Vector3(0.55f, 3.2f, -0.6f), new Vector3(0.55f, 3.28f, -0.6f), 0.14f, 0.14f, 8);

        mesh.Finish = new Finish(Color.Hex(0x1F3B4A)) { Gloss = 1 };
        mesh.Rod(new Vector3(0.2f, 0, 2.7f), new Vector3(0.2f, 0.015f, 2.7f), 0.32f, 0.32f, 12);
        mesh.Finish = Colors.Make(Timber);
        mesh.Box(new Vector3(0.25f, 0.38f, 1.75f), new Vector3(0.42f, 0.06f, 0.36f));
        foreach (float x in (ReadOnlySpan<float>)[0.1f, 0.4f])
            mesh.Box(new Vector3(x, 0.18f, 1.75f), new Vector3(0.05f, 0.36f, 0.3f));
        mesh.Rod(new Vector3(-0.3f, 0, 2.1f), new Vector3(0.2f, 0.9f, 2.7f), 0.02f, 0.01f, 4);
        mesh.Finish = Colors.Make(0x8FA3B0);
        mesh.Rod(new Vector3(0.95f, 0, 2.2f), new Vector3(0.95f, 0.34f, 2.2f), 0.15f, 0.18f, 10);
        return Prop.Of(mesh, new Vector3(width, wall + 0.4f, depth), goneFrom: 420, tolerance: 0.03f);
    }

    /// <summary>The heart of the village square.</summary>
    public static Prop FestiveTree(bool isWinter)
    {
        const float height = 19;
        var mesh = new MeshBuilder { Finish = Colors.Bark };
        mesh.Rod(Vector3.Zero, new Vector3(0, 3, 0), 0.4f, 0.35f, 8);
        int[] lights = [0xFFC65A, 0xFF6A50, 0xFFC65A, 0x7FC8FF];
        const int rings = 9;
        for (int ring = 0; ring < rings; ring++)
        {
            float share = (float)ring / rings, low = 1.6f + share * (height - 2), radius = 5 * (1 - share) + 0.5f;
            mesh.Finish = Colors.Make(ring % 2 == 0 ? 0x33563A : 0x3B6040);
            mesh.Lathe([new(radius, low), new(radius * 0.35f, low + 3.1f), new(0, low + 3.6f)], 14);
            mesh.Finish = Colors.Make(isWinter ? Snow : 0x47704A);
            mesh.Lathe([new(radius * 0.86f, low + 0.66f), new(radius * 0.34f, low + 3.25f)], 14);
            int count = (int)(radius * 5) + 3;
            for (int i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + ring * 0.37f) / count);
                mesh.Finish = new Finish(Color.Hex(lights[(i + ring) % lights.Length])) { Glow = 1.3f };
                mesh.Ball(new Vector3(sin * radius, low + 0.05f, cos * radius), 0.15f, 0);
            }
        }

        mesh.Finish = new Finish(Color.Hex(0xFFD76A)) { Glow = 1.8f };
        mesh.Ball(new Vector3(0, height + 1.6f, 0), 0.55f, 0);
        return Still(mesh, new Vector3(1.2f, 6, 1.2f));
    }

    /// <summary>Metres between the posts of <see cref="LightChain"/>.</summary>
    public const float ChainWidth = 14.4f;

    public static Prop LightChain
    {
        get
        {
            const float half = ChainWidth / 2, height = 6.4f, sag = 1.3f;
            const int lamps = 17;
            var mesh = new MeshBuilder { Finish = Colors.Make(Timber) };
            foreach (float x in (ReadOnlySpan<float>)[-half, half])
                mesh.Rod(new Vector3(x, 0, 0), new Vector3(x, height + 0.3f, 0), 0.09f, 0.07f, 6);
            for (int i = 0; i < lamps; i++)
            {
                Vector3 from = At((float)i / lamps), to = At((i + 1f) / lamps);
                mesh.Finish = Colors.Make(0x26282C);
                mesh.Rod(from, to, 0.02f, 0.02f, 4);
                mesh.Finish = new Finish(Color.Hex(i % 4 == 2 ? 0xFF7A52 : 0xFFD07A)) { Glow = 1.5f, Channel = GlowChannel.AtNight };
                mesh.Ball((from + to) / 2 - new Vector3(0, 0.14f, 0), 0.13f, 0);
            }

            return Prop.Of(mesh, null, goneFrom: 220, tolerance: 0.03f) with
            {
                SolidParts = [.. ((float[])[-half, half]).Select(x => new Bounds(new Vector3(x, height / 2, 0), Prop.Post(0.1f, height)))]
            };

            static Vector3 At(float share) => new(half * (2 * share - 1), height - 4 * sag * share * (1 - share), 0);
        }
    }

    public static Prop SnowStake
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(0xE8662A) };
            mesh.Rod(new Vector3(0, -0.3f, 0), new Vector3(0, 2.1f, 0), 0.045f, 0.04f, 6);
            mesh.Finish = Colors.Make(0x1E2022);
            mesh.Rod(new Vector3(0, 1.4f, 0), new Vector3(0, 1.75f, 0), 0.05f, 0.05f, 6);
            return Prop.Of(mesh, null, goneFrom: 230, tolerance: 0.03f);
        }
    }

    /// <summary>Windows on each side of a <see cref="LiftStation"/>; the glass lies so many metres from its middle.</summary>
    public const int StationWindows = 5;

    public const float StationGlass = 7.36f, WindowWidth = 2.9f, WindowHeight = 2.4f, WindowMiddle = 5.3f;

    /// <summary>Metres from the middle of the wall.</summary>
    public static float WindowAt(int number) => (number - (StationWindows - 1) / 2f) * (WindowWidth + 0.4f);

    /// <summary>Of timber and glass, open where the cabins come in.</summary>
    public static Prop LiftStation
    {
        get
        {
            const float wall = 7;
            var mesh = new MeshBuilder { Finish = Colors.Make(0x9A9488) };
            mesh.Box(new Vector3(0, 0.8f, 0), new Vector3(15, 2.6f, 20));
            mesh.Finish = Colors.Make(Timber);
            foreach (float x in (ReadOnlySpan<float>)[-wall, wall])
                mesh.Box(new Vector3(x, 5, 0), new Vector3(0.6f, 6, 19));
            mesh.Box(new Vector3(0, 5, -9.4f), new Vector3(14, 6, 0.5f));
            mesh.Finish = Colors.Make(0x5E3B24);
            foreach (float x in (ReadOnlySpan<float>)[-wall, wall])
            {
                foreach (float height in (ReadOnlySpan<float>)[WindowMiddle - WindowHeight / 2 - 0.1f, WindowMiddle + WindowHeight / 2 + 0.1f])
                    mesh.Box(new Vector3(x, height, 0), new Vector3(0.84f, 0.2f, 17));
                for (int i = 0; i <= StationWindows; i++)
                    mesh.Box(new Vector3(x, WindowMiddle, WindowAt(i) - (WindowWidth + 0.4f) / 2), new Vector3(0.84f, WindowHeight, 0.2f));
            }

            mesh.Finish = new Finish(Color.Hex(0x30404C)) { Gloss = 1, Glow = 0.9f, Channel = GlowChannel.AtNight };
            foreach (float x in (ReadOnlySpan<float>)[-1, 1])
                mesh.Box(new Vector3(x * (StationGlass - 0.35f), WindowMiddle, 0), new Vector3(0.7f, WindowHeight, 16.5f));
            mesh.Finish = Colors.Make(0xD8432F);
            mesh.Box(new Vector3(0, 8.3f, 0), new Vector3(18, 0.7f, 23));
            mesh.Finish = Colors.Make(Snow);
            mesh.Box(new Vector3(0, 9, 0), new Vector3(17.8f, 0.9f, 22.8f), 0.35f);
            return Still(mesh, new Vector3(15, 9, 20));
        }
    }

    private static Prop Still(MeshBuilder mesh, Vector3? solid)
    {
        mesh.Tidy();
        var built = mesh.Build("Landmark");
        return new Prop(built, built, 0, solid);
    }
}
