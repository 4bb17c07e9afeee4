using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>What lies behind the screens. It covers the world, which is not drawn meanwhile.</summary>
public class BackgroundHudWindow : HudWindow
{
    public Widget? image;

    /// <summary>Without its picture the next time; then as usual again.</summary>
    [Copied(false)] public bool hideImage;

    protected override void Frame()
    {
        base.Frame();
        Camera.WindowIsCovered = IsVisible && !IsInTransition;
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        Camera.WindowIsCovered = false;
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        image?.Enabled = !hideImage;
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        hideImage = false;
    }
}
