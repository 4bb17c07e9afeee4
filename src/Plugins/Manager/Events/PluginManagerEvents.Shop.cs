namespace PM;

// Purchases, store pages and codes.
public abstract partial class PluginManagerEvents
{
    public static event PMAction? InitInappsSuccessfullEvent { add => Add(value); remove => Remove(value); }

    public static void OnInitInappsSuccessfull() => Tell<PMAction>(nameof(InitInappsSuccessfullEvent), handler => handler());

    public static event PMAction? InitInappsFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnInitInappsFail() => Tell<PMAction>(nameof(InitInappsFailEvent), handler => handler());

    public static event PMAction<string, bool>? PurchaseInappSucesfullEvent { add => Add(value); remove => Remove(value); }

    public static void OnPurchaseSucesfull(string key, bool isRestored) =>
        Tell<PMAction<string, bool>>(nameof(PurchaseInappSucesfullEvent), handler => handler(key, isRestored));

    public static event PMActionString? PurchaseInappFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnPurchaseFail(string key) =>
        Tell<PMActionString>(nameof(PurchaseInappFailEvent), handler => handler(key));

    public static event PMAction? RestoreInappsSuccessfullEvent { add => Add(value); remove => Remove(value); }

    public static void OnRestoreInappsSuccesssfull()
    {
        if (PluginManager.GetRemoteParameter("PM_RESTORE_POPUP_ON") == "TRUE")
            PluginManager.ShowPopup("", "Restore Purchase successful", "OK");

        Tell<PMAction>(nameof(RestoreInappsSuccessfullEvent), handler => handler());
    }

    public static event PMAction? RestoreInappsFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnRestoreInappsFail() => Tell<PMAction>(nameof(RestoreInappsFailEvent), handler => handler());

    public static event PMActionString? StoreIsOpenEvent { add => Add(value); remove => Remove(value); }

    public static void OnStoreIsOpen(string appid) => Tell<PMActionString>(nameof(StoreIsOpenEvent), handler => handler(appid));

    public static event PMAction? StoreFailToOpenEvent { add => Add(value); remove => Remove(value); }

    public static void OnStoreFailToOpen(string appid) => Tell<PMAction>(nameof(StoreFailToOpenEvent), handler => handler());

    public static event PMActionString? StoreWasClosedEvent { add => Add(value); remove => Remove(value); }

    public static void OnStoreWasClosed(string appid) =>
        Tell<PMActionString>(nameof(StoreWasClosedEvent), handler => handler(appid));

    public static event AdAction<string, int>? GetRewardSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetRewardSuccess(string rewardType, int count) =>
        Tell<AdAction<string, int>>(nameof(GetRewardSuccessEvent), handler => handler(rewardType, count));

    public static event AdActionString? FailToGetRewardEvent { add => Add(value); remove => Remove(value); }

    public static void OnFailToGetReward(string failCode) =>
        Tell<AdActionString>(nameof(FailToGetRewardEvent), handler => handler(failCode));
}
