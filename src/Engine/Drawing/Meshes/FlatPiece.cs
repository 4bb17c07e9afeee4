namespace Kerbline.Engine.Drawing;

/// <summary>
/// The square from -0.5 to 0.5 that lines and particles are made of, seen from both sides, and the materials they have when
/// nobody chose another.
/// </summary>
internal static class FlatPiece
{
    private const int DotSize = 64;

    private static readonly PerRun<Mesh> mesh = new(() => Square(bothSides: true));
    private static readonly PerRun<Mesh> front = new(() => Square(bothSides: false));
    private static readonly PerRun<Material[]> plain = new(() => [new Material(Shading.Flat) { Order = Material.Blended }]);
    private static readonly PerRun<Material[]> soft =
        new(() => [new Material(Shading.SeeThrough) { Order = Material.Blended, Picture = Dot() }]);

    public static Mesh Mesh => mesh.Value;

    /// <summary>Seen only by those who look along z.</summary>
    public static Mesh Front => front.Value;

    public static IReadOnlyList<Material> Plain => plain.Value;

    /// <summary>A round spot that fades out.</summary>
    public static IReadOnlyList<Material> Soft => soft.Value;

    private static Mesh Square(bool bothSides)
    {
        var finish = new Finish(Color.White);
        Span<Vertex> corners = stackalloc Vertex[8];
        for (int i = 0; i < 8; i++)
        {
            var place = new Vector2(i & 1, i >> 1 & 1);
            // Both sides are lit alike: what is made of many pieces has no back.
            corners[i] = new Vertex(new(place.X - 0.5f, place.Y - 0.5f, 0), -Vector3.UnitZ, finish)
            {
                Place = place
            };
        }

        return bothSides
            ? Mesh.Create("Flat piece", corners, [0, 2, 3, 0, 3, 1, 4, 7, 6, 4, 5, 7])
            : Mesh.Create("Flat piece, front", corners[..4], [0, 2, 3, 0, 3, 1]);
    }

    private static Picture Dot()
    {
        var pixels = new byte[DotSize * DotSize * 4];
        for (int y = 0; y < DotSize; y++)
        {
            for (int x = 0; x < DotSize; x++)
            {
                var place = new Vector2(x + 0.5f, y + 0.5f) / (DotSize / 2) - Vector2.One;
                float cover = Math.Max(1 - place.LengthSquared(), 0);
                var pixel = pixels.AsSpan((y * DotSize + x) * 4, 4);
                pixel.Fill(255);
                pixel[3] = (byte)(cover * cover * 255);
            }
        }

        return Picture.FromPixels(DotSize, DotSize, pixels);
    }
}
