namespace Garage;

/// <summary>Dark until the player has his licence, and where there is nobody to play with.</summary>
public class GarageMenuMultiplayerButton : GarageMenuButton
{
    protected override bool IsLit => NewMenuWindow.IsFirstMapUnlocked() && Core.UI.GetWindow(WindowKeys.LobbyWindow) != null;

    protected override void Press(NewMenuWindow menu)
    {
        if (IsLit)
            menu.OpenMultiplayer();
    }
}
