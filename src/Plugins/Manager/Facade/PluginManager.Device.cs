namespace PM;

// The computer and its own programs.
public sealed partial class PluginManager
{
    /// <summary>What lies above the game follows by itself.</summary>
    public static void SetResolution(int width, int height, bool fullScreen)
    {
        Display.FullScreen = fullScreen;
        if (!fullScreen)
            Display.SetSize(width, height);
    }

    public static PMDeviceType GetDeviceType() => Platform?.GetDeviceType() ?? PMDeviceType.Unknown;

    public static string GetDeviceTypeString() => Platform?.GetDeviceTypeString() ?? "";

    /// <summary>No edition is made for that shop alone.</summary>
    public static bool isAmazonBuild() => false;

    public static bool IsOpenGL2Enabled() => Platform?.IsOpenGL2Enabled() ?? false;

    public static string GetDeviceLocalization() => Platform?.GetDeviceLocalization() ?? "";

    public static string GetDeviceLanguage() => Platform?.GetDeviceLanguage() ?? "";

    public static bool AppIsInstalled(string appId) => Platform?.AppIsInstalled(appId) ?? false;

    public static void CheckThatAppsAreInstalled(string[] appIds) => Platform?.CheckThatAppsAreInstalled(appIds);

    public static void ShowDeviceInfo() => PMDeviceInfo.ShowDeviceInfo(allInOneDebug: false);

    public static void ShowDeviceFullInfo() => PMDeviceInfo.ShowDeviceFullInfo();

    public static PMDeviceInfoData GetDeviceInfo() => PMDeviceInfo.GetDeviceInfoData();

    public static bool IsGoodDevice(bool showDescription) => PMDeviceInfo.IsGoodDevice(showDescription);

    public static void CopyToClipboard(string text) => Platform?.CopyToClipboard(text);

    public static string PasteFromClipboard() => Platform?.PasteFromClipboard() ?? "";

    public static bool IsWhatsAppAvailable() => Platform?.IsWhatsAppAvailable() ?? false;

    public static void SendWhatsAppMessage(string message) => Platform?.SendWhatsAppMessage(message);

    public static bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML) =>
        Platform?.ShowMailComposer(toAddress, subject, text, isHTML) ?? false;

    public static bool ShowMailComposer(string toAddress, string subject, string text, string imageUrl) =>
        Platform?.ShowMailComposer(toAddress, subject, text, imageUrl) ?? false;

    public static bool ShowMailComposerWithAttachment(
        string filePathToAttachment,
        string attachmentMimeType,
        string attachmentFilename,
        string toAddress,
        string subject,
        string body,
        bool isHTML) =>
        Platform?.ShowMailComposerWithAttachment(
            filePathToAttachment, attachmentMimeType, attachmentFilename, toAddress, subject, body, isHTML) ?? false;

    public static bool ShowSMSComposer(string body) => Platform?.ShowSMSComposer(body) ?? false;

    public static bool ShowSMSComposer(string[] recipients, string body) => Platform?.ShowSMSComposer(recipients, body) ?? false;

    public static bool IsSMSAvailable() => Platform?.IsSMSAvailable() ?? false;

    public static bool IsEmailAvaileable() => Platform?.IsEmailAvaileable() ?? false;
}
