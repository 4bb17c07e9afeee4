using System.Runtime.CompilerServices;
using Kerbline.Engine.Drawing;

namespace VirovovIror.Controls;

/// <summary>
/// Turns the writing on the models of this object round while the view is mirrored, so that plates and companies' names still read from
/// left to right. Writing is what has the finish <see cref="Finish.Writing"/>; each side of a thing carries one line of it.
/// </summary>
public sealed class ReadableWriting : MirroredThing
{
    private static readonly PerRun<ConditionalWeakTable<Mesh, Mesh>> turned = new(() => []), originals = new(() => []);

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
        var lines = new Dictionary<int, (float From, float To)>();
        foreach (ref var vertex in vertices)
        {
            if (!vertex.Finish.Writing)
                continue;

            float place = Vector3.Dot(vertex.Position, Along(vertex));
            var (from, to) = lines.GetValueOrDefault(SideOf(vertex), (place, place));
            lines[SideOf(vertex)] = (Math.Min(from, place), Math.Max(to, place));
        }

        if (lines.Count == 0)
            return mesh;

        foreach (ref var vertex in vertices)
        {
            if (!vertex.Finish.Writing)
                continue;

            var (from, to) = lines[SideOf(vertex)];
            var along = Along(vertex);
            vertex.Position += along * (from + to - 2 * Vector3.Dot(vertex.Position, along));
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
