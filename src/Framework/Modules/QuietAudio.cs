using Velmorin.Data;

namespace Velmorin.Audio;

/// <summary>Stands in for the sound module: plays nothing, and no source is ever handed out.</summary>
[RequiredModules(typeof(IDataModule))]
public sealed class QuietAudio : QuietModule, IAudioModule, IPredefinedSounds, IPredefinedSound
{
    public event Action<string, bool>? MutedAudioWithTag;

    public event Action<AudioType, bool>? MutedAudioType;

    public event Action<bool>? MutedAllAudio;

    public IPredefinedSounds PredefinedSounds => this;

    IPredefinedSound IPredefinedSounds.ButtonClick => this;

    void IPredefinedSound.Play(Action? playbackEndedCallback) => playbackEndedCallback?.Invoke();

    public ICoreAudioSource? Play(string key, Action? playbackEndedCallback = null)
    {
        playbackEndedCallback?.Invoke();
        return null;
    }

    public ICoreAudioSource? Play(string key, SceneObject gameObject, Action? playbackEndedCallback = null) =>
        Play(key, playbackEndedCallback);

    public ICoreAudioSource? FadeIn(string key, float fadeTime, Action? playbackEndedCallback = null) =>
        Play(key, playbackEndedCallback);

    public ICoreAudioSource? FadeIn(string key, float fadeTime, SceneObject? gameObject, Action? playbackEndedCallback = null) =>
        Play(key, playbackEndedCallback);

    public ICoreAudioSource? GetAudioSource(string key) => null;

    public ICoreAudioSource? GetAudioSource(string key, SceneObject gameObject) => null;

    public void DeleteCoreAudioSource(ref ICoreAudioSource? coreAudioSource) => coreAudioSource = null;

    public void SetMute(bool isMuted, float fadeTime = 0) { }

    public void SetMute(bool isMuted, AudioType audioType, float fadeTime = 0) { }

    public void SetMute(bool isMuted, string tag, float fadeTime = 0) { }

    public void SetTemporaryMute(bool mute, float fadeTime = 0) { }

    public bool IsMuted() => true;

    public bool IsMuted(AudioType audioType) => true;

    public bool IsMuted(string tag) => true;

    public void SetVolume(float volume) { }

    public void SetVolume(float volume, AudioType audioType) { }

    public void SetVolume(float volume, string tag) { }

    public float GetVolume() => 0;

    public float GetVolume(AudioType audioType) => 0;

    public float GetVolume(string tag) => 0;

    public List<string>? LoadAssetBundleSounds(AssetBundle? bundle) => null;

    public void LoadAssetBundleSoundsAsync(AssetBundle? bundle, Action<List<string>?>? audioAssetsLoaded) =>
        audioAssetsLoaded?.Invoke(null);

    public void UnloadAssetBundleSounds(List<string>? loadedSoundsKeys) { }
}
