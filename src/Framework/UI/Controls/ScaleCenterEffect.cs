using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>On an element of a <see cref="ScrollRectSnap"/>: it is smaller the farther it stands from the middle.</summary>
public class ScaleCenterEffect : Element
{
    /// <summary>Null: the element keeps its room in the row.</summary>
    public LayoutSize? layoutElement;

    /// <summary>Far from the middle.</summary>
    public float scaleValue = 0.75f;

    /// <summary>Its width in the row follows its scale.</summary>
    public bool useLayout = true;

    /// <summary>Squared units from the middle at which the far scale is reached.</summary>
    public float magnitudeRange = 60000;

    /// <summary>Squared units up to which the scale is 1.</summary>
    public float threshold = 100;

    private ScrollRectSnap? snap;
    private float width;

    protected override void Created()
    {
        width = layoutElement?.Least.X ?? 0;
        snap = Object.GetInParents<ScrollRectSnap>(inactiveToo: true);
        snap?.updateElement += OnCenterEffect;
        SetScale(scaleValue);
    }

    protected override void Destroyed() => snap?.updateElement -= OnCenterEffect;

    protected virtual void OnCenterEffect(Area? center)
    {
        float way = snap!.WayFromCenter(Area);
        SetScale(Velmorin.Utils.TransformedLerp(threshold, magnitudeRange, 1, scaleValue, way * way, clampInput: true));
    }

    private void SetScale(float scale)
    {
        if (Transform.LocalScale.X == scale)
            return;

        Transform.LocalScale = new Vector3(scale);
        if (!useLayout || layoutElement == null)
            return;

        layoutElement.Least = layoutElement.Least with { X = scale * width };
        layoutElement.Preferred = layoutElement.Preferred with { X = scale * width };
    }
}
