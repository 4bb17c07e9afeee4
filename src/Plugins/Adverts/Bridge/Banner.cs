using Velmorin.Hosting;
using Velmorin.Plugins.Adverts;

namespace PM.CoreModule.Advertisement;

/// <summary>Tells what was asked for; whether a network really shows something is not known here.</summary>
internal sealed class Banner : IBanner
{
    public string? ShownVariant { get; private set; }

    public bool IsShown { get; private set; }

    public event Action<string>? BannerShowSuccess;

    public event Action<string>? BannerShowFail;

    public event Action? BannerHide;

    public void Show(string variant, BannerPlacement bannerPlacement)
    {
        (ShownVariant, IsShown) = (variant, true);
        PluginManager.ShowBannerWithVariant(variant, (BannerPosition)bannerPlacement);
        EachHandler.Call(BannerShowSuccess, variant);
    }

    public void Hide()
    {
        PluginManager.HideBanner();
        (ShownVariant, IsShown) = (null, false);
        EachHandler.Call(BannerHide);
    }

    public void Initialize() { }

    public void Deinitialize() { }
}
