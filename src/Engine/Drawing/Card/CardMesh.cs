using System.Buffers;
using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>The copy of a mesh on the graphics card.</summary>
internal sealed unsafe class CardMesh
{
    private readonly GraphicsCard card;
    private readonly uint array, vertices, indices;
    private readonly BufferUsageARB usage;
    private int version = -1;
    private int vertexRoom;

    public CardMesh(GraphicsCard card, bool isLive)
    {
        this.card = card;
        usage = isLive ? BufferUsageARB.DynamicDraw : BufferUsageARB.StaticDraw;
        var gl = card.Gl;
        (array, vertices, indices) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        uint size = (uint)sizeof(PackedVertex);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.Byte, true, size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        gl.VertexAttribPointer(4, 2, VertexAttribPointerType.HalfFloat, false, size, (void*)24);
        for (uint place = 0; place <= 11; place++)
            gl.EnableVertexAttribArray(place);
        for (uint place = 5; place <= 11; place++)
            gl.VertexAttribDivisor(place, 1);

        PointToCopies(0);
    }

    ~CardMesh()
    {
        var (array, vertices, indices) = (this.array, this.vertices, this.indices);
        card.RemoveLater(gl =>
        {
            gl.DeleteVertexArray(array);
            gl.DeleteBuffer(vertices);
            gl.DeleteBuffer(indices);
        });
    }

    /// <summary>Brings changes over; does nothing when there are none.</summary>
    public void Update(TriangleMesh mesh)
    {
        if (version == mesh.Version)
            return;

        var gl = card.Gl;
        gl.BindVertexArray(array);
        if (version < mesh.VersionOfIndices)
        {
            var all = mesh.Indices;
            fixed (int* start = all)
                gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(all.Length * sizeof(int)), start, usage);
        }

        var (first, count) = vertexRoom >= mesh.Vertices.Length && version >= 0
            ? mesh.ChangedVertices.GetOffsetAndLength(mesh.Vertices.Length)
            : (0, mesh.Vertices.Length);
        var packed = ArrayPool<PackedVertex>.Shared.Rent(count);
        var changed = mesh.Vertices.Slice(first, count);
        for (int i = 0; i < changed.Length; i++)
            packed[i] = new PackedVertex(changed[i]);

        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        fixed (PackedVertex* start = packed)
        {
            nuint size = (nuint)(count * sizeof(PackedVertex));
            if (first == 0 && count == mesh.Vertices.Length)
                gl.BufferData(BufferTargetARB.ArrayBuffer, size, start, usage);
            else
                gl.BufferSubData(BufferTargetARB.ArrayBuffer, first * sizeof(PackedVertex), size, start);
        }

        ArrayPool<PackedVertex>.Shared.Return(packed);
        vertexRoom = Math.Max(first + count, first == 0 ? 0 : vertexRoom);
        version = mesh.Version;
        mesh.ChangedVertices = default;
    }

    /// <param name="firstCopy">Place in <see cref="GraphicsCard.Copies"/>.</param>
    public void Draw(int firstIndex, int indexCount, int firstCopy, int copyCount)
    {
        var gl = card.Gl;
        gl.BindVertexArray(array);
        var start = (void*)(firstIndex * sizeof(int));
        if (card.HasFirstCopy)
        {
            gl.DrawElementsInstancedBaseInstance(
                PrimitiveType.Triangles, (uint)indexCount, DrawElementsType.UnsignedInt, start, (uint)copyCount, (uint)firstCopy);
            return;
        }

        PointToCopies(firstCopy);
        gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)indexCount, DrawElementsType.UnsignedInt, start, (uint)copyCount);
    }

    private void PointToCopies(int first)
    {
        var gl = card.Gl;
        uint size = (uint)sizeof(Placing);
        nint start = (nint)first * sizeof(Placing);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, card.Copies);
        for (uint row = 0; row < 3; row++)
            gl.VertexAttribPointer(5 + row, 4, VertexAttribPointerType.Float, false, size, (void*)(start + 16 * row));
        for (uint part = 0; part < 4; part++)
            gl.VertexAttribPointer(8 + part, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)(start + 48 + 4 * part));
    }
}
