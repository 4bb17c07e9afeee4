using TarvoStore;

namespace Garage;

/// <summary>Lit while the game is easy. Who does not have that mode is offered it.</summary>
public class GarageMenuEasyButton : GarageMenuButton
{
    /// <summary>There while the player does not have it.</summary>
    public SceneObject? padlock;

    protected override bool IsLit => PropertyKeys.EasyModeTurnedOn.Value;

    protected override void Press(NewMenuWindow menu)
    {
        if (Core.Store.IsItemPurchased(StoreKeys.EasyMode))
            PropertyKeys.EasyModeTurnedOn.Value = !PropertyKeys.EasyModeTurnedOn.Value;
        else
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.EasyMode, null);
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
