using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What stands on the corners of the town.</summary>
internal static class CornerThings
{
    private const float Visible = 80;

    private static readonly int[] posters = [0xD9533C, 0xF0D9A0, 0x2F6F86, 0xE9A63A, 0x5B3F66, 0xEDE8DC];

    private static readonly int[] flowers = [0xC8506A, 0xE0A83C, 0xF0E6E0, 0x9A5A9E];

    public static Prop Pillar
    {
        get
        {
            const float radius = 0.55f;
            const int panels = 12;
            var mesh = new MeshBuilder { Finish = Colors.Make(0x4A5550) };
            mesh.Lathe([new(radius + 0.08f, 0), new(radius + 0.08f, 0.3f), new(radius, 0.34f)], panels);
            mesh.Lathe([new(radius, 2.75f), new(radius + 0.16f, 2.8f), new(radius + 0.16f, 2.95f), new(radius * 0.6f, 3.3f), new(0, 3.42f)], panels);
            for (int i = 0; i < panels; i++)
            {
                // A poster covers two panels, one above the other.
                Vector3 left = Rim(i), right = Rim(i + 1);
                Panel(left, right, 0.34f, 1.5f, posters[i / 2 % posters.Length]);
                Panel(left, right, 1.5f, 2.75f, posters[(i / 3 * 5 + 2) % posters.Length]);
            }

            return Prop.Of(mesh, Prop.Post(radius, 3), Visible);

            void Panel(Vector3 left, Vector3 right, float bottom, float top, int color)
            {
                mesh.Finish = Colors.Make(color);
                mesh.Quad(left + new Vector3(0, bottom, 0), left + new Vector3(0, top, 0), right + new Vector3(0, top, 0),
                    right + new Vector3(0, bottom, 0));
            }

            static Vector3 Rim(int i)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / panels);
                return new Vector3(cos, 0, sin) * radius;
            }
        }
    }

    public static Prop FlowerBed(bool isWinter)
    {
        const float radius = 1.5f;
        var mesh = new MeshBuilder { Finish = Colors.Make(0xB9B0A0) };
        mesh.Lathe([new(radius, 0), new(radius, 0.4f), new(radius - 0.16f, 0.4f), new(radius - 0.16f, 0.28f)], 18);
        mesh.NextPart();
        var chance = new Chance(31);
        mesh.Finish = new Finish(Color.Hex(isWinter ? 0xF2F6FB : 0x5F7F3A));
        mesh.Lathe([new(radius - 0.15f, 0.3f), new(radius * 0.7f, 0.5f), new(radius * 0.3f, 0.62f), new(0, 0.64f)], 12);
        for (int i = 0; i < 15; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float reach = radius * 0.78f * MathF.Sqrt((i + 0.5f) / 15);
            mesh.Finish = new Finish(Color.Hex(!isWinter ? flowers[i / 4 % flowers.Length] : i % 3 == 0 ? 0x3E5A3A : 0xE6EDF5));
            mesh.Ball(new Vector3(cos * reach, 0.62f - reach * 0.16f, sin * reach), chance.Range(0.17f, 0.26f), 0);
        }

        return Prop.Of(mesh, new Vector3(2 * radius, 0.4f, 2 * radius) * new Vector3(0.85f, 1, 0.85f), Visible, tolerance: 0.04f);
    }

    public static Prop Bicycles
    {
        get
        {
            const int count = 4;
            const float wheel = 0.33f, distance = 0.62f;
            var mesh = new MeshBuilder();
            for (int i = 0; i < count; i++)
            {
                float x = (i - (count - 1) / 2f) * distance;
                Vector3 rear = new(x, wheel, -0.52f), front = new(x, wheel, 0.52f), pedals = new(x, 0.3f, -0.05f),
                    saddle = new(x, 0.86f, -0.22f), bars = new(x, 0.92f, 0.36f);
                mesh.Finish = Colors.Make(0x202224);
                Wheel(rear);
                Wheel(front);
                mesh.Box(saddle + new Vector3(0, 0.04f, 0), new Vector3(0.12f, 0.06f, 0.26f));
                mesh.Rod(bars - new Vector3(0.26f, 0, 0), bars + new Vector3(0.26f, 0, 0), 0.016f, 0.016f, 4);
                mesh.Finish = Colors.Make(posters[i]);
                foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(rear, pedals), (rear, saddle), (pedals, saddle),
                    (pedals, bars), (saddle, bars), (bars, front)])
                    mesh.Rod(from, to, 0.02f, 0.02f, 4);
            }

            mesh.Finish = Colors.Steel;
            mesh.Box(new Vector3(0, 0.05f, 0.62f), new Vector3(count * distance, 0.06f, 0.08f));
            return Prop.Of(mesh, new Vector3(count * distance, 1, 1.5f), goneFrom: 45);

            void Wheel(Vector3 middle)
            {
                const int corners = 9;
                const float tyre = 0.03f;
                for (int i = 0; i < corners; i++)
                    mesh.Rod(Rim(i), Rim(i + 1), tyre, tyre, 4); // round, so that it is seen from behind and above, too

                Vector3 Rim(int i)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
                    return middle + new Vector3(0, cos, sin) * (wheel - tyre);
                }
            }
        }
    }
}
