using Kerbline.Plugins.Outside;

/// <summary>What the log says of a failure: the words by which those who work with a network look for it.</summary>
internal static class FailureTexts
{
    /// <param name="network">Its short name in reports.</param>
    /// <param name="kind">What was wanted.</param>
    /// <param name="news">What has failed: the loading or the showing.</param>
    /// <param name="unit">Its place.</param>
    /// <param name="error">Why, in the words of its program.</param>
    public static string Find(string network, AdvertKind kind, AdvertNews news, string unit, string error) => (network, kind, news) switch
    {
        ("AC", _, _) => $"AdColonyProvider :: OnRequestInterstitialFailWithZone :: {unit} : {error}",
        ("AdMob", AdvertKind.Banner, _) => $"AndroidAdMobProvider ShowBannerFail : {error}",
        ("AdMob", AdvertKind.Video, _) => $"AndroidAdMobProvider :: rewardBasedAdFailedEvent :: {error}",
        ("AdMob", _, _) => $"ADMOB::interstitialFailedToReceiveAdEvent with text={error}",
        ("Amazon", _, _) => $"[AndroidAmazonAdsProvider] : onErrorEvent : {error}",
        ("CB", AdvertKind.Video, _) => $"CB VIDEO didFailToLoadRewardedVideoEvent : location= {unit.Replace("video/", "")} with error: {error}",
        ("CB", _, _) => $"didFailToLoadInterstitialEvent: {unit}with error: {error}",
        ("FB", AdvertKind.Banner, _) => $"FAN: Ad view failed to load with error: {error}",
        ("FB", _, _) => $"FAN: Interstitial ad failed to load with error: {error}",
        ("FL", _, _) => $"[PM] [FL] spaceDidFailToReceiveAdEvent {unit} : {error}",
        ("LB", _, _) => $"LB : onModuleFailedEvent : {unit} : {error} : {news == AdvertNews.LoadFailed}",
        ("MM", AdvertKind.Interstitial, _) => $"[PM] [MM] onReceiveInterstitialAdErrorEvent : {error}",
        ("SS", AdvertKind.Offers, _) => $"SUPERSONIC OFFERWALL FAILED : {error}",
        ("SS", AdvertKind.Video, AdvertNews.ShowFailed) => $"SupersonicProvider :: VideoFailEvent : {error}",
        ("SS", AdvertKind.Video, _) => "SupersonicProvider :: VideoAvailabilityChangedEvent :: False",
        ("SS", _, AdvertNews.ShowFailed) => $"SupersonicProvider :: OnInterstitialAdShowFailed :: {error}",
        ("SS", _, _) => $"SupersonicProvider :: OnInterstitialAdLoadFailed :: {error}",
        ("VU", _, _) => $"VUNGLE onCachedAdAvailableEvent {unit} bool False : {error}",
        _ => $"{network} {news} {unit} : {error}"
    };
}
