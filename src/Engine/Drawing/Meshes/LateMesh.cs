namespace Kerbline.Engine.Drawing;

/// <summary>
/// A mesh that is made beside the game as soon as a picture wants it; until then another one serves. Who reads its triangles before
/// that waits for them.
/// </summary>
/// <param name="meanwhile">May look finer.</param>
/// <param name="make">Runs once, on any thread.</param>
public sealed class LateMesh(Mesh meanwhile, Func<Mesh> make) : Mesh
{
    private readonly Lazy<TriangleMesh> made = new(() => make().Made);
    private Operation<TriangleMesh>? making;
    private TriangleMesh? ready;

    public override int PartCount => Made.PartCount;

    public override Bounds Bounds => Made.Bounds;

    public override ReadOnlySpan<Vertex> Vertices => Made.Vertices;

    public override ReadOnlySpan<int> Indices => Made.Indices;

    internal override TriangleMesh Made => made.Value;

    internal override TriangleMesh Drawn
    {
        get
        {
            if (ready != null)
                return ready;

            if (!made.IsValueCreated)
            {
                making ??= Background.Run(_ => made.Value);
                return meanwhile.Drawn;
            }

            ready = made.Value;
            ready.Name = Name;
            return ready;
        }
    }

    public override Span<Vertex> EditVertices() => Made.EditVertices();

    public override Span<int> EditIndices() => Made.EditIndices();

    public override void Changed(int vertexCount, int indexCount) => Made.Changed(vertexCount, indexCount);

    public override void Changed(Range vertices) => Made.Changed(vertices);

    public override void RecomputeNormals() => Made.RecomputeNormals();

    public override Mesh Copy() => Made.Copy();
}
