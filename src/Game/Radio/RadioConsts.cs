using Velmorin;

namespace VirovovIror.Radio;

internal static class RadioConsts
{
    [KeyOf(KeyKind.Window)]
    public const string WINDOW = "RadioWindow";

    [KeyOf(KeyKind.Window)]
    public const string MUSIC_MUTED_WINDOW = "RadioMusicMutedWindow";

    /// <summary>The station plays an advert.</summary>
    [KeyOf(KeyKind.Text)]
    public const string PLAYING_AD = "radioPlayingAd";

    [KeyOf(KeyKind.Text)]
    public const string LOADING_SONG = "radioLoading";

    [KeyOf(KeyKind.Text)]
    public const string PAUSED_SONG = "pauseLabel";

    [KeyOf(KeyKind.Text)]
    public const string SLOW_INTERNET = "radioSlowInternet";

    /// <summary>The station that was wanted cannot be heard.</summary>
    [KeyOf(KeyKind.Text)]
    public const string NOT_AVAILABLE = "radioNotAvailable";

    [KeyOf(KeyKind.Sound)]
    public const string CONNECTION_DROPPED_SFX = "radioConnectionDropped";
}
