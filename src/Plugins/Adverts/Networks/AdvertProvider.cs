using System.Runtime.CompilerServices;
using PM;
using Velmorin.Hosting;

/// <summary>
/// What all providers of adverts share: switches, events and the way each result takes. A kind of its own names the interfaces that it
/// offers. Those that talk to a network stand on <see cref="NetworkProvider"/>.
/// </summary>
public abstract class AdvertProvider : Behaviour, IProvider
{
    private bool areTouchesOff;

    public bool IsProviderEnable { get; set; } = true;

    public bool IsVideoEnable { get; set; } = true;

    public bool IsBannerEnable { get; set; } = true;

    public bool IsAdShowed { get; protected set; }

    public bool IsBannerShowed { get; protected set; }

    public event AdAction? FalseBackFromBackgroundEvent;

    public event AdAction? AdFailEvent;

    public event AdAction? EndOfAdEvent;

    public event AdAction? EndOfMoreGamesEvent;

    public event AdActionInt? VideoWatchedWithSuccessEvent;

    public event AdAction? FailWhileWathchingVideoEvent;

    public event AdAction? VideoWatchingCaneceledEvent;

    public event AdActionString? ClickOnBannerEvent;

    public event AdAction? BannerHideEvent;

    public event AdAction? BannerIsNotShownEvent;

    public event AdAction? TouchesEnableEvent;

    public event AdAction? TouchesDisableEvent;

    public event AdActionDoubleString? GetVideoRequestEvent;

    public event AdActionString? VideoCachedSuccessfulEvent;

    public event AdActionString? VideoCachedFailEvent;

    public event AdActionString? VideoClickEvent;

    public event AdActionString? VideoDisplayEvent;

    public event AdActionDoubleString? GetInterstitialRequestEvent;

    public event AdActionString? InterstitialCachedSuccessfulEvent;

    public event AdActionString? InterstitialCachedFailEvent;

    public event AdActionString? InterstitialClickedEvent;

    public event AdActionString? InterstitialDisplayEvent;

    /// <summary>The network's own short name in reports, not the tag of the configuration.</summary>
    protected abstract string Code { get; }

    /// <summary>In reports about what became of an interstitial; few networks use two names.</summary>
    protected virtual string ReportCode => Code;

    /// <summary>The last answer of the player.</summary>
    protected bool HasConsent { get; private set; }

    public void SetConsent(bool hasConsent) => HasConsent = hasConsent;

    public virtual void ChangeConsent(bool changeConsent) => HasConsent = changeConsent;

    public void Initialize(Transform? parent, string?[]? ids)
    {
        if (parent != null)
            Transform.SetParent(parent);

        Initialize(ids ?? []);
    }

    /// <summary>Takes the ids by their places; a missing one is null, or not there at all.</summary>
    protected abstract void Initialize(string?[] ids);

    protected void OnFalseBackFromBackground() => Tell(FalseBackFromBackgroundEvent);

    protected void OnAdFail() => End(() => Tell(AdFailEvent));

    protected void OnEndOfAd() => End(() => Tell(EndOfAdEvent));

    protected void OnEndOfMoreGames() => End(() => Tell(EndOfMoreGamesEvent));

    protected void OnVideoWatchedWithSuccess(int points) => End(() => Tell(VideoWatchedWithSuccessEvent, points));

    protected void OnFailWhileWathchingVideo() => End(() => Tell(FailWhileWathchingVideoEvent));

    protected void OnVideoWatchingCaneceled() => End(() => Tell(VideoWatchingCaneceledEvent));

    /// <param name="code">Null: the usual one.</param>
    protected void OnClickOnBanner(string? code = null) => EachHandler.Call(ClickOnBannerEvent, handler => handler(code ?? Code));

    protected void OnBannerHide() => Tell(BannerHideEvent);

    protected void OnBannerNotShown() => Tell(BannerIsNotShownEvent);

    /// <summary>Each "off" gets one "on", however often either is called.</summary>
    protected void OnTouchesDisable()
    {
        if (areTouchesOff)
            return;

        areTouchesOff = true;
        Tell(TouchesDisableEvent);
    }

    protected void OnTouchesEnable()
    {
        if (!areTouchesOff)
            return;

        areTouchesOff = false;
        Tell(TouchesEnableEvent);
    }

    protected void OnGetVideoRequestEvent(string variant) => Report(GetVideoRequestEvent, variant);

    protected void OnVideoCachedSuccessfulEvent() => Report(VideoCachedSuccessfulEvent);

    protected void OnVideoCachedFailEvent() => Report(VideoCachedFailEvent);

    protected void OnVideoClickEvent() => Report(VideoClickEvent);

    protected void OnVideoDisplayEvent() => Report(VideoDisplayEvent);

    protected void OnGetInterstitialRequestEvent(string variant) => Report(GetInterstitialRequestEvent, variant, nameof(GetInterstitialRequestEvent));

    protected void OnInterstitialCachedSuccessfulEvent() => Report(InterstitialCachedSuccessfulEvent, ReportCode);

    protected void OnInterstitialCachedFailEvent() => Report(InterstitialCachedFailEvent, ReportCode);

    protected void OnInterstitialClickedEvent() => Report(InterstitialClickedEvent, ReportCode);

    protected void OnInterstitialDisplayEvent() => Report(InterstitialDisplayEvent, ReportCode);

    /// <summary>For results that are known inside the call: they come at the end of the frame, when the caller has gone on.</summary>
    protected void AtFrameEnd(Action tell)
    {
        RunTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.EndOfFrame;
            tell();
        }
    }

    /// <summary>For questions of the game's own: they must come after the cover, or it lies over them.</summary>
    protected void WhenCovered(Action ask)
    {
        RunTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.EndOfFrame;
            while (Core.Activity is { IsEntered: true } && !Core.UI.DefinedWindows.ActivityWindow.IsVisible)
                yield return Wait.Frame;

            ask();
        }
    }

    /// <summary>Whoever hears how it ended may show something at once, so the game has its touches back by then.</summary>
    private void End(Action tell)
    {
        OnTouchesEnable();
        tell();
    }

    protected static void Tell(AdAction? handlers) => EachHandler.Call(handlers, handler => handler());

    protected static void Tell(AdActionInt? handlers, int value) => EachHandler.Call(handlers, handler => handler(value));

    /// <param name="handlers">Who count it.</param>
    /// <param name="code">Null: the usual one.</param>
    /// <param name="name">In the log.</param>
    private void Report(AdActionString? handlers, string? code = null, [CallerMemberName] string name = "")
    {
        PMLogger.Log($"-----> Reporting {name} for: {code ?? Code}");
        EachHandler.Call(handlers, handler => handler(code ?? Code));
    }

    private void Report(AdActionDoubleString? handlers, string variant, [CallerMemberName] string name = "")
    {
        PMLogger.Log($"-----> Reporting {name} for: {Code}");
        EachHandler.Call(handlers, handler => handler(Code, variant));
    }

    /// <summary>A missing id is an empty text.</summary>
    protected static string Id(string?[] ids, int place) => ids.ElementAtOrDefault(place) ?? "";
}
