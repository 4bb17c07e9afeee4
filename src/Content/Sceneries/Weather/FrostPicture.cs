using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Weather;

/// <summary>Ice on glass: thick at the edges, thin feathers towards the middle.</summary>
internal static class FrostPicture
{
    private const int Width = 512, Height = 256, Ferns = 110;

    /// <summary>Metres between glass and ice: they must not flicker.</summary>
    private const float Gap = 0.004f;

    private static readonly PerRun<Picture> picture = new(Draw);

    /// <summary>One of its own for panes that freeze and thaw together.</summary>
    public static Material MakeMaterial() => new(Shading.SeeThrough)
    {
        Name = "Frost",
        Order = Material.Blended + 10,
        Picture = picture.Value,
        Color = new Color(0.93f, 0.97f, 1)
    };

    /// <summary>A sheet over a pane, seen from both sides.</summary>
    /// <param name="corners">Three for each triangle; the pane looks ahead.</param>
    public static Mesh Lay(ReadOnlySpan<Vector3> corners)
    {
        Vector3 least = corners[0], most = corners[0];
        foreach (var corner in corners)
            (least, most) = (Vector3.Min(least, corner), Vector3.Max(most, corner));

        var size = Vector3.Max(most - least, new Vector3(0.01f));
        var vertices = new Vertex[corners.Length];
        int[] indices = new int[2 * corners.Length];
        for (int i = 0; i < corners.Length; i += 3)
        {
            var outwards = Vector3.Normalize(Vector3.Cross(corners[i + 1] - corners[i], corners[i + 2] - corners[i]));
            for (int k = i; k < i + 3; k++)
            {
                var share = (corners[k] - least) / size;
                vertices[k] = new Vertex(corners[k] - outwards * Gap, Vector3.UnitY, new Finish(Color.White)) { Place = new Vector2(share.X, 1 - share.Y) };
            }

            (indices[2 * i], indices[2 * i + 1], indices[2 * i + 2]) = (i, i + 1, i + 2);
            (indices[2 * i + 3], indices[2 * i + 4], indices[2 * i + 5]) = (i, i + 2, i + 1);
        }

        return Mesh.Create("Frost", vertices, indices);
    }

    private static Picture Draw()
    {
        float[] ice = new float[Width * Height];
        for (int i = 0; i < ice.Length; i++)
            ice[i] = Veil((i % Width + 0.5f) / Width, (i / Width + 0.5f) / Height);

        var chance = new Chance(11);
        for (int i = 0; i < Ferns; i++)
        {
            // Along the rim, each towards the middle.
            float along = chance.Unit(), side = chance.Range(0, 4f);
            var root = side < 1 ? new Vector2(along, 0) : side < 2.4f ? new Vector2(along, 1) : side < 3.2f ? new Vector2(0, along) : new Vector2(1, along);
            root *= new Vector2(Width, Height);
            var inwards = new Vector2(Width, Height) / 2 - root;
            float angle = MathF.Atan2(inwards.Y, inwards.X) + chance.Range(-0.9f, 0.9f);
            Grow(ice, root, angle, chance.Range(0.12f, 0.42f) * Height, chance.Range(-0.012f, 0.012f), twigs: 2);
        }

        byte[] pixels = new byte[4 * ice.Length];
        Array.Fill(pixels, (byte)255);
        for (int i = 0; i < ice.Length; i++)
            pixels[4 * i + 3] = (byte)(255 * Math.Min(ice[i], 0.97f));

        return Picture.FromPixels(Width, Height, pixels);
    }

    /// <summary>White at the rim, hardly anything in the middle.</summary>
    private static float Veil(float x, float y)
    {
        float rim = MathF.Min(MathF.Min(x, 1 - x) * 2, MathF.Min(y, 1 - y)) * 2 + 0.05f * MathF.Sin(19 * x + 3 * MathF.Sin(11 * y));
        float thickness = 1 - Maths.Share(0, 0.8f, rim);
        return 0.12f + 0.7f * thickness * thickness;
    }

    /// <summary>A stem with twigs on both sides, and those with twigs of their own.</summary>
    private static void Grow(float[] ice, Vector2 at, float angle, float length, float bend, int twigs)
    {
        const int pitch = 6;
        const float spread = 1.05f; // 60 degrees, as in all ice
        for (int step = 0; step < length; step++)
        {
            int x = (int)at.X, y = (int)at.Y;
            if (x >= 0 && y >= 0 && x < Width && y < Height)
                ice[y * Width + x] += 0.3f + 0.2f * twigs;

            if (twigs > 0 && step % pitch == pitch - 1)
            {
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                    Grow(ice, at, angle + side * spread, (length - step) * 0.3f, 0, twigs - 1);
            }

            angle += bend;
            at += new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        }
    }
}
