using System.Runtime.CompilerServices;
using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Physics;

/// <summary>Forms made from meshes, so that a hundred equal houses are worked out once. They go with their mesh.</summary>
internal sealed class MeshForms
{
    private readonly ConditionalWeakTable<Mesh, Dictionary<(Vector3 Scale, bool IsHull), ShapeForm>> known = [];

    public ShapeForm Triangles(Mesh? mesh, Vector3 scale) => Find(mesh, scale, false);

    public ShapeForm Hull(Mesh? mesh, Vector3 scale) => Find(mesh, scale, true);

    /// <summary>The mesh has changed.</summary>
    public void Forget(Mesh mesh) => known.Remove(mesh);

    private ShapeForm Find(Mesh? mesh, Vector3 scale, bool isHull)
    {
        if (mesh.Alive() == null)
            return ShapeForm.None;

        var forms = known.GetValue(mesh!, static _ => []);
        if (!forms.TryGetValue((scale, isHull), out var form))
            forms[(scale, isHull)] = form = Make(mesh!, scale, isHull);

        return form;
    }

    private static ShapeForm Make(Mesh mesh, Vector3 scale, bool isHull)
    {
        var points = new Vector3[mesh.Vertices.Length];
        for (int i = 0; i < points.Length; i++)
            points[i] = mesh.Vertices[i].Position * scale;

        if (isHull)
            return ShapeForm.Hull(points);

        int[] indices = mesh.Indices[..mesh.Made.Letters.Start].ToArray();
        if (scale.X * scale.Y * scale.Z < 0)
        {
            // Mirrored: the corners would run the wrong way round.
            for (int i = 0; i + 2 < indices.Length; i += 3)
                (indices[i + 1], indices[i + 2]) = (indices[i + 2], indices[i + 1]);
        }

        int[] parts = mesh is TriangleMesh { PartCount: > 1 } own
            ? [.. Enumerable.Range(0, own.PartCount).Select(part => own.Part(part).Count)]
            : [];
        return ShapeForm.Mesh(points, indices, parts);
    }
}
