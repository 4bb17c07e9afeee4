using Velmorin.Data.Config;

namespace Velmorin.Audio.Config;

/// <summary>More sounds and groups from another place.</summary>
public class AudioConfigExtension : ConfigNodeExtension
{
    public List<AudioData> audioData = [];
    public List<AudioGroupKeysData> audioGroupKeysData = [];

    public override Type ExtendedType => typeof(AudioConfig);

    public override void MergeTo(ConfigNode node)
    {
        var config = (AudioConfig)node;
        config.audioData.AddRange(audioData);
        config.audioGroupKeysData.AddRange(audioGroupKeysData);
    }
}
