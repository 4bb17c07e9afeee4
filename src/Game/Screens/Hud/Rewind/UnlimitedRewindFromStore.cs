using TarvoStore;
using Velmorin.Events;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>Sells rewinds without end, and goes on at once with what the player wants them for. Lies in the window that asks.</summary>
public class UnlimitedRewindFromStore : Behaviour
{
    public string storeItemKey = StoreKeys.UnlimitedTimeRewind;

    /// <summary>On the button.</summary>
    public DisplayStoreItemCurrencyCost? price;

    [Callable]
    public void BuyUnlimitedRewind()
    {
        if (!Core.Store.TryItemPurchaseForCurrency(storeItemKey, 1))
        {
            Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
            return;
        }

        if (CrashHandling.Instance is { IsHandlingCrash: true } crash)
        {
            Core.UI.HideWindow(WindowKeys.CrashedModal);
            crash.ContinueGame();
        }
        else
        {
            Core.UI.HideWindow(WindowKeys.TimeRewindOnDemand);
            CrashHandling.Instance?.RewindByWish();
        }
    }

    protected override void Created() => price?.ItemID = storeItemKey;
}
