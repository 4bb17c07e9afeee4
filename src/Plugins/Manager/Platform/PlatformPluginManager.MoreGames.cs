namespace PM;

// Banners, the list of games, and icons that promote something.
public abstract partial class PlatformPluginManager
{
    public void ShowBanner(BannerPosition bannerPosition) => bannersMechanism.ShowBanner(bannerPosition);

    public void ShowBannerWithVariant(string bannerVariant, BannerPosition bannerPosition) =>
        bannersMechanism.ShowBannerWithVariant(bannerVariant, bannerPosition);

    public void HideBanner() => bannersMechanism.HideBanner();

    public virtual void ShowScreenAd() => PMCrossPromoMechanism.instance?.ShowScreenAd("DEFAULT");

    public virtual void HideScreenAd() => PMCrossPromoMechanism.instance?.HideScreenAd();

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

    private bool TryInvokeMoreGames(Ad ad) => Provider<IProvider>(ad) != null && TryShowMoreGames(ad) && Accept(ad);

    public virtual int CountMoreGames() =>
        IsShowingAdsPossible(PMFunctionality.more_games, isMoreGames: true) ? TarvoMoreGamesWindowManager.CountMoreGamesAppsToShow() : 0;

    public virtual void RegisterInteractiveIconPlace(int x, int y, int iconSize) => interactiveIcons.RegisterIconPlace(x, y, iconSize);

    public virtual void RegisterSceneInteractiveIcon(int iconID) => interactiveIcons.RegisterSceneInteractiveIcon(iconID);

    public virtual void UnregisterInteractiveIconPlace(int x, int y, float timeToHide) =>
        interactiveIcons.UnregisterIconPlace(x, y, timeToHide);

    public virtual void UnregisterSceneInteractiveIcon(int iconId, float timeToHide) =>
        interactiveIcons.UnregisterSceneInteractiveIcon(iconId, timeToHide);

    public virtual void UnregisterAllInteractiveIconPlaces(float timeToHide) => interactiveIcons.UnregisterAllIconPlaces(timeToHide);

    public virtual void UnregisterAllInteractiveIcons(float timeToHide) => UnregisterAllInteractiveIconPlaces(timeToHide);

    public virtual int GetAvailableIconsCount() => interactiveIcons.GetAvailableIconsCount();
}
