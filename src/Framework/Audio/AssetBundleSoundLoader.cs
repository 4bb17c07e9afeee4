using Kerbline.Engine.Sound;
using Velmorin.Audio.Config;

namespace Velmorin.Audio;

/// <summary>Clips out of packs, by the keys that the configuration gives them.</summary>
internal sealed class AssetBundleSoundLoader
{
    private readonly Dictionary<string, SoundClip> loadedSounds = [];
    private bool isLoading;

    public IReadOnlyDictionary<string, SoundClip> LoadedSounds => loadedSounds;

    /// <summary>All or, when something stands against it, nothing and null.</summary>
    public List<string>? Load(List<AudioData> audioData, AssetBundle bundle)
    {
        if (FindNew(audioData, bundle) is not { } sounds)
            return null;

        try
        {
            return Keep(sounds.ConvertAll(sound => (sound.key, SoundClip.DecodeNow(sound.key, Read(bundle, sound)))));
        }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    /// <summary>One pack after another.</summary>
    public void LoadAsync(List<AudioData> audioData, AssetBundle bundle, Action<List<string>?>? audioAssetsLoaded) =>
        FrameTasks.Run(LoadInTurn(audioData, bundle, audioAssetsLoaded));

    public void Unload(List<string>? audioAssetsToUnload)
    {
        if (audioAssetsToUnload == null)
        {
            Log.Warning("Lst of audio keys to unload is empty.");
            return;
        }

        int count = loadedSounds.Count;
        foreach (string key in audioAssetsToUnload)
        {
            if (loadedSounds.Remove(key, out var clip))
                World.Destroy(clip);
        }

        if (loadedSounds.Count == count)
            Log.Warning("Nothing to unload!");
    }

    private IEnumerator<Wait> LoadInTurn(List<AudioData> audioData, AssetBundle bundle, Action<List<string>?>? loaded)
    {
        while (isLoading)
            yield return Wait.Frame;

        isLoading = true;
        List<string>? keys = null;
        try
        {
            var clips = new List<(string, SoundClip)>();
            var sounds = FindNew(audioData, bundle);
            foreach (var sound in sounds ?? [])
            {
                var decoding = SoundClip.Decode(sound.key, Read(bundle, sound));
                yield return decoding;
                if (decoding.Result is { } clip)
                    clips.Add((sound.key, clip));
            }

            if (clips.Count == sounds?.Count)
                keys = Keep(clips);
        }
        finally
        {
            isLoading = false;
            loaded?.Invoke(keys);
        }
    }

    /// <summary>The configured sounds whose files lie in the pack; null when one of them is there already.</summary>
    private List<AudioData>? FindNew(List<AudioData> audioData, AssetBundle bundle)
    {
        var candidates = audioData.FindAll(sound => sound.soundSource == SoundSource.AssetBundle);
        var sounds = bundle.AssetNames
            .Where(CanPlay)
            .SelectMany(name => candidates.Where(sound => PathOf(sound).Equals(name, StringComparison.OrdinalIgnoreCase)))
            .ToList();

        string[] duplicates = [.. sounds
            .Select((sound, index) => (sound.key, IsTwice: sounds.FindIndex(each => each.key == sound.key) < index))
            .Where(sound => sound.IsTwice || loadedSounds.ContainsKey(sound.key))
            .Select(sound => sound.key)];
        if (duplicates.Length == 0)
            return sounds;

        Log.ErrorFormat(
            "You are trying to load sound(s) with which are already loaded. Please check your configuration. " +
            "Duplicated keys: {0}",
            string.Join(", ", duplicates));
        return null;
    }

    /// <summary>Files of other kinds than sounds are left out without a word.</summary>
    private static bool CanPlay(string name)
    {
        var kind = AudioFileType.GetAudioType(name);
        if (kind == AudioContainer.Unknown)
            return false;

        if (SoundClip.KnowsTrackers || kind is AudioContainer.OggVorbis or AudioContainer.Mpeg or AudioContainer.Wav or AudioContainer.Aiff)
            return true;

        Log.Warning($"The sound \"{name}\" is left out: nothing here plays {kind} files.");
        return false;
    }

    private List<string> Keep(List<(string Key, SoundClip Clip)> clips)
    {
        foreach (var (key, clip) in clips)
            loadedSounds.Add(key, clip);

        return clips.ConvertAll(each => each.Key);
    }

    private static byte[] Read(AssetBundle bundle, AudioData sound) => bundle.Read(PathOf(sound)) ?? [];

    private static string PathOf(AudioData sound) => "assets/" + sound.pathToAudioFile;
}
