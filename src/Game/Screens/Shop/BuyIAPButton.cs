using ExponeaImplementation;
using Velmorin;
using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>Sells it for money.</summary>
public class BuyIAPButton : StoreItemButton
{
    /// <summary>Played when it was bought; empty: none.</summary>
    [KeyOf(KeyKind.Sound)]
    public string audioKey = "";

    [Callable]
    public override void Buy()
    {
        ExponeaWrapper.ReportShopItemClicked("cash", storeItemKey);
        Core.Store.TryItemPurchaseForRealMoney(storeItemKey, (_, isBought) =>
        {
            if (isBought && audioKey != "" && Core.Audio.Play(audioKey) is { } sound)
                sound.IgnoreListenerPause = true;
        });
    }
}
