using TarvoStore;
using Velmorin.Events;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>Sells rewinds without end, and goes on at once with what the player wants them for. Lies in the window that asks.</summary>
public class UnlimitedRewindFromStore : Behaviour
{
    public string storeItemKey = StoreKeys.UnlimitedTimeRewind;

    /// <summary>On the button; null: it is no price in coins.</summary>
    public DisplayStoreItemCurrencyCost? price;

    /// <summary>For real money; else for coins.</summary>
    public bool isInapp;

    [Callable]
    public void BuyUnlimitedRewind()
    {
        if (isInapp)
            Core.Store.TryItemPurchaseForRealMoney(storeItemKey, OnPurchased);
        else if (Core.Store.TryItemPurchaseForCurrency(storeItemKey, 1))
            GoOn();
        else
            Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
    }

    protected override void Created() => price?.ItemID = storeItemKey;

    private void OnPurchased(string itemID, bool success)
    {
        if (success)
            FrameTasks.Run(WaitAndRun());
    }

    private static IEnumerator<Wait> WaitAndRun()
    {
        yield return Wait.Frames(5); // the shop's own windows come first
        GoOn();
    }

    private static void GoOn()
    {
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
}
