namespace PM;

// Banners, and the list of games.
public abstract partial class PlatformPluginManager
{
    public void ShowBanner(BannerPosition bannerPosition) => bannersMechanism.ShowBanner(bannerPosition);

    public void ShowBannerWithVariant(string bannerVariant, BannerPosition bannerPosition) =>
        bannersMechanism.ShowBannerWithVariant(bannerVariant, bannerPosition);

    public void HideBanner() => bannersMechanism.HideBanner();

    /// <summary>Once, as soon as the promotion stands.</summary>
    public virtual void ShowScreenAd()
    {
        if (!IsLeftForLater(ShowScreenAd))
            PMCrossPromoMechanism.instance!.ShowScreenAd("DEFAULT");
    }

    public virtual void HideScreenAd()
    {
        if (!IsLeftForLater(HideScreenAd))
            PMCrossPromoMechanism.instance!.HideScreenAd();
    }

    public virtual void ShowMoreGames()
    {
        if (!IsShowingAdsPossible(PMFunctionality.more_games, isMoreGames: true))
            return;

        openShows++;
        OnInterstitialWillShow();
        isCachedAd = false;
        if (TryEach(NamedSequence("MORE_GAMES_SEQUENCE", PMSequenceType.more_games), TryInvokeMoreGames) == null)
            AtFrameEnd(() => Tell(isShown: false));
    }

    /// <summary>The promotion is still loading, or there is none: it makes the call when it stands, however often it was asked.</summary>
    private static bool IsLeftForLater(AdAction call)
    {
        if (PMCrossPromoMechanism.instance is not { } promotion)
            return true;

        promotion.CrossPromoAfterInitEvent -= call;
        if (PMCrossPromoMechanism.IsAfterInitialization)
            return false;

        promotion.CrossPromoAfterInitEvent += call;
        return true;
    }

    private bool TryInvokeMoreGames(Ad ad) => Provider<IProvider>(ad) != null && TryShowMoreGames(ad) && Accept(ad);

    public virtual int CountMoreGames() =>
        IsShowingAdsPossible(PMFunctionality.more_games, isMoreGames: true) ? TarvoMoreGamesWindowManager.CountMoreGamesAppsToShow() : 0;
}
