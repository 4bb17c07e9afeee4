using Kerbline.Content.Screens.Kit;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>The button that drives is the main one in the player's own places; beside a price it is the second.</summary>
public sealed class TryLook : Behaviour
{
    public MissionPackPanel panel = null!;
    public PlateButton button = null!;

    protected override void Frame()
    {
        var look = panel.isUnlocked ? ButtonLook.Main : ButtonLook.Second;
        if (button.look != look)
            button.Become(look);
    }
}
