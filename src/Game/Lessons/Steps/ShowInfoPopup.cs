using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Says something beside the road.</summary>
public class ShowInfoPopup : TutorialBehaviour
{
    // Texts by key; an empty one leaves its line out.
    public string headerKey = "";
    public string infoMessageKey = "";
    public bool autoHide = true;

    public override void DestroyData() => Core.UI?.GetWindow(WindowKeys.InfoPopup)?.Hide();

    protected override void Enter(StatePlayer lesson)
    {
        if (Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup) is not { } popup)
            return;

        popup.HideWithoutTransition(); // the last words may still be there
        popup.ShowMessage(headerKey, infoMessageKey, autoHide);
    }
}
