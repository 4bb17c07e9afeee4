namespace Kerbline.Engine.Drawing;

/// <summary>The one kind of <see cref="Mesh"/>: arrays here, a packed copy on the graphics card.</summary>
internal sealed class TriangleMesh : Mesh
{
    private readonly Vertex[] vertices;
    private readonly int[] indices;
    private readonly int[] partEnds;
    private Bounds bounds;
    private int vertexCount, indexCount;

    public TriangleMesh(string name, Vertex[] vertices, int[] indices, int[] partEnds, bool isLive)
    {
        Name = name;
        this.vertices = vertices;
        this.indices = indices;
        this.partEnds = partEnds;
        IsLive = isLive;
        if (isLive)
            return;

        (vertexCount, indexCount) = (vertices.Length, indices.Length);
        Measure();
    }

    /// <summary>It will change often.</summary>
    public bool IsLive { get; }

    /// <summary>Nothing on it shines, which saves the shaders half the work.</summary>
    public bool IsMatte { get; private set; }

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    /// <summary>The oldest version from which only <see cref="ChangedVertices"/> differ.</summary>
    public int VersionOfIndices { get; private set; }

    /// <summary>Since the last upload; the graphics card's copy empties it.</summary>
    public Range ChangedVertices { get; set; }

    public override int PartCount => Math.Max(partEnds.Length, 1);

    public override Bounds Bounds => bounds;

    public override ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);

    public override ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    /// <summary>Place of a part's indices.</summary>
    public (int Start, int Count) Part(int part)
    {
        if (partEnds.Length == 0)
            return (0, indexCount);

        int start = part == 0 ? 0 : partEnds[part - 1];
        return (start, Math.Max(Math.Min(partEnds[part], indexCount) - start, 0));
    }

    /// <summary>Place of the indices behind all parts, see <see cref="Finish.Letter"/>.</summary>
    public (int Start, int Count) Letters
    {
        get
        {
            int start = partEnds.Length == 0 ? indexCount : Math.Min(partEnds[^1], indexCount);
            return (start, indexCount - start);
        }
    }

    public override Span<Vertex> EditVertices() => vertices;

    public override Span<int> EditIndices() => indices;

    public override void Changed(int vertexCount, int indexCount)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)vertexCount, (uint)vertices.Length);
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)indexCount, (uint)indices.Length);
        foreach (int index in indices.AsSpan(0, indexCount))
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)vertexCount, nameof(vertexCount));

        (this.vertexCount, this.indexCount) = (vertexCount, indexCount);
        ChangedVertices = 0..vertexCount;
        VersionOfIndices = ++Version;
        Measure();
    }

    public override void Changed(Range vertices)
    {
        var (start, length) = vertices.GetOffsetAndLength(vertexCount);
        if (length == 0)
            return;

        var (oldStart, oldLength) = ChangedVertices.GetOffsetAndLength(vertexCount);
        if (oldLength > 0)
            ChangedVertices = Math.Min(start, oldStart)..Math.Max(start + length, oldStart + oldLength);
        else
            ChangedVertices = start..(start + length);

        Version++;
        Measure();
    }

    public override void RecomputeNormals()
    {
        var used = vertices.AsSpan(0, vertexCount);
        foreach (ref var vertex in used)
            vertex.Normal = Vector3.Zero;

        for (int i = 0; i + 2 < indexCount; i += 3)
        {
            ref var a = ref used[indices[i]];
            ref var b = ref used[indices[i + 1]];
            ref var c = ref used[indices[i + 2]];
            // Its length is twice the area, so that large triangles count more.
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            a.Normal += normal;
            b.Normal += normal;
            c.Normal += normal;
        }

        foreach (ref var vertex in used)
        {
            float length = vertex.Normal.Length();
            vertex.Normal = length > 0 ? vertex.Normal / length : Vector3.UnitY;
        }

        ChangedVertices = 0..vertexCount;
        Version++;
    }

    public override Mesh Copy()
    {
        var copy = new TriangleMesh(Name, [.. vertices], [.. indices], [.. partEnds], IsLive) { Weights = Weights };
        (copy.vertexCount, copy.indexCount, copy.bounds, copy.IsMatte) = (vertexCount, indexCount, bounds, IsMatte);
        return copy;
    }

    private void Measure()
    {
        if (vertexCount == 0)
        {
            bounds = default;
            return;
        }

        var min = vertices[0].Position;
        var max = min;
        IsMatte = true;
        foreach (ref readonly var vertex in vertices.AsSpan(0, vertexCount))
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
            IsMatte &= vertex.Finish.Gloss <= 0;
        }

        bounds = Bounds.FromCorners(min, max);
    }
}
