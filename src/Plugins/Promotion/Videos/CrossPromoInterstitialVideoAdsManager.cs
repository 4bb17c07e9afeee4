using PM;
using Velmorin.Hosting;

/// <summary>Hears what becomes of promotional videos between other things. The texts tell of mistakes; nobody reads them.</summary>
public class CrossPromoInterstitialVideoAdsManager : Behaviour
{
    public event AdAction? CrossPromoAdsManagerInterstitialVideoClickEvent;

    public event AdAction? CrossPromoAdsManagerInterstitialVideoSuccessEvent;

    public event AdAction? CrossPromoAdsManagerInterstitialVideoCloseEvent;

    public event AdAction? CrossPromoAdsManagerInterstitialVideoFailEvent;

    public event AdAction? CrossPromoAdsManagerInterstitialVideoCanceledEvent;

    [Callable]
    public void InterstitialVideoClicked(string error) => Tell("Interstitial Video Click", CrossPromoAdsManagerInterstitialVideoClickEvent);

    [Callable]
    public void InterstitialVideoSuccess(string error) => Tell("Interstitial Video Success", CrossPromoAdsManagerInterstitialVideoSuccessEvent);

    [Callable]
    public void InterstitialVideoClose(string error) => Tell("Interstitial Video Close", CrossPromoAdsManagerInterstitialVideoCloseEvent);

    [Callable]
    public void InterstitialVideoFail(string error) => Tell("Interstitial Video Fail", CrossPromoAdsManagerInterstitialVideoFailEvent);

    [Callable]
    public void InterstitialVideoCanceled(string error) => Tell("Interstitial Video Canceled", CrossPromoAdsManagerInterstitialVideoCanceledEvent);

    private protected static void Tell(string news, AdAction? handlers)
    {
        PMLogger.Log($"CrossPromoAdsManager : CrossPromoAds {news}");
        EachHandler.Call(handlers, handler => handler());
    }
}
