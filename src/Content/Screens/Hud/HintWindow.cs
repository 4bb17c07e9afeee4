using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Knows the keys that a hint may name, see <see cref="KeyNames"/>.</summary>
public sealed class HintWindow : PopupHUD
{
    public override void ShowMessage(string headerKey, string infoKey, bool autoHide)
    {
        info?.SetParameters(KeyNames.Now());
        base.ShowMessage(headerKey, infoKey, autoHide);
    }
}
