using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Roofs over convex outlines.</summary>
internal static class Roofs
{
    private const float PictureWidth = FacadeCanvas.Width;

    private static readonly int[] tiles = [0xC8704E, 0xB8624A, 0x6B6F78, 0xA5563F, 0xD08058];

    private static readonly int[] copper = [0x6FA994, 0x7DB5A2, 0x5F9A88, 0x66717A, 0x86BBA9];

    public static Color Tile(Season season, Chance chance) => Color.Hex(chance.Pick<int>(season.IsPort ? copper : tiles));

    /// <summary>Moves all edges inwards. Null when one of them would vanish.</summary>
    public static Vector2[]? Inset(IReadOnlyList<Vector2> outline, float metres)
    {
        var inner = new Vector2[outline.Count];
        for (int i = 0; i < inner.Length; i++)
        {
            Vector2 before = outline[(i + inner.Length - 1) % inner.Length], at = outline[i],
                after = outline[(i + 1) % inner.Length];
            Vector2 a = Vector2.Normalize(at - before), b = Vector2.Normalize(after - at);
            var normals = new Vector2(-a.Y, a.X) + new Vector2(-b.Y, b.X);
            inner[i] = at + normals * (metres * 2 / normals.LengthSquared());
        }

        for (int i = 0; i < inner.Length; i++)
        {
            int next = (i + 1) % inner.Length;
            if (Vector2.Dot(inner[next] - inner[i], outline[next] - outline[i]) <= 0.5f)
                return null;
        }

        return inner;
    }

    public static void Flat(MeshBuilder mesh, IReadOnlyList<Vector2> outline, float height, Finish finish)
    {
        int first = mesh.Vertices.Length;
        foreach (var corner in outline)
        {
            mesh.Vertex(new Vertex(new Vector3(corner.X, height, corner.Y), Vector3.UnitY,
                finish)
            { Place = corner / PictureWidth });
        }

        for (int i = 2; i < outline.Count; i++)
            mesh.Triangle(first, first + i, first + i - 1);
    }

    /// <summary>Steep sides between two outlines with the same number of corners.</summary>
    public static void Sides(MeshBuilder mesh, IReadOnlyList<Vector2> lower, float bottom, IReadOnlyList<Vector2> upper,
        float top, Finish finish)
    {
        for (int i = 0; i < lower.Count; i++)
        {
            int next = (i + 1) % lower.Count;
            Slope(mesh, finish, At(lower[i], bottom), At(upper[i], top), At(upper[next], top), At(lower[next], bottom));
        }
    }

    /// <summary>Corners clockwise from outside, from the lower left; the upper two may be one.</summary>
    public static void Slope(MeshBuilder mesh, Finish finish, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var along = Vector3.Normalize(d - a);
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        var up = Vector3.Cross(along, normal);
        int first = Corner(a);
        Corner(b);
        Corner(c);
        Corner(d);
        mesh.Triangle(first, first + 1, first + 2);
        mesh.Triangle(first, first + 2, first + 3);

        int Corner(Vector3 at) => mesh.Vertex(new Vertex(at, normal, finish)
        {
            Place = new Vector2(Vector3.Dot(at - a, along), MathF.Abs(Vector3.Dot(at - a, up))) / PictureWidth
        });
    }

    /// <summary>What is flat or has tiles lies under snow.</summary>
    public static Finish InWinter(Finish finish) =>
        finish.Layer is (int)FacadeLayer.Tiles or (int)FacadeLayer.FlatRoof ? HouseLook.Plain(0xF1F5FB) : finish;

    private static Vector3 At(Vector2 place, float height) => new(place.X, height, place.Y);
}
