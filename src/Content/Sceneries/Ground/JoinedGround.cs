using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// Lets neighbouring triangles of the ground share their corners, which halves the work of drawing them. Slopes look smoother for it,
/// kerbs and walls keep their edges.
/// </summary>
internal static class JoinedGround
{
    /// <summary>Steps a metre; nearer corners are one.</summary>
    private const float Fineness = 500;

    /// <summary>Height of the normal of what counts as level ground.</summary>
    private const float Level = 0.8f;

    public static Mesh Make(Mesh mesh)
    {
        var corners = new List<Vertex>(mesh.Vertices.Length / 2);
        var places = new int[mesh.Vertices.Length];
        var known = new Dictionary<(int, int, int, Finish, int), int>(mesh.Vertices.Length / 2);
        for (int i = 0; i < places.Length; i++)
        {
            var vertex = mesh.Vertices[i];
            var at = vertex.Position * Fineness;
            // What stands upright is told apart by its direction.
            int side = vertex.Normal.Y > Level ? 0 : 1 + (int)MathF.Round(MathF.Atan2(vertex.Normal.X, vertex.Normal.Z) * 8);
            var key = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y), (int)MathF.Round(at.Z), vertex.Finish,
                side * 1000 + (int)MathF.Round(vertex.Daylight * 100));
            if (known.TryGetValue(key, out places[i]))
                continue;

            known[key] = places[i] = corners.Count;
            corners.Add(vertex);
        }

        var triangles = new int[mesh.Indices.Length];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = places[mesh.Indices[i]];

        return Mesh.Create(mesh.Name, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(corners), triangles);
    }
}
