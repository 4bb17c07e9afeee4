using Velmorin.UI;
using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>There while the player winds time. Takes no focus: he winds with his driving keys.</summary>
public class TimeRewindHud : HudWindow
{
    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (Core.UI.GetTopHistoryWindow() == null)
            InputManager.SetProfileState(ProfileState.Gameplay); // after a crash nobody drives, and the keys may belong to the screens
    }
}
