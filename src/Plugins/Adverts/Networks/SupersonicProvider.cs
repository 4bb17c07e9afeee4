using Kerbline.Plugins.Outside;
using PM;

/// <summary>Supersonic: interstitials, videos and offers. It loads videos by itself, and each that was opened pays, however it is closed.</summary>
public sealed class SupersonicProvider : NetworkProvider, IVideoAds, IVideoTracking, ITouchesDisablingPossible, IAdsProvider, ICachedInterstitial,
    IInterstitialTracking, IOfferWallProvider, IConsent
{
    private const string interstitial = "interstitial", rewarded = "rewarded", offers = "offerwall";

    public event AdAction? EndOfOfferWallEvent;

    public event AdAction? OfferwallDisplayEvent;

    public event AdAction? FailWhileOfferWallEvent;

    public event AdActionInt? EarnOfferWallRewardEvent;

    public event AdAction<int, string>? GetOfferWallPointsEvent;

    public event AdAction? FailToGetOfferWallPointsEvent;

    public PMVideoAvailability Availability => PMVideoAvailability.instant;

    protected override string Code => "SS";

    protected override bool WantsConsent => true;

    public bool IsVideoAvailable()
    {
        Network.Load(rewarded, AdvertKind.Video);
        return Network.IsLoaded(rewarded);
    }

    public void CacheVideo(string variant) { }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            PMLogger.Log("SupersonicProvider :: showRewardedVideo FAIL");
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnGetVideoRequestEvent(variant);
        OnFalseBackFromBackground();
        Network.Show(rewarded, variant);
    }

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        if (!IsInterstitialCached())
        {
            CacheInterstitial(variant);
            return false;
        }

        ShowInterstitial(interstitial, variant);
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant) => LoadInterstitial(interstitial, variant);

    public bool IsInterstitialCached() => Network.IsLoaded(interstitial);

    public void ShowOfferWall()
    {
        OnFalseBackFromBackground();
        Network.ShowOffers(offers);
    }

    /// <summary>Its program only tells what is new, so nobody can say how many there are.</summary>
    public void GetOfferWallPoints() => AtFrameEnd(() => Tell(FailToGetOfferWallPointsEvent));

    /// <summary>The application.</summary>
    protected override void Initialize(string?[] ids) => IsVideoAvailable();

    protected override void HearVideo(AdvertNews news, string unit)
    {
        if (news is AdvertNews.Opened or AdvertNews.ShowFailed or AdvertNews.Loaded)
            base.HearVideo(news, unit);
        else if (news is AdvertNews.Completed or AdvertNews.Left)
            OnVideoWatchedWithSuccess(1);
    }

    protected override void HearOffers(AdvertNews news, string unit)
    {
        switch (news)
        {
            case AdvertNews.Opened:
                Tell(OfferwallDisplayEvent);
                break;
            case AdvertNews.Completed or AdvertNews.Left:
                if (Network.TakeCredits() is > 0 and var credits)
                    Tell(EarnOfferWallRewardEvent, credits);

                Tell(EndOfOfferWallEvent);
                break;
            case AdvertNews.ShowFailed:
                Tell(FailWhileOfferWallEvent);
                break;
        }
    }
}
