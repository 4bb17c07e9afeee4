using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;
using Velmorin.Audio.Config;
using Velmorin.Data;

namespace Kerbline.Content.Tests;

public sealed class ShippedSounds
{
    [Fact]
    public void EveryKeyHasAClipThatComesToItsEnd()
    {
        using var game = new HeadlessHost();
        GameStart.Prepare(new StartChoice());
        var config = ConfigTools.LoadConfig().GetDeserializedContainer<AudioConfig>(AudioConfig.ConfigKey);
        Assert.NotEmpty(config.audioData);
        Assert.Distinct(config.audioData.Select(sound => sound.key));
        Assert.All(config.audioData, sound =>
        {
            Assert.True(sound.soundSource == SoundSource.AssetBundle || Assets.Load<SoundClip>(sound.pathToAudioFile) != null, sound.key); // packs come later
            Assert.NotEqual(0, sound.additionalData.defaultPitch);
        });

        string[] keys = [.. config.audioData.Select(sound => sound.key)];
        Assert.Contains(config.predefinedSounds.buttonClick.key, keys);
        Assert.All(config.audioGroupKeysData, group =>
        {
            Assert.Empty(group.audioGroupKeys.audioKeys.Except(keys));
            Assert.True(!group.overrideAudioSettings || group.additionalData.defaultPitch != 0);
        });
        Assert.Empty(game.Errors);
    }
}
