using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>What lies behind the screens.</summary>
public class BackgroundHudWindow : HudWindow
{
    public Widget? image;

    /// <summary>Without its picture the next time; then as usual again.</summary>
    [Copied(false)] public bool hideImage;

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
