/// <summary>Full-screen adverts between other things, and a network's list of games.</summary>
public interface IAdsProvider
{
    /// <summary>An advert that was accepted is on the screen, or on its way there.</summary>
    bool IsAdShowed { get; }

    event AdAction? AdFailEvent;

    event AdAction? EndOfAdEvent;

    event AdAction? EndOfMoreGamesEvent;

    /// <summary>True: exactly one of end and failure follows, never inside the call. False: nothing follows.</summary>
    bool ShowAd(string variant);

    /// <summary>The same; true is followed by its end.</summary>
    bool ShowMoreGames(string variant);
}

/// <summary>Adverts at a named place of the network.</summary>
public interface ILocationAdsProvider
{
    bool ShowAdWithLocation(string location);

    bool ShowMoreGamesWithLocation(string location);
}

/// <summary>Adverts that come only in a share of cases, 0 to 1.</summary>
public interface IPercentageAds
{
    bool ShowPercentageBanner(float percentage, BannerPosition bannerPosition);

    bool ShowPercentageAd(float percentage);

    bool ShowPercentageMoreGames(float percentage);
}

public interface ICachedInterstitial
{
    void CacheInterstitial(string variant);

    bool IsInterstitialCached();
}

public interface IKillShowedAd
{
    /// <summary>Takes the advert off the screen.</summary>
    void KillShowedAd();
}

/// <summary>The game must not take touches while the advert is up. "Off" is told before "on", once each.</summary>
public interface ITouchesDisablingPossible
{
    event AdAction? TouchesEnableEvent;

    event AdAction? TouchesDisableEvent;
}

/// <summary>Reports about interstitials under the network's own code.</summary>
public interface IInterstitialTracking
{
    /// <summary>Code and variant.</summary>
    event AdActionDoubleString? GetInterstitialRequestEvent;

    event AdActionString? InterstitialCachedSuccessfulEvent;

    event AdActionString? InterstitialCachedFailEvent;

    event AdActionString? InterstitialClickedEvent;

    event AdActionString? InterstitialDisplayEvent;
}
