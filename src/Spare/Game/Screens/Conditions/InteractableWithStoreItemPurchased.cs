using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Lets the button beside it be used by players who own something.</summary>
public class InteractableWithStoreItemPurchased : ShowElementWithStoreItemPurchased
{
    protected override void SetState(bool conditionState) =>
        Object.Get<Button>()?.Interactive = conditionState == activeStateWithCondition;
}
