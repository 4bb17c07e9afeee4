namespace Kerbline.Engine.Drawing;

/// <summary>
/// Collects the meshes of one picture. Whatever has the same mesh and material goes to the graphics card in one call, so adding
/// the copies one by one costs nothing more. Allocates only while it grows.
/// </summary>
internal sealed class DrawList
{
    /// <summary>The camera's place and axes; also while its shadow map is drawn.</summary>
    public Vector3 Eye { get; private set; }

    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    public Vector3 Forward { get; private set; }

    /// <summary>The picture shows only which places the sun reaches. Glows, marks and see-through things stay out.</summary>
    public bool ForShadow { get; private set; }

    /// <summary>Width of one pixel at a place, in metres.</summary>
    public float PixelWidth(Vector3 place) => throw new NotImplementedException();

    /// <summary>For things that hold many small ones; the box of the whole thing was tested before.</summary>
    public bool Sees(Vector3 centre, float radius) => throw new NotImplementedException();

    /// <summary>The mesh for the distance between eye and place, see <see cref="Model.Levels"/>.</summary>
    public Mesh? Choose(Mesh? finest, IReadOnlyList<DetailLevel> levels, Vector3 place) => throw new NotImplementedException();

    /// <param name="materials">One for each part of the mesh; missing ones repeat the last. The list must be there until the picture is drawn.</param>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, in Placing copy) => throw new NotImplementedException();

    /// <summary>Many copies in one go, drawn in this order.</summary>
    public void Add(Mesh mesh, IReadOnlyList<Material> materials, ReadOnlySpan<Placing> copies) =>
        throw new NotImplementedException();

    /// <summary>A soft round shine that faces the camera.</summary>
    /// <param name="color">Linear light that is added in the middle.</param>
    public void AddShine(Vector3 place, float radius, Vector3 color) => throw new NotImplementedException();

    /// <summary>A dark patch with soft edges, level in the axes of the matrix.</summary>
    public void AddSoftShadow(in Matrix4x4 toWorld, Vector2 size, float edge, float darkness) => throw new NotImplementedException();
}
