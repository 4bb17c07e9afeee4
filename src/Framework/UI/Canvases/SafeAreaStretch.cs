using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>
/// Lets an element, mostly a background, reach out of its window over the edges that windows leave free, and a little further.
/// </summary>
public class SafeAreaStretch : Element
{
    public bool alwaysAddSmallPadding = true;
    public float smallPadding = 2;

    protected override void Started()
    {
        Stretch();
        Display.Resized += Stretch;
    }

    protected override void Destroyed() => Display.Resized -= Stretch;

    private void Stretch()
    {
        var free = Core.UI?.IsShrankToSafeArea == true
            ? CanvasUtility.CalculateSafeArea(Object.GetInParents<Window>(inactiveToo: true)?.alternativeCanvas ?? "").Margins
            : default;
        float more = alwaysAddSmallPadding ? smallPadding : 0;
        Area.Fill(new Margins(-free.Left - more, -free.Bottom - more, -free.Right - more, -free.Top - more));
    }
}
