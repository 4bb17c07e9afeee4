using Velmorin.Plugins.Adverts;

namespace PM.CoreModule.Advertisement;

/// <summary>The adverts of <see cref="PluginManager"/> as the framework sees them.</summary>
internal sealed class Ads : IAds
{
    public IBanner Banner { get; } = new Banner();

    public IInterstitial Interstitial { get; } = new Interstitial();

    public IVideo Video { get; } = new Video();

    public IInteractiveIcons InteractiveIcons { get; } = new InteractiveIcons();

    public bool IsBackgroundAdActive { get => PluginManager.IsBackgroundAdActive; set => PluginManager.IsBackgroundAdActive = value; }

    public void Initialize()
    {
        Interstitial.Initialize();
        Video.Initialize();
    }

    public void Deinitialize()
    {
        Interstitial.Deinitialize();
        Video.Deinitialize();
    }

    public void BlockAdsAfterInapp() => PluginManager.BlockAdsAfterBuyingInapp();
}

internal sealed class AdInfo : IAdInfo
{
    public string? ProviderId { get; set; }

    public string? Variant { get; set; }

    public bool WasClicked { get; set; }
}
