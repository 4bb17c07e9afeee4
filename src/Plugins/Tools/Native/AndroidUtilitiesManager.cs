using Kerbline.Plugins.Outside;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// What a phone tells about itself, and its dialogs. They answer later, as texts that reach this object by its name; on this computer
/// <see cref="PhoneUtilities"/> draws them.
/// </summary>
public sealed class AndroidUtilitiesManager : Behaviour
{
    /// <summary>Between the texts of a dialog with two fields.</summary>
    internal const string Separator = "TarvoAndroidNative";

    private readonly JavaWrapper utilities = new() { ClassName = PhoneUtilities.ClassName, InstanceGetter = "instance" };

    /// <summary>Made on first use; lives for the whole run.</summary>
    public static AndroidUtilitiesManager Instance => live.Value;

    /// <summary>Right before a dialog of the phone opens.</summary>
    public event AdAction? FalseBackFromBackgroundEvent;

    public event AdActionString? PromptWithOneFieldFinishedEvent;

    public event AdActionDoubleString? PromptWithTwoFieldFinishedEvent;

    public event AdAction? PromptCancelledEvent;

    /// <summary>The button.</summary>
    public event AdActionString? PopUpFinishedEvent;

    public event AdAction? PopUpCancelledEvent;

    public string GetBundleIdentifier() => utilities.Get<string>(nameof(GetBundleIdentifier)) ?? "";

    public string GetAppVersion() => utilities.Get<string>(nameof(GetAppVersion)) ?? "";

    public string GetDeviceLanguage() => utilities.Get<string>(nameof(GetDeviceLanguage)) ?? "";

    public int GetSDKVersion() => utilities.GetStatic<int>(nameof(GetSDKVersion));

    public string GetOSVersionString() => utilities.GetStatic<string>("GetOSVersion") ?? "";

    public bool HasApp(string productName) => PMNativeUtils.HasAppInstalledById(productName);

    /// <summary>Programs of others are never started from here.</summary>
    public void OpenApp(string appId) => IOwnThings.Current?.Open(appId);

    /// <param name="placeholders">One or two; else nothing happens.</param>
    public void ShowPrompt(string title, string message, string[] placeholders) => Open(nameof(ShowPrompt), title, message, placeholders);

    /// <param name="buttons">One or two; else nothing happens.</param>
    public void ShowPopUp(string title, string message, string[] buttons) => Open(nameof(ShowPopUp), title, message, buttons);

    [Callable]
    public void onPromptPositiveButtonPressed(string payload)
    {
        PMLogger.Log($"Prompt text: {payload}");
        if (payload.Split(Separator) is [var first, var second, ..])
            EachHandler.Call(PromptWithTwoFieldFinishedEvent, handler => handler(first, second));
        else
            EachHandler.Call(PromptWithOneFieldFinishedEvent, handler => handler(payload));
    }

    [Callable]
    public void onPromptNegativeButtonPressed() => Cancel("Prompt nagative button pressed");

    [Callable]
    public void onPromptBackButtonPressed() => Cancel("Prompt Back button pressed");

    [Callable]
    public void onPromptCanceled() => Cancel("Prompt canceled");

    [Callable]
    public void onPopupButtonPressed(string buttonPressed)
    {
        PMLogger.Log($"Popup button pressed: {buttonPressed}");
        EachHandler.Call(PopUpFinishedEvent, handler => handler(buttonPressed));
    }

    [Callable]
    public void onPopupCanceled() => EachHandler.Call(PopUpCancelledEvent, handler => handler());

    private void Cancel(string why)
    {
        PMLogger.Log(why);
        EachHandler.Call(PromptCancelledEvent, handler => handler());
    }

    private void Open(string dialog, string title, string message, string[] choices)
    {
        if (choices.Length is < 1 or > 2)
            return;

        EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());
        utilities.CallStatic(dialog, title, message, choices);
    }

    private static readonly PerRun<AndroidUtilitiesManager> live = new(() =>
    {
        var root = new SceneObject(nameof(AndroidUtilitiesManager));
        World.KeepAcrossLoads(root);
        return root.Add<AndroidUtilitiesManager>();
    });
}
