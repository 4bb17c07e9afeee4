using Kerbline.Plugins.Outside;

namespace PM;

// Store pages, questions to the player, ratings and codes. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public abstract void DisplayAppInStore(string appId);

    public abstract void DisplayAppInStore(string appId, string campaignId, string affiliateId);

    public virtual void DisplayAppInStore(string appId, bool banner) => DisplayAppInStore(appId);

    public virtual void DisplayAppReviewPage(string appId) => DisplayAppInStore(appId);

    public virtual void RequestReview() => PMLogger.Log("RequestReview not implemented on that platform");

    public abstract void ShowUpdatePopup();

    public virtual void ShowPopup(string title, string message, params string[] buttons)
    {
        etceteraDisplayed = true;
        OutsideDevice.Ask(title, message, buttons, index =>
        {
            etceteraDisplayed = false;
            OnPopupClick(buttons.ElementAtOrDefault(index) ?? "OK");
        });
    }

    /// <summary>
    /// ENDS THE PROGRAM at the next answer, to whatever question and of whomever. Add it to <see cref="PluginManagerEvents.PopupButtonClickEvent"/>
    /// only right before a question that leaves no other way.
    /// </summary>
    public virtual void HandlePopupButtonClickEvent(string value)
    {
        PluginManager.PopupButtonClickEvent -= HandlePopupButtonClickEvent;
        Application.Quit();
    }

    /// <param name="placeHolders">What stands in the fields, one or two.</param>
    public virtual void ShowPrompt(string title, string message, string[] placeHolders, bool autocomplete)
    {
        etceteraDisplayed = true;
        OutsideDevice.AskForText(title, message, placeHolders, texts => AtFrameEnd(() =>
        {
            etceteraDisplayed = false;
            if (texts is [var one])
                OnPomptFinished(one);
            else if (texts is [var first, var second])
                OnPomptFinished(first, second);
            else
                OnPomptCancelled();
        }));
    }
}
