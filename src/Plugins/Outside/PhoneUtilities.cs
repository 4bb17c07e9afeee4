using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>The utilities of a phone, as this computer can answer for them. Dialogs are the game's own.</summary>
internal sealed class PhoneUtilities : IForeignClass
{
    public const string ClassName = "com.qivo.tarvoandroidnative.Utils";

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "instance":
                return this;
            case "GetBundleIdentifier":
                return PMNativeUtils.GetBundleIdentifier();
            case "GetAppVersion" or "GetBuildVersion":
                return PMNativeUtils.GetAppVersion();
            case "GetDeviceLanguage" or "getISOLanguage":
                return PMNativeUtils.GetDeviceLang();
            case "GetSDKVersion":
                return PMNativeUtils.SystemLevel;
            case "GetOSVersion":
                return PMNativeUtils.GetOSVersionString();
            case "IsKindleFire" or "IsAndroidTV" or "IsFromAmazonStore":
                return false;
            case "ShowPopUp":
                string[] buttons = (string[])arguments[2]!;
                OutsideDevice.Ask((string)arguments[0]!, (string)arguments[1]!, buttons, index => Answer("onPopupButtonPressed", buttons[index]));
                return null;
            case "ShowPrompt":
                OutsideDevice.AskForText((string)arguments[0]!, (string)arguments[1]!, (string[])arguments[2]!, texts =>
                {
                    if (texts == null)
                        Answer(nameof(AndroidUtilitiesManager.onPromptCanceled));
                    else
                        Answer(nameof(AndroidUtilitiesManager.onPromptPositiveButtonPressed), string.Join(AndroidUtilitiesManager.Separator, texts));
                }, no: "NO");
                return null;
            default:
                throw new ArgumentException($"A phone cannot '{method}'.", nameof(method));
        }
    }

    private static void Answer(string message, string? text = null) =>
        ForeignMessages.Send(nameof(AndroidUtilitiesManager), message, text);
}
