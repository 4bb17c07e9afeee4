namespace Garage;

public class GarageMenuFreeRoamButton : GarageMenuButton
{
    protected override bool IsLit => NewMenuWindow.IsFirstMapUnlocked();

    protected override void Press(NewMenuWindow menu)
    {
        menu.OpenFreeRoam();
        AdShow.AdLevelChoose();
    }
}
