using PM.CoreModule.Advertisement;
using PM.CoreModule.Leaderboards;
using PM.CoreModule.PushNotifications;
using PM.CoreModule.Store;
using Velmorin;
using Velmorin.Plugins;
using Velmorin.Plugins.Adverts;
using Velmorin.Plugins.Configuration;
using Velmorin.Plugins.Privacy;
using Velmorin.Plugins.PushNotifications;
using Velmorin.Plugins.Social;
using Velmorin.Plugins.Sys;
using Velmorin.Plugins.Tracking;

namespace PM.CoreModule;

/// <summary>The outside services as the framework sees them, each a thin layer over <see cref="PluginManager"/>.</summary>
[RequiredModules]
public sealed class Plugins : IPluginsModule
{
    private bool isInitializing;

    public bool IsInitialized { get; private set; }

    public IAds Ads { get; } = new Ads();

    public IStoreNative Store { get; } = new StoreNative();

    public ISocial Social { get; } = new SocialPlugins();

    public ISystem System { get; } = new SystemNative();

    public IPushNotification PushNotification { get; } = new PushNotification();

    public ILocalNotification LocalNotification { get; } = new LocalNotification();

    public ITracking Tracking { get; } = new Tracking();

    public IConfig Config { get; } = new Config();

    public IGameServices GameServices { get; } = new GameServicesPlugin();

    public IPrivacy Privacy { get; } = new Privacy();

    public event Action? Initialized;

    public event Action? ResetInapps;

    public void Initialize()
    {
        if (IsInitialized || isInitializing)
            return;

        isInitializing = true;
        Ads.Initialize();
        Store.Initialize();
        Tracking.Initialize();
        System.Initialize();
        PushNotification.Initialize();
        Config.Initialize();
        Social.Initialize();
        GameServices.Initialize();
        Privacy.Initialize();
        if (PluginManager.IsPluginManagerReady)
            Complete();
        else
            PluginManager.PluginManagerIsReadyEvent += Complete;
    }

    public void Deinitialize()
    {
        PluginManager.PluginManagerIsReadyEvent -= Complete;
        if (!IsInitialized && !isInitializing)
            return;

        Ads.Deinitialize();
        Store.Deinitialize();
        Tracking.Deinitialize();
        System.Deinitialize();
        PushNotification.Deinitialize();
        Config.Deinitialize();
        Social.Deinitialize();
        GameServices.Deinitialize();
        Privacy.Deinitialize();
        IsInitialized = isInitializing = false;
    }

    public void SetGameState(GameState gameState) => PluginManager.SetGameState((PMGameState)gameState);

    private void Complete()
    {
        PluginManager.PluginManagerIsReadyEvent -= Complete;
        IsInitialized = true;
        isInitializing = false;
        Initialized?.Invoke();
    }
}
