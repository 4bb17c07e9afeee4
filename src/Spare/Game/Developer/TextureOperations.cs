using System.Globalization;
using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>Flat pieces with a part of a larger picture, and what is in their meshes.</summary>
public class TextureOperations : Behaviour
{
    private const string end = " --- --- --- ";

    // Part of the picture that the piece of type 0 takes.
    private const float top = 1, bottom = 0.375f, tiling = 0.325f;

    public static TextureOperations? instance => World.Single<TextureOperations>();

    /// <summary>In place.</summary>
    public static Vector2[] MoveUvByOffset(Vector2[] actUv, Vector2 uvOffset)
    {
        foreach (ref var place in actUv.AsSpan())
            place += uvOffset;

        return actUv;
    }

    /// <summary>In place.</summary>
    public Vector2[] ScaleUv(Vector2[] actUv, float scale)
    {
        foreach (ref var place in actUv.AsSpan())
            place *= scale;

        return actUv;
    }

    /// <param name="type">Only 0 is known; others give nothing.</param>
    public static Vector2 TilingToAtlasElementOfType(int type)
    {
        if (type != 0)
            return Vector2.Zero;

        var share = new Vector2(1, tiling);
        Log.Info("TILING VECTOR: " + Write(share.X, share.Y));
        return share;
    }

    /// <param name="type">Only 0 is known; others give a mesh without triangles.</param>
    public static Mesh CreateMeshOfType(int type) => type == 0
        ? Mesh.Create("Quad", [Corner(0, top), Corner(1, top), Corner(1, bottom), Corner(0, bottom)], [0, 1, 2, 2, 3, 0])
        : Mesh.Create("Empty", [], []);

    public Model CreateMeshFilterOfType(int type) => new SceneObject("Piece").Add<Model>(model => model.Mesh = CreateMeshOfType(type));

    public static void DebugMeshVerticles(Mesh mesh) => Tell(
        $"Mesh: {mesh.Name} verticles:", mesh.Vertices.ToArray().Select(vertex => Write(vertex.Position.X, vertex.Position.Y, vertex.Position.Z)));

    public static void DebugMeshTriangles(Mesh mesh) => Tell($"Mesh: {mesh.Name} triangles:", mesh.Indices.ToArray().Select(index => $"{index}"));

    public static void DebugMeshUv(Mesh mesh)
    {
        Log.Info("UVUVUVUVUVUUVUV");
        Tell("uv:", mesh.Vertices.ToArray().Select(vertex => Write(vertex.Place.X, vertex.Place.Y)));
    }

    private static Vertex Corner(float x, float y) => new(new Vector3(x, y, 0), -Vector3.UnitZ, default) { Place = new Vector2(x, y) };

    private static void Tell(string head, IEnumerable<string> lines)
    {
        foreach (string line in (string[])[head, .. lines, end])
            Log.Info(line);
    }

    private static string Write(params float[] values) =>
        $"({string.Join(", ", values.Select(value => value.ToString("F1", CultureInfo.InvariantCulture)))})";
}
