using System.Globalization;
using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// Adapter of one advert network. What most of them do with its news is done here; a kind of its own says which unit belongs to which kind
/// of advert, and adds the rules that only its network has.
/// </summary>
public abstract class NetworkProvider : AdvertProvider
{
    /// <summary>The network's program part.</summary>
    protected AdvertNetwork Network => field ??= Connect();

    /// <summary>What a video brings where the network leaves it to the configuration. It holds for the whole run.</summary>
    protected int PointsForVideo => field > 0 ? field : (field = CalculatePointsForVideo());

    /// <summary>Its program gets each answer of the player.</summary>
    protected virtual bool WantsConsent => false;

    public override void ChangeConsent(bool changeConsent)
    {
        base.ChangeConsent(changeConsent);
        if (WantsConsent)
            Network.HasConsent = changeConsent;
    }

    /// <summary>Nothing while it is there or on its way.</summary>
    protected void LoadInterstitial(string unit, string variant)
    {
        if (Network.IsLoaded(unit) || Network.IsLoading(unit))
            return;

        OnGetInterstitialRequestEvent(variant);
        Network.Load(unit, AdvertKind.Interstitial);
    }

    /// <summary>Nothing while it is there or on its way.</summary>
    protected void LoadVideo(string unit, string variant)
    {
        if (Network.IsLoaded(unit) || Network.IsLoading(unit))
            return;

        OnGetVideoRequestEvent(variant);
        Network.Load(unit, AdvertKind.Video);
    }

    protected void ShowInterstitial(string unit, string variant)
    {
        IsAdShowed = true;
        Network.Show(unit, variant);
    }

    /// <summary>What happens to units that were loaded as interstitials.</summary>
    protected virtual void HearInterstitial(AdvertNews news, string unit)
    {
        switch (news)
        {
            case AdvertNews.Loaded:
                OnInterstitialCachedSuccessfulEvent();
                break;
            case AdvertNews.LoadFailed:
                OnInterstitialCachedFailEvent();
                break;
            case AdvertNews.Opened:
                OnInterstitialDisplayEvent();
                break;
            case AdvertNews.Clicked:
                OnInterstitialClickedEvent();
                break;
            case AdvertNews.Completed or AdvertNews.Left:
                IsAdShowed = false;
                OnEndOfAd();
                break;
            case AdvertNews.ShowFailed:
                IsAdShowed = false;
                OnAdFail();
                break;
        }
    }

    /// <summary>What happens to units that were loaded as videos.</summary>
    protected virtual void HearVideo(AdvertNews news, string unit)
    {
        switch (news)
        {
            case AdvertNews.Loaded:
                OnVideoCachedSuccessfulEvent();
                break;
            case AdvertNews.LoadFailed:
                OnVideoCachedFailEvent();
                break;
            case AdvertNews.Opened:
                OnVideoDisplayEvent();
                break;
            case AdvertNews.Clicked:
                OnVideoClickEvent();
                break;
            case AdvertNews.Completed:
                OnVideoWatchedWithSuccess(1);
                break;
            case AdvertNews.Left:
                OnVideoWatchingCaneceled();
                break;
            case AdvertNews.ShowFailed:
                OnFailWhileWathchingVideo();
                break;
        }
    }

    protected virtual void HearBanner(AdvertNews news, string unit)
    {
        switch (news)
        {
            case AdvertNews.LoadFailed:
                IsBannerShowed = false;
                OnBannerNotShown();
                break;
            case AdvertNews.Clicked:
                OnClickOnBanner();
                break;
            case AdvertNews.Left:
                IsBannerShowed = false;
                OnBannerHide();
                break;
        }
    }

    protected virtual void HearOffers(AdvertNews news, string unit) { }

    /// <summary>The key names one network, but counts for others as well.</summary>
    private static int CalculatePointsForVideo() =>
        int.TryParse(PluginManager.GetRemoteParameter("AL_POINTS_FOR_VIDEO"), NumberStyles.Integer, CultureInfo.InvariantCulture, out int points)
            ? Math.Max(points, 1)
            : 1;

    private AdvertNetwork Connect()
    {
        var network = new AdvertNetwork(Code) { HasConsent = WantsConsent ? HasConsent : null };
        network.Told += (news, unit, kind) =>
        {
            if (news is AdvertNews.LoadFailed or AdvertNews.ShowFailed)
                PMLogger.Log(FailureTexts.Find(Code, kind, news, unit, network.Error));

            if (kind == AdvertKind.Interstitial)
                HearInterstitial(news, unit);
            else if (kind == AdvertKind.Video)
                HearVideo(news, unit);
            else if (kind == AdvertKind.Banner)
                HearBanner(news, unit);
            else
                HearOffers(news, unit);
        };
        return network;
    }
}
