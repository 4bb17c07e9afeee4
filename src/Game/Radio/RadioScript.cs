using Kerbline.Engine.Drawing;
using PM;
using Velmorin;
using Velmorin.Audio;
using Velmorin.Networking;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.States;

namespace VirovovIror.Radio;

/// <summary>
/// The radio of a level: what the player's buttons do, and what its displays say. It begins to play by itself when it was left on, and is
/// silent while something else needs the ears. Sits on its window, which is hidden most of the time, so its waits are not the window's.
/// </summary>
public class RadioScript : Behaviour
{
    /// <summary>Seconds in which a second tap on the button of the driving display counts as a double one.</summary>
    private const float secondTap = 0.3f;

    /// <summary>Seconds for which a player can read that a station is not there.</summary>
    private const float readingTime = 3;

    // In the window; each may be missing.
    public RadioPlayStopButton? RadioPlayButton;
    public RadioPlaylistPanel? _radioPlaylistPanel;
    public Label? WindowSongNameLabel;
    public RadioBannerFrame? BannerFrame;

    /// <summary>Seconds of waiting for a song after which the player is told that the network is slow; as long again, and it is given up.</summary>
    public float TimeOutLength = 15;

    /// <summary>Units a second at which names run through the driving display.</summary>
    private static readonly Vector2 scrollingSpeed = new(40, 0);

    private readonly RadioTracking tracking = new();
    private SmartProperty<bool> lastPlayed = new(true);
    private GameManager? level;
    private FrameTask? tap, waiting;
    private bool isSigned;

    /// <summary>An advert or the shop has paused it, and lets it go on.</summary>
    private bool isInterrupted;

    public RadioState MyState { get; private set; }

    /// <summary>There is nothing to command yet.</summary>
    public bool ButtonsAreBlocked => MyState is RadioState.Uninitialized or RadioState.Loading;

    /// <summary>Once, when the window is set up.</summary>
    public void DoInit()
    {
        lastPlayed = PropertyKeys.IsRadioPlaying.Property;
        level = GameManager.Instance;
        if (level == null)
        {
            Init();
            return;
        }

        level.LevelLoaded += GoOnAfterLevel;
        level.EndGameAnimationStarted += RestUntilNextLevel;
    }

    /// <summary>The toggle shows what it would do now, the driving display what plays.</summary>
    public void ResetGraphics()
    {
        bool isOn = MyState is RadioState.Playing or RadioState.Loading;
        RadioPlayButton?.SetGraphic(isOn);
        Display?.ShowBackgroundPanel(isOn);
    }

    /// <summary>Plays; when it plays already, the next song.</summary>
    [Callable]
    public void PlayButton()
    {
        if (MusicIsMuted(doWindow: true) || ButtonsAreBlocked)
            return;

        var before = MyState;
        WaitForSong();
        if (before == RadioState.Playing)
            VPlayer.Instance.Next();
        else
            Play();

        ResetGraphics();
    }

    /// <summary>Plays or stops.</summary>
    [Callable]
    public void StopButton()
    {
        if (MusicIsMuted(doWindow: true) || ButtonsAreBlocked)
            return;

        if (MyState == RadioState.Playing)
            StopPlaying();
        else
            PlayButton();

        ResetGraphics();
    }

    /// <summary>On the driving display: one tap opens the window, two toggle the music.</summary>
    [Callable]
    public void DisplayRadioWindowButton()
    {
        if (Display is { DisplayWindowButton.Interactive: false })
            return;

        if (tap is { IsDone: false })
        {
            tap.Stop();
            StopButton();
            return;
        }

        tap = FrameTasks.Run(OpenUnlessTappedAgain());
    }

    public void ChangePlaylistButton(int id, RadioPlaylist callingButton)
    {
        if (MusicIsMuted(doWindow: true) || ButtonsAreBlocked)
            return;

        WaitForSong();
        lastPlayed.Value = true;
        tracking.IncreaseTimesPlayedCount();
        VPlayer.Instance.ChangePlaylist(VPlayer.Instance.Playlists![id]);
        _radioPlaylistPanel?.ChangePlaylistButton(callingButton);
        ResetGraphics();
    }

    protected override bool HasBegun => level != null || isSigned || base.HasBegun;

    protected override void Destroyed()
    {
        SignToEvents(false);
        if (level.Alive() is { } known)
        {
            known.LevelLoaded -= GoOnAfterLevel;
            known.EndGameAnimationStarted -= RestUntilNextLevel;
        }

        if (MyState != RadioState.Uninitialized)
            tracking.SendRadioEvent();

        tap?.Stop();
        waiting?.Stop();
    }

    private static RadioButtonContainer? Display => World.Single<RadioButtonContainer>(inactiveToo: true);

    private void Init()
    {
        if (!VPlayer.Instance.Available)
            return;

        _radioPlaylistPanel?.Init(this);
        SignToEvents(true);
        MyState = RadioState.Initialized;
        Display?.SwitchDisplayWindowButton(true);
        Say("");
        if (lastPlayed.Value && !MusicIsMuted(doWindow: false))
            PlayButton();

        ResetGraphics();
    }

    /// <summary>The end of a level has music of its own.</summary>
    private void RestUntilNextLevel()
    {
        isInterrupted = false;
        tap?.Stop();
        waiting?.Stop(); // whoever has lost his station begins anew with the level
        PausePlaying();
        if (MyState == RadioState.Initialized && lastPlayed.Value)
            MyState = RadioState.Paused; // it waits for music that is muted, and that may come back on the result
    }

    private void GoOnAfterLevel()
    {
        if (MyState == RadioState.Uninitialized)
            Init();
        else
            Resume();
    }

    private void Play()
    {
        VPlayer.Instance.Play();
        tracking.IncreaseTimesPlayedCount();
        lastPlayed.Value = true;
    }

    private void StopPlaying()
    {
        waiting?.Stop();
        VPlayer.Instance.Pause();
        ShowBanner(null);
        MyState = RadioState.Initialized;
        tracking.IncreaseTimesStoppedCount();
        lastPlayed.Value = false;
        SayState(RadioConsts.PAUSED_SONG);
    }

    private void PausePlaying()
    {
        if (MyState is not (RadioState.Playing or RadioState.Loading))
            return;

        waiting?.Stop();
        VPlayer.Instance.Pause();
        ShowBanner(null);
        MyState = RadioState.Paused;
        ResetGraphics();
    }

    private void Resume()
    {
        if (MyState != RadioState.Paused)
            return;

        if (!MusicIsMuted(doWindow: false))
        {
            WaitForSong();
            VPlayer.Instance.Play();
            return;
        }

        MyState = RadioState.Initialized; // it plays as soon as there is music again
        SayState(RadioConsts.PAUSED_SONG);
    }

    /// <param name="doWindow">The player wants to hear it: as soon as he has music back, it plays.</param>
    private bool MusicIsMuted(bool doWindow)
    {
        bool isMuted = Core.Audio.IsMuted(AudioType.Music);
        if (isMuted && doWindow)
        {
            lastPlayed.Value = true;
            UICommands.ShowWindow(RadioConsts.MUSIC_MUTED_WINDOW);
        }

        return isMuted;
    }

    private void WaitForSong()
    {
        MyState = RadioState.Loading;
        SayState(RadioConsts.LOADING_SONG);
        waiting?.Stop();
        waiting = FrameTasks.Run(WatchTheClock());
    }

    private IEnumerator<Wait> WatchTheClock()
    {
        yield return Wait.RealSeconds(TimeOutLength);
        SayState(RadioConsts.SLOW_INTERNET);
        yield return Wait.RealSeconds(TimeOutLength);
        VPlayer.Instance.GiveUp();
    }

    private IEnumerator<Wait> OpenUnlessTappedAgain()
    {
        yield return Wait.RealSeconds(secondTap);
        if (level.Alive() is { Pause.IsPausedForLong: true })
            yield break; // the pause or the map has come between

        UICommands.ShowWindow(RadioConsts.WINDOW);
        tracking.IncreaseTimesPanelShownCount();
    }

    private IEnumerator<Wait> BeginAnewWhenRead()
    {
        yield return Wait.RealSeconds(readingTime);
        Init();
    }

    private void HandleSongStarted(string songName, string artistName)
    {
        waiting?.Stop();
        ShowBanner(null); // what the new one shows comes after it
        MyState = RadioState.Playing;
        Say(new Song(songName, artistName, "").Name);
        _radioPlaylistPanel?.Init(this); // a station that was silent may be there again
        ResetGraphics();
    }

    private void HandleAdStarted()
    {
        waiting?.Stop();
        ShowBanner(null);
        MyState = RadioState.Playing;
        SayState(RadioConsts.PLAYING_AD);
        ResetGraphics();
    }

    /// <param name="picture">Null: it goes.</param>
    private void ShowBanner(Picture? picture)
    {
        BannerFrame?.ShowBanner(picture);
        Display?.NotificationIcon.Active = picture != null;
    }

    private void HandleAdditionalInfo(IReadOnlyDictionary<string, string?>? links, Picture? picture)
    {
        ShowBanner(picture);
        BannerFrame?.HandleAdditionalInfoEvent(links);
    }

    private void HandleSongFinished()
    {
        if (MyState != RadioState.Loading)
            WaitForSong();
    }

    /// <summary>The player has gone back to a station that needs no network.</summary>
    private void HandleErrorOccured(string error)
    {
        Log.Warning($"The radio has lost its station: {error}");
        SignToEvents(false);
        waiting?.Stop();
        MyState = RadioState.Uninitialized;
        Core.Audio.Play(RadioConsts.CONNECTION_DROPPED_SFX);
        SayState(RadioConsts.NOT_AVAILABLE);
        waiting = FrameTasks.Run(BeginAnewWhenRead());
    }

    private void HandleMutedAudioType(AudioType type, bool isMuted)
    {
        if (type != AudioType.Music)
            return;

        if (isMuted && MyState is RadioState.Playing or RadioState.Loading)
            StopPlaying();
        else if (!isMuted && lastPlayed.Value && MyState != RadioState.Paused)
            PlayButton();

        ResetGraphics();
    }

    private void HandleCoreStateChanged(IState? previous, IState? next)
    {
        if (next?.Key == StateKeys.Menu)
            VPlayer.Instance.Stop();
    }

    /// <summary>The match has lost its connection: nothing sounds behind the window that tells it.</summary>
    private void HandleDisconnected(string reason)
    {
        PausePlaying();
        SignToEvents(false);
        MyState = RadioState.Uninitialized;
        Display?.SwitchDisplayWindowButton(false);
    }

    private void HandleInterruption(string key)
    {
        isInterrupted |= MyState is RadioState.Playing or RadioState.Loading;
        PausePlaying();
    }

    private void HandleInterruptionOver(string key)
    {
        if (isInterrupted)
            Resume();

        isInterrupted = false;
    }

    private void SignToEvents(bool isOn)
    {
        if (isOn == isSigned)
            return;

        isSigned = isOn;
        var (player, pictures, videos) = (VPlayer.Instance, Core.Adverts?.Interstitials, Core.Adverts?.Videos);
        if (isOn)
        {
            player.PlaybackStartedEvent += HandleSongStarted;
            player.PlaybackResumedEvent += HandleSongStarted;
            player.PlaybackStoppedEvent += HandleSongFinished;
            player.AdStartedEvent += HandleAdStarted;
            player.AdFinishedEvent += HandleSongFinished;
            player.AdditionalInfoEvent += HandleAdditionalInfo;
            player.ErrorEvent += HandleErrorOccured;
            Networking.DisconectedEvent += HandleDisconnected;
            Core.States?.ActiveStateWillChange += HandleCoreStateChanged;
            Core.Audio?.MutedAudioType += HandleMutedAudioType;
            Core.Store?.ItemPurchasePopupOpened += HandleInterruption;
            Core.Store?.ItemPurchaseFail += HandleInterruptionOver;
            Core.Store?.ItemPurchaseSuccess += HandleInterruptionOver;
            pictures?.WillShow += HandleInterruption;
            pictures?.ShowFailed += HandleInterruptionOver;
            pictures?.Hidden += HandleInterruptionOver;
            videos?.PlaybackWillStart += HandleInterruption;
            videos?.PlaybackFailed += HandleInterruptionOver;
            videos?.PlaybackCancelled += HandleInterruptionOver;
            videos?.PlaybackFinished += HandleInterruptionOver;
            return;
        }

        player.PlaybackStartedEvent -= HandleSongStarted;
        player.PlaybackResumedEvent -= HandleSongStarted;
        player.PlaybackStoppedEvent -= HandleSongFinished;
        player.AdStartedEvent -= HandleAdStarted;
        player.AdFinishedEvent -= HandleSongFinished;
        player.AdditionalInfoEvent -= HandleAdditionalInfo;
        player.ErrorEvent -= HandleErrorOccured;
        Networking.DisconectedEvent -= HandleDisconnected;
        Core.States?.ActiveStateWillChange -= HandleCoreStateChanged;
        Core.Audio?.MutedAudioType -= HandleMutedAudioType;
        Core.Store?.ItemPurchasePopupOpened -= HandleInterruption;
        Core.Store?.ItemPurchaseFail -= HandleInterruptionOver;
        Core.Store?.ItemPurchaseSuccess -= HandleInterruptionOver;
        pictures?.WillShow -= HandleInterruption;
        pictures?.ShowFailed -= HandleInterruptionOver;
        pictures?.Hidden -= HandleInterruptionOver;
        videos?.PlaybackWillStart -= HandleInterruption;
        videos?.PlaybackFailed -= HandleInterruptionOver;
        videos?.PlaybackCancelled -= HandleInterruptionOver;
        videos?.PlaybackFinished -= HandleInterruptionOver;
    }

    private void Say(string text)
    {
        WindowSongNameLabel?.UseNonLocalizedTextInput = true;
        WindowSongNameLabel?.SetTextDirectly(text);
        Display?.SetSongName(text, scrollingSpeed);
    }

    private void SayState([KeyOf(KeyKind.Text)] string key)
    {
        WindowSongNameLabel?.UseNonLocalizedTextInput = false;
        WindowSongNameLabel?.SetText(key);
        Display?.SetSongNameLocalized(key, scrollingSpeed);
    }
}
