namespace PM;

// Adverts, videos, offer walls and icons. Texts are provider tags.
public abstract partial class PluginManagerEvents
{
    public static event PMAction? EndOfAdEvent { add => Add(value); remove => Remove(value); }

    public static void OnEndOfAd() => Tell<PMAction>(nameof(EndOfAdEvent), handler => handler());

    public static event PMAction? AdFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnAdFail() => Tell<PMAction>(nameof(AdFailEvent), handler => handler());

    public static event PMAction? InterstitialWillShowEvent { add => Add(value); remove => Remove(value); }

    public static void OnInterstitialWillShow() => Tell<PMAction>(nameof(InterstitialWillShowEvent), handler => handler());

    public static event PMActionString? InterstitialRequestedEvent { add => Add(value); remove => Remove(value); }

    public static void OnInterstitialRequested(string provider) =>
        Tell<PMActionString>(nameof(InterstitialRequestedEvent), handler => handler(provider));

    public static event PMActionString? InterstitialAvailableEvent { add => Add(value); remove => Remove(value); }

    public static void OnInterstitialAvailable(string provider) =>
        Tell<PMActionString>(nameof(InterstitialAvailableEvent), handler => handler(provider));

    public static event PMActionString? InterstitialDisplayedEvent { add => Add(value); remove => Remove(value); }

    public static void OnInterstitialDisplayed(string provider) =>
        Tell<PMActionString>(nameof(InterstitialDisplayedEvent), handler => handler(provider));

    public static event PMActionString? InterstitialClickedEvent { add => Add(value); remove => Remove(value); }

    public static void OnInterstitialClicked(string provider) =>
        Tell<PMActionString>(nameof(InterstitialClickedEvent), handler => handler(provider));

    public static event PMActionString? VideoRequestedEvent { add => Add(value); remove => Remove(value); }

    public static void OnVideoRequested(string provider) =>
        Tell<PMActionString>(nameof(VideoRequestedEvent), handler => handler(provider));

    public static event PMActionString? VideoAvailableEvent { add => Add(value); remove => Remove(value); }

    public static void OnVideoAvailable(string provider) =>
        Tell<PMActionString>(nameof(VideoAvailableEvent), handler => handler(provider));

    public static event PMActionString? VideoDisplayedEvent { add => Add(value); remove => Remove(value); }

    public static void OnVideoDisplayed(string provider) =>
        Tell<PMActionString>(nameof(VideoDisplayedEvent), handler => handler(provider));

    public static event PMActionString? VideoClickedEvent { add => Add(value); remove => Remove(value); }

    public static void OnVideoClicked(string provider) =>
        Tell<PMActionString>(nameof(VideoClickedEvent), handler => handler(provider));

    public static event PMActionInt? VideoWatchedWithSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnVideoWatchedSuccess(int points) =>
        Tell<PMActionInt>(nameof(VideoWatchedWithSuccessEvent), handler => handler(points));

    public static event PMAction? FailWhileWathchingVideoEvent { add => Add(value); remove => Remove(value); }

    public static void OnFailWhileWathchingVideo() => Tell<PMAction>(nameof(FailWhileWathchingVideoEvent), handler => handler());

    public static event PMAction? VideoWatchingCancelledEvent { add => Add(value); remove => Remove(value); }

    public static void OnVideoWatchingCancelled() => Tell<PMAction>(nameof(VideoWatchingCancelledEvent), handler => handler());

    public static event PMAction? FailWhileShowingOfferWallEvent { add => Add(value); remove => Remove(value); }

    public static void OnFailWhileShowingOfferWall() =>
        Tell<PMAction>(nameof(FailWhileShowingOfferWallEvent), handler => handler());

    public static event PMActionInt? EarnPointsByOfferWallEvent { add => Add(value); remove => Remove(value); }

    public static void OnEarnPointsByOfferWall(int points) =>
        Tell<PMActionInt>(nameof(EarnPointsByOfferWallEvent), handler => handler(points));

    public static event PMAction<int, string>? GetOfferWallPointsEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetOfferWallPoints(int points, string tag) =>
        Tell<PMAction<int, string>>(nameof(GetOfferWallPointsEvent), handler => handler(points, tag));

    public static event PMActionInt? GetAllOfferWallPointsEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetAllOfferWallPoints(int points) =>
        Tell<PMActionInt>(nameof(GetAllOfferWallPointsEvent), handler => handler(points));

    public static event PMAction? FailToGetOfferWallPointsEvent { add => Add(value); remove => Remove(value); }

    public static void OnFailToGetOfferWallPoints() =>
        Tell<PMAction>(nameof(FailToGetOfferWallPointsEvent), handler => handler());

    public static event PMAction? DisableAllTouchesEvent { add => Add(value); remove => Remove(value); }

    public static void OnDisableAllTouches() => Tell<PMAction>(nameof(DisableAllTouchesEvent), handler => handler());

    public static event PMAction? EnableAllTouchesEvent { add => Add(value); remove => Remove(value); }

    public static void OnEnableAllTouches() => Tell<PMAction>(nameof(EnableAllTouchesEvent), handler => handler());

    public static event PMAction<int, int>? InteractiveIconWasShownEvent { add => Add(value); remove => Remove(value); }

    public static void OnInteractiveIconWasShown(int x, int y) =>
        Tell<PMAction<int, int>>(nameof(InteractiveIconWasShownEvent), handler => handler(x, y));

    public static event PMAction<int, int>? InteractiveIconWasHiddenEvent { add => Add(value); remove => Remove(value); }

    public static void OnInteractiveIconWasHidden(int x, int y) =>
        Tell<PMAction<int, int>>(nameof(InteractiveIconWasHiddenEvent), handler => handler(x, y));
}
