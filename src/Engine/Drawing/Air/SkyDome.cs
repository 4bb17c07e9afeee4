namespace Kerbline.Engine.Drawing;

/// <summary>Mesh and clouds of the sky.</summary>
internal static class SkyDome
{
    private const int around = 48;

    /// <summary>Half a ball of radius 1, in rings. Its places cover the picture of the clouds: x all round, y from the horizon to the zenith.</summary>
    public static TriangleMesh MakeMesh()
    {
        ReadOnlySpan<float> degrees = [-4.6f, 0, 2.5f, 6, 10, 17, 25, 35, 45, 55, 65, 75, 82, 90];
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        foreach (float degree in degrees)
        {
            var (height, across) = MathF.SinCos(float.DegreesToRadians(degree));
            for (int i = 0; i <= around; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                var direction = new Vector3(cos * across, height, sin * across);
                vertices.Add(new Vertex(direction, -direction, new Finish(Color.White))
                {
                    Place = new Vector2((float)i / around, Math.Max(degree, 0) / 90),
                });
            }
        }

        for (int row = 0; row < degrees.Length - 1; row++)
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
