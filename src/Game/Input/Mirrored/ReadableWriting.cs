using System.Runtime.CompilerServices;
using Kerbline.Engine.Drawing;

namespace VirovovIror.Controls;

/// <summary>
/// Turns the writing on the models of this object round while the view is mirrored, so that plates and companies' names still read from
/// left to right. Writing is what has the finish <see cref="Finish.Writing"/>; each line of it stays where it is.
/// </summary>
public sealed class ReadableWriting : MirroredThing
{
    private static readonly PerRun<ConditionalWeakTable<Mesh, Mesh>> turned = new(() => []), originals = new(() => []);

    public static bool IsOn(ReadOnlySpan<Vertex> mesh)
    {
        foreach (ref readonly var vertex in mesh)
        {
            if (vertex.Finish.Writing)
                return true;
        }

        return false;
    }

    public override void Invert(bool mirrored)
    {
        if (Object.Get<Model>() is { } model && (mirrored || IsTurned(model.Mesh)))
            (model.Mesh, model.Levels) = (Choose(model.Mesh, mirrored), Choose(model.Levels, mirrored));
        if (Object.Get<ManyModels>() is { } many && (mirrored || IsTurned(many.Mesh)))
            (many.Mesh, many.Levels) = (Choose(many.Mesh, mirrored), Choose(many.Levels, mirrored));
    }

    private static bool IsTurned(Mesh? mesh) => mesh != null && originals.Value.TryGetValue(mesh, out _);

    private static DetailLevel[] Choose(IReadOnlyList<DetailLevel> levels, bool mirrored) =>
        [.. levels.Select(level => level with { Mesh = Choose(level.Mesh, mirrored) })];

    private static Mesh? Choose(Mesh? mesh, bool mirrored)
    {
        if (mesh == null)
            return null;
        if (originals.Value.TryGetValue(mesh, out var original))
            return mirrored ? mesh : original;
        if (!mirrored)
            return mesh;
        if (turned.Value.TryGetValue(mesh, out var known))
            return known;

        var made = new LateMesh(mesh, () => Turn(mesh)) { Name = mesh.Name };
        turned.Value.Add(mesh, made);
        originals.Value.Add(made, mesh);
        return made;
    }

    private static Mesh Turn(Mesh mesh)
    {
        var copy = mesh.Copy();
        var vertices = copy.EditVertices();
        int[][] lines = [.. Lines(vertices.ToArray())];
        if (lines.Length == 0)
            return mesh;

        foreach (int[] line in lines)
        {
            var along = Along(vertices[line[0]]);
            float from = Vector3.Dot(vertices[line[0]].Position, along), to = Vector3.Dot(vertices[line[^1]].Position, along);
            foreach (int corner in line)
                vertices[corner].Position += along * (from + to - 2 * Vector3.Dot(vertices[corner].Position, along));
        }

        // What was mirrored would show its back.
        var corners = copy.EditIndices();
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            if (vertices[corners[i]].Finish.Writing)
                (corners[i], corners[i + 1]) = (corners[i + 1], corners[i]);
        }

        return copy;
    }

    /// <summary>Corners of each line of writing, from one end to the other: the houses of a whole street may be one mesh.</summary>
    private static IEnumerable<int[]> Lines(Vertex[] vertices)
    {
        const float betweenWalls = 0.3f, betweenLines = 1.5f; // metres
        return from side in Enumerable.Range(0, vertices.Length).Where(i => vertices[i].Finish.Writing).GroupBy(i => SideOf(vertices[i]))
               from wall in Split([.. side], i => Vector3.Dot(vertices[i].Position, vertices[i].Normal), betweenWalls)
               from line in Split(wall, i => Vector3.Dot(vertices[i].Position, Along(vertices[i])), betweenLines)
               select line;
    }

    /// <summary>In the order of their places, parted where nothing lies between two of them for so many metres.</summary>
    private static IEnumerable<int[]> Split(int[] corners, Func<int, float> place, float gap)
    {
        float[] places = Array.ConvertAll(corners, corner => place(corner));
        Array.Sort(places, corners);
        int start = 0;
        for (int i = 1; i <= corners.Length; i++)
        {
            if (i < corners.Length && places[i] - places[i - 1] < gap)
                continue;

            yield return corners[start..i];
            start = i;
        }
    }

    /// <summary>Sideways, as a reader sees it.</summary>
    private static Vector3 Along(in Vertex vertex)
    {
        var normal = vertex.Normal;
        var level = new Vector3(normal.Z, 0, -normal.X);
        return level.LengthSquared() > 1e-6f ? Vector3.Normalize(level) : Vector3.UnitX;
    }

    /// <summary>One of eight directions that it faces.</summary>
    private static int SideOf(in Vertex vertex) => (int)MathF.Round(MathF.Atan2(vertex.Normal.X, vertex.Normal.Z) / (MathF.PI / 4)) & 7;
}
