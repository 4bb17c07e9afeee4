using TarvoStore;
using Velmorin.Advertisements;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Offers to drive on after the last second: with a token, for a clip, or with more time for all missions.</summary>
public sealed class OutOfTimeWindow : ModalWindow
{
    /// <summary>A token in store is used first; else one is paid now.</summary>
    [Callable]
    public void UseToken()
    {
        const string token = StoreKeys.ContinueLevel;
        if ((Core.Store.GetItemCount(token) > 0 || Core.Store.TryItemPurchaseForCurrency(token, 1)) && Core.Store.ConsumeItem(token, 1))
            GoOn();
    }

    [Callable]
    public void WatchClip() => Core.Adverts.Videos.Show(CrashHandling.Instance!.crashVideoAdKey, (_, result) =>
    {
        if (result == VideoPlaybackResult.Finished)
            GoOn();

        UnpaidClip.Tell(result);
    });

    [Callable]
    public void BuyTime() => Core.Store.TryItemPurchaseForRealMoney(StoreKeys.MoreTime, (_, isBought) =>
    {
        if (isBought)
            GoOn();
    });

    private void GoOn()
    {
        CrashHandling.Instance?.ContinueGame();
        Hide();
    }
}
