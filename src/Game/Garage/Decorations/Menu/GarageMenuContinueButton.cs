namespace Garage;

public class GarageMenuContinueButton : GarageMenuButton
{
    protected override bool IsLit => PropertyKeys.HasLevelToContinue.Value;

    protected override void Press(NewMenuWindow menu)
    {
        menu.ContinueGame();
        AdShow.AdLoad();
    }

    protected override void Created() =>
        Listen(() => PropertyKeys.HasLevelToContinue.Property.ValueChanged += Light, () => PropertyKeys.HasLevelToContinue.Property.ValueChanged -= Light);
}
