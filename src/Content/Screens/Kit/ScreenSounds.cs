namespace Kerbline.Content.Screens.Kit;

/// <summary>What the player hears while he uses the screens, also while a level is paused.</summary>
public static class ScreenSounds
{
    public const string Move = "button_move";
    public const string Click = "button_click";
    public const string Back = "button_back";
    public const string SwitchOn = "toggle_on";
    public const string SwitchOff = "toggle_off";
    public const string Refused = "error";
    public const string WindowOpens = "window_open";
    public const string WindowCloses = "window_close";

    /// <summary>From now on one hears when the store says no.</summary>
    public static void TellRefusals() => Core.Store.ItemPurchaseFail += _ => Play(Refused);

    public static void Play(string key)
    {
        if (key != "" && Core.IsInitialized && Core.Audio.Play(key) is { } sound)
            sound.IgnoreListenerPause = true;
    }
}
