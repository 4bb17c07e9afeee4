using Velmorin.Hosting;

// What becomes of its requests. The text is the place, unless something else is said.
public sealed partial class PMCrossPromoMechanism
{
    /// <summary>A document was read without a mistake.</summary>
    public event AdAction? CrossPromoInitSuccessEvent;

    /// <summary>A document was read, or could not be.</summary>
    public event AdAction? CrossPromoAfterInitEvent;

    /// <summary>Right before the first promotion of a run is asked for.</summary>
    public static event AdAction? InterstitialWillShowEvent { add => willShow.Value += value; remove => willShow.Value -= value; }

    /// <summary>A document changes parameters of the outside layer.</summary>
    public static event AdAction<Dictionary<string, object>>? ConfigUpdateEvent { add => configUpdate.Value += value; remove => configUpdate.Value -= value; }

    /// <summary>Right before a picture covers the game, and before each failure to do so.</summary>
    public event AdAction? TouchesDisableEvent;

    public event AdActionString? InterstitialFinnishedEvent;

    public event AdActionString? InterstitialFailEvent;

    public event AdActionString? InterstitialCacheFinnishedEvent;

    public event AdActionString? InterstitialCacheFailEvent;

    public event AdActionString? BannerFailEvent;

    public event AdActionString? BannerClickedEvent;

    public event AdActionString? BannerHideEvent;

    public event AdActionString? BannerCacheFinnishedEvent;

    public event AdActionString? BannerCacheFailEvent;

    public event AdActionString? ScreenAdFailEvent;

    public event AdActionString? ScreenAdHideEvent;

    /// <summary>What it promotes.</summary>
    public event AdActionString? VideoCacheSucces;

    /// <summary>The variant that was asked for.</summary>
    public event AdActionString? VideoCacheFailEvent;

    public event AdActionString? interstitialVideoCacheSucces;

    public event AdActionString? interstitialVideoCacheFailEvent;

    private static void Tell(AdActionString? handlers, string value) => EachHandler.Call(handlers, handler => handler(value));

    private void OnTouchesDisable() => EachHandler.Call(TouchesDisableEvent, handler => handler());

    private static readonly PerRun<AdAction?> willShow = new();
    private static readonly PerRun<AdAction<Dictionary<string, object>>?> configUpdate = new();
}
