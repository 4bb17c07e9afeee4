namespace Garage;

public class GarageMenuPlayButton : GarageMenuButton
{
    protected override void Press(NewMenuWindow menu)
    {
        menu.OpenNormalMode();
        AdShow.AdLevelChoose();
    }
}
