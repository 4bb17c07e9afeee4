using System.Globalization;

namespace PM;

// Whether something may cover the game now. The log says why not.
public abstract partial class PlatformPluginManager
{
    private const string BlockKey = "PM_BLOCK_ADS_AFTER_INAPP";

    private bool blockAllAds;
    private double lastTimeOfShowingAd = -1000;

    public virtual void UnlockAllAds() => blockAllAds = false;

    /// <summary>For good: from now on the player sees only what he asks for.</summary>
    public virtual void BlockAdsAfterBuyingInapp() => Prefs.Set(BlockKey, 1);

    /// <param name="functionality">What wants to cover the game.</param>
    /// <param name="isMoreGames">The list of games, which the player has asked for.</param>
    /// <param name="alwaysShow">Without a pause since the last one.</param>
    /// <param name="ignoreBlockAllAds">Also while the game has blocked all others.</param>
    public bool IsShowingAdsPossible(
        PMFunctionality functionality, bool isMoreGames = false, bool alwaysShow = false, bool ignoreBlockAllAds = false)
    {
        bool isWanted = functionality is PMFunctionality.videos or PMFunctionality.more_games;
        string? refusal =
            freePoints.IsDisplayed ? "Now VIDEO AD or OFFER WALL is displayed must wait some time before this will hide"
            : !isWanted && Prefs.GetInt(BlockKey) == 1 ? "IsShowingBannerPossible FALSE, block ads after inapp"
            : !IsOnline ? "There is no Internet"
            : FindUnready()
            ?? (!isMoreGames && !alwaysShow && !IsFunctionalityEnable(functionality) && IsInReview()
                ? "In this version we will not showing any ads."
                : FindCover(ignoresBlock: isMoreGames || ignoreBlockAllAds))
            ?? (isWanted || alwaysShow || isMoreGames ? null : FindPause());
        return Answer(refusal) && IsShowingAdsPossibleByPlatform();
    }

    /// <summary>For strips at an edge: they never wait for each other.</summary>
    public bool IsShowingBannerPossible() => Answer(
        freePoints.IsDisplayed ? "Now VIDEO AD or OFFER WALL is displayed must wait some time before this will hide"
        : !IsFunctionalityEnable(PMFunctionality.banners) ? "IsShowingBannerPossible BANNERS ARE DISABLED"
        : Prefs.GetInt(BlockKey) == 1 ? "IsShowingBannerPossible FALSE, block ads after inapp"
        : bannersMechanism.IsBannerShowed ? "IsShowingAdsPossible FALSE, BANNERS Is SHOWED, you can's show banner again"
        : FindUnready() ?? FindCover(ignoresBlock: false) ?? FindFirstSession());

    /// <summary>For pages of the account for games. They may come while adverts are blocked.</summary>
    protected bool IsShowingLeaderboardPossible() => Answer(
        freePoints.IsDisplayed ? "Now VIDEO AD or OFFER WALL is displayed must wait some time before this will hide" : FindCover(ignoresBlock: true));

    protected virtual bool IsShowingAdsPossibleByPlatform() => true;

    /// <summary>A page of the account for games is open.</summary>
    protected virtual bool gameCenterDisplayed => false;

    /// <summary>The shop asks the player, or has still to answer.</summary>
    protected virtual bool buyingInAppInProgress => false;

    /// <summary>The window "More games" is open.</summary>
    private static bool moreGamesShowed => QuorvMoreGamesProvider.IsShowed;

    /// <summary>What adverts need can be reached.</summary>
    protected virtual bool IsOnline => Device.IsOnline;

    private bool IsFirstLaunch => Prefs.GetInt("PM_NUMBER_OF_STARTS") <= 1;

    private string? FindUnready() =>
        !isXMLReaded ? "XML is not readed, wait for reading xml or error from server"
        : !isInitialized ? "Plugin Manager is still not initialized, wiat some moment, initialization in progress."
        : null;

    private string? FindCover(bool ignoresBlock) =>
        adShowed.IsBlocked || moreGamesShowed
            ? $"Now {(moreGamesShowed ? "More Games Ad" : "Ad")} is displayed must wait some time before ad will hide"
        : PMCrossPromoMechanism.FirstInterstitialOn ? "Now cross promo is displayed must wait some time before ad will hide"
        : blockAllAds && !ignoresBlock ? "Now all ads are blocked, we must wait for unlock of ads"
        : gameCenterDisplayed ? "Now GameCenter is displayed must wait some time before game center will hide"
        : etceteraDisplayed ? "Now etcetera is displayedmust wait some time before etcetera will hide"
        : buyingInAppInProgress ? "Now Buying of InApp is in progress  must wait some time before purchase finished"
        : null;

    private string? FindPause()
    {
        double since = Clock.RealNow - lastTimeOfShowingAd;
        float firstWait = Seconds("DELAY_BEFORE_FIRST_AD_IN_FIRST_SESSION");
        return since < delayBetweenAds
            ? $"Last ads was displayed {since:0} time ago, and applicationmust wait more time before next Ad"
            : IsFirstLaunch && Clock.RealNow < firstWait ? $"On first session you must wait {firstWait}before you can see ad"
            : FindFirstSession();
    }

    private string? FindFirstSession()
    {
        float firstWait = Seconds("PM_DELAY_BEFORE_FIRST_AD");
        return firstSession && Says("PM_NO_ADS_IN_FIRST_RUN", "TRUE") ? "On first session noads"
            : firstWait > 0 && Prefs.GetFloat(SessionTimeKey) + Clock.RealNow - cameAt < firstWait
                ? $"On first session noads and additionly you must wait {firstWait}before you can see ad"
            : null;
    }

    private float Seconds(string key) =>
        float.TryParse(GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : 0;

    private bool Answer(string? refusal)
    {
        if (refusal != null)
            PMLogger.Log(refusal, context: this);

        return refusal == null;
    }
}
