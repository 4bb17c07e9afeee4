using System.Runtime.CompilerServices;
using Kerbline.Plugins.Outside;
using PM;

// What its program may say by name, and ask for.
public sealed partial class AndroidVungleProvider
{
    public event AdAction? FailWhileVideoCachingEvent;

    public event AdAction? SuccessWhileVideoCachingEvent;

    [Callable]
    public void AdWasDisplayed(string text) => Note(text);

    [Callable]
    public void AdWasHidden(string text) => Note(text);

    [Callable]
    public void AdWasClicked(string text)
    {
        Note(text);
        OnFalseBackFromBackground();
    }

    [Callable]
    public void AdDidFail(string text) => Note(text);

    [Callable]
    public void BannerDidLoad(string text) => Note(text);

    [Callable]
    public void InterestitalDidLoad(string text) => Note(text);

    [Callable]
    public void AdDidLoad(string text) => Note(text);

    [Callable]
    public void VideoAdDidFail(string text) => Note(text);

    [Callable]
    public void VideoAdDidLoad(string text) => Note(text);

    [Callable]
    public void VideoPlaybackBegin(string text)
    {
        Note(text);
        OnVideoDisplayEvent();
    }

    [Callable]
    public void VideoPlaybackEnd(string text)
    {
        Note(text);
        OnFalseBackFromBackground();
        if (!videoForCoinShowed)
            return;

        videoForCoinShowed = false;
        OnVideoWatchedWithSuccess(PointsForVideo);
    }

    public void onAdViewedEvent(double watched, double length)
    {
        Log.Info($"onAdViewedEvent. watched: {watched}, length: {length}");
        OnVideoWatchingCaneceled();
    }

    public void CacheVideoAd() => CacheVideo("");

    public bool IsVideoAdCached() => IsVideoAvailable();

    public bool ShowVideoAd()
    {
        if (IsVideoAvailable())
        {
            Network.Show(placementId, "");
        }
        else
        {
            CacheVideoAd();
            AtFrameEnd(OnFailWhileWathchingVideo);
        }

        return true;
    }

    public void OnFailWhileVideoCaching() => Tell(FailWhileVideoCachingEvent);

    public void OnSuccessWhileVideoCaching() => Tell(SuccessWhileVideoCachingEvent);

    private static void Note(string text, [CallerMemberName] string name = "") => PMLogger.Log($"{name} = {text}");
}
