using FilteredLogger;
using Kerbline.Engine.Sound;
using Velmorin.Audio.Config;

namespace Velmorin.Audio;

/// <summary>
/// One request for a sound: its recordings one after another, on a speaker that is borrowed until the end or, for callers who
/// want a source of their own, kept until <see cref="Destroy"/>.
/// </summary>
internal sealed class CoreAudioSource : ICoreAudioSource
{
    private readonly CoreAudio module;
    private readonly string requestedKey;
    private readonly bool isManaged;
    private readonly SceneObject? host;
    private readonly Queue<Recording> rest;
    private readonly Glide fade = new(1);
    private Recording current;
    private Speaker? speaker;
    private Operation<SoundClip>? loading;
    private Action? playCallback;
    private float volume;

    /// <summary>From the start of a play until its end is told.</summary>
    private bool isRunning;
    private bool isWatched;

    /// <param name="module">Says how loud it is.</param>
    /// <param name="key">As requested; maybe that of a group.</param>
    /// <param name="recordings">At least one.</param>
    /// <param name="isManaged">The speaker is borrowed and goes back at the end.</param>
    /// <param name="host">Null: it has no place.</param>
    public CoreAudioSource(CoreAudio module, string key, Queue<Recording> recordings, bool isManaged, SceneObject? host)
    {
        this.module = module;
        this.isManaged = isManaged;
        this.host = host;
        requestedKey = key;
        rest = recordings;
        speaker = TakeSpeaker();
        Use(rest.Dequeue());
    }

    public event Action? SoundPlaybackStopped;

    public string Key => current.Data.key;

    public AudioType Type => current.Data.type;

    public string Tag => current.Data.tag;

    public bool IsPlaying => Speaker?.IsPlaying == true;

    public bool IsPaused { get; private set; }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            UpdateVolume();
        }
    }

    public float SpatialBlend { get => Speaker?.Placed ?? 0; set => Speaker?.Placed = Math.Clamp(value, 0, 1); }

    public bool Spatialize { get => SpatialBlend > 0; set => SpatialBlend = value ? 1 : 0; }

    public float Pitch { get => Speaker?.Pitch ?? 0; set => Speaker?.Pitch = value; }

    public bool Loop { get => Speaker?.Loop == true; set => Speaker?.Loop = value; }

    public bool Mute { get => Speaker?.Muted == true; set => Speaker?.Muted = value; }

    public bool IgnoreListenerPause { get => Speaker?.IgnoresPause == true; set => Speaker?.IgnoresPause = value; }

    public SceneObject? GameObject => isManaged && host == null ? null : Speaker?.Object;

    public SoundClip? clip => Speaker?.Clip;

    /// <summary>Null after the end of a borrowed one, and when its object is gone.</summary>
    private Speaker? Speaker => speaker.Alive();

    public void Play(Action? callback = null)
    {
        Resume();
        if (clip == null && loading == null)
            module.ReportOnce($"Error while trying to start playing of audio with key: {Key}.");

        if (Speaker == null || IsPlaying || isRunning && loading != null)
            return;

        isRunning = true;
        playCallback = callback;
        if (loading == null)
            Begin();
    }

    public void FadeIn(float fadeTime, Action? playbackEnded = null)
    {
        fade.To(0);
        UpdateVolume();
        Play(playbackEnded);
        fade.To(1, fadeTime);
    }

    public void FadeOut(float fadeTime)
    {
        rest.Clear();
        fade.To(0, fadeTime, () =>
        {
            Stop();
            fade.To(1);
        });
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;

        IsPaused = true;
        Speaker!.Pause();
    }

    public void Resume()
    {
        if (!IsPaused)
            return;

        IsPaused = false;
        Speaker?.Resume();
    }

    /// <summary>Ends the present recording; the next one of a row begins.</summary>
    public void Stop()
    {
        IsPaused = false;
        loading = null;
        Speaker?.Stop();
    }

    /// <summary>Once a frame: fades go on, and the module's volumes may have changed.</summary>
    public void Advance(float seconds)
    {
        fade.Advance(seconds);
        UpdateVolume();
    }

    /// <summary>For sources that belong to their caller.</summary>
    public void Destroy()
    {
        if (isManaged)
            return;

        isRunning = false;
        Stop(); // a paused one would be watched for ever, and keep its recording
        module.RemoveAudioSource(this);
        World.Destroy(host == null ? Speaker?.Object : Speaker);
    }

    private void UpdateVolume() => Speaker?.Volume = volume * fade.Value * module.GetGain(Type, Tag);

    private Speaker TakeSpeaker()
    {
        if (!isManaged)
            return (host ?? new SceneObject(requestedKey)).Add<Speaker>();

        if (host == null)
            return module.Speakers.Get();

        var place = module.PlacedSpeakers.Get();
        place.Transform.SetParent(host.Transform, keepWorldPlace: false);
        place.Transform.LocalPosition = Vector3.Zero;
        return place.Get<Speaker>()!;
    }

    private void Use(Recording recording)
    {
        current = recording;
        var settings = recording.Settings;
        volume = settings.defaultVolume;
        speaker!.Loop = settings.loop;
        speaker.Pitch = settings.defaultPitch;
        speaker.Pan = settings.stereoPan;
        speaker.Priority = settings.priority;
        speaker.Placed = settings.spatialBlend;
        speaker.Echo = settings is { spatialBlend: > 0, bypassReverbZones: false } ? settings.reverbZoneMix : 0;
        speaker.Doppler = settings.dopplerLevel;
        speaker.Spread = settings.spread;
        speaker.NearDistance = settings.minDistance;
        speaker.FarDistance = settings.maxDistance;
        speaker.Falloff = (Falloff)settings.roloffMode;
        speaker.Muted = speaker.IgnoresPause = false;
        UpdateVolume();
        Load(recording.Data);
    }

    private void Load(AudioData data)
    {
        if (data.soundSource != SoundSource.StreamingAssets)
        {
            Take(data.soundSource switch
            {
                SoundSource.Resources => Assets.Load<SoundClip>(data.pathToAudioFile),
                SoundSource.AssetBundle => module.FindPackSound(data.key),
                _ => null
            });
            return;
        }

        var operation = loading = Assets.LoadLater<SoundClip>(data.pathToAudioFile);
        operation.Done += _ =>
        {
            if (loading != operation)
                return;

            loading = null;
            Take(operation.Result);
            if (isRunning)
                Begin();
        };
    }

    private void Take(SoundClip? loaded)
    {
        var data = current.Data;
        if (loaded == null && data.soundSource == SoundSource.AssetBundle && !module.HasPackSounds)
        {
            module.ReportOnce("You try to load Audio from AssetBundle, but it appears that you forgot to load it first. " +
                $"Requested asset: {data.pathToAudioFile}");
        }
        else if (loaded == null)
        {
            module.ReportOnce($"There is no audio with key: {data.key} at {data.soundSource}/{data.pathToAudioFile}", Severity.Warning);
        }

        Speaker?.Clip = loaded;
    }

    /// <summary>Without a clip it ends in the next frame, so that nobody waits for ever.</summary>
    private void Begin()
    {
        if (Type == AudioType.Sfx && (module.IsMuted() || module.IsMuted(Type)))
        {
            playCallback = null;
            End();
            return;
        }

        Speaker?.Play();
        if (!isWatched)
            Supervisor.Observe(this, static source => source.HasEnded, GoOn);

        isWatched = true;
    }

    private bool HasEnded => loading == null && !IsPaused && !IsPlaying;

    private void GoOn()
    {
        isWatched = false;
        if (!isRunning)
            return;

        if (Speaker == null || !rest.TryDequeue(out var next))
        {
            End();
            return;
        }

        Use(next);
        if (loading == null)
            Begin();
    }

    private void End()
    {
        isRunning = false;
        if (isManaged)
            GiveBack();

        SoundPlaybackStopped?.Invoke();
        var callback = playCallback;
        playCallback = null;
        callback?.Invoke();
    }

    private void GiveBack()
    {
        module.RemoveAudioSource(this);
        if (speaker == null)
            return;

        Speaker?.Clip = null;
        if (host == null)
            module.Speakers.Release(speaker);
        else
            module.PlacedSpeakers.Release(speaker.Object);

        speaker = null;
    }
}
