using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Holidays by the lake.</summary>
internal static class CampThings
{
    public const int Kinds = 4;

    private static readonly int[] cloths = [0xD9772E, 0x3F7F8C, 0x6E8F3A, 0xC9B98F];

    /// <summary>Tents with a ridge and round ones, in turn.</summary>
    public static Prop Tent(int kind)
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(cloths[kind % cloths.Length]) };
        if (kind % 2 == 1)
        {
            mesh.Place = Matrix4x4.CreateScale(1.5f, 1.35f, 1.5f);
            mesh.Ball(Vector3.Zero, 1, detail: 2);
            mesh.Finish = Colors.Make(0x2B2F33);
            mesh.Ball(new(0, -0.12f, 0.42f), 0.68f, detail: 2);
            mesh.Place = Matrix4x4.Identity;
            return Prop.Of(mesh, new Vector3(2.4f, 1.2f, 2.4f), goneFrom: 220, tolerance: 0.03f);
        }

        const float half = 1.35f, height = 1.75f, front = 1.7f;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 low = new(side * half, 0, front), high = new(0, height, front + 0.25f), back = new(0, height, -front), foot = new(side * half, 0, -front);
            if (side > 0)
                mesh.Quad(low, foot, back, high);
            else
                mesh.Quad(low, high, back, foot);
        }

        mesh.Quad(new(half, 0, -front), new(-half, 0, -front), new(0, height, -front), new(0, height, -front));
        mesh.Finish = Colors.Make(0x2B2F33);
        mesh.Quad(new(-half + 0.1f, 0, front - 0.2f), new(half - 0.1f, 0, front - 0.2f), new(0, height - 0.1f, front - 0.2f), new(0, height - 0.1f, front - 0.2f));
        mesh.Finish = Colors.Make(0xE9E2D0);
        mesh.Rod(new(0, 0, front + 0.2f), new(0, height + 0.12f, front + 0.2f), 0.03f, 0.03f, 6);
        return Prop.Of(mesh, new Vector3(2.4f, 1.5f, 3.2f), goneFrom: 220, tolerance: 0.03f);
    }

    /// <summary>Where one asks for a pitch: a hut with its name over a window, and flags.</summary>
    public static Prop Office
    {
        get
        {
            const float width = 7, depth = 4, height = 2.9f, front = depth / 2;
            var mesh = new MeshBuilder { Finish = Colors.Make(0xA9764A) };
            mesh.Box(new(0, height / 2 - 0.4f, 0), new(width, height + 0.8f, depth));
            mesh.Finish = Colors.Make(0x3E6B4B);
            mesh.Box(new(0, height + 0.12f, 0.5f), new(width + 0.9f, 0.26f, depth + 1.9f), 0.04f);
            mesh.Box(new(0, height + 0.95f, front + 0.9f), new(7.4f, 1.3f, 0.16f), 0.02f);
            mesh.Finish = Colors.Make(0xFBF3DE);
            SolidLetters.Add(mesh, "CAMP SITE", new(0, height + 0.95f, front + 0.99f), -Vector3.UnitX, Vector3.UnitY, 0.9f);
            mesh.Box(new(-1.2f, 1.65f, front), new(3.1f, 1.35f, 0.1f));
            mesh.Box(new(2.2f, 1.05f, front), new(1.2f, 2.1f, 0.1f));
            mesh.Finish = new Finish(Color.Hex(0x4F6C80)) { Gloss = 0.9f };
            mesh.Box(new(-1.2f, 1.65f, front + 0.02f), new(2.8f, 1.1f, 0.1f));
            mesh.Finish = Colors.Make(0x3E6B4B);
            mesh.Box(new(2.2f, 1.05f, front + 0.02f), new(1, 1.95f, 0.1f));
            mesh.Finish = Colors.Make(0xE9E2D0);
            for (int i = 0; i < 3; i++)
            {
                float x = width / 2 + 1.4f + i * 1.3f;
                mesh.Finish = Colors.Make(0xE9E2D0);
                mesh.Rod(new(x, -0.4f, front), new(x, 6.2f, front), 0.05f, 0.04f, 6);
                mesh.Finish = Colors.Make(cloths[i]);
                mesh.Box(new(x + 0.5f, 5.4f, front), new(0.95f, 1.3f, 0.03f));
            }

            return Prop.Of(mesh, new Vector3(width, height, depth), goneFrom: 0);
        }
    }
}
