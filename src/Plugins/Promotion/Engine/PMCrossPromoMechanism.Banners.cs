using Kerbline.Engine.Drawing;
using PM;

// Strips along the lower edge, and strips of other heights.
public sealed partial class PMCrossPromoMechanism
{
    private const string BannerMark = "_B";

    /// <summary>One is being loaded to be shown.</summary>
    private bool showingBanner;

    /// <summary>Meanwhile somebody has wanted it gone.</summary>
    private bool hideBanner;

    public bool IsCachedBanner(string location) => IsUsable(location, location + BannerMark);

    public void CacheBanner(string location, string variant)
    {
        if (IsCachedBanner(location))
        {
            Tell(BannerCacheFinnishedEvent, location);
        }
        else if (campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithBanner(null)?.GetBanner() is { } creative)
        {
            ReportRequest(creative, PMAdType.banner, PlatformPluginManager.LastBanner.Variant);
            Download(creative, PMImpressionType.cross_promo_banner, picture =>
            {
                Keep(location + BannerMark, creative, picture);
                Tell(BannerCacheFinnishedEvent, location);
            }, () => Tell(BannerCacheFailEvent, location));
        }
        else
        {
            Tell(BannerCacheFailEvent, location);
        }
    }

    public void ShowBanner(string location)
    {
        PMLogger.Log("PMCrossPromoMechanism :: Banner");
        if (IsCachedBanner(location))
        {
            var (creative, picture) = cachedTexture[location + BannerMark];
            ShowBannerWhenReady(creative, location, picture, reload: false);
        }
        else if (campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithBanner(null)?.GetBanner() is { } chosen)
        {
            LoadBanner(chosen, location, reload: false);
        }
        else
        {
            Tell(BannerFailEvent, location);
        }
    }

    /// <summary>Also one that is still on its way.</summary>
    public void HideBanner()
    {
        if (showingBanner)
            hideBanner = true;
        else
            crossPromoObj.HideBanner();
    }

    /// <summary>The next one takes the place of one that was clicked. Without another nothing changes.</summary>
    public void ReloadBanner(string location, PMCrossPromoApplication lastApp)
    {
        PMLogger.Log("PMCrossPromoMechanism :: ReloadBanner");
        if (!campaigns.TryGetValue(location, out var campaign))
            Tell(BannerFailEvent, location);
        else if (campaign.GetNextCrossPromoWithBanner(lastApp)?.GetBanner() is { } next)
            LoadBanner(next, location, reload: true);
    }

    public void ShowBannerWhenReady(PMCrossPromoCreative creative, string location, Picture tex, bool reload)
    {
        PMAdTracker.instance?.TrackDisplay(ReportTag, PMAdType.banner, creative.App.AppId, PlatformPluginManager.LastBanner.Variant, creative.Id);
        cachedTexture.Remove(location + BannerMark);
        crossPromoObj.ShowBanner(creative, location, tex, reload);
    }

    public void ShowScreenAd(string location)
    {
        PMLogger.Log($"PMCrossPromoMechanism :: ShowScreenAd :: {location}");
        if (!campaigns.TryGetValue(location, out var campaign))
            return;

        if (campaign.GetNextCrossPromoWithScreenAd()?.GetScreenAd() is { } strip)
            Download(strip, PMImpressionType.screen_ad, picture => ShowScreenAdWhenReady(strip, location, picture), () => FailScreenAd(location));
        else
            FailScreenAd(location);
    }

    public void ShowScreenAdWhenReady(PMCrossPromoCreative creative, string location, Picture tex) =>
        crossPromoObj.ShowScreenAd(creative, location, tex);

    public void HideScreenAd() => crossPromoObj.HideScreenAd();

    private void LoadBanner(PMCrossPromoCreative creative, string location, bool reload)
    {
        showingBanner = true;
        ReportRequest(creative, PMAdType.banner, PlatformPluginManager.LastBanner.Variant);
        Download(creative, PMImpressionType.cross_promo_banner, picture =>
        {
            showingBanner = false;
            if (!TakeHiding())
            {
                ShowBannerWhenReady(creative, location, picture, reload);
                return;
            }

            World.Destroy(picture);
            HideLate(location);
        }, () =>
        {
            showingBanner = false;
            if (TakeHiding())
                HideLate(location);
            else if (!reload)
                Tell(BannerFailEvent, location);
        });
    }

    private bool TakeHiding()
    {
        bool isWanted = hideBanner;
        hideBanner = false;
        return isWanted;
    }

    /// <summary>One that was clicked may still be there.</summary>
    private void HideLate(string location)
    {
        if (crossPromoObj.IsDisplayed)
            crossPromoObj.HideBanner();
        else
            Tell(BannerHideEvent, location);
    }

    private void FailScreenAd(string location)
    {
        PMLogger.Log("PMCrossPromoMechanism :: OnScreenAdFail");
        Tell(ScreenAdFailEvent, location);
    }

    private void OnBannerClick(string location, PMCrossPromoApplication app)
    {
        campaigns.GetValueOrDefault(location)?.CrossPromoWasClicked(app);
        Tell(BannerClickedEvent, location);
        ReloadBanner(location, app);
    }

    private void FollowDisplay()
    {
        crossPromoObj.InterstitialClickEvent += OnInterstitialClick;
        crossPromoObj.InterstitialCloseEvent += OnInterstitialClose;
        crossPromoObj.InterstitialFailEvent += OnInterstitialNotShown;
        crossPromoObj.BannerClickEvent += OnBannerClick;
        crossPromoObj.BannerFailEvent += (location, _) => Tell(BannerFailEvent, location);
        crossPromoObj.BannerHideEvent += (location, _) => Tell(BannerHideEvent, location);
        crossPromoObj.ScreenAdClickEvent += (location, app) => campaigns.GetValueOrDefault(location)?.CrossPromoWasClicked(app);
        crossPromoObj.ScreenAdFailEvent += (location, _) => FailScreenAd(location);
        crossPromoObj.ScreenAdHideEvent += (location, _) => Tell(ScreenAdHideEvent, location);
    }
}
