namespace Kerbline.Engine.Drawing;

/// <summary>A mesh bent by bones: a copy of its own whose vertices are moved once a frame, when something shows it.</summary>
internal sealed class Skin
{
    private readonly TriangleMesh mesh;
    private long frame = -1;

    public Skin(Mesh original)
    {
        Original = original;
        mesh = original.Copy().Made;
    }

    public Mesh Original { get; }

    /// <param name="bones">From the mesh's own pose to the present one, both in the axes of the model.</param>
    public Mesh Bend(ReadOnlySpan<Matrix4x4> bones, long frame)
    {
        if (this.frame == frame)
            return mesh;

        this.frame = frame;
        var weights = Original.Weights;
        var from = Original.Vertices;
        var to = mesh.EditVertices();
        for (int i = 0; i < from.Length && i < weights.Count; i++)
        {
            var weight = weights[i];
            var move = bones[weight.Bone0] * weight.Share0;
            if (weight.Share1 > 0)
                move += bones[weight.Bone1] * weight.Share1;
            if (weight.Share2 > 0)
                move += bones[weight.Bone2] * weight.Share2;
            if (weight.Share3 > 0)
                move += bones[weight.Bone3] * weight.Share3;

            to[i].Position = Vector3.Transform(from[i].Position, move);
            to[i].Normal = Vector3.TransformNormal(from[i].Normal, move);
        }

        mesh.Changed(..from.Length);
        return mesh;
    }
}
