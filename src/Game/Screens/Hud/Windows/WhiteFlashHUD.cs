using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>A flash: goes as soon as it has come.</summary>
public class WhiteFlashHUD : HudWindow
{
    protected override void OnShown()
    {
        base.OnShown();
        Hide();
    }
}
