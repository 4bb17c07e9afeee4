using TarvoStore;

namespace Garage;

/// <summary>Says whether the game is easy, and asks before it changes that. Who does not have that mode is offered it.</summary>
public class GarageMenuEasyButton : GarageMenuButton
{
    /// <summary>There while the player does not have it.</summary>
    public SceneObject? padlock;

    protected override bool IsLit => PropertyKeys.EasyModeTurnedOn.Value;

    protected override void Press(NewMenuWindow menu)
    {
        if (!Core.Store.IsItemPurchased(StoreKeys.EasyMode))
        {
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.EasyMode, null);
            return;
        }

        var (text, yes) = PropertyKeys.EasyModeTurnedOn.Value ? ("easyOffText", "easyTurnOff") : ("easyOnText", "easyTurnOn");
        Core.UI.DefinedWindows.MessageDialog.Show("easyMode", text, ["back", yes], static answer =>
        {
            if (answer == 1)
                PropertyKeys.EasyModeTurnedOn.Value = !PropertyKeys.EasyModeTurnedOn.Value;
        });
    }

    protected override void Light(bool isOn)
    {
        base.Light(isOn: true);
        text.SetText(isOn ? "easyOn" : "easyOff");
    }

    protected override void Created()
    {
        var isEasy = PropertyKeys.EasyModeTurnedOn.Property;
        Listen(() => isEasy.ValueChanged += Light, () => isEasy.ValueChanged -= Light);
        Listen(() => Core.Store.ItemPurchaseSuccess += HandlePurchase, () => Core.Store?.ItemPurchaseSuccess -= HandlePurchase);
        HandlePurchase(StoreKeys.EasyMode);
    }

    private void HandlePurchase(string item) => padlock?.Active = !Core.Store.IsItemPurchased(StoreKeys.EasyMode);
}
