using Kerbline.Engine.Drawing;
using Kerbline.Engine.Sound;
using PM;
using Velmorin.Hosting;

/// <summary>
/// Promoting songs for the radio: one after each so many others. The next one is fetched ahead, so that nobody waits for it. Who plays the radio
/// asks whether one is due, and orders it.
/// </summary>
public sealed class VPlayerCrosspromo : Behaviour
{
    private const int MostBytes = 16 << 20;

    private readonly List<CrosspromoSongInfo> songs = [];
    private Speaker? audioSource;
    private SoundClip? audioClip;
    private Picture? banner;
    private int crosspromoFrequency, currentCrosspromoId;
    private bool nextSongReady, isLoading;

    /// <summary>Null: the radio plays nothing but its music.</summary>
    public static VPlayerCrosspromo? Current => live.Value.Alive();

    /// <summary>From its beginning until <see cref="StopCrosspromo"/>, also when it has ended by itself.</summary>
    public bool Playing { get; private set; }

    public bool Paused { get; private set; }

    /// <summary>Of the last one.</summary>
    public string Title { get; private set; } = "";

    public string Artist { get; private set; } = "";

    /// <summary>It has come to its end.</summary>
    public bool HasEnded => Playing && !Paused && audioSource is not { IsPlaying: true };

    public float Volume { set => audioSource?.Volume = value; }

    /// <summary>Title and artist.</summary>
    public event Action<string, string>? CpPlaybackStartedEvent;

    public event Action? CpPlaybackResumedEvent;

    /// <summary>Links by their names, and a picture; either may be missing.</summary>
    public event Action<IReadOnlyDictionary<string, string?>?, Picture?>? CpAdditionalSongInfoEvent;

    /// <param name="songCounter">Songs since the radio began.</param>
    /// <returns>One is due.</returns>
    public bool CheckCrosspromo(int songCounter)
    {
        Prepare();
        return songCounter != 0 && crosspromoFrequency != 0 && songCounter % crosspromoFrequency == 0;
    }

    /// <summary>Nothing while the next one is still on its way. Tells whether it plays.</summary>
    public bool PlayCrosspromo()
    {
        if (!nextSongReady || audioClip == null)
            return false;

        if (IsOwned(songs[currentCrosspromoId]))
        {
            // Bought since it was fetched.
            nextSongReady = false;
            LoadNext();
            return false;
        }

        audioSource ??= Object.Add<Speaker>();
        (audioSource.Clip, audioSource.Priority) = (audioClip, 0);
        audioSource.Play();
        (Playing, Paused) = (true, false);
        var (song, picture) = (songs[currentCrosspromoId], banner);
        (Title, Artist) = (Words(song.title), Words(song.artist));
        EachHandler.Call(CpPlaybackStartedEvent, handler => handler(Title, Artist));
        EachHandler.Call(CpAdditionalSongInfoEvent, handler => handler(song.additionalLinks, picture));
        (nextSongReady, banner) = (false, null);
        currentCrosspromoId = (currentCrosspromoId + 1) % songs.Count;
        LoadNext();
        return true;
    }

    public void StopCrosspromo()
    {
        Playing = Paused = false;
        audioSource?.Stop();
    }

    /// <summary>Goes on when it rests.</summary>
    public void PauseCrosspromo()
    {
        Paused = !Paused;
        if (Paused)
        {
            audioSource?.Pause();
            return;
        }

        audioSource?.Resume();
        EachHandler.Call(CpPlaybackResumedEvent);
    }

    protected override void Created() => live.Value = this;

    /// <summary>The document with the songs may come later than the radio.</summary>
    private void Prepare()
    {
        if (songs.Count > 0)
            return;

        crosspromoFrequency = Math.Max(0, PluginManager.GetParameter("ZIRIVAV_CP_FREQUENCY").WholeNumber() ?? 0);
        foreach (var track in PMCrossPromoMusicDataCollection.musicData.Where(track => track.songUrl != null))
            songs.Add(new CrosspromoSongInfo(songs.Count, track.songUrl!, track.title ?? "", track.artist ?? "", track.additionalLinks, track.bannerUrl));

        if (songs.Count > 0)
            LoadNext();
    }

    /// <summary>As written, or the text of that key.</summary>
    private static string Words(string text) => Core.Locale.TryGetString(text, out string known) ? known : text;

    /// <summary>A song about something of this game bears its id.</summary>
    private static bool IsOwned(CrosspromoSongInfo song) => IOwnThings.Current?.IsOwned(song.title) == true;

    /// <summary>The next one about something that the player has not got; none when he has it all.</summary>
    private void LoadNext()
    {
        if (isLoading)
            return;

        for (int i = 0; i < songs.Count && IsOwned(songs[currentCrosspromoId]); i++)
            currentCrosspromoId = (currentCrosspromoId + 1) % songs.Count;

        if (IsOwned(songs[currentCrosspromoId]))
            return;

        isLoading = true;
        var song = songs[currentCrosspromoId];
        RunTask(LoadSong(song.songUrl));
        if (!string.IsNullOrEmpty(song.bannerUrl))
            RunTask(LoadBanner(song.bannerUrl));
    }

    private IEnumerator<Wait> LoadSong(string address)
    {
        if (OwnPromotion.ResourceAt(address) is { } path)
        {
            audioClip = Assets.Load<SoundClip>(path);
        }
        else
        {
            var call = Web.Send(new WebRequest(address) { SizeLimit = MostBytes });
            yield return call;
            if (call.Error == null)
            {
                var decoding = SoundClip.Decode(address, call.Result!.Body);
                yield return decoding;
                audioClip = decoding.Error == null ? decoding.Result : null;
            }
            else
            {
                audioClip = null;
            }
        }

        (nextSongReady, isLoading) = (audioClip != null, false);
    }

    private IEnumerator<Wait> LoadBanner(string address)
    {
        if (OwnPromotion.ResourceAt(address) is { } path)
        {
            banner = Assets.Load<Picture>(path);
            yield break;
        }

        var call = Web.Send(new WebRequest(address) { SizeLimit = MostBytes });
        yield return call;
        if (call.Error == null)
            banner = Picture.Decode(call.Result!.Body);
    }

    private sealed record CrosspromoSongInfo(
        int id, string songUrl, string title, string artist, IReadOnlyDictionary<string, string?>? additionalLinks, string? bannerUrl);

    private static readonly PerRun<VPlayerCrosspromo?> live = new();
}
