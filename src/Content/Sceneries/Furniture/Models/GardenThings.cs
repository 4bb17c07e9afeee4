using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What stands between a garden and the pavement.</summary>
internal static class GardenThings
{
    private const float Visible = 70, Half = 0.8f, Top = 1.05f;

    private static readonly (int Post, int Wing, int Box, float Open)[] gates =
    [
        (0xEFEBE0, 0xF4F1E8, 0xC23A2B, 0), (0x9A6B42, 0xA87A4E, 0x2F5F7A, 0.9f), (0xB8705A, 0x3C4146, 0x3F4A44, 0), (0xC9C0B2, 0x4F6E5A, 0xE0B23A, 0.5f)
    ];

    private static readonly Action<MeshBuilder>[] pieces = [AddShed, AddSwing, AddWashing, AddBeds];

    private static readonly int[] cloths = [0xE8E4D8, 0xC8503C, 0xE8E4D8, 0x4F7FA8, 0xE0B64A];

    public static int Gates => gates.Length;

    public static int Pieces => pieces.Length;

    public static Prop Piece(int kind)
    {
        var mesh = new MeshBuilder();
        pieces[kind](mesh);
        return Prop.Of(mesh, kind == 0 ? new Vector3(2.2f, 2, 1.8f) : new Vector3(2.6f, 0.5f, 0.9f), Visible);
    }

    /// <summary>Between two ends of a hedge, with the letter box on its post.</summary>
    public static Prop Gate(int kind)
    {
        var (posts, wing, box, open) = gates[kind];
        bool isStone = kind >= 2;
        float thick = isStone ? 0.3f : 0.12f;
        var mesh = new MeshBuilder { Finish = Colors.Make(posts) };
        foreach (float side in (ReadOnlySpan<float>)[-Half, Half])
        {
            mesh.Box(new Vector3(side, Top / 2, 0), new Vector3(thick, Top, thick));
            if (isStone)
                mesh.Box(new Vector3(side, Top + 0.03f, 0), new Vector3(thick + 0.08f, 0.06f, thick + 0.08f));
        }

        mesh.Finish = Colors.Make(box);
        mesh.Box(new Vector3(Half, Top + 0.24f, 0.04f), new Vector3(0.3f, 0.3f, 0.22f), 0.02f);
        mesh.Finish = Colors.Make(0x2A2C2E);
        mesh.Box(new Vector3(Half, Top + 0.31f, 0.155f), new Vector3(0.2f, 0.03f, 0.01f));

        // The wing turns on the left post, into the garden.
        mesh.Place = Matrix4x4.CreateRotationY(open) * Matrix4x4.CreateTranslation(thick / 2 - Half, 0, 0);
        mesh.Finish = Colors.Make(wing);
        float width = 2 * Half - thick - 0.03f;
        foreach (float height in (ReadOnlySpan<float>)[0.25f, 0.75f])
            mesh.Box(new Vector3(width / 2, height, -0.03f), new Vector3(width, 0.08f, 0.03f));
        const int bars = 6;
        for (int i = 0; i < bars; i++)
            mesh.Box(new Vector3(width * (i + 0.5f) / bars, 0.5f, 0), new Vector3(0.11f, 0.86f, 0.03f));
        return Prop.Of(mesh, Prop.Post(Half, Top) with { Z = 0.3f }, Visible);
    }

    private static void AddShed(MeshBuilder mesh)
    {
        mesh.Finish = Colors.Make(0x8E6A48);
        mesh.Box(new(0, 0.95f, 0), new(2.2f, 1.9f, 1.8f));
        mesh.Finish = Colors.Make(0x3F6B58);
        mesh.Box(new(-0.3f, 0.85f, 0.91f), new(0.8f, 1.65f, 0.05f));
        mesh.Finish = Colors.Make(0x4E5358);
        mesh.Place = Matrix4x4.CreateRotationX(-0.14f) * Matrix4x4.CreateTranslation(0, 1.98f, 0);
        mesh.Box(Vector3.Zero, new(2.5f, 0.14f, 2.2f));
        mesh.Place = Matrix4x4.Identity;
    }

    private static void AddSwing(MeshBuilder mesh)
    {
        const float half = 1.3f, top = 2.1f;
        mesh.Finish = Colors.Make(0xB8402F);
        foreach (float side in (ReadOnlySpan<float>)[-half, half])
        {
            mesh.Rod(new(side, 0, 0.75f), new(side, top, 0), 0.045f, 0.045f, 5);
            mesh.Rod(new(side, 0, -0.75f), new(side, top, 0), 0.045f, 0.045f, 5);
        }

        mesh.Rod(new(-half, top, 0), new(half, top, 0), 0.045f, 0.045f, 5);
        foreach (float seat in (ReadOnlySpan<float>)[-0.6f, 0.6f])
        {
            mesh.Finish = Colors.Make(0xE0B23A);
            mesh.Box(new(seat, 0.5f, 0), new(0.5f, 0.05f, 0.22f));
            mesh.Finish = Colors.Steel;
            foreach (float rope in (ReadOnlySpan<float>)[-0.22f, 0.22f])
                mesh.Rod(new(seat + rope, 0.5f, 0), new(seat + rope, top, 0), 0.012f, 0.012f, 3);
        }
    }

    private static void AddWashing(MeshBuilder mesh)
    {
        const float half = 2, top = 1.85f;
        mesh.Finish = Colors.Steel;
        foreach (float side in (ReadOnlySpan<float>)[-half, half])
            mesh.Rod(new(side, 0, 0), new(side, top + 0.05f, 0), 0.035f, 0.035f, 5);
        mesh.Rod(new(-half, top, 0), new(half, top, 0), 0.01f, 0.01f, 3);
        for (int i = 0; i < cloths.Length; i++)
        {
            float height = i % 2 == 0 ? 1.05f : 0.7f;
            mesh.Finish = Colors.Make(cloths[i]);
            mesh.Box(new((i - 2) * 0.74f, top - height / 2, 0), new(0.62f, height, 0.02f));
        }
    }

    private static void AddBeds(MeshBuilder mesh)
    {
        const float width = 0.9f, step = 1.2f;
        for (int bed = -1; bed <= 1; bed++)
        {
            mesh.Finish = Colors.Wood;
            mesh.Box(new(bed * step, 0.15f, 0), new(width, 0.3f, 2.2f));
            mesh.Finish = Colors.Make(0x4A3A2A);
            mesh.Box(new(bed * step, 0.3f, 0), new(width - 0.12f, 0.04f, 2.08f));
            mesh.Finish = Colors.Make(bed == 0 ? 0x6F9A3C : bed < 0 ? 0x4F7F3A : 0xB8462F);
            for (float z = -0.8f; z < 0.9f; z += 0.4f)
                mesh.Ball(new(bed * step + (z > 0 ? 0.15f : -0.12f), 0.42f, z), 0.17f, 0);
        }
    }
}
