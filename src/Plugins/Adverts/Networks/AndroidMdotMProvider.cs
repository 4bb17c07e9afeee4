using Kerbline.Plugins.Outside;
using PM;

/// <summary>MdotM: an interstitial that is shown as soon as it has loaded, never ahead, and a banner.</summary>
public sealed class AndroidMdotMProvider : NetworkProvider, IAdsProvider, IBannerProvider, IInterstitialTracking
{
    private const string interstitial = "interstitial", banner = "banner", firstInstall = "FirstInstall";

    private string variantOfShow = "";

    protected override string Code => "MM";

    protected override string ReportCode => "MdotM";

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        (IsAdShowed, variantOfShow) = (true, variant);
        if (Network.IsLoaded(interstitial))
            ShowInterstitial(interstitial, variant); // it came too late the last time
        else
            LoadInterstitial(interstitial, variant);

        return true;
    }

    public bool ShowMoreGames(string variant) => ShowAd(variant);

    public bool ShowBanner(BannerPosition bannerPosition)
    {
        IsBannerShowed = true;
        bool isLarge = Display.Width is 1024 or 2048 || Display.Height is 1024 or 2048;
        Network.ShowBanner($"{banner} {(isLarge ? "728 x 90" : "320 x 50")}", bannerPosition);
        return true;
    }

    public bool HideBanner()
    {
        IsBannerShowed = false;
        Network.HideBanner();
        OnBannerHide();
        return true;
    }

    /// <summary>The application. The first start with an address counts as the installation.</summary>
    protected override void Initialize(string?[] ids)
    {
        if (Prefs.Has(firstInstall) || PluginManager.GetLocalParameter("MdotM_mail") == "")
            return;

        PMLogger.Log("Install Tracking");
        Prefs.Set(firstInstall, "cos");
    }

    /// <summary>It is the advert that takes the player away.</summary>
    protected override void ApplicationPaused(bool paused)
    {
        if (paused && IsAdShowed)
            OnFalseBackFromBackground();
    }

    protected override void HearInterstitial(AdvertNews news, string unit)
    {
        if (news == AdvertNews.Opened)
            return; // not told here

        base.HearInterstitial(news, unit);
        if (news == AdvertNews.Loaded && IsAdShowed)
        {
            ShowInterstitial(unit, variantOfShow);
        }
        else if (news == AdvertNews.LoadFailed && IsAdShowed)
        {
            IsAdShowed = false;
            OnAdFail();
        }
    }

    protected override void HearBanner(AdvertNews news, string unit)
    {
        base.HearBanner(news, unit);
        if (news == AdvertNews.Clicked && IsBannerShowed)
            HideBanner();
    }
}
