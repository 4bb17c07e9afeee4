using Velmorin.Hosting;

namespace PM;

// Adverts, videos, offer walls and icons. Texts are provider tags.
public abstract partial class PlatformPluginManager
{
    public event AdAction? EndOfAdEvent;

    public event AdAction? AdFailEvent;

    public event AdAction? InterstitialWillShowEvent;

    public virtual void OnInterstitialWillShow() => EachHandler.Call(InterstitialWillShowEvent, handler => handler());

    public event PMActionString? InterstitialRequestedEvent;

    public virtual void OnInterstitialRequested(string provider) =>
        EachHandler.Call(InterstitialRequestedEvent, handler => handler(provider));

    public event PMActionString? InterstitialAvailableEvent;

    public virtual void OnInterstitialAvailable(string provider) =>
        EachHandler.Call(InterstitialAvailableEvent, handler => handler(provider));

    public event AdActionString? InterstitialDisplayedEvent;

    public virtual void OnInterstitialDisplayed(string provider) =>
        EachHandler.Call(InterstitialDisplayedEvent, handler => handler(provider));

    public event AdActionString? InterstitialClickedEvent;

    public virtual void OnInterstitialClicked(string provider) =>
        EachHandler.Call(InterstitialClickedEvent, handler => handler(provider));

    public event PMActionString? VideoRequestedEvent;

    public virtual void OnVideoRequested(string provider) => EachHandler.Call(VideoRequestedEvent, handler => handler(provider));

    public event PMActionString? VideoAvailableEvent;

    public virtual void OnVideoAvailable(string provider) => EachHandler.Call(VideoAvailableEvent, handler => handler(provider));

    public event AdActionString? VideoDisplayedEvent;

    public virtual void OnVideoDisplayed(string provider) => EachHandler.Call(VideoDisplayedEvent, handler => handler(provider));

    public event AdActionString? VideoClickedEvent;

    public virtual void OnVideoClicked(string provider) => EachHandler.Call(VideoClickedEvent, handler => handler(provider));

    public event AdActionInt? VideoWatchedWithSuccessEvent;

    public virtual void OnVideoWatchedSuccess(int points) =>
        EachHandler.Call(VideoWatchedWithSuccessEvent, handler => handler(points));

    public event AdAction? FailWhileWathchingVideoEvent;

    public virtual void OnFailWhileWathchingVideo() => EachHandler.Call(FailWhileWathchingVideoEvent, handler => handler());

    public event AdAction? VideoWatchingCancelledEvent;

    public virtual void OnVideoWatchingCancelled() => EachHandler.Call(VideoWatchingCancelledEvent, handler => handler());

    public event AdAction? FailWhileShowingOfferWallEvent;

    public virtual void OnFailWhileShowingOfferWall() => EachHandler.Call(FailWhileShowingOfferWallEvent, handler => handler());

    public event AdActionInt? EarnPointsByOfferWallEvent;

    public virtual void OnEarnPointsByOfferWall(int points) =>
        EachHandler.Call(EarnPointsByOfferWallEvent, handler => handler(points));

    public event AdAction<int, string>? GetOfferWallPointsEvent;

    public virtual void OnGetOfferWallPoints(int points, string tag) =>
        EachHandler.Call(GetOfferWallPointsEvent, handler => handler(points, tag));

    public event AdActionInt? GetAllOfferWallPointsEvent;

    public virtual void OnGetAllOfferWallPoints(int points) =>
        EachHandler.Call(GetAllOfferWallPointsEvent, handler => handler(points));

    public event AdAction? FailToGetOfferWallPointsEvent;

    public virtual void OnFailToGetOfferWallPoints() => EachHandler.Call(FailToGetOfferWallPointsEvent, handler => handler());

    public event AdAction? DisableAllTouchesEvent;

    public virtual void OnDisableAllTouches() => EachHandler.Call(DisableAllTouchesEvent, handler => handler());

    public event AdAction? EnableAllTouchesEvent;

    public virtual void OnEnableAllTouches() => EachHandler.Call(EnableAllTouchesEvent, handler => handler());

    public event AdAction<int, int>? InteractiveIconWasShownEvent;

    public virtual void OnInteractiveIconWasShown(int x, int y) =>
        EachHandler.Call(InteractiveIconWasShownEvent, handler => handler(x, y));

    public event AdAction<int, int>? InteractiveIconWasHiddenEvent;

    public virtual void OnInteractiveIconWasHidden(int x, int y) =>
        EachHandler.Call(InteractiveIconWasHiddenEvent, handler => handler(x, y));
}
