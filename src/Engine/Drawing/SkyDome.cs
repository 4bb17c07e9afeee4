namespace Kerbline.Engine.Drawing;

/// <summary>Mesh and clouds of the sky.</summary>
internal static class SkyDome
{
    private const int around = 32;

    /// <summary>Half a ball of radius 1, finer towards the horizon. Its places cover the picture of the clouds.</summary>
    public static TriangleMesh MakeMesh()
    {
        ReadOnlySpan<float> heights = [-0.08f, 0, 0.04f, 0.10f, 0.18f, 0.3f, 0.5f, 0.75f, 1];
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        foreach (float height in heights)
        {
            float across = MathF.Sqrt(1 - height * height);
            for (int i = 0; i <= around; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                var direction = new Vector3(cos * across, height, sin * across);
                vertices.Add(new Vertex(direction, -direction, new Finish(Color.White))
                {
                    Place = new Vector2((float)i / around, Math.Max(height, 0) / Textures.CloudTop),
                });
            }
        }

        for (int row = 0; row < heights.Length - 1; row++)
        {
            for (int i = 0; i < around; i++)
            {
                int a = row * (around + 1) + i, b = a + around + 1;
                indices.AddRange([a, a + 1, b + 1, a, b + 1, b]);
            }
        }

        return new TriangleMesh("Sky", [.. vertices], [.. indices], [], isLive: false);
    }
}
