using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Knows the keys and sides that a hint may name, see <see cref="HintWords"/>.</summary>
public sealed class HintWindow : PopupHUD
{
    public override void ShowMessage(string headerKey, string infoKey, bool autoHide)
    {
        info?.SetParameters(HintWords.Now());
        base.ShowMessage(headerKey, infoKey, autoHide);
    }

    /// <summary>What was said on the way does not matter any more when the vehicle has parked.</summary>
    protected override void Initialize()
    {
        base.Initialize();
        if (GameManager.Instance is { } level)
            Listen(() => level.EndGameAnimationStarted += HideWithoutTransition, () => level.EndGameAnimationStarted -= HideWithoutTransition);
    }
}
