using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// Questions, mail and the news about a newer version, with what <see cref="OutsideDevice"/> offers. However the player answers about the
/// version, that question is over.
/// </summary>
public sealed class AndroidEtceteraProvider : Behaviour
{
    /// <summary>1: the player has heard of the version that the shop has.</summary>
    public const string VersionsToldKey = "updatePopupCounter";

    private static readonly string[] updateButtons = ["Wait", "Update Now"];

    /// <summary>Something of the platform is about to cover the game. What is drawn here leaves it running, so nobody needs to listen.</summary>
    public event AdAction? FalseBackFromBackgroundEvent;

    public event AdActionString? PopupButtonClickEvent;

    public event AdActionString? PromptWithOneFieldFinishedEvent;

    public event AdActionDoubleString? PromptWithTwoFieldFinishedEvent;

    public event AdAction? PromptCancelledEvent;

    public event AdAction? UpdatePopupFinnishedEvent;

    /// <summary>Once for each version, and only when the configuration wants it.</summary>
    public void ShowUpdatePopup(string actualVersion, string updateDescription)
    {
        bool isWanted = PluginManager.GetRemoteParameter("UPDATE_POPUP_ON").ToUpperInvariant() == "TRUE";
        if (!isWanted || Prefs.GetInt(VersionsToldKey) >= 1)
        {
            PMLogger.Log($"NOT SHOW UPDATE POPUP with updatePopupOn={isWanted} and popup counter={Prefs.GetInt(VersionsToldKey)}");
            UpdatePopupFinnishedEvent?.Invoke();
            return;
        }

        FalseBackFromBackgroundEvent?.Invoke();
        Prefs.Set(VersionsToldKey, 1);
        OutsideDevice.Ask($"What's new in {actualVersion}", updateDescription, updateButtons, answer =>
        {
            if (answer == 1)
                PluginManager.DisplayAppInStore(PlatformPluginManager.AppId);

            UpdatePopupFinnishedEvent?.Invoke();
        });
    }

    /// <summary>False: there is no program for it.</summary>
    public bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML)
    {
        FalseBackFromBackgroundEvent?.Invoke();
        PMLogger.Log("showMailComposer");
        return Device.Open($"mailto:{Uri.EscapeDataString(toAddress)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}");
    }

    /// <summary>With a picture below the text.</summary>
    public bool ShowMailComposer(string toAddress, string subject, string text, string imageUrl) =>
        ShowMailComposer(toAddress, subject, $"{text}<br /><br /><img src='{imageUrl}' alt='' />", isHTML: true);

    /// <summary>A mail program takes no file from an address, so the text names it.</summary>
    public bool ShowMailComposerWithAttachment(
        string filePathToAttachment, string attachmentMimeType, string toAddress, string subject, string body, bool isHTML) =>
        ShowMailComposer(toAddress, subject, $"{body}\n\n{filePathToAttachment}", isHTML);

    /// <summary>There is no such program here.</summary>
    public bool ShowSMSComposer(string body) => false;

    public bool ShowSMSComposer(string[] recipients, string body) => false;

    public bool IsSMSAvailable() => false;

    public bool IsEmailAvaileable() => true;

    /// <param name="title">Short.</param>
    /// <param name="message">Below it.</param>
    /// <param name="buttons">One or two; more are left out.</param>
    public void ShowPopup(string title, string message, string[] buttons)
    {
        FalseBackFromBackgroundEvent?.Invoke();
        string[] shown = [.. buttons.Take(2)];
        OutsideDevice.Ask(title, message, shown, answer => PopupButtonClickEvent?.Invoke(shown[answer]));
    }

    /// <param name="title">Short.</param>
    /// <param name="message">Below it.</param>
    /// <param name="placeHolders">What stands in one or two fields; with another number nothing happens.</param>
    public void ShowPrompt(string title, string message, string[] placeHolders)
    {
        if (placeHolders.Length is not (1 or 2))
            return;

        FalseBackFromBackgroundEvent?.Invoke();
        OutsideDevice.AskForText(title, message, placeHolders, texts =>
        {
            if (texts == null)
                PromptCancelledEvent?.Invoke();
            else if (texts.Length == 1)
                PromptWithOneFieldFinishedEvent?.Invoke(texts[0]);
            else
                PromptWithTwoFieldFinishedEvent?.Invoke(texts[0], texts[1]);
        });
    }
}
