namespace PM;

// The computer and its own programs. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public virtual PMDeviceType GetDeviceType() => PMDeviceType.Unknown;

    public virtual string GetDeviceTypeString() => Device.Model;

    public virtual bool IsOpenGL2Enabled() => true;

    public virtual string GetDeviceLocalization() => Device.Region;

    public virtual string GetDeviceLanguage() => Device.LanguageCode;

    public virtual bool AppIsInstalled(string appId) => false;

    public virtual void CheckThatAppsAreInstalled(string[] appIds) => PMLogger.Log("CheckThatAppsAreInstalled");

    public virtual void CopyToClipboard(string text) => Device.Clipboard = text;

    public virtual string PasteFromClipboard() => Device.Clipboard;

    public virtual bool IsWhatsAppAvailable() => Missing("IsWhatsAppAvailable not implemented for this platform", false);

    public virtual void SendWhatsAppMessage(string message) =>
        PMLogger.Log("SendWhatsAppMessage not implemented for this platform");

    public abstract bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML);

    public virtual bool ShowMailComposer(string toAddress, string subject, string text, string imageUrl) =>
        Missing("ShowMailComposer not implemented on that platform", false);

    public abstract bool ShowMailComposerWithAttachment(
        string filePathToAttachment,
        string attachmentMimeType,
        string attachmentFilename,
        string toAddress,
        string subject,
        string body,
        bool isHTML);

    public virtual bool ShowSMSComposer(string body) => Missing("ShowSMSComposer not implemented on that platform", false);

    public virtual bool ShowSMSComposer(string[] recipients, string body) =>
        Missing("ShowSMSComposer not implemented on that platform", false);

    public virtual bool IsSMSAvailable() => Missing("IsSMSAvailable not implemented on that platform", false);

    public virtual bool IsEmailAvaileable() => Missing("IsEmailAvailable not implemented on that platform", false);
}
