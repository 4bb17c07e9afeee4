using Velmorin.Hosting;
using Velmorin.Plugins;

namespace PM.CoreModule.Store;

/// <summary>The platform's shop as the store sees it: everything goes to <see cref="PluginManager"/> and comes back from there.</summary>
internal sealed class StoreNative : IStoreNative
{
    private bool isInitialized;

    public event Action<string, bool>? PurchaseSuccess;

    public event Action<string>? PurchaseFail;

    public event Action? RestoreSuccess;

    public event Action? RestoreFail;

    public event Action? InitItemsSuccess;

    public event Action? InitItemsFail;

    public void Initialize()
    {
        if (isInitialized)
            return;

        isInitialized = true;
        PluginManager.InitInappsSuccessfullEvent += OnItemsReady;
        PluginManager.InitInappsFailEvent += OnItemsFailed;
        PluginManager.RestoreInappsSuccessfullEvent += OnRestored;
        PluginManager.RestoreInappsFailEvent += OnRestoringFailed;
        PluginManager.PurchaseInappSucesfullEvent += OnPurchased;
        PluginManager.PurchaseInappFailEvent += OnPurchaseFailed;
    }

    public void Deinitialize()
    {
        if (!isInitialized)
            return;

        isInitialized = false;
        PluginManager.InitInappsSuccessfullEvent -= OnItemsReady;
        PluginManager.InitInappsFailEvent -= OnItemsFailed;
        PluginManager.RestoreInappsSuccessfullEvent -= OnRestored;
        PluginManager.RestoreInappsFailEvent -= OnRestoringFailed;
        PluginManager.PurchaseInappSucesfullEvent -= OnPurchased;
        PluginManager.PurchaseInappFailEvent -= OnPurchaseFailed;
    }

    public void InitItems(IReadOnlyList<string> items) => PluginManager.InitInapps([.. items]);

    public void RestoreItems() => PluginManager.RestoreInapps();

    public void PurchaseItem(string itemId, bool isConsumable) => PluginManager.BuyInapp(itemId, isConsumable);

    public string GetItemFormattedPrice(string itemId) => PluginManager.GetInappFormattedPrice(itemId);

    public string GetItemFormattedPriceWithName(string itemId) => PluginManager.GetInappPriceWithoutSpecialCharacters(itemId);

    public string GetItemPrice(string itemId) => PluginManager.GetInappPrice(itemId);

    public void OpenApplicationStorePage(string appId) => PluginManager.DisplayAppInStore(appId);

    public void OpenApplicationStorePage() => OpenApplicationStorePage(PlatformPluginManager.AppId);

    private void OnItemsReady() => EachHandler.Call(InitItemsSuccess);

    private void OnItemsFailed() => EachHandler.Call(InitItemsFail);

    private void OnRestored() => EachHandler.Call(RestoreSuccess);

    private void OnRestoringFailed() => EachHandler.Call(RestoreFail);

    private void OnPurchased(string key, bool isRestored) => EachHandler.Call(PurchaseSuccess, handler => handler(key, isRestored));

    private void OnPurchaseFailed(string key) => EachHandler.Call(PurchaseFail, key);
}
