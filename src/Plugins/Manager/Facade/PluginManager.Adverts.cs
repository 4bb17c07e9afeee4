namespace PM;

// Adverts, banners, videos, offer walls, icons.
public sealed partial class PluginManager
{
    public static void ShowAdIfPossible(bool rateIsAppAvailable = false) => Platform?.ShowAdIfPossible(rateIsAppAvailable);

    public static void ShowAdWithVariant(string adVariant, bool alwaysShow = false) =>
        Platform?.ShowAdWithVariant(adVariant.ToUpperInvariant(), alwaysShow);

    public static void ShowAdWithVariant(AdVariant adVariant) => ShowAdWithVariant(adVariant.ToString());

    public static void ShowCachedAdWithVariant(string adVariant) => Platform?.ShowCachedAdWithVariant(adVariant);

    public static void CacheAdWithVariant(string adVariant) => Platform?.CacheAdWithVariant(adVariant);

    public static bool IsAdCached(string adVariant) => Platform?.IsAdCached(adVariant) ?? false;

    public static bool IsAdVisible() => Platform?.IsAdVisible() ?? false;

    public static void BlockAllAds() => Platform?.BlockAllAds();

    public static void UnlockAllAds() => Platform?.UnlockAllAds();

    public static void BlockAdsAfterBuyingInapp() => Platform?.BlockAdsAfterBuyingInapp();

    public static void ShowBanner(BannerPosition bannerPosition = BannerPosition.bottom_center) =>
        Platform?.ShowBanner(bannerPosition);

    public static void ShowBannerWithVariant(
        string bannerVariant,
        BannerPosition bannerPosition = BannerPosition.bottom_center) =>
        Platform?.ShowBannerWithVariant(bannerVariant, bannerPosition);

    public static void HideBanner() => Platform?.HideBanner();

    public static void ShowScreenAd() => Platform?.ShowScreenAd();

    public static void HideScreenAd() => Platform?.HideScreenAd();

    public static void ShowMoreGames() => Platform?.ShowMoreGames();

    public static int CountMoreGames() => Platform?.CountMoreGames() ?? 0;

    public static bool IsAnyVideoAdAvaileable(string variant) => Platform?.IsAnyVideoAdAvaileable(variant) ?? false;

    public static void ShowVideoForCoin(string variant, bool ignoreBlockAllAds = false) =>
        Platform?.ShowVideoForCoin(variant, ignoreBlockAllAds);

    public static void CacheVideo(string variant) => Platform?.CacheVideo(variant);

    public static void ShowOfferWall(string variant) => Platform?.ShowOfferWall(variant);

    public static void GetOfferWallPoints(string variant) => Platform?.GetOfferWallPoints(variant);

    public static void RegisterInteractiveIconPlace(int x, int y, int iconSize = -1) =>
        Platform?.RegisterInteractiveIconPlace(x, y, iconSize);

    public static void RegisterSceneInteractiveIcon(int iconID) => Platform?.RegisterSceneInteractiveIcon(iconID);

    public static void UnregisterInteractiveIconPlace(int x, int y, float timeToHide) =>
        Platform?.UnregisterInteractiveIconPlace(x, y, timeToHide);

    public static void UnregisterSceneInteractiveIcon(int iconId, float timeToHide) =>
        Platform?.UnregisterSceneInteractiveIcon(iconId, timeToHide);

    public static void UnregisterAllInteractiveIconPlaces(float timeToHide) =>
        Platform?.UnregisterAllInteractiveIconPlaces(timeToHide);

    public static void UnregisterAllInteractiveIcons(float timeToHide) => Platform?.UnregisterAllInteractiveIcons(timeToHide);

    public static int GetAvailableIconsCount() => Platform?.GetAvailableIconsCount() ?? 0;
}
