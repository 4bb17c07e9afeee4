using Velmorin.Data;
using Velmorin.Plugins;
using Velmorin.Store;

namespace Velmorin.Advertisements;

/// <summary>
/// Adverts by the game's own keys. Whatever covers the game covers it once, and takes the cover away once, however it ends.
/// </summary>
[RequiredModules(typeof(IDataModule), typeof(IPluginsModule), typeof(IStoreModule))]
public sealed class Adverts : AsyncCoreModule, IAdvertsModule
{
    private const float MuteTime = 0.2f; // seconds

    private readonly Interstitials interstitials;
    private readonly Banners banners;
    private readonly Videos videos = new();
    private AdvertsConfig configNode = new();
    private bool isRestricted;

    public Adverts()
    {
        interstitials = new Interstitials(DisplayRestrictions);
        banners = new Banners(DisplayRestrictions);
    }

    public Semaphore DisplayRestrictions { get; } = new();

    public IBanners Banners => banners;

    public IInterstitials Interstitials => interstitials;

    public IMoreGames MoreGames { get; } = new MoreGames();

    public IVideos Videos => videos;

    /// <param name="next">Called when the cover is up, or cannot come up.</param>
    internal static void ShowActivity(bool transition, Action? next = null)
    {
        Core.Audio?.SetTemporaryMute(true, MuteTime);
        Core.Activity.Enter(transition, _ => next?.Invoke());
    }

    internal static void HideActivity(bool transition)
    {
        Core.Activity.Exit(transition);
        Core.Audio?.SetTemporaryMute(false, MuteTime);
    }

    protected override void Initialize(Action<bool> callback)
    {
        if (Core.Config.GetContainer(AdvertsConfig.ConfigKey) != null)
            configNode = Core.Config.GetDeserializedContainer<AdvertsConfig>(AdvertsConfig.ConfigKey);

        Restrict(configNode.noAdsStoreItem);
        Core.Store.ItemPurchaseSuccess += Restrict;
        banners.Initialize(configNode.banners);
        interstitials.Initialize(configNode.interstitials);
        videos.Initialize(configNode.video);
        callback(true);
    }

    protected override void Deinitialize(Action callback)
    {
        Core.Store.ItemPurchaseSuccess -= Restrict;
        banners.Deinitialize();
        interstitials.Deinitialize();
        videos.Deinitialize();
        callback();
    }

    /// <summary>For good, once the item is owned.</summary>
    private void Restrict(string item)
    {
        if (isRestricted || item == "" || item != configNode.noAdsStoreItem || !Core.Store.IsItemPurchased(item))
            return;

        isRestricted = true;
        Core.Plugins.Ads.BlockAdsAfterInapp();
        DisplayRestrictions.Raise();
    }
}
