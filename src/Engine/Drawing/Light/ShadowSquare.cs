namespace Kerbline.Engine.Drawing;

/// <summary>
/// One of the two squares of the sun's map. It stays where it lies until the camera has gone some metres, so that the shadows of what
/// stands still are drawn only then.
/// </summary>
/// <param name="slack">Metres that the camera may go; the square is larger by that on each side.</param>
internal sealed class ShadowSquare(float slack)
{
    /// <summary>Balls round everything that may move and was drawn into it last.</summary>
    private readonly List<Vector4> touched = [];

    private Placing[] patches = [];

    public float Slack => slack;

    /// <summary>In the axes of the light.</summary>
    public Vector3 Centre { get; private set; }

    /// <summary>World to the square, -1 to 1.</summary>
    public Matrix4x4 ToPicture { get; private set; }

    /// <summary>The shadows of what stands still must be drawn anew.</summary>
    public bool IsStale { get; set; } = true;

    /// <param name="wished">Where the camera would have its middle, in the axes of the light.</param>
    /// <param name="begin">Metres from there along the light, below 0.</param>
    /// <param name="end">The same.</param>
    public void Follow(Vector3 wished, in Matrix4x4 toLight, float extent, float begin, float end)
    {
        var way = Vector3.Abs(wished - Centre);
        if (!IsStale && Math.Max(way.X, way.Y) <= slack)
            return;

        Centre = wished;
        IsStale = true;
        ToPicture = toLight * Matrix4x4.CreateTranslation(-wished) * Viewpoint.Flat(extent / 2, 1, begin, end);
        // All of it.
        touched.Clear();
        touched.Add(new Vector4(Vector3.Transform(wished, Matrix4x4.Transpose(toLight)), extent));
    }

    /// <summary>Notes what is about to be drawn into it.</summary>
    public void Touch(ReadOnlySpan<Batch> batches, ReadOnlySpan<Placing> copies)
    {
        touched.Clear();
        foreach (var batch in batches)
        {
            var bounds = batch.Mesh.Bounds;
            foreach (ref readonly var copy in copies.Slice(batch.First, batch.Count))
                touched.Add(copy.Ball(bounds));
        }
    }

    /// <summary>Copies of a level square of side 2 that cover, seen from the sun, what was touched.</summary>
    public ReadOnlySpan<Placing> Patches(in Matrix4x4 toLight)
    {
        const float edge = 0.3f; // metres; more than a texel
        if (patches.Length < touched.Count)
            patches = new Placing[touched.Count * 2];

        for (int i = 0; i < touched.Count; i++)
        {
            var (ball, radius) = (touched[i], touched[i].W + edge);
            patches[i] = new Placing(new Matrix4x4(
                toLight.M11 * radius, toLight.M21 * radius, toLight.M31 * radius, 0, 0, 0, 0, 0,
                toLight.M12 * radius, toLight.M22 * radius, toLight.M32 * radius, 0, ball.X, ball.Y, ball.Z, 1));
        }

        return patches.AsSpan(0, touched.Count);
    }
}
