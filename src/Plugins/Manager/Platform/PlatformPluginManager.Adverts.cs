using Velmorin.Hosting;

namespace PM;

// Full-screen adverts, and the gate that all of them pass.
public abstract partial class PlatformPluginManager
{
    private const string BlockKey = "PM_BLOCK_ADS_AFTER_INAPP";

    private readonly PMSemafor adShowed = new("adverts");
    private bool blockAllAds;
    private double lastTimeOfShowingAd = -1000;

    /// <summary>
    /// The game covers itself at each "will show", so each gets exactly one end or failure. Open ones are counted here, and an end
    /// without a beginning is dropped.
    /// </summary>
    private int openShows;

    public virtual void ShowAdIfPossible(bool rateIsAppAvailable) => Show(adSequence, alwaysShow: false);

    public virtual void ShowAdWithVariant(string adVariant, bool alwaysShow) => Show(GetVariant(adVariant), alwaysShow);

    public virtual void ShowCachedAdWithVariant(string adVariant) => Show(GetVariant(adVariant), alwaysShow: false);

    public virtual void CacheAdWithVariant(string adVariant)
    {
        if (Prefs.GetInt(BlockKey) == 0 && Provider<ICachedInterstitial>(GetVariant(adVariant).PeekNextAd()) is { } provider)
            provider.CacheInterstitial(adVariant);
    }

    public virtual bool IsAdCached(string adVariant) =>
        Provider<ICachedInterstitial>(GetVariant(adVariant).PeekNextAd())?.IsInterstitialCached() == true;

    public bool IsAdVisible() => adShowed.IsBlocked || PMCrossPromoMechanism.firstInterstitialOn;

    public virtual void BlockAllAds() => blockAllAds = true;

    public virtual void UnlockAllAds() => blockAllAds = false;

    public virtual void BlockAdsAfterBuyingInapp() => Prefs.Set(BlockKey, 1);

    /// <summary>Whether something may cover the game now. The log says why not.</summary>
    public bool IsShowingAdsPossible(
        PMFunctionality functionality, bool isMoreGames = false, bool alwaysShow = false, bool ignoreBlockAllAds = false)
    {
        bool isWanted = functionality is PMFunctionality.videos or PMFunctionality.more_games;
        string? refusal =
            freePoints.IsDisplayed ? "Now VIDEO AD or OFFER WALL is displayed must wait some time before this will hide"
            : !isWanted && Prefs.GetInt(BlockKey) == 1 ? "IsShowingBannerPossible FALSE, block ads after inapp"
            : !IsOnline ? "There is no Internet"
            : !isXMLReaded ? "XML is not readed, wait for reading xml or error from server"
            : !isInitialized ? "Plugin Manager is still not initialized, wiat some moment, initialization in progress."
            : !isMoreGames && !alwaysShow && !IsFunctionalityEnable(functionality) && IsInReview()
                ? "In this version we will not showing any ads."
            : adShowed.IsBlocked ? "Now Ad is displayed must wait some time before ad will hide"
            : PMCrossPromoMechanism.firstInterstitialOn ? "Now cross promo is displayed must wait some time before ad will hide"
            : !isMoreGames && !ignoreBlockAllAds && blockAllAds ? "Now all ads are blocked, we must wait for unlock of ads"
            : etceteraDisplayed ? "Now etcetera is displayedmust wait some time before etcetera will hide"
            : !isWanted && !alwaysShow && Clock.RealNow - lastTimeOfShowingAd < delayBetweenAds ? "Last ads was displayed a moment ago"
            : null;
        if (refusal != null)
            PMLogger.Log(refusal, context: this);

        return refusal == null;
    }

    /// <summary>What adverts need can be reached.</summary>
    protected virtual bool IsOnline => Device.IsOnline;

    /// <summary>The provider takes the advert and will tell its end.</summary>
    protected abstract bool TryShowAd(Ad ad);

    protected abstract bool TryShowMoreGames(Ad ad);

    protected T? Provider<T>(Ad ad) where T : class => providers.ContainsKey(ad.Name) ? providers[ad.Name] as T : null;

    protected void EndOfAd()
    {
        adShowed.Unblock();
        Tell(isShown: true);
    }

    protected void AdFail()
    {
        adShowed.Unblock();
        Tell(isShown: false);
    }

    protected void EndOfMoreGames() => EndOfAd();

    private void Show(AdSequenceReader sequence, bool alwaysShow)
    {
        openShows++;
        OnInterstitialWillShow();
        if (!IsShowingAdsPossible(PMFunctionality.interestitials, alwaysShow: alwaysShow) || !TryEach(sequence, TryShowAd))
            AtFrameEnd(() => Tell(isShown: false));
    }

    private bool TryEach(AdSequenceReader sequence, Func<Ad, bool> tryShow)
    {
        for (int tries = sequence.Count + 2; tries > 0; tries--)
        {
            var ad = sequence.GetNextAd();
            if (!providers.ContainsKey(ad.Name) || !tryShow(ad))
                continue;

            adShowed.Block();
            lastTimeOfShowingAd = Clock.RealNow;
            return true;
        }

        return false;
    }

    private void Tell(bool isShown)
    {
        if (openShows == 0)
            return;

        openShows--;
        EachHandler.Call(isShown ? EndOfAdEvent : AdFailEvent, handler => handler());
    }

    private AdSequenceReader GetVariant(string adVariant) => adSequences.GetValueOrDefault(adVariant, adSequence);
}
