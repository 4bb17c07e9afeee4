using Kerbline.Engine.Drawing;
using Kerbline.Engine.Sound;
using Velmorin;
using Velmorin.Audio;
using Velmorin.Data;
using Velmorin.Data.Preferences;

namespace PM;

/// <summary>
/// Plays stations: one song after another, from the game itself or from the network. What happens is told by events, always in a later
/// frame than the call that caused it, so that a handler may call again. Does nothing before <see cref="Initialize"/>.
/// </summary>
public sealed class VPlayer
{
    /// <summary>The engine and the road stay heard above the music.</summary>
    private const float loudness = 0.5f;

    /// <summary>
    /// Seconds for which a station was heard that is called again when it ends. Many drop whoever has not listened for a while, as in a pause.
    /// </summary>
    private const double worthCalling = 10;

    private static readonly PropertyKey<int> lastPlaylist = new("radioStation", Persistence.LocalName, 0);

    /// <summary>With which song the next start of the game goes on, so that it does not begin with the same one each time.</summary>
    private static readonly PropertyKey<int> nextSong = new("radioSong", Persistence.LocalName, 0);

    private readonly List<(int Turn, Action Tell)> news = [];
    private Song? song;
    private SceneObject? place;
    private ICoreAudioSource? own;
    private WebSound? web;
    private Speaker? webSpeaker;

    /// <summary>Real seconds at which the station began to be heard.</summary>
    private double heardFrom;
    private bool isPaused;
    private bool hasEnded;

    /// <summary>Brings promoting songs between the others; null: there are none.</summary>
    private VPlayerCrosspromo? spots;

    /// <summary>Songs that have begun, promoting ones too.</summary>
    private int songCounter;
    private bool isSpotDue;
    private (IReadOnlyDictionary<string, string?>? Links, Picture? Picture) additionalInfo;

    /// <summary>Counts the songs: what was still to be said about the one before is dropped.</summary>
    private int turn;

    public static VPlayer Instance => instance.Value;

    /// <summary>Null before <see cref="Initialize"/>.</summary>
    public IReadOnlyList<Playlist>? Playlists { get; private set; }

    public bool Available => Playlists != null;

    public Playlist? CurrentPlaylist { get; private set; }

    public event Action? LoadingStartEvent;

    public event Action? LoadingEndEvent;

    /// <summary>The stations are known.</summary>
    public event Action? PlaylistReadyEvent;

    /// <summary>The station's own advert begins, or goes on after a pause.</summary>
    public event Action? AdStartedEvent;

    /// <summary>It has come to its end; a song follows by itself.</summary>
    public event Action? AdFinishedEvent;

    /// <summary>Title and artist.</summary>
    public event Action<string, string>? PlaybackStartedEvent;

    public event Action<string, string>? PlaybackResumedEvent;

    /// <summary>The song is over; the next one follows by itself.</summary>
    public event Action? PlaybackStoppedEvent;

    /// <summary>A promoting song has more to show: links by their names, and a picture.</summary>
    public event Action<IReadOnlyDictionary<string, string?>?, Picture?>? AdditionalInfoEvent;

    /// <summary>The station cannot be heard. <see cref="Play"/> begins with the first one then.</summary>
    public event Action<string>? ErrorEvent;

    /// <param name="playlists">At least one; the first needs no network.</param>
    public void Initialize(IReadOnlyList<Playlist> playlists)
    {
        if (Available)
            return;

        Playlists = playlists;
        CurrentPlaylist = playlists.FirstOrDefault(station => station.id == lastPlaylist.Value) ?? playlists[0];
        CurrentPlaylist.GoOnWith(nextSong.Value);
        FrameTasks.Run(Work());
        Tell(() => PlaylistReadyEvent?.Invoke());
    }

    /// <summary>Goes on after a pause, else begins the next song.</summary>
    public void Play()
    {
        if (!Available)
            return;

        if (spots is { Paused: true })
        {
            spots.PauseCrosspromo();
            return;
        }

        if (!isPaused || song == null)
        {
            Begin(TakeNext(CurrentPlaylist!));
            return;
        }

        isPaused = false;
        if (!IsAdvert)
            CountAgain();

        if (own == null)
        {
            Begin(song); // a station has not waited
            return;
        }

        own.Resume();
        if (IsAdvert)
        {
            Tell(() => AdStartedEvent?.Invoke());
            return;
        }

        var (title, artist) = (song.Title, song.Artist);
        Tell(() => PlaybackResumedEvent?.Invoke(title, artist));
    }

    public void ChangePlaylist(Playlist playlist)
    {
        if (!Available)
            return;

        CurrentPlaylist = playlist;
        lastPlaylist.Value = playlist.id;
        Begin(TakeNext(playlist));
    }

    /// <summary>A promoting song, when one is due and there. Another press leads on to the music.</summary>
    public void Next()
    {
        if (!Available || isSpotDue && BeginSpot())
            return;

        Begin(TakeNext(CurrentPlaylist!));
    }

    public void Pause()
    {
        if (spots is { Playing: true, Paused: false })
        {
            spots.PauseCrosspromo();
            return;
        }

        if (song == null || isPaused)
            return;

        isPaused = true;
        own?.Pause();
        if (own == null)
            EndSound();
    }

    public void Stop()
    {
        EndSound();
        (song, isPaused) = (null, false);
    }

    /// <summary>The station has said nothing for too long: as if it could not be reached.</summary>
    public void GiveUp() => Fail("It does not answer.");

    private Song TakeNext(Playlist playlist)
    {
        var taken = playlist.TakeNext();
        nextSong.Value = playlist.Next;
        return taken;
    }

    private void Begin(Song next)
    {
        EndSound();
        (song, isPaused, hasEnded) = (next, false, false);
        Tell(() => LoadingStartEvent?.Invoke());
        if (WebSound.Accepts(next.Source))
        {
            web = new WebSound(next.Source);
            return;
        }

        own = Core.Audio.GetAudioSource(next.Source, Place);
        if (own == null)
        {
            Fail($"There is no song \"{next.Source}\".");
            return;
        }

        own.Volume = loudness;
        own.Play(() => hasEnded = true);
        TellStarted();
    }

    /// <summary>False: none has arrived yet.</summary>
    private bool BeginSpot()
    {
        EndSound();
        (song, isPaused, hasEnded, isSpotDue) = (null, false, false, false);
        return spots!.PlayCrosspromo();
    }

    private void EndSound()
    {
        turn++;
        if (spots is { Playing: true })
            spots.StopCrosspromo();

        Core.Audio?.DeleteCoreAudioSource(ref own);
        web?.Stop();
        web = null;
        World.Destroy(webSpeaker);
        webSpeaker = null;
    }

    private SceneObject Place
    {
        get
        {
            if (place.Alive() is { } known)
                return known;

            place = new SceneObject("Radio");
            Scenes.Move(place, Core.Scene); // plays on while levels change
            return place;
        }
    }

    private IEnumerator<Wait> Work()
    {
        while (true)
        {
            yield return Wait.Frame;
            if (!isPaused)
                TellNews(); // else it would seem to play again

            if (spots == null && VPlayerCrosspromo.Current is { } found)
                Follow(found);

            if (web != null && !isPaused)
                WatchStation(web);

            if (spots is { Playing: true })
                WatchSpot(spots);

            if (!hasEnded || own == null || isPaused)
                continue;

            (IsAdvert ? AdFinishedEvent : PlaybackStoppedEvent)?.Invoke();
            if (hasEnded && song != null)
                Next();
        }
    }

    private void Follow(VPlayerCrosspromo found)
    {
        spots = found;
        found.CpPlaybackStartedEvent += (title, artist) =>
        {
            songCounter++;
            Tell(() => LoadingEndEvent?.Invoke());
            Tell(() => PlaybackStartedEvent?.Invoke(title, artist));
        };
        found.CpAdditionalSongInfoEvent += (links, picture) =>
        {
            additionalInfo = (links, picture);
            TellAdditionalInfo();
        };
        found.CpPlaybackResumedEvent += () =>
        {
            CountAgain();
            Tell(() => PlaybackResumedEvent?.Invoke(found.Title, found.Artist));
            TellAdditionalInfo();
        };
    }

    /// <summary>Pauses don't bring the next promoting song earlier.</summary>
    private void CountAgain()
    {
        songCounter = Math.Max(0, songCounter - 1);
        isSpotDue = spots?.CheckCrosspromo(songCounter) == true;
    }

    private void TellAdditionalInfo()
    {
        var (links, picture) = additionalInfo;
        Tell(() => AdditionalInfoEvent?.Invoke(links, picture));
    }

    private void WatchSpot(VPlayerCrosspromo playing)
    {
        playing.Volume = MusicVolume;
        if (!playing.HasEnded)
            return;

        PlaybackStoppedEvent?.Invoke();
        if (playing.HasEnded)
            Begin(TakeNext(CurrentPlaylist!));
    }

    /// <summary>For sounds that are not the game's own.</summary>
    private static float MusicVolume => Core.Audio.IsMuted() || Core.Audio.IsMuted(AudioType.Music)
        ? 0
        : loudness * Core.Audio.GetVolume() * Core.Audio.GetVolume(AudioType.Music);

    private void WatchStation(WebSound station)
    {
        if (webSpeaker == null && station.Problem == null && station.Clip is { } clip)
        {
            webSpeaker = Place.Add<Speaker>();
            (webSpeaker.Clip, webSpeaker.Priority) = (clip, 0);
            webSpeaker.Play();
            heardFrom = Clock.RealNow;
            TellStarted();
        }

        webSpeaker?.Volume = MusicVolume;
        if (station.Problem is not { } problem || webSpeaker is { IsPlaying: true })
            return;

        if (webSpeaker == null || Clock.RealNow - heardFrom < worthCalling)
        {
            Fail(problem);
            return;
        }

        PlaybackStoppedEvent?.Invoke();
        if (web == station)
            Begin(TakeNext(CurrentPlaylist!));
    }

    private void Fail(string problem)
    {
        Stop();
        CurrentPlaylist!.IsSilent = true;
        CurrentPlaylist = Playlists![0];
        Tell(() => ErrorEvent?.Invoke(problem));
    }

    private bool IsAdvert => song != null && song == CurrentPlaylist!.Advert;

    private void TellStarted()
    {
        CurrentPlaylist!.IsSilent = false;
        if (IsAdvert)
        {
            Tell(() => LoadingEndEvent?.Invoke());
            Tell(() => AdStartedEvent?.Invoke());
            return;
        }

        isSpotDue = spots?.CheckCrosspromo(++songCounter) == true;
        var (title, artist) = (song!.Title, song.Artist);
        Tell(() => LoadingEndEvent?.Invoke());
        Tell(() => PlaybackStartedEvent?.Invoke(title, artist));
    }

    private void Tell(Action tell) => news.Add((turn, tell));

    /// <summary>What the handlers cause waits for the next frame.</summary>
    private void TellNews()
    {
        for (int count = news.Count; count > 0; count--)
        {
            var (when, tell) = news[0];
            news.RemoveAt(0);
            if (when == turn)
                tell();
        }
    }

    private static readonly PerRun<VPlayer> instance = new(() => new VPlayer());
}
