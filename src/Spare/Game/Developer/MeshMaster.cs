using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>Lays a whole picture over a flat piece, as large as it would be on a screen of the given size.</summary>
public class MeshMaster : Behaviour
{
    private static readonly Vector2[] corners = [new(1, 0), new(0, 0), new(0, 1), new(1, 0), new(0, 1), new(1, 1)];

    /// <summary>Pixels.</summary>
    public Vector2 SizeForPixelPerfect = new(1024, 768);

    /// <summary>A flat one, which sees the piece.</summary>
    public Camera mainCamera = null!;

    /// <summary>The piece is two triangles with corners of their own; a smaller one stays as it is.</summary>
    public void SetMesh()
    {
        if (Object.Get<Model>() is not { Mesh: { } mesh } model)
            return;

        int count = mesh.Vertices.Length;
        Log.Info($"Vertcies Count={count}");
        if (count < corners.Length)
            return;

        var vertices = mesh.Vertices.ToArray();
        for (int i = 0; i < count; i++)
            vertices[i].Place = i < corners.Length ? corners[i] : Vector2.Zero;

        model.Mesh = Mesh.Create(mesh.Name, vertices, mesh.Indices);
    }

    /// <summary>One pixel of the picture covers one of the screen.</summary>
    public void makePixelPerfect()
    {
        if (Object.Get<Model>()?.Material?.Picture is not { } picture)
            return;

        float pixel = 2 * mainCamera.HalfHeight / SizeForPixelPerfect.Y;
        Transform.LocalScale = new Vector3(picture.Width * pixel, picture.Height * pixel, 1);
    }
}
