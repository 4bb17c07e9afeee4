using TarvoStore.UI;
using Velmorin.Hosting;
using Velmorin.Plugins;
using Velmorin.Store;

namespace TarvoStore;

/// <summary>
/// The way to the platform's shop for real money: one thing at a time, and every request is answered once. What the shop reports
/// as bought is given at once and saved; only then the player is told.
/// </summary>
internal sealed class PlatformShop(StoreConfigData config, Possessions items, Changes changes, StoreNews news, StorePopups popups)
{
    private readonly record struct Purchase(string ItemId, Action<string, bool>? Callback);

    private Action<bool>? initItemsCallback;
    private Action<bool>? restoreItemCallback;

    /// <summary>The shop has been asked for it, and has not answered.</summary>
    private Purchase? current;

    /// <summary>A query was asked for while something else was going on.</summary>
    private bool isQueryWanted;

    private bool isCovered;

    public StoreState State { get; private set; }

    public event Action? QueryStarted;

    public event Action? QuerySucceeded;

    public event Action? QueryFailed;

    public event Action? RestoreStarted;

    public event Action? RestoreSucceeded;

    public event Action? RestoreFailed;

    public event StoreItemEventDelegate? PopupOpened;

    public event StoreItemEventDelegate? PurchaseStarted;

    private static IStoreNative Shop => Core.Plugins.Store;

    public void Connect()
    {
        Shop.InitItemsSuccess += OnQuerySucceeded;
        Shop.InitItemsFail += OnQueryFailed;
        Shop.PurchaseSuccess += OnPurchaseSucceeded;
        Shop.PurchaseFail += OnPurchaseFailed;
        Shop.RestoreSuccess += OnRestoreSucceeded;
        Shop.RestoreFail += OnRestoreFailed;
    }

    public void Disconnect()
    {
        Shop.InitItemsSuccess -= OnQuerySucceeded;
        Shop.InitItemsFail -= OnQueryFailed;
        Shop.PurchaseSuccess -= OnPurchaseSucceeded;
        Shop.PurchaseFail -= OnPurchaseFailed;
        Shop.RestoreSuccess -= OnRestoreSucceeded;
        Shop.RestoreFail -= OnRestoreFailed;
    }

    /// <summary>Asks the shop for its products. A purchase or restoring that is going on comes to its end first.</summary>
    public void Query(Action<bool>? callback)
    {
        initItemsCallback += callback;
        if (State == StoreState.Initializing)
            return;

        isQueryWanted = State is StoreState.Purchasing or StoreState.Restoring;
        if (isQueryWanted)
            return;

        State = StoreState.Initializing;
        EachHandler.Call(QueryStarted);
        Shop.InitItems([.. config.Items.Where(item => item.isInapp).Select(item => item.itemID)]);
    }

    /// <param name="itemId">One with a real price; of those that are owned once, one that the player lacks.</param>
    /// <param name="callback">Item and success.</param>
    public void Buy(string itemId, Action<string, bool>? callback)
    {
        Log.InfoFormat("Try Item Purchase For Real Money {0}", itemId);
        var purchase = new Purchase(itemId, callback);
        if (items.IsOwned(itemId))
        {
            callback?.Invoke(itemId, true);
            news.TellGained(itemId);
        }
        else if (ReasonAgainst(itemId) is { } reason)
        {
            Log.Info(reason);
            Refuse(purchase);
        }
        else
        {
            WhenReady(itemId, () => AskPlayer(purchase), () => Refuse(purchase));
        }
    }

    /// <summary>While the shop is still looking for its products, it waits for them.</summary>
    public void Restore(Action<bool>? callback)
    {
        Log.Info("Restore Items");
        if (State is StoreState.Purchasing or StoreState.Restoring || isCovered)
        {
            callback?.Invoke(false);
            return;
        }

        WhenReady(null, () => StartRestoring(callback), () =>
        {
            callback?.Invoke(false);
            EachHandler.Call(RestoreFailed);
        });
    }

    /// <summary>Null: it can be bought for real money now.</summary>
    private string? ReasonAgainst(string itemId) => config.Item(itemId) switch
    {
        null => $"Failed to find item with ID '{itemId}' in store configuration.",
        { isInapp: false } => $"Store item with ID '{itemId}' cannot be purchased with real currency.",
        _ when isCovered || State is not (StoreState.NotInitialized or StoreState.Idle) =>
            $"Cannont start purchase process. Current Store State is '{State}'",
        _ => null,
    };

    /// <summary>A shop that has not answered yet is asked again. If it still does not, the player is told.</summary>
    private void WhenReady(string? itemId, Action go, Action refuse)
    {
        if (State == StoreState.Idle)
        {
            go();
            return;
        }

        Cover(() => Query(isReady =>
        {
            Uncover();
            if (isReady)
                go();
            else
                popups.StoreNotReadyPopup.ShowPopup(itemId, _ => refuse());
        }));
    }

    private void AskPlayer(Purchase purchase)
    {
        State = StoreState.Purchasing;
        if (popups.PurchaseQueryPopup.IsEnabled)
            EachHandler.Call(PopupOpened, handler => handler(purchase.ItemId));

        popups.PurchaseQueryPopup.ShowPopup(purchase.ItemId, isAgreed =>
        {
            if (isAgreed)
            {
                StartPurchase(purchase);
                return;
            }

            Rest();
            Refuse(purchase);
        });
    }

    private void StartPurchase(Purchase purchase)
    {
        current = purchase;
        EachHandler.Call(PurchaseStarted, handler => handler(purchase.ItemId));
        Cover(() => Core.Data.CanSave(Core.Data.DefaultCloudContainerKey, (_, canSave) =>
        {
            if (canSave)
                Shop.PurchaseItem(purchase.ItemId, config.IsConsumable(purchase.ItemId));
            else
                OnPurchaseFailed(purchase.ItemId);
        }));
    }

    private void StartRestoring(Action<bool>? callback)
    {
        State = StoreState.Restoring;
        restoreItemCallback = callback;
        EachHandler.Call(RestoreStarted);
        Cover(Shop.RestoreItems);
    }

    private void OnQuerySucceeded() => FinishQuery(true, StoreState.Idle, QuerySucceeded);

    private void OnQueryFailed() => FinishQuery(false, StoreState.NotInitialized, QueryFailed);

    private void FinishQuery(bool isReady, StoreState next, Action? listeners)
    {
        if (State != StoreState.Initializing)
            return;

        State = next;
        EachHandler.Call(Take(ref initItemsCallback), isReady);
        EachHandler.Call(listeners);
    }

    /// <summary>Also comes unasked: for a restored purchase, or one that an earlier run did not live to see.</summary>
    private void OnPurchaseSucceeded(string itemId, bool isRestored)
    {
        if (config.Item(itemId) is not { } item)
        {
            Log.ErrorFormat("The shop has sold '{0}', which is not in the catalogue.", itemId);
            return;
        }

        bool isKnown = isRestored && items.IsOwned(itemId); // a shop names all that was ever bought at each start
        changes.Group(() =>
        {
            if (!item.isConsumable)
                items.MarkPurchased(item, isRestored);
            else if (!isRestored)
                items.AddConsumables(item, 1);
        });

        if (current is not { } purchase || purchase.ItemId != itemId)
        {
            if (!isKnown)
                news.TellGained(itemId);

            return;
        }

        current = null;
        Uncover();
        popups.PurchaseSuccessPopup.ShowPopup(itemId, _ =>
        {
            Rest();
            purchase.Callback?.Invoke(itemId, true);
            news.TellGained(itemId);
        });
    }

    /// <summary>The shop may name a reason in place of the item.</summary>
    private void OnPurchaseFailed(string reason)
    {
        if (current is not { } purchase)
            return;

        current = null;
        Uncover();
        popups.PurchaseFailPopup.ShowPopup(purchase.ItemId, _ =>
        {
            Rest();
            Refuse(purchase);
        });
    }

    private void OnRestoreSucceeded() => FinishRestoring(true, popups.RestoreSuccessPopup, RestoreSucceeded);

    private void OnRestoreFailed() => FinishRestoring(false, popups.RestoreFailPopup, RestoreFailed);

    private void FinishRestoring(bool isRestored, StorePopup popup, Action? listeners)
    {
        if (State != StoreState.Restoring)
            return;

        Uncover();
        popup.ShowPopup(null, _ =>
        {
            Rest();
            EachHandler.Call(Take(ref restoreItemCallback), isRestored);
            EachHandler.Call(listeners);
        });
    }

    private void Refuse(Purchase purchase)
    {
        purchase.Callback?.Invoke(purchase.ItemId, false);
        news.TellRefused(purchase.ItemId);
    }

    /// <summary>Nothing is going on any more.</summary>
    private void Rest()
    {
        State = StoreState.Idle;
        if (isQueryWanted)
            Query(null);
    }

    /// <summary>The shop has the player from here on. Without a cover it goes on, too.</summary>
    private void Cover(Action next)
    {
        isCovered = Core.Activity != null;
        if (isCovered)
            Core.Activity!.Enter(callback: _ => next());
        else
            next();
    }

    private void Uncover()
    {
        if (isCovered)
            Core.Activity.Exit();

        isCovered = false;
    }

    private static Action<bool>? Take(ref Action<bool>? callbacks)
    {
        var taken = callbacks;
        callbacks = null;
        return taken;
    }
}
