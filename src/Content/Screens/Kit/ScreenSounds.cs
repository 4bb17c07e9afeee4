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

    /// <summary>Once in a frame: three windows that open together are no louder than one.</summary>
    public static void Play(string key)
    {
        if (key == "" || !Core.IsInitialized || latest.Value.GetValueOrDefault(key, -1) == Clock.FrameCount)
            return;

        latest.Value[key] = Clock.FrameCount;
        if (Core.Audio.Play(key) is { } sound)
            sound.IgnoreListenerPause = true;
    }

    /// <summary>The frame in which each was played last.</summary>
    private static readonly PerRun<Dictionary<string, long>> latest = new(() => []);
}
