using System.IO.Compression;
using Velmorin;
using Velmorin.Audio;

namespace Kerbline.Framework.Tests.Audio;

public sealed class Packs : IDisposable
{
    private const string config =
        """
        {
          'AudioNode': {
            'audioData': [
              { 'key': 'horn', 'pathToAudioFile': 'Sounds/Horn.wav', 'soundSource': 'AssetBundle',
                'additionalData': { 'defaultPitch': 1 } },
              { 'key': 'bell', 'pathToAudioFile': 'Sounds/Bell.aif', 'soundSource': 'AssetBundle',
                'additionalData': { 'defaultPitch': 1 } }
            ]
          }
        }
        """;

    private readonly FrameworkRun run = new(config);

    public void Dispose() => run.Dispose();

    [Fact]
    public void SoundsOfAPackComeAndGo()
    {
        using var pack = MakePack("assets/sounds/horn.wav", "assets/sounds/unnamed.wav");
        Assert.Equal((AudioContainer.OggVorbis, AudioContainer.S3M, AudioContainer.Unknown, AudioContainer.Unknown),
            (AudioFileType.GetAudioType("a/b.ogg"), AudioFileType.GetAudioType("c.s3m"), AudioFileType.GetAudioType("d.OGG"), AudioFileType.GetAudioType("e")));
        Assert.Equal(["horn"], Core.Audio.LoadAssetBundleSounds(pack));
        Assert.True(Core.Audio.Play("horn")!.IsPlaying);
        Assert.Empty(run.Errors);

        Assert.Null(Core.Audio.LoadAssetBundleSounds(pack));
        Assert.EndsWith("Duplicated keys: horn", Assert.Single(run.Errors).Text);

        Core.Audio.UnloadAssetBundleSounds(["horn"]);
        var answers = new List<List<string>?>();
        using var other = MakePack("assets/Sounds/Bell.aif");
        Core.Audio.LoadAssetBundleSoundsAsync(pack, answers.Add);
        Core.Audio.LoadAssetBundleSoundsAsync(other, answers.Add);
        Core.Audio.LoadAssetBundleSoundsAsync(other, answers.Add);
        Assert.True(run.Host.StepUntil(() => answers.Count == 3, limit: 5));
        Assert.Equal([["horn"], ["bell"], null], answers);
        Assert.True(Core.Audio.Play("bell")!.IsPlaying);
    }

    private static AssetBundle MakePack(params string[] names)
    {
        byte[] wave =
        [
            .. "RIFF"u8, 136, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 0x80, 0xBB, 0, 0, 0, 0x77, 1, 0, 2, 0, 16, 0,
            .. "data"u8, 100, 0, 0, 0, .. new byte[100],
        ];
        var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (string name in names)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(wave);
            }
        }

        return new AssetBundle(file);
    }
}
