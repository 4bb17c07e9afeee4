using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

public class HideInfoPopup : TutorialBehaviour
{
    protected override void Enter(StatePlayer lesson) => Core.UI.HideWindow(WindowKeys.InfoPopup);
}
