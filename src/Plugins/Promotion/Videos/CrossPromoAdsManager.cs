/// <summary>Hears what becomes of promotional videos that pay, too.</summary>
public sealed class CrossPromoAdsManager : CrossPromoInterstitialVideoAdsManager
{
    public event AdAction? CrossPromoAdsManagerVideoClickEvent;

    public event AdAction? CrossPromoAdsManagerVideoSuccessEvent;

    public event AdAction? CrossPromoAdsManagerVideoCloseEvent;

    public event AdAction? CrossPromoAdsManagerVideoFailEvent;

    public event AdAction? CrossPromoAdsManagerVideoCanceledEvent;

    [Callable]
    public void VideoClicked(string error) => Tell("Video Click", CrossPromoAdsManagerVideoClickEvent);

    [Callable]
    public void VideoSuccess(string error) => Tell("Video Success", CrossPromoAdsManagerVideoSuccessEvent);

    [Callable]
    public void VideoClose(string error) => Tell("Video Close", CrossPromoAdsManagerVideoCloseEvent);

    [Callable]
    public void VideoFail(string error) => Tell("Video Fail", CrossPromoAdsManagerVideoFailEvent);

    [Callable]
    public void VideoCanceled(string error) => Tell("Video Canceled", CrossPromoAdsManagerVideoCanceledEvent);
}
