using Kerbline.Engine.Drawing;

namespace PM;

/// <summary>What the widgets of the outside layer share.</summary>
public static class UtilPMGUI
{
    /// <summary>With all that hangs below it.</summary>
    public static void MoveToLayer(Transform root, int layer)
    {
        root.Object.Layer = layer;
        for (int i = 0; i < root.ChildCount; i++)
            MoveToLayer(root.Child(i), layer);
    }

    /// <summary>Around all models of the object and below it; empty without any.</summary>
    public static Bounds CalculateObjectBounds(SceneObject target) => CalculateObjectBounds(target.GetAllInChildren<Model>());

    public static Bounds CalculateObjectBounds(IReadOnlyList<Model> renderers)
    {
        Bounds? all = null;
        foreach (var model in renderers)
        {
            if (model.Alive()?.Bounds is { } bounds && bounds != default)
                all = all?.Including(bounds) ?? bounds;
        }

        return all ?? default;
    }

    /// <summary>0 counts as positive.</summary>
    public static float Sign(float value) => value < 0 ? -1 : 1;

    /// <summary>A flat card that faces the widgets' camera, for its pictures and grounds.</summary>
    public static Mesh PrepareMesh(float meshWidth, float meshHeight)
    {
        float x = meshWidth / 2, y = meshHeight / 2;
        var builder = new MeshBuilder();
        builder.Quad(new Vector3(-x, -y, 0), new Vector3(x, -y, 0), new Vector3(x, y, 0), new Vector3(-x, y, 0));
        return builder.Build($"plane{meshWidth}x{meshHeight}");
    }
}
