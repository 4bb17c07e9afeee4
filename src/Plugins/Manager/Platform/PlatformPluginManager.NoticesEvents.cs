using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace PM;

// Popups, prompts, pictures, ratings and messages.
public abstract partial class PlatformPluginManager
{
    public event AdActionString? PopupButtonClickEvent;

    public virtual void OnPopupClick(string button)
    {
        etceteraDisplayed = false;
        EachHandler.Call(PopupButtonClickEvent, handler => handler(button));
    }

    public event AdAction? PopupCancelledEvent;

    public virtual void OnPopupCancelled()
    {
        etceteraDisplayed = false;
        EachHandler.Call(PopupCancelledEvent, handler => handler());
    }

    public event AdActionString? PromptWithOneFieldFinishedEvent;

    public virtual void OnPomptFinished(string text)
    {
        etceteraDisplayed = false;
        EachHandler.Call(PromptWithOneFieldFinishedEvent, handler => handler(text));
    }

    public event AdActionDoubleString? PromptWithTwoFieldFinishedEvent;

    public virtual void OnPomptFinished(string text1, string test2)
    {
        etceteraDisplayed = false;
        EachHandler.Call(PromptWithTwoFieldFinishedEvent, handler => handler(text1, test2));
    }

    public event AdAction? PromptCancelledEvent;

    public virtual void OnPomptCancelled()
    {
        etceteraDisplayed = false;
        EachHandler.Call(PromptCancelledEvent, handler => handler());
    }

    public event AdAction? UpdatePopupFinnishedEvent;

    public virtual void OnUpdatePopupFinnished()
    {
        etceteraDisplayed = false;
        EachHandler.Call(UpdatePopupFinnishedEvent, handler => handler());
    }

    public event AdActionString? ThumbnailReadyAtFilePathEvent;

    public virtual void OnThumbnailReadyAtFilePath(string filePath) =>
        EachHandler.Call(ThumbnailReadyAtFilePathEvent, handler => handler(filePath));

    public event AdAction? ThumbnailLoadErrorEvent;

    public virtual void OnThumbnailLoadError() => EachHandler.Call(ThumbnailLoadErrorEvent, handler => handler());

    public event AdAction<Picture>? ThumbnailLoadSuccessEvent;

    public virtual void OnThumbnailLoadSuccess(Picture tex) =>
        EachHandler.Call(ThumbnailLoadSuccessEvent, handler => handler(tex));

    public event AdAction? StartRecordingVideoEvent;

    public virtual void OnStartRecordingVideo() => EachHandler.Call(StartRecordingVideoEvent, handler => handler());

    public event AdAction? StopRecordingVideoEvent;

    public virtual void OnStopRecordingVideo() => EachHandler.Call(StopRecordingVideoEvent, handler => handler());

    public event AdAction? LaunchAfterFBNotificationEvent;

    public virtual void LaunchAfterFBNotif() => EachHandler.Call(LaunchAfterFBNotificationEvent, handler => handler());

    public event AdAction<IReadOnlyDictionary<string, object>>? LaunchAfterLocalNotificationEvent;

    public virtual void OnLaunchAfterLocalNotification(IReadOnlyDictionary<string, object> userInfo) =>
        EachHandler.Call(LaunchAfterLocalNotificationEvent, handler => handler(userInfo));

    public event AdAction? LaunchAfterRemoteNotificationEvent;

    public virtual void OnLaunchAfterRemoteNotification() =>
        EachHandler.Call(LaunchAfterRemoteNotificationEvent, handler => handler());

    public event AdAction<IReadOnlyDictionary<string, string>>? LaunchAfterRemoteNotificationWithParamsEvent;

    public virtual void OnLaunchAfterRemoteNotificationWithParameters(IReadOnlyDictionary<string, string> parameters) =>
        EachHandler.Call(LaunchAfterRemoteNotificationWithParamsEvent, handler => handler(parameters));

    public event AdActionDoubleString? ReceivePushEvent;

    public virtual void OnReceivePush(string json, string when) =>
        EachHandler.Call(ReceivePushEvent, handler => handler(json, when));

    public event AdActionTripleString? ReceivePushWithParamsEvent;

    public event AdAction? RateThisAppSuccessEvent;

    public virtual void OnRTASuccess()
    {
        AppsFlyerProvider.TrackRate();
        EachHandler.Call(RateThisAppSuccessEvent, handler => handler());
    }

    public event AdAction? RateThisAppFailEvent;

    public virtual void OnRTAFail() => EachHandler.Call(RateThisAppFailEvent, handler => handler());

    public event AdAction? RateThisAppWasOpenEvent;

    public virtual void OnRTAWasOpen() => EachHandler.Call(RateThisAppWasOpenEvent, handler => handler());
}
