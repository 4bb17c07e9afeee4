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

    public static int Gates => gates.Length;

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
}
