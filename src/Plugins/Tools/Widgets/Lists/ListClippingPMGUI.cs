using Kerbline.Engine.Drawing;

namespace PM;

/// <summary>Cuts off what sticks out of a list's visible area. The surfaces must be flat ones, and belong to this list alone.</summary>
public sealed class ListClippingPMGUI : Behaviour
{
    public SlideListPMGUI? list;
    public IReadOnlyList<Material> elementMaterials = [];

    /// <summary>What the surfaces call the area that they keep to.</summary>
    public string shaderPropertyName = "_ClipRect";

    private Vector4 lastVector;

    protected override void LateFrame()
    {
        if (list.Alive() is not { } shown)
            return;

        var middle = shown.Transform.Position;
        var area = new Vector4(middle.X, middle.Y, shown.VisibleArea.X, shown.VisibleArea.Y);
        if (area == lastVector)
            return;

        lastVector = area;
        foreach (var material in elementMaterials)
            material.Set(shaderPropertyName, area);
    }
}
