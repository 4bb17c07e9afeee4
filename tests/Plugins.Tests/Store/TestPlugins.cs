using PM.CoreModule;
using Velmorin;
using Velmorin.Plugins;
using Velmorin.Plugins.Adverts;
using Velmorin.Plugins.Configuration;
using Velmorin.Plugins.Privacy;
using Velmorin.Plugins.PushNotifications;
using Velmorin.Plugins.Social;
using Velmorin.Plugins.Sys;
using Velmorin.Plugins.Tracking;

namespace Kerbline.Plugins.Tests.Store;

/// <summary>The real module, but with a platform shop that answers when the test wants it to.</summary>
[RequiredModules]
internal sealed class TestPlugins : IPluginsModule
{
    private readonly PM.CoreModule.Plugins real = new();

    public TestShop Shop { get; } = new();

    public IStoreNative Store => Shop;

    public IAds Ads => real.Ads;

    public ISocial Social => real.Social;

    public ISystem System => real.System;

    public IPushNotification PushNotification => real.PushNotification;

    public ILocalNotification LocalNotification => real.LocalNotification;

    public ITracking Tracking => real.Tracking;

    public IConfig Config => real.Config;

    public IGameServices GameServices => real.GameServices;

    public IPrivacy Privacy => real.Privacy;

    public bool IsInitialized => real.IsInitialized;

    public event Action? Initialized { add => real.Initialized += value; remove => real.Initialized -= value; }

    public event Action? ResetInapps;

    public void Initialize() => real.Initialize();

    public void Deinitialize() => real.Deinitialize();

    public void SetGameState(GameState gameState) { }
}

internal sealed class TestShop : IStoreNative
{
    /// <summary>What the store has asked for.</summary>
    public List<string> Asked { get; } = [];

    public event Action<string, bool>? PurchaseSuccess;

    public event Action<string>? PurchaseFail;

    public event Action? RestoreSuccess;

    public event Action? RestoreFail;

    public event Action? InitItemsSuccess;

    public event Action? InitItemsFail;

    public void Initialize() { }

    public void Deinitialize() { }

    public void InitItems(IReadOnlyList<string> items) => Asked.Add("products " + string.Join(",", items));

    public void RestoreItems() => Asked.Add("restore");

    public void PurchaseItem(string itemId, bool isConsumable) => Asked.Add("buy " + itemId);

    public string GetItemFormattedPrice(string itemId) => "1 €";

    public string GetItemFormattedPriceWithName(string itemId) => "1 euro";

    public string GetItemPrice(string itemId) => "1";

    public void OpenApplicationStorePage(string appId) { }

    public void OpenApplicationStorePage() { }

    public void Offer(bool isReady) => (isReady ? InitItemsSuccess : InitItemsFail)?.Invoke();

    public void Sell(string item, bool isRestored = false) => PurchaseSuccess?.Invoke(item, isRestored);

    public void Refuse(string reason) => PurchaseFail?.Invoke(reason);

    public void EndRestoring(bool isRestored) => (isRestored ? RestoreSuccess : RestoreFail)?.Invoke();
}
