using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Landmarks of the big city and what works in its harbour.</summary>
internal static class HarbourThings
{
    private const int Coral = 0xE2573F, Sea = 0x2F7F93, Bright = 0xF1EFE8, Ink = 0x22262C, Copper = 0x6FA892, Sandstone = 0xE6D3AC;

    private static readonly int[] boxes = [0xD0573C, 0x2F7F93, 0xE0A63A, 0x3F5F8F, 0x8FA3A8, 0xB8452F, 0x4E7F62, 0xE4DED2];

    private static Finish Glass => new(Color.Hex(0x9FD0D6)) { Gloss = 1, Glow = 0.5f, Channel = GlowChannel.AtNight };

    /// <summary>A lighthouse that grew into a tower: it ends the great avenue, and its lantern is seen from everywhere.</summary>
    public static Prop Beacon
    {
        get
        {
            var mesh = new MeshBuilder();
            AddTerrace(mesh);
            mesh.Finish = Painted(Bright);
            mesh.Lathe([new(17, -1), new(17, 5), new(13, 7), new(8.2f, 16), new(5.6f, 38), new(4.6f, 82), new(4.6f, 96)], 24);
            foreach (float y in (ReadOnlySpan<float>)[30, 48, 66])
            {
                mesh.Finish = Painted(Coral);
                float radius = y < 38 ? 6.7f : 5.6f - (y - 38) / 44;
                mesh.Lathe([new(radius + 0.15f, y), new(radius + 0.05f, y + 7)], 24);
            }

            mesh.Finish = Painted(Bright);
            mesh.Lathe([new(4.6f, 84), new(14.5f, 91), new(15.5f, 92.6f), new(15.5f, 93.4f)], 28);
            mesh.Finish = Glass;
            mesh.Lathe([new(14.6f, 93.4f), new(13.4f, 98.4f)], 28);
            mesh.Finish = Painted(Coral);
            mesh.Lathe([new(14.6f, 98.4f), new(14.6f, 99.3f), new(6, 102), new(5, 102)], 28);
            mesh.Finish = new Finish(new Color(1, 0.90f, 0.62f)) { Gloss = 1, Glow = 1.5f, Channel = GlowChannel.AtNight };
            mesh.Lathe([new(5, 102), new(5, 111)], 16);
            mesh.Finish = Painted(Bright);
            for (int i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 8);
                mesh.Rod(new(sin * 5.3f, 102, cos * 5.3f), new(sin * 5.3f, 111, cos * 5.3f), 0.2f, 0.2f, 4);
            }

            mesh.Finish = Painted(Coral);
            mesh.Lathe([new(6.4f, 111), new(5.6f, 112.4f), new(0.8f, 118), new(0.35f, 140), new(0, 140)], 16);
            return Still(mesh, new Vector3(26, 20, 26)) with { Hull = Round(17, 5) };
        }
    }

    /// <summary>Round paving with rings of darker stone, flags, and a way to the avenue in front of it.</summary>
    private static void AddTerrace(MeshBuilder mesh)
    {
        const float radius = 34, top = 0.1f, way = 62;
        int[] flags = [Coral, Sea, 0xE0A63A, Bright];
        for (int ring = 0; ring < 5; ring++)
        {
            mesh.Finish = Colors.Make(ring % 2 == 0 ? 0xA9A296 : 0x8E877C);
            float outer = radius - ring * 3.4f;
            mesh.Lathe([new(outer, top - 0.3f), new(outer, top + ring * 0.01f), new(outer - 3.4f, top + ring * 0.01f)], 40);
        }

        mesh.Finish = Colors.Make(0xA9A296);
        mesh.Box(new Vector3(0, top - 0.16f, (radius + way) / 2 - 1), new Vector3(18, 0.3f, way - radius + 2));
        for (int i = 0; i < 8; i++)
        {
            float side = i % 2 == 0 ? -1 : 1, z = radius - 3 + i / 2 * 7;
            mesh.Finish = Colors.Steel;
            mesh.Rod(new Vector3(side * 8, 0, z), new Vector3(side * 8, 9, z), 0.08f, 0.06f, 6);
            mesh.Finish = Colors.Make(flags[i / 2]);
            mesh.Box(new Vector3(side * 8 - 1, 7.4f, z), new Vector3(1.8f, 2.8f, 0.03f));
        }
    }

    public static Prop Opera
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(Sandstone) };
            Bounds[] steps = [.. Enumerable.Range(0, 4).Select(step => new Bounds(new(0, 0.2f + step * 0.35f, 0), new(50 - step * 1.6f, 0.4f, 44 - step * 1.6f)))];
            foreach (var step in steps)
                mesh.Box(step.Centre, step.Size);
            mesh.Box(new Vector3(0, 8, 0), new Vector3(36, 14, 30));
            mesh.Box(new Vector3(0, 15.4f, 0), new Vector3(38, 1.2f, 32));
            mesh.Finish = Colors.Make(0x4A5A5E);
            for (float x = -14; x <= 14; x += 4)
            {
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Box(new Vector3(x, 8.5f, side * 15), new Vector3(1.7f, 8, 0.2f));
            }

            for (float z = -11; z <= 11; z += 4.4f)
            {
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Box(new Vector3(side * 18, 8.5f, z), new Vector3(0.2f, 8, 1.7f));
            }

            mesh.Finish = Colors.Make(0xF3E7CC);
            for (float x = -15; x <= 15; x += 5)
                mesh.Rod(new Vector3(x, 1.5f, 19), new Vector3(x, 13.2f, 19), 0.95f, 0.8f, 10);
            mesh.Box(new Vector3(0, 14.2f, 17.5f), new Vector3(34, 2, 6));
            mesh.Quad(new(-17, 15.2f, 20.5f), new(0, 20.5f, 20.5f), new(0, 20.5f, 20.5f), new(17, 15.2f, 20.5f));
            mesh.Finish = Colors.Make(Copper);
            mesh.Quad(new(17.5f, 15.2f, 20.7f), new(0, 20.8f, 20.7f), new(0, 20.8f, 0), new(17.5f, 15.2f, 0));
            mesh.Quad(new(-17.5f, 15.2f, 0), new(0, 20.8f, 0), new(0, 20.8f, 20.7f), new(-17.5f, 15.2f, 20.7f));
            mesh.Finish = Colors.Make(Sandstone);
            mesh.Lathe([new(13, 15), new(13, 22), new(13.6f, 22.4f), new(13.6f, 23)], 28);
            mesh.Finish = Colors.Make(Copper);
            mesh.Lathe([new(13.2f, 23), new(12.6f, 27), new(10.6f, 31.2f), new(7, 34.6f), new(2.6f, 36.6f), new(2.6f, 36.7f)], 28);
            mesh.Finish = new Finish(Color.Hex(0xF2C85A)) { Gloss = 0.6f, Glow = 0.9f, Channel = GlowChannel.AtNight };
            mesh.Lathe([new(2.2f, 36.6f), new(2.2f, 40), new(0.2f, 43), new(0.1f, 47), new(0, 47)], 12);
            return Still(mesh, new Vector3(44, 16, 38)) with { SolidParts = steps };
        }
    }

    public static Prop Lighthouse
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(0xB9B2A4) };
            mesh.Lathe([new(5, -0.5f), new(5, 1.4f), new(0, 1.4f)], 16);
            const float height = 20;
            for (int i = 0; i < 5; i++)
            {
                mesh.Finish = Painted(i % 2 == 0 ? Coral : Bright);
                float low = 1.4f + height * i / 5, high = 1.4f + height * (i + 1) / 5;
                mesh.Lathe([new(2.6f - 0.2f * i, low), new(2.4f - 0.2f * i, high)], 18);
            }

            mesh.Finish = Colors.Make(Ink);
            mesh.Lathe([new(1.5f, 21.2f), new(2.5f, 21.4f), new(2.5f, 21.8f), new(0, 21.8f)], 18);
            mesh.Finish = new Finish(new Color(1, 0.92f, 0.66f)) { Gloss = 1, Glow = 2, Channel = GlowChannel.AtNight };
            mesh.Lathe([new(1.2f, 21.8f), new(1.2f, 24)], 12);
            mesh.Finish = Painted(Coral);
            mesh.Lathe([new(1.7f, 24), new(0.1f, 26), new(0, 26)], 14);
            return Still(mesh, new Vector3(6, 10, 6)) with { Hull = Round(5, 1.4f) };
        }
    }

    /// <summary>Its legs stand on both sides of a road.</summary>
    public static Prop Crane(int kind)
    {
        const float back = -13, front = 11, side = 9, girder = 33, top = 58;
        var paint = Painted(kind switch { 0 => 0xE9A92C, 1 => Sea, _ => Coral });
        var mesh = new MeshBuilder { Finish = paint };
        Vector2[] legs = [new(-side, back), new(side, back), new(-side, front), new(side, front)];
        foreach (var leg in legs)
        {
            mesh.Finish = paint;
            mesh.Box(new Vector3(leg.X, girder / 2 + 1, leg.Y), new Vector3(1.5f, girder - 1, 1.5f));
            mesh.Finish = Colors.Make(Ink);
            mesh.Box(new Vector3(leg.X, 0.7f, leg.Y), new Vector3(4.6f, 1.3f, 1.3f), 0.1f);
        }

        mesh.Finish = paint;
        foreach (float x in (ReadOnlySpan<float>)[-side, side])
        {
            mesh.Box(new Vector3(x, 13, (back + front) / 2), new Vector3(1.1f, 1.5f, front - back));
            mesh.Rod(new Vector3(x, 13.5f, back), new Vector3(x, girder, front), 0.42f, 0.42f, 6);
            mesh.Rod(new Vector3(x, girder, front), new Vector3(0, top, front - 2), 0.55f, 0.45f, 6);
            mesh.Rod(new Vector3(x, girder, back), new Vector3(0, top, front - 2), 0.35f, 0.35f, 6);
        }

        foreach (float z in (ReadOnlySpan<float>)[back, front])
            mesh.Box(new Vector3(0, girder, z), new Vector3(2 * side + 1.5f, 1.6f, 1.4f));
        foreach (float x in (ReadOnlySpan<float>)[-2.4f, 2.4f])
            mesh.Box(new Vector3(x, girder + 1.8f, 17), new Vector3(0.9f, 2.1f, 92));
        for (float z = -28; z <= 62; z += 6)
            mesh.Box(new Vector3(0, girder + 1.8f, z), new Vector3(4.8f, 0.4f, 0.4f));
        mesh.Finish = Colors.Make(Bright);
        foreach (float z in (ReadOnlySpan<float>)[-27, 34, 60])
            mesh.Rod(new Vector3(0, top, front - 2), new Vector3(0, girder + 2.8f, z), 0.2f, 0.2f, 5);
        mesh.Box(new Vector3(0, girder + 5, -19), new Vector3(7, 5, 13), 0.15f);

        // The driver sits below his boom; a box hangs over the ship.
        mesh.Finish = Colors.Make(Ink);
        mesh.Box(new Vector3(0, girder + 0.2f, 35), new Vector3(6, 1, 5));
        mesh.Finish = Glass;
        mesh.Box(new Vector3(3.2f, girder - 2, 35), new Vector3(2.2f, 2.6f, 2.6f));
        mesh.Finish = Colors.Make(Ink);
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
            mesh.Rod(new Vector3(x, girder, 35), new Vector3(x, 21.4f, 35), 0.07f, 0.07f, 4);
        mesh.Finish = Colors.Make(boxes[kind * 2 % boxes.Length]);
        mesh.Box(new Vector3(0, 20, 35), new Vector3(12.2f, 2.6f, 2.5f));
        mesh.Finish = new Finish(Color.Hex(0xFF4630)) { Glow = 1.6f, Channel = GlowChannel.AtNight };
        mesh.Ball(new Vector3(0, top + 0.6f, front - 2), 0.5f, 0);
        return Still(mesh, null) with { SolidParts = [.. legs.Select(leg => new Bounds(new Vector3(leg.X, girder / 2, leg.Y), new Vector3(4.6f, girder, 1.5f)))] };
    }

    public static Prop CargoShip
    {
        get
        {
            const float length = 128, beam = 21, deck = 8;
            var mesh = new MeshBuilder();
            Hull(mesh, length, beam, -2, 1.1f, 0x9E3B2E);
            Hull(mesh, length, beam, 1.1f, deck, 0x27475F);
            var chance = new Chance(11);
            for (float z = -length / 2 + 30; z < length / 2 - 20; z += 12.9f)
            {
                for (int row = 0; row < 7; row++)
                {
                    int count = chance.Range(2, 6);
                    for (int i = 0; i < count; i++)
                    {
                        // Only the outer ones are seen.
                        if (row is > 0 and < 6 && i < count - 1)
                            continue;

                        mesh.Finish = Colors.Make(chance.Pick<int>(boxes));
                        mesh.Box(new Vector3((row - 3) * 2.65f, deck + 1.3f + i * 2.62f, z), new Vector3(2.5f, 2.55f, 12.2f));
                    }
                }
            }

            mesh.Finish = Colors.Make(Bright);
            mesh.Box(new Vector3(0, deck + 9, -length / 2 + 14), new Vector3(19, 18, 9), 0.2f);
            mesh.Box(new Vector3(0, deck + 19.4f, -length / 2 + 15), new Vector3(23, 3, 7), 0.2f);
            mesh.Finish = Glass;
            mesh.Box(new Vector3(0, deck + 19.7f, -length / 2 + 15), new Vector3(23.1f, 1.2f, 7.1f));
            for (int floor = 0; floor < 5; floor++)
                mesh.Box(new Vector3(0, deck + 3.2f + floor * 3.1f, -length / 2 + 14), new Vector3(19.1f, 0.8f, 7));
            mesh.Finish = Painted(Coral);
            mesh.Box(new Vector3(0, deck + 19, -length / 2 + 5), new Vector3(5, 10, 5), 0.4f);
            return Still(mesh, new Vector3(beam, deck, length));
        }
    }

    public static Prop CruiseShip
    {
        get
        {
            const float length = 138, beam = 23, deck = 9, side = beam / 2;
            const int floors = 7;
            var mesh = new MeshBuilder();
            Hull(mesh, length, beam, -2, 0.8f, Sea);
            Hull(mesh, length, beam, 0.8f, 1.3f, Coral);
            Hull(mesh, length, beam, 1.3f, deck, Bright);
            var glass = new Finish(Color.Hex(0x3C5563)) { Gloss = 0.9f, Glow = 0.9f, Channel = GlowChannel.AtNight };
            for (int floor = 0; floor < floors; floor++)
            {
                float y = deck + floor * 3, shorter = 30 + floor * 7, wide = beam - 2.6f - floor * 0.5f;
                mesh.Finish = Colors.Make(Bright);
                mesh.Box(new Vector3(0, y + 1.5f, -7), new Vector3(wide, 3, length - shorter));
                mesh.Finish = glass;
                mesh.Box(new Vector3(0, y + 1.55f, -7), new Vector3(wide + 0.15f, 1.9f, length - shorter - 4));
                // Balconies: a floor that stands out, its rail, and walls between the cabins.
                mesh.Finish = Colors.Make(Bright);
                mesh.Box(new Vector3(0, y + 0.1f, -7), new Vector3(wide + 1.9f, 0.2f, length - shorter));
                mesh.Box(new Vector3(0, y + 2.95f, -7), new Vector3(wide + 1.9f, 0.12f, length - shorter));
                for (float z = -(length - shorter) / 2; z <= (length - shorter) / 2; z += 4.6f)
                    mesh.Box(new Vector3(0, y + 1.5f, z - 7), new Vector3(wide + 1.7f, 3, 0.16f));
                mesh.Finish = new Finish(Color.Hex(0x9FD0D6)) { Gloss = 1 };
                foreach (float x in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Box(new Vector3(x * (wide / 2 + 0.9f), y + 0.7f, -7), new Vector3(0.06f, 1, length - shorter));
            }

            foreach (float x in (ReadOnlySpan<float>)[-1, 1])
            {
                mesh.Finish = glass;
                for (float z = -length / 2 + 12; z < length / 2 - 30; z += 3.1f)
                {
                    foreach (float y in (ReadOnlySpan<float>)[3.6f, 6.3f])
                        mesh.Box(new Vector3(x * side, y, z), new Vector3(0.1f, 0.7f, 0.7f));
                }

                // Boats hang along the lowest deck.
                for (float z = -length / 2 + 18; z < length / 2 - 34; z += 13)
                {
                    mesh.Finish = Painted(Coral);
                    mesh.Box(new Vector3(x * (side - 0.1f), deck + 1.5f, z), new Vector3(2.1f, 1, 8), 0.4f);
                    mesh.Finish = Painted(Bright);
                    mesh.Box(new Vector3(x * (side - 0.1f), deck + 2.3f, z), new Vector3(1.9f, 0.8f, 7), 0.3f);
                }

                mesh.Finish = Painted(Sea);
                SolidLetters.Add(mesh, "TAVOREN STAR", new Vector3(x * (side + 0.04f), 7.6f, length / 2 - 45), new Vector3(0, 0, x), Vector3.UnitY, 1.7f);
            }

            mesh.Finish = Painted(Coral);
            mesh.Box(new Vector3(0, deck + 3 * floors + 4, -34), new Vector3(7, 9, 10), 0.8f);
            mesh.Box(new Vector3(0, deck + 3 * floors + 3, -20), new Vector3(6, 7, 8), 0.8f);
            return Still(mesh, new Vector3(beam, deck, length));
        }
    }

    /// <summary>An arc round the place from which one looks, nearer than a camera's reach.</summary>
    public static Prop FarShore
    {
        get
        {
            const int steps = 54, villages = 5, houses = 7;
            const float half = 1.25f; // radians
            var mesh = new MeshBuilder();
            AddHills(1140, 120, 0x7F95A3, 3);
            AddHills(1080, 46, 0x667F74, 8);
            var chance = new Chance(17);
            for (int i = 0; i < villages * houses; i++)
            {
                float angle = (i / houses + 0.5f) / villages * 2 * half - half + chance.Range(-0.09f, 0.09f), size = chance.Range(7f, 15f);
                mesh.Finish = new Finish(Color.Hex(i % 3 == 0 ? 0xE6D3AC : 0xF1EFE8)) { Glow = 0.35f, Channel = GlowChannel.AtNight };
                mesh.Box(At(angle, 1066, size / 2), new Vector3(size * 1.3f, size, 6));
            }

            return Still(mesh, null);

            void AddHills(float distance, float height, int color, int seed)
            {
                mesh.Finish = Colors.Make(color);
                for (int i = 0; i < steps; i++)
                {
                    float from = (2f * i / steps - 1) * half, to = (2f * (i + 1) / steps - 1) * half;
                    mesh.Quad(At(from, distance, -2), At(from, distance + 30, Top(i)), At(to, distance + 30, Top(i + 1)), At(to, distance, -2));
                }

                float Top(int i) => height * (0.25f + 0.75f * Ground.Landscape.Noise(new(i * 0.31f, seed), seed)) * MathF.Min(1, 0.1f + 0.25f * MathF.Min(i, steps - i));
            }

            static Vector3 At(float angle, float distance, float height)
            {
                var (sin, cos) = MathF.SinCos(angle);
                return new(sin * distance, height, cos * distance);
            }
        }
    }

    public static Prop Bollard
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(Ink) };
            mesh.Lathe([new(0.26f, 0), new(0.2f, 0.5f), new(0.34f, 0.62f), new(0.34f, 0.74f), new(0, 0.8f)], 10);
            return Prop.Of(mesh, new Vector3(0.6f, 0.8f, 0.6f), goneFrom: 140);
        }
    }

    private static Finish Painted(int color) => new(Color.Hex(color)) { Gloss = 0.3f };

    private static Mesh Round(float radius, float height)
    {
        var mesh = new MeshBuilder();
        mesh.Lathe([new(radius, -1), new(radius, height)], 16);
        return mesh.Build("Solid foot");
    }

    private static Prop Still(MeshBuilder mesh, Vector3? solid)
    {
        mesh.Tidy();
        var built = mesh.Build("Landmark");
        return new Prop(built, built, 0, solid);
    }

    /// <summary>Upright sides round an outline that is pointed in front, and its deck.</summary>
    private static void Hull(MeshBuilder mesh, float length, float beam, float low, float high, int color)
    {
        float half = beam / 2, bow = length / 2;
        Vector2[] outline = [new(half - 1.5f, -bow), new(half, -bow + 6), new(half, bow - 26), new(half * 0.62f, bow - 10), new(0, bow),
            new(-half * 0.62f, bow - 10), new(-half, bow - 26), new(-half, -bow + 6), new(1.5f - half, -bow)];
        mesh.Finish = Painted(color);
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Length];
            mesh.Quad(new(from.X, low, from.Y), new(from.X, high, from.Y), new(to.X, high, to.Y), new(to.X, low, to.Y));
        }

        mesh.Finish = Colors.Make(0x8F5A48);
        for (int i = 0; i < 4; i++)
        {
            Vector2 right = outline[i], next = outline[i + 1];
            mesh.Quad(new(-right.X, high - 0.1f, right.Y), new(-next.X, high - 0.1f, next.Y), new(next.X, high - 0.1f, next.Y), new(right.X, high - 0.1f, right.Y));
        }
    }
}
