using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Lets something in the menu's scene rest while the selection covers all of it.</summary>
public class HideOutsideOfMainMenu : Behaviour
{
    /// <summary>Not the object of this component.</summary>
    public SceneObject cpHolder = null!;

    public void HideCP() => cpHolder.Alive()?.Active = false;

    public void ShowCP() => cpHolder.Alive()?.Active = true;

    protected override void Started()
    {
        Core.UI.WindowWillShow += HandleWindowShown;
        Core.UI.WindowHidden += HandleWindowHidden;
    }

    protected override void Destroyed()
    {
        Core.UI?.WindowWillShow -= HandleWindowShown;
        Core.UI?.WindowHidden -= HandleWindowHidden;
    }

    private void HandleWindowShown(IWindow window)
    {
        if (window.Key == WindowKeys.ScenerySelect)
            HideCP();
    }

    private void HandleWindowHidden(IWindow window)
    {
        if (window.Key == WindowKeys.ScenerySelect)
            ShowCP();
    }
}
