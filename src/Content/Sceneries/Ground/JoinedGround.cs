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
        var vertices = mesh.Vertices;
        using var twins = new Twins(vertices.Length);
        int[] places = new int[vertices.Length];
        var keys = new Key[vertices.Length];
        var corners = new List<Vertex>(vertices.Length / 2);
        for (int i = 0; i < places.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            var key = new Key(vertex);
            int number = key.Number, twin = twins.Find(number);
            while (twin >= 0 && !(keys[twin] == key && corners[twin].Finish == vertex.Finish && corners[twin].Place == vertex.Place))
                twin = twins.FindNext(twin);
            if (twin < 0)
            {
                twin = corners.Count;
                keys[twin] = key;
                corners.Add(vertex);
                twins.Add(number, twin);
            }

            places[i] = twin;
        }

        int[] triangles = new int[mesh.Indices.Length];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = places[mesh.Indices[i]];

        return Mesh.Create(mesh.Name, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(corners), triangles);
    }

    private readonly record struct Key(int X, int Y, int Z, int Look)
    {
        public Key(in Vertex vertex) : this((int)MathF.Round(vertex.Position.X * Fineness), (int)MathF.Round(vertex.Position.Y * Fineness),
            (int)MathF.Round(vertex.Position.Z * Fineness), LookOf(vertex))
        {
        }

        public int Number => HashCode.Combine(X, Y, Z, Look);

        /// <summary>What stands upright is told apart by its direction.</summary>
        private static int LookOf(in Vertex vertex)
        {
            int side = vertex.Normal.Y > Level ? 0 : 1 + (int)MathF.Round(MathF.Atan2(vertex.Normal.X, vertex.Normal.Z) * 8);
            return side * 1000 + (int)MathF.Round(vertex.Daylight * 100);
        }
    }
}
