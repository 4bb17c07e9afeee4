using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What the town puts up in its middle, one after the other through the year. Each stands on a round stone, 3 m high at most but the tree.</summary>
internal static class SeasonThings
{
    /// <summary>Metres: of the stone.</summary>
    public const float Radius = 3.2f, Step = 0.34f;

    private static readonly int[] flowers = [0xE8546A, 0xF2B53A, 0xF6EFE2, 0xC66BB5], eggs = [0x6FB7D6, 0xF0C04A, 0xE2739A];

    public static Mesh Stone()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xC9C1B1) };
        mesh.Lathe([new(Radius, 0), new(Radius, Step - 0.05f), new(Radius - 0.05f, Step), new(0, Step)], 32);
        return mesh.Build("Stone");
    }

    /// <summary>For every day: flowers on three rings.</summary>
    public static Mesh Flowers()
    {
        const int rings = 3;
        var mesh = new MeshBuilder();
        for (int ring = 0; ring < rings; ring++)
        {
            float radius = 2.5f - 0.85f * ring, top = Step + 0.62f * (ring + 1);
            mesh.Finish = Colors.Make(0xA8583C);
            mesh.Lathe([new(radius - 0.12f, top - 0.62f), new(radius, top), new(radius - 0.1f, top), new(radius - 0.14f, top - 0.08f)], 26);
            mesh.Finish = Colors.Make(0x4F7A3A);
            mesh.Lathe([new(radius - 0.1f, top - 0.08f), new(0, top - 0.02f)], 18);
            int count = (int)(radius * 9);
            for (int i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f * ring) / count);
                mesh.Finish = Colors.Make(flowers[(i + ring) % flowers.Length]);
                mesh.Ball(new Vector3(sin, 0, cos) * (radius - 0.3f) + new Vector3(0, top + 0.09f, 0), 0.2f, 0);
            }
        }

        mesh.Finish = Colors.Make(flowers[2]);
        mesh.Ball(new Vector3(0, Step + 0.62f * rings + 0.2f, 0), 0.42f);
        return mesh.Build("Flowers");
    }

    /// <summary>Pumpkins on straw; the great ones have faces that glow at night.</summary>
    public static Mesh Pumpkins()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xD9B95C) };
        mesh.Box(new Vector3(0, Step + 0.45f, 0), new Vector3(2.2f, 0.9f, 1.1f), 0.08f);
        mesh.Box(new Vector3(0, Step + 1.25f, 0), new Vector3(1.1f, 0.7f, 1), 0.08f);
        Pumpkin(new Vector3(0, Step + 1.6f, 0), 0.72f, 0);
        for (int i = 0; i < 7; i++)
        {
            float angle = MathF.Tau * (i + 0.2f) / 7;
            Pumpkin(new Vector3(MathF.Sin(angle) * 2.1f, Step, MathF.Cos(angle) * 2.1f), i % 2 == 0 ? 0.62f : 0.4f, angle);
        }

        return mesh.Build("Pumpkins");

        void Pumpkin(Vector3 foot, float radius, float yaw)
        {
            mesh.Place = Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(foot);
            mesh.Finish = new Finish(Color.Hex(0xE07B1F)) { Gloss = 0.25f };
            mesh.Lathe([new(radius * 0.45f, 0), new(radius * 0.93f, radius * 0.3f), new(radius, radius * 0.75f), new(radius * 0.8f, radius * 1.25f),
                new(radius * 0.35f, radius * 1.45f), new(0, radius * 1.36f)], 18);
            mesh.Finish = Colors.Make(0x5C7038);
            mesh.Rod(new Vector3(0, radius * 1.3f, 0), new Vector3(radius * 0.1f, radius * 1.75f, 0), radius * 0.1f, radius * 0.07f, 6);
            mesh.Finish = new Finish(Color.Hex(0x3A2410)) { Glow = 1.2f, Channel = GlowChannel.AtNight };
            float front = radius * 0.96f;
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                mesh.Box(new Vector3(side * radius * 0.32f, radius * 0.92f, front * 0.92f), new Vector3(radius * 0.24f, radius * 0.2f, radius * 0.12f));

            mesh.Box(new Vector3(0, radius * 0.5f, front * 0.97f), new Vector3(radius * 0.8f, radius * 0.16f, radius * 0.12f));
            mesh.Place = Matrix4x4.Identity;
        }
    }

    /// <summary>Painted eggs in a nest.</summary>
    public static Mesh Eggs()
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0x9A7B45) };
        mesh.Lathe([new(2.5f, Step), new(2.75f, Step + 0.4f), new(2.4f, Step + 0.75f), new(1.9f, Step + 0.4f), new(0, Step + 0.25f)], 22);
        mesh.Finish = Colors.Make(0x6E9A45);
        for (int i = 0; i < 30; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var root = new Vector3(sin, 0, cos) * (2.25f + 0.1f * (i % 3)) + new Vector3(0, Step + 0.6f, 0);
            mesh.Rod(root, root + new Vector3(sin * 0.2f, 0.45f, cos * 0.2f), 0.05f, 0.01f, 4);
        }

        for (int i = 0; i < eggs.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / eggs.Length + 0.4f);
            mesh.Place = Matrix4x4.CreateRotationX(0.22f) * Matrix4x4.CreateRotationY(MathF.Atan2(sin, cos))
                * Matrix4x4.CreateTranslation(sin * 1.02f, Step + 0.3f, cos * 1.02f);
            Egg(eggs[i], eggs[(i + 1) % eggs.Length], i == 0 ? 2.3f : 1.9f);
        }

        mesh.Place = Matrix4x4.Identity;
        return mesh.Build("Eggs");

        // Bands of two colours.
        void Egg(int first, int second, float height)
        {
            const int bands = 7;
            for (int band = 0; band < bands; band++)
            {
                mesh.Finish = new Finish(Color.Hex(band % 2 == 0 ? first : band % 4 == 1 ? 0xF8F3E6 : second)) { Gloss = 0.5f };
                mesh.Lathe([Outline((float)band / bands), Outline((band + 0.5f) / bands), Outline((band + 1f) / bands)], 20);
            }

            Vector2 Outline(float share)
            {
                float width = MathF.Sin(MathF.PI * MathF.Pow(share, 0.86f));
                return new Vector2(share is 0 or 1 ? 0 : 0.37f * height * MathF.Pow(width, 0.62f), share * height);
            }
        }
    }
}
