using Kerbline.Engine.Drawing;

namespace PM;

// Meshes and pictures.
public static partial class UtilPMGUI
{
    /// <summary>A flat card that faces the widgets' camera, for its pictures and grounds. Ten are one unit of the world.</summary>
    public static Mesh PrepareMesh(float meshWidth, float meshHeight)
    {
        const float unit = 0.1f;
        float x = meshWidth * unit / 2, y = meshHeight * unit / 2;
        var builder = new MeshBuilder();
        builder.Quad(new Vector3(-x, -y, 0), new Vector3(x, -y, 0), new Vector3(x, y, 0), new Vector3(-x, y, 0));
        return builder.Build(FormattableString.Invariant($"plane{meshWidth}x{meshHeight}"));
    }

    /// <summary>Can be changed without the first one.</summary>
    public static Mesh CreateMeshCopy(Mesh mesh) => mesh.Copy();

    /// <summary>One colour everywhere.</summary>
    public static void SetMeshColors(Mesh mesh, Color color)
    {
        foreach (ref var vertex in mesh.EditVertices())
            vertex.Finish = vertex.Finish with { Color = color };

        mesh.Changed(..);
    }

    /// <summary>A smooth copy of another size.</summary>
    public static Picture ResizeTexture(Picture texture, int width, int height) =>
        Picture.Paint(width, height, painter => painter.Picture(texture, new Rect(0, 0, width, height), Color.White));
}
