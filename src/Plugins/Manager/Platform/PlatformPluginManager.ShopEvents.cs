using Velmorin.Hosting;

namespace PM;

// Purchases, store pages and codes.
public abstract partial class PlatformPluginManager
{
    public event AdAction? InitInappsSuccessfullEvent;

    public virtual void OnInitInappsSuccessfull() => EachHandler.Call(InitInappsSuccessfullEvent, handler => handler());

    public event AdAction? InitInappsFailEvent;

    public virtual void OnInitInappsFail() => EachHandler.Call(InitInappsFailEvent, handler => handler());

    public event AdAction<string, bool>? PurchaseSucesfullEvent;

    public virtual void OnPurchaseSucesfull(string key, bool isRestored) =>
        EachHandler.Call(PurchaseSucesfullEvent, handler => handler(key, isRestored));

    public event AdActionString? PurchaseFailEvent;

    public virtual void OnPurchaseFail(string key) => EachHandler.Call(PurchaseFailEvent, handler => handler(key));

    public event AdAction? RestoreInappsSuccessfullEvent;

    public event AdAction? RestoreInappsFailEvent;

    public virtual void OnRestoreInappsFail() => EachHandler.Call(RestoreInappsFailEvent, handler => handler());

    public event AdActionString? StoreIsOpenEvent;

    public virtual void OnStoreIsOpen(string appid) => EachHandler.Call(StoreIsOpenEvent, handler => handler(appid));

    public event AdActionString? StoreFailToOpenEvent;

    public virtual void OnStoreFailToOpen(string appid) => EachHandler.Call(StoreFailToOpenEvent, handler => handler(appid));

    public event AdActionString? StoreWasClosedEvent;

    public virtual void OnStoreWasClosed(string appid) => EachHandler.Call(StoreWasClosedEvent, handler => handler(appid));

    public event AdAction<string, int>? GetRewardSuccessEvent;

    public virtual void OnGetRewardSuccess(string rewardType, int count) =>
        EachHandler.Call(GetRewardSuccessEvent, handler => handler(rewardType, count));

    public event AdActionString? FailToGetRewardEvent;

    public virtual void OnFailToGetReward(string failCode) =>
        EachHandler.Call(FailToGetRewardEvent, handler => handler(failCode));
}
