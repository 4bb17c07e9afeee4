using FilteredLogger;
using Kerbline.Engine.Sound;
using Velmorin.Audio.Config;
using Velmorin.Data;

namespace Velmorin.Audio;

/// <summary>
/// All sounds by key, from the section "AudioNode". Each frame every running sound gets its volume anew: its own, times that of
/// its type, of its tag and of the whole.
/// </summary>
[RequiredModules(typeof(IDataModule))]
[InitializeAfterModules(typeof(ILoggerConfiguratorModule))]
public sealed class CoreAudio : AsyncCoreModule, IAudioModule
{
    private const string missingObject =
        "Referenced GameObject is null. Pass not null argument or use member with different signature.";

    private readonly List<CoreAudioSource> sources = [];
    private readonly List<MixLevel> levels = [];
    private readonly Dictionary<string, MixLevel> tags = [];
    private readonly Semaphore temporaryMuteSemaphore = new();
    private readonly Glide temporaryMute = new(1);
    private readonly AssetBundleSoundLoader packSounds = new();
    private AudioConfig config = new();
    private AudioLibrary library = null!;
    private MixLevel master = null!;
    private MixLevel sfx = null!;
    private MixLevel music = null!;
    private MixLevel voice = null!;
    private AudioComponentObjectPool? speakers;
    private AudioGameobjectObjectPool? placedSpeakers;
    private FrameTask? mixing;

    public event Action<string, bool>? MutedAudioWithTag;

    public event Action<AudioType, bool>? MutedAudioType;

    public event Action<bool>? MutedAllAudio;

    /// <summary>Container of the saved volumes and mutes.</summary>
    public string DataContainerKey { get; set; } = "";

    public IPredefinedSounds PredefinedSounds => config.predefinedSounds;

    public ICoreAudioSource? Play(string key, Action? playbackEndedCallback = null) => Start(key, null, playbackEndedCallback);

    public ICoreAudioSource? Play(string key, SceneObject gameObject, Action? playbackEndedCallback = null)
    {
        if (gameObject.Alive() != null)
            return Start(key, gameObject, playbackEndedCallback);

        Exceptions.Throw(new ArgumentNullException(nameof(gameObject), missingObject));
        return null;
    }

    public ICoreAudioSource? FadeIn(string key, float fadeTime, Action? playbackEndedCallback = null) =>
        FadeIn(key, fadeTime, null, playbackEndedCallback);

    public ICoreAudioSource? FadeIn(string key, float fadeTime, SceneObject? gameObject, Action? playbackEndedCallback = null)
    {
        var source = Make(key, isManaged: true, gameObject.Alive());
        source?.FadeIn(fadeTime, playbackEndedCallback);
        return source;
    }

    public ICoreAudioSource? GetAudioSource(string key) => Make(key, isManaged: false, null);

    public ICoreAudioSource? GetAudioSource(string key, SceneObject gameObject) =>
        Make(key, isManaged: false, gameObject.Alive());

    public void DeleteCoreAudioSource(ref ICoreAudioSource? coreAudioSource)
    {
        (coreAudioSource as CoreAudioSource)?.Destroy();
        coreAudioSource = null;
    }

    /// <summary>While it fades out it still counts as not muted, so that unmuting does nothing then.</summary>
    public void SetMute(bool isMuted, float fadeTime = 0)
    {
        if (isMuted != master.IsMuted)
            master.SetMute(isMuted, fadeTime);
    }

    public void SetMute(bool isMuted, AudioType audioType, float fadeTime = 0) => Level(audioType).SetMute(isMuted, fadeTime);

    public void SetMute(bool isMuted, string tag, float fadeTime = 0)
    {
        Level(tag).SetMute(isMuted, fadeTime);
        if (fadeTime <= 0)
            MutedAudioWithTag?.Invoke(tag, isMuted);
    }

    public bool IsTemporarilyMuted => temporaryMuteSemaphore.IsLocked;

    public void SetTemporaryMute(bool mute, float fadeTime = 0)
    {
        bool wasMuted = temporaryMuteSemaphore.IsLocked;
        if (mute)
            temporaryMuteSemaphore.Raise();
        else
            temporaryMuteSemaphore.Release();

        if (wasMuted != temporaryMuteSemaphore.IsLocked)
            temporaryMute.To(mute ? 0 : 1, fadeTime);
    }

    public bool IsMuted() => master.IsMuted;

    public bool IsMuted(AudioType audioType) => Level(audioType).IsMuted;

    public bool IsMuted(string tag) => Level(tag).IsMuted;

    public void SetVolume(float volume) => master.Volume = volume;

    public void SetVolume(float volume, AudioType audioType) => Level(audioType).Volume = volume;

    /// <summary>Sounds that run right now take it as their own volume, too.</summary>
    public void SetVolume(float volume, string tag)
    {
        Level(tag).Volume = volume;
        foreach (var source in sources)
        {
            if (source.Tag == tag)
                source.Volume = volume;
        }
    }

    public float GetVolume() => master.Volume;

    public float GetVolume(AudioType audioType) => Level(audioType).Volume;

    public float GetVolume(string tag) => Level(tag).Volume;

    public List<string>? LoadAssetBundleSounds(AssetBundle? bundle) =>
        IsThere(bundle) ? packSounds.Load(config.audioData, bundle!) : null;

    public void LoadAssetBundleSoundsAsync(AssetBundle? bundle, Action<List<string>?>? audioAssetsLoaded)
    {
        if (IsThere(bundle))
            packSounds.LoadAsync(config.audioData, bundle!, audioAssetsLoaded);
    }

    public void UnloadAssetBundleSounds(List<string>? loadedSoundsKeys) => packSounds.Unload(loadedSoundsKeys);

    internal bool HasPackSounds => packSounds.LoadedSounds.Count > 0;

    internal SoundClip? FindPackSound(string key) => packSounds.LoadedSounds.GetValueOrDefault(key);

    internal AudioComponentObjectPool Speakers => speakers ??= new AudioComponentObjectPool(config.audioSourcePoolSize);

    internal AudioGameobjectObjectPool PlacedSpeakers => placedSpeakers ??= new AudioGameobjectObjectPool(config.audio3DPoolSize);

    /// <summary>By which a sound of this kind is multiplied now.</summary>
    internal float GetGain(AudioType type, string tag) =>
        master.Gain * Level(type).Gain * (tag == "" ? 1 : Level(tag).Gain) * temporaryMute.Value;

    internal void RemoveAudioSource(CoreAudioSource source) => sources.Remove(source);

    internal void ReportOnce(string problem, Severity severity = Severity.Error) => library.ReportOnce(problem, severity);

    protected override void Initialize(Action<bool> callback)
    {
        config = Core.Config.GetDeserializedContainer<AudioConfig>(AudioConfig.ConfigKey);
        DataContainerKey = Core.Data.DefaultLocalContainerKey;
        if (DataContainerKey == "")
            Log.Error("Audio module requires you to set 'Core.Data.DefaultLocaleContainerKey'. Check DataConfig.");

        library = new AudioLibrary(config, DataContainerKey);

        var masterVolume = Core.Data.GetProperty(config.masterVolumeConfigKeyName, config.masterVolume);
        master = MakeLevel(masterVolume, "AudioCoreMute", isMuted => MutedAllAudio?.Invoke(isMuted));
        sfx = MakeLevel(AudioType.Sfx, config.sfxVolumeConfigKey);
        music = MakeLevel(AudioType.Music, config.musicVolumeConfigKey);
        voice = MakeLevel(AudioType.Voice, config.voiceVolumeConfigKey);

        mixing = FrameTasks.Run(Mix());
        Log.Info("Core Audio Initialized");
        callback(true);
    }

    protected override void Deinitialize(Action callback)
    {
        mixing?.Stop();
        Supervisor.Deinitialize();
        foreach (var source in sources)
            source.Stop();

        foreach (var level in levels)
            level.Release();

        sources.Clear();
        levels.Clear();
        tags.Clear();
        speakers?.Clear();
        placedSpeakers?.Clear();
        (speakers, placedSpeakers) = (null, null);
        (MutedAudioWithTag, MutedAudioType, MutedAllAudio) = (null, null, null);
        callback();
    }

    private static bool IsThere(AssetBundle? bundle)
    {
        if (bundle == null)
            Log.Error("Unable to load audio assets from given AssetBundle.");

        return bundle != null;
    }

    private CoreAudioSource? Start(string key, SceneObject? host, Action? callback)
    {
        var source = Make(key, isManaged: true, host);
        source?.Play(callback);
        return source;
    }

    private CoreAudioSource? Make(string key, bool isManaged, SceneObject? host)
    {
        var recordings = library.Choose(key);
        if (recordings.Count == 0)
            return null;

        var source = new CoreAudioSource(this, key, recordings, isManaged, host);
        sources.Add(source);
        return source;
    }

    /// <summary>After all frame hooks, so that what they have set is heard in this frame.</summary>
    private IEnumerator<Wait> Mix()
    {
        while (true)
        {
            yield return Wait.Frame;
            float seconds = Clock.RealDelta;
            temporaryMute.Advance(seconds);
            foreach (var level in levels)
                level.Advance(seconds);

            // The last first: a sound that ends here leaves the list.
            for (int i = sources.Count - 1; i >= 0; i--)
                sources[i].Advance(seconds);
        }
    }

    private MixLevel Level(AudioType type) => type switch
    {
        AudioType.Music => music,
        AudioType.Voice => voice,
        _ => sfx,
    };

    private MixLevel Level(string tag)
    {
        if (tags.TryGetValue(tag, out var known))
            return known;

        var volume = Core.Data.GetProperty($"AudioTagProperty_{tag}_Volume", 1f, DataContainerKey);
        return tags[tag] = MakeLevel(volume, $"AudioTagProperty_{tag}_Mute", null);
    }

    private MixLevel MakeLevel(AudioType type, string volumeKey)
    {
        float volume = config.audioTypesVolumes.Find(each => each.type == type)?.volume ?? 1;
        return MakeLevel(
            Core.Data.GetProperty(volumeKey, volume, DataContainerKey),
            $"AudioCore{type}Mute",
            isMuted => MutedAudioType?.Invoke(type, isMuted));
    }

    private MixLevel MakeLevel(SmartProperty<float> volume, string muteKey, Action<bool>? muted)
    {
        var level = new MixLevel(volume, Core.Data.GetProperty(muteKey, false, DataContainerKey), muted);
        levels.Add(level);
        return level;
    }
}
