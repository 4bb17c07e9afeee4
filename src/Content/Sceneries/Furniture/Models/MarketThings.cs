using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What stands in the street on market day.</summary>
internal static class MarketThings
{
    private static readonly int[] awnings = [0xB5473A, 0x3E7A57, 0x2F5F8A];

    private static readonly int[] goods = [0xD9472F, 0xE9A23B, 0x7FA83E, 0xE6D25A, 0x8E4A78, 0xC98A4B];

    /// <summary>A table with crates under a striped awning. Buyers stand in front of it.</summary>
    /// <param name="kind">Colour of the awning.</param>
    public static Prop Stall(int kind)
    {
        const float width = 4.4f, half = width / 2, back = -0.85f, front = 0.75f, high = 2.75f, low = 2.25f, over = 1.25f;
        const int stripes = 11, crates = 6;
        var mesh = new MeshBuilder { Finish = Colors.Make(0x8A6A48) };
        foreach (float x in (ReadOnlySpan<float>)[-half, half])
        {
            mesh.Rod(new(x, 0, back), new(x, high, back), 0.04f, 0.04f, 6);
            mesh.Rod(new(x, 0, front), new(x, low + 0.12f, front), 0.04f, 0.04f, 6);
        }

        mesh.Box(new(0, 0.78f, 0.1f), new(width - 0.2f, 0.06f, 1.2f));
        mesh.Finish = Colors.Make(0xEDE6D3);
        mesh.Box(new(0, 0.40f, 0.68f), new(width - 0.2f, 0.74f, 0.03f));
        float depth = over - back + 0.1f, drop = high - low, length = MathF.Sqrt(depth * depth + drop * drop);
        var slope = Matrix4x4.CreateRotationX(MathF.Atan2(drop, depth)) * Matrix4x4.CreateTranslation(0, (high + low) / 2, (back - 0.1f + over) / 2);
        for (int i = 0; i < stripes; i++)
        {
            mesh.Finish = Colors.Make(i % 2 == 0 ? awnings[kind % awnings.Length] : 0xF3EEE0);
            float left = -half - 0.1f + (width + 0.2f) * i / stripes, right = -half - 0.1f + (width + 0.2f) * (i + 1) / stripes;
            mesh.Place = slope;
            mesh.Box(new((left + right) / 2, 0, 0), new(right - left, 0.04f, length));
            mesh.Place = Matrix4x4.Identity;
            mesh.Box(new((left + right) / 2, low - 0.11f, over), new(right - left, 0.22f, 0.04f));
        }

        for (int i = 0; i < crates; i++)
        {
            float x = (i + 0.5f - crates / 2f) * (width - 0.4f) / crates;
            Crate(new(x, 0.90f, 0.32f), goods[(i + kind * 2) % goods.Length]);
            if (i % 2 == kind % 2)
                Crate(new(x, 0.13f, -0.55f), goods[(i + kind * 2 + 3) % goods.Length]);
        }

        // Its stripes would melt away in a simpler look.
        var stall = Prop.Of(mesh, new Vector3(width, 2, 1.9f), goneFrom: 260);
        return stall with { Far = stall.Near };

        void Crate(Vector3 at, int color)
        {
            mesh.Finish = Colors.Make(0xB98F5C);
            mesh.Box(at, new(0.56f, 0.20f, 0.62f));
            mesh.Finish = Colors.Make(color);
            for (int i = 0; i < 6; i++)
                mesh.Ball(at + new Vector3((i % 2 - 0.5f) * 0.25f, 0.12f, (i / 2 - 1) * 0.19f), 0.105f, 0);
        }
    }
}
