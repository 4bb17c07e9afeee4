using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace PM;

/// <summary>Knows how much room its object takes.</summary>
public sealed class BoundsObjectPMGUI : Component
{
    public enum BoundsCalculation
    {
        AllRenderers = 0,
        MainRenderer = 1,
        SelectedRenderers = 2,
        MainCollider = 3,
        BoundsObjects = 4,
    }

    public BoundsCalculation boundsMode;
    public Model[] renderers = [];
    public BoundsObjectPMGUI[] boundsObjects = [];

    /// <summary>Measured anew each time. Empty where there is nothing to measure.</summary>
    public Bounds Bounds => boundsMode switch
    {
        BoundsCalculation.MainRenderer => Object.Get<Model>()?.Bounds ?? default,
        BoundsCalculation.SelectedRenderers => UtilPMGUI.CalculateObjectBounds(renderers),
        BoundsCalculation.MainCollider => Object.Get<Collider>()?.Bounds ?? default,
        BoundsCalculation.BoundsObjects => boundsObjects.Select(part => part.Bounds).Aggregate(default(Bounds), Join),
        _ => UtilPMGUI.CalculateObjectBounds(Object)
    };

    /// <summary>From the middle of that room to the object's own point.</summary>
    public Vector3 TransformOffset => Bounds is var bounds && bounds == default ? Vector3.Zero : (Transform.Position - bounds.Centre) with { Z = 0 };

    private static Bounds Join(Bounds all, Bounds part) => all == default ? part : all.Including(part);
}
