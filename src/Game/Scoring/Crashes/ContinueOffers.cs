using PluginAgents;
using Velmorin.UI;
using VirovovIror.Utilities;

namespace VirovovIror.Scoring;

/// <summary>
/// Windows that let the player go on for a token, a video or a purchase. Each comes only every so many times, counted over all
/// levels; one whose window does not exist is not offered.
/// </summary>
internal sealed class ContinueOffers(CrashHandling crashes)
{
    private readonly IntervalAction crashVideo = new(PrefNamesInt.CrashCountSinceAdPopup, RemoteParamName.CRASH_AD_POPUP_INTERVAL, 1);
    private readonly IntervalAction crashPurchase = new(PrefNamesInt.CrashCountSincePopup, RemoteParamName.GAME_PROTECTION_POPUP_INTERVAL, 1);
    private readonly IntervalAction timeVideo = new(PrefNamesInt.OutOfTimeCountSinceAd, RemoteParamName.CRASH_AD_POPUP_INTERVAL, 1);
    private readonly IntervalAction timePurchase = new(PrefNamesInt.OutOfTimeCountSincePopup, RemoteParamName.GAME_PROTECTION_POPUP_INTERVAL, 1);

    /// <summary>Null: no offer is made.</summary>
    public IWindow? ForCrash()
    {
        if (Token(crashes.currencyMenuName) is { } token)
            return token;

        if (Core.UI.GetWindow(crashes.crashMenuName) is not { } window || !HasVideo && !crashes.CanOfferProtection())
            return null;

        return crashVideo.CanDoAction() || crashPurchase.CanDoAction() ? window : null;
    }

    /// <summary>Null: no offer is made.</summary>
    public IWindow? ForTimeout()
    {
        if (Token(crashes.continueCurrencyMenuName, mayBuy: true) is { } token)
            return token;

        if (HasVideo && Core.UI.GetWindow(crashes.continueVideoAdMenuName) is { } video)
            return timeVideo.CanDoAction() ? video : null;

        if (Core.UI.GetWindow(crashes.continueIAPMenuName) is { } purchase && crashes.CanOfferMoreTime())
            return timePurchase.CanDoAction() ? purchase : null;

        return null;
    }

    private bool HasVideo => Core.Adverts.Videos.IsAvailable(crashes.crashVideoAdKey);

    /// <param name="menu">Its window.</param>
    /// <param name="mayBuy">The player need not have one yet, only its price.</param>
    private IWindow? Token(string menu, bool mayBuy = false)
    {
        string item = crashes.continueLevelStoreItemId;
        bool isWanted = !PluginManagerUtil.GetRemoteParamBool(RemoteParamName.DISABLE_CURRENCY_CRASH_POPUP)
            && (Core.Store.GetItemCount(item) > 0 || mayBuy && Core.Store.IsItemAffordable(item));
        return isWanted ? Core.UI.GetWindow(menu) : null;
    }
}
