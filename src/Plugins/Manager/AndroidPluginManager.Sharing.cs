using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;

namespace PM;

// Sharing and mail go through the player's own programs. For messages to telephones there is none here.
public sealed partial class AndroidPluginManager
{
    private AndroidSharingProvider sharing = null!;

    public override void OpenSharePanel(string[] items) => sharing.OpenSharePanel(items);

    public override void OpenSharePanel(string[] items, string mailTitle) => sharing.OpenSharePanel(items, mailTitle);

    public override void OpenSharePanel(string[] items, Vector2 position) => sharing.OpenSharePanel(items);

    public override void OpenSharePanel(string[] items, string mailTitle, Vector2 position) => sharing.OpenSharePanel(items, mailTitle);

    public override void OpenSharePanel(string message, Picture tex, string mailTitle) => sharing.OpenSharePanel(message, tex, mailTitle);

    public override bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML) =>
        etcetera.ShowMailComposer(toAddress, subject, text, isHTML);

    public override bool ShowMailComposer(string toAddress, string subject, string text, string imageUrl) =>
        etcetera.ShowMailComposer(toAddress, subject, text, imageUrl);

    public override bool ShowMailComposerWithAttachment(
        string filePathToAttachment, string attachmentMimeType, string attachmentFilename, string toAddress, string subject, string body, bool isHTML) =>
        etcetera.ShowMailComposerWithAttachment(filePathToAttachment, attachmentMimeType, toAddress, subject, body, isHTML);

    public override bool IsWhatsAppAvailable()
    {
        bool isFound = AppIsInstalled("com.whatsapp");
        PMLogger.Log($"Application Whatsapp {(isFound ? "found" : "NOT found")} on device");
        return isFound;
    }

    /// <summary>The player takes the words himself.</summary>
    public override void SendWhatsAppMessage(string message) => OutsideDevice.Share(message, "", null);

    public override bool IsEmailAvaileable() => etcetera.IsEmailAvaileable();

    public override bool IsSMSAvailable() => etcetera.IsSMSAvailable();

    public override bool ShowSMSComposer(string body) => etcetera.ShowSMSComposer(body);

    public override bool ShowSMSComposer(string[] recipients, string body) => etcetera.ShowSMSComposer(recipients, body);
}
