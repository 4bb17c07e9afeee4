using VirovovIror.UI;

namespace Kerbline.Content.Garage.Hall;

/// <summary>The signs are there for whoever has his licence, as the menu's own lines are, and never shine through another window.</summary>
internal sealed class MenuSignsLight : Behaviour
{
    protected override void Frame()
    {
        bool isLit = Core.UI.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu && NewMenuWindow.IsFirstMapUnlocked();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).Object.Active = isLit;
    }
}
