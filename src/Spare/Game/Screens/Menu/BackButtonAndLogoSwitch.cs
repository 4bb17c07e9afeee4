using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Swaps a logo and a back button on the screen whenever a window comes or goes.</summary>
public class BackButtonAndLogoSwitch : Behaviour
{
    public Effect? logo;
    public Effect? backButton;

    protected override void Created()
    {
        Core.UI.WindowWillShow += HandleWillShow;
        Core.UI.WindowWillHide += HandleWillHide;
        logo?.SetProgress(1);
        backButton?.SetProgress(0);
    }

    protected override void Destroyed()
    {
        Core.UI.WindowWillShow -= HandleWillShow;
        Core.UI.WindowWillHide -= HandleWillHide;
    }

    private void HandleWillShow(IWindow window)
    {
        logo?.Play();
        backButton?.PlayReverse();
    }

    private void HandleWillHide(IWindow window)
    {
        logo?.PlayReverse();
        backButton?.Play();
    }
}
