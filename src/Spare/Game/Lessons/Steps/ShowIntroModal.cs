using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Says something that the player has to confirm.</summary>
public class ShowIntroModal : TutorialBehaviour
{
    public string headerKey = "";
    public string infoMessageKey = "";

    public override void DestroyData() => Core.UI?.GetWindow(WindowKeys.Intro)?.Hide();

    protected override void Enter(StatePlayer lesson) =>
        Core.UI.GetWindow<IntroModal>(WindowKeys.Intro)?.Show(headerKey, infoMessageKey);
}
