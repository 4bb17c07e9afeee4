using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Where lorries fetch gravel.</summary>
internal static class QuarryThings
{
    private const int Stone = 0xB9AE9A, Paint = 0xD8A032, Ink = 0x2A2D30;

    /// <summary>Metres that the chute stands behind the middle of a bay whose lorry it fills.</summary>
    public const float ToBay = 7.2f;

    /// <summary>A bunker on legs, filled by a belt from behind. Its chute reaches forward; below its mouth a lorry of 3.35 m has 40 cm left.</summary>
    public static Prop Chute
    {
        get
        {
            const float half = 2, low = 4.3f, high = 7.9f, middle = -2.6f, mouth = 5.7f;
            var mesh = new MeshBuilder { Finish = Colors.Make(0x59636A) };
            foreach (float x in (ReadOnlySpan<float>)[-half, half])
            {
                foreach (float z in (ReadOnlySpan<float>)[middle - half, middle + half])
                    mesh.Box(new(x, low / 2 - 0.75f, z), new(0.3f, low + 1.5f, 0.3f));
                Beam(mesh, new(x, 0.6f, middle - half), new(x, low - 0.2f, middle + half), 0.14f);
            }

            mesh.Finish = Colors.Make(Paint);
            mesh.Box(new(0, (low + high) / 2, middle), new(2 * half + 0.4f, high - low, 2 * half + 0.4f), 0.05f);
            mesh.Finish = Colors.Make(0x59636A);
            for (float x = -half; x <= half; x += half / 2)
                mesh.Box(new(x, (low + high) / 2, middle), new(0.14f, high - low, 2 * half + 0.56f));
            mesh.Finish = Colors.Make(Ink);
            mesh.Box(new(0, high - 0.95f, middle + half + 0.34f), new(2 * half + 0.6f, 1.3f, 0.12f), 0.02f);
            mesh.Finish = Colors.Make(0xF6E9C8);
            SolidLetters.Add(mesh, "GRAVEL", new(0, high - 0.95f, middle + half + 0.41f), -Vector3.UnitX, Vector3.UnitY, 0.85f);

            // The chute, its mouth, and what has just run through it.
            mesh.Finish = Colors.Make(Paint);
            Beam(mesh, new(0, low + 0.7f, middle + half - 0.4f), new(0, low + 0.1f, mouth + 0.1f), 0.8f);
            mesh.Finish = Colors.Make(Ink);
            mesh.Box(new(0, low - 0.2f, mouth), new(1, 0.7f, 0.8f));
            mesh.Finish = Colors.Make(0x59636A);
            Beam(mesh, new(0, high - 0.2f, middle + half), new(0, low + 0.6f, mouth - 0.3f), 0.08f);

            // The belt, on its own legs, and the heap from which it comes.
            mesh.Finish = Colors.Make(0x59636A);
            Beam(mesh, new(0, 0.9f, -18), new(0, high + 1, middle), 0.5f);
            mesh.Box(new(0, 2.2f, -12), new(0.9f, 6, 0.16f));
            mesh.Finish = Colors.Make(Ink);
            Beam(mesh, new(0, 1.25f, -18), new(0, high + 1.35f, middle), 0.24f);
            AddHeap(mesh, new(0, 0, -19.5f), 4.4f, 3);
            return Prop.Of(mesh, solid: null, goneFrom: 0) with
            {
                SolidParts =
                [
                    new(new(0, 3, middle), new(2 * half + 0.4f, 6, 2 * half + 0.4f)), new(new(0, 2.2f, -12), new(0.9f, 6, 0.2f)),
                    new(new(0, 1, -19.5f), new(5, 2, 5))
                ]
            };
        }
    }

    /// <summary>One high heap between two lower ones.</summary>
    public static Prop Heaps
    {
        get
        {
            var mesh = new MeshBuilder();
            AddHeap(mesh, new(0, 0, 0), 4.6f, 3.4f);
            AddHeap(mesh, new(-5, 0, 0.8f), 3.4f, 2.2f);
            AddHeap(mesh, new(5.2f, 0, -0.5f), 3.7f, 2.5f);
            return Prop.Of(mesh, new Vector3(11, 1.6f, 4), goneFrom: 0);
        }
    }

    /// <summary>Steep as gravel lies, with an uneven foot.</summary>
    private static void AddHeap(MeshBuilder mesh, Vector3 middle, float radius, float height)
    {
        mesh.Finish = Colors.Make(Stone);
        mesh.Place = Matrix4x4.CreateTranslation(middle);
        mesh.Lathe([new(radius * 1.2f, -1), new(radius, 0), new(radius * 0.55f, height * 0.5f), new(radius * 0.16f, height * 0.92f), new(0, height)], 11);
        mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>A square bar between two places in one plane with the front.</summary>
    private static void Beam(MeshBuilder mesh, Vector3 from, Vector3 to, float width)
    {
        var way = to - from;
        mesh.Place = Matrix4x4.CreateRotationX(-MathF.Atan2(way.Y, way.Z)) * Matrix4x4.CreateTranslation((from + to) / 2);
        mesh.Box(Vector3.Zero, new(width, width * 0.6f, way.Length()));
        mesh.Place = Matrix4x4.Identity;
    }
}
