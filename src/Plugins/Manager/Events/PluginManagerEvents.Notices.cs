using Kerbline.Engine.Drawing;

namespace PM;

// Popups, prompts, pictures, ratings and messages.
public abstract partial class PluginManagerEvents
{
    public static event AdActionString? PopupButtonClickEvent { add => Add(value); remove => Remove(value); }

    public static void OnPopupClick(string button) =>
        Tell<AdActionString>(nameof(PopupButtonClickEvent), handler => handler(button));

    public static event AdAction? PopupCancelledEvent { add => Add(value); remove => Remove(value); }

    public static void OnPopupCancelled() => Tell<AdAction>(nameof(PopupCancelledEvent), handler => handler());

    public static event AdActionString? PromptWithOneFieldFinishedEvent { add => Add(value); remove => Remove(value); }

    public static void OnPomptFinished(string text) =>
        Tell<AdActionString>(nameof(PromptWithOneFieldFinishedEvent), handler => handler(text));

    public static event AdActionDoubleString? PromptWithTwoFieldFinishedEvent { add => Add(value); remove => Remove(value); }

    public static void OnPomptFinished(string text1, string test2) =>
        Tell<AdActionDoubleString>(nameof(PromptWithTwoFieldFinishedEvent), handler => handler(text1, test2));

    public static event AdAction? PromptCancelledEvent { add => Add(value); remove => Remove(value); }

    public static void OnPomptCancelled() => Tell<AdAction>(nameof(PromptCancelledEvent), handler => handler());

    public static event AdAction? UpdatePopupFinnishedEvent { add => Add(value); remove => Remove(value); }

    public static void OnUpdatePopupFinnished() => Tell<AdAction>(nameof(UpdatePopupFinnishedEvent), handler => handler());

    public static event PMAction<string>? ThumbnailReadyAtFilePathEvent { add => Add(value); remove => Remove(value); }

    public static void OnThumbnailReadyAtFilePath(string filePath) =>
        Tell<PMAction<string>>(nameof(ThumbnailReadyAtFilePathEvent), handler => handler(filePath));

    public static event PMAction? ThumbnailLoadErrorEvent { add => Add(value); remove => Remove(value); }

    public static void OnThumbnailLoadError() => Tell<PMAction>(nameof(ThumbnailLoadErrorEvent), handler => handler());

    public static event PMAction<Picture>? ThumbnailLoadSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnThumbnailLoadSuccess(Picture tex) =>
        Tell<PMAction<Picture>>(nameof(ThumbnailLoadSuccessEvent), handler => handler(tex));

    public static event PMAction? StartRecordingVideoEvent { add => Add(value); remove => Remove(value); }

    public static void OnStartRecordingVideo() => Tell<PMAction>(nameof(StartRecordingVideoEvent), handler => handler());

    public static event PMAction? StopRecordingVideoEvent { add => Add(value); remove => Remove(value); }

    public static void OnStopRecordingVideo() => Tell<PMAction>(nameof(StopRecordingVideoEvent), handler => handler());

    public static event AdAction? LaunchAfterFBNotificationEvent { add => Add(value); remove => Remove(value); }

    public static void LaunchAfterFBNotif() => Tell<AdAction>(nameof(LaunchAfterFBNotificationEvent), handler => handler());

    public static event PMAction<IReadOnlyDictionary<string, object>>? LaunchAfterLocalNotificationEvent
    {
        add => Add(value);
        remove => Remove(value);
    }

    public static void OnLaunchAfterLocalNotification(IReadOnlyDictionary<string, object> userInfo) =>
        Tell<PMAction<IReadOnlyDictionary<string, object>>>(
            nameof(LaunchAfterLocalNotificationEvent), handler => handler(userInfo));

    public static event PMAction? LaunchAfterRemoteNotificationEvent { add => Add(value); remove => Remove(value); }

    public static void OnLaunchAfterRemoteNotification() =>
        Tell<PMAction>(nameof(LaunchAfterRemoteNotificationEvent), handler => handler());

    public static event PMAction<IReadOnlyDictionary<string, string>>? LaunchAfterRemoteNotificationWithParamsEvent
    {
        add => Add(value);
        remove => Remove(value);
    }

    public static void OnLaunchAfterRemoteNotificationWithParams(IReadOnlyDictionary<string, string> parameters) =>
        Tell<PMAction<IReadOnlyDictionary<string, string>>>(
            nameof(LaunchAfterRemoteNotificationWithParamsEvent), handler => handler(parameters));

    public static event AdActionDoubleString? ReceivePushEvent { add => Add(value); remove => Remove(value); }

    public static void OnReceivePush(string json, string when) =>
        Tell<AdActionDoubleString>(nameof(ReceivePushEvent), handler => handler(json, when));

    public static event AdActionTripleString? ReceivePushWithParamsEvent { add => Add(value); remove => Remove(value); }

    /// <param name="type">"TYPE_KIND": who sent it, and in which state of the program it came.</param>
    public static void OnReceivePushWithParams(string text, string additionalData, string type)
    {
        Tell<AdActionTripleString>(nameof(ReceivePushWithParamsEvent), handler => handler(text, additionalData, type));
        PluginManager.PMPushes.Add(type.Split('_') is [var sender, var kind]
            ? new PMPush(text, additionalData, kind, sender == "OBRIN")
            : new PMPush(text, additionalData, "NORMAL", false));
    }

    public static event PMAction? RateThisAppSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnRTASuccess()
    {
        AppsFlyerProvider.TrackRate();
        Tell<PMAction>(nameof(RateThisAppSuccessEvent), handler => handler());
    }

    public static event PMAction? RateThisAppFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnRTAFail() => Tell<PMAction>(nameof(RateThisAppFailEvent), handler => handler());

    public static event PMAction? RateThisAppWasOpenEvent { add => Add(value); remove => Remove(value); }

    public static void OnRTAWasOpen() => Tell<PMAction>(nameof(RateThisAppWasOpenEvent), handler => handler());
}
