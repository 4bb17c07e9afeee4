using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Knows the keys and sides that the words before a lesson may name, see <see cref="HintWords"/>.</summary>
public sealed class LessonWords : IntroModal
{
    protected override void OnWillShow()
    {
        base.OnWillShow();
        messageLabel.SetParameters(HintWords.Now());
    }
}
