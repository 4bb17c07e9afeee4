using System.IO.Compression;
using Kerbline.Engine.Sound;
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
                'additionalData': { 'defaultPitch': 1 } },
              { 'key': 'tune', 'pathToAudioFile': 'Music/Tune.mod', 'soundSource': 'AssetBundle',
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

    [Fact]
    public void MusicOfTrackersIsHeardWhereTheSystemPlaysIt()
    {
        var warnings = new List<string>();
        Journal.Written += line => warnings.AddRange(line.Level == JournalLevel.Warning ? [line.Text] : []);
        using var pack = MakePack(Tune(rounds: 1), "assets/music/tune.mod");
        var keys = Core.Audio.LoadAssetBundleSounds(pack);
        if (!SoundClip.KnowsTrackers)
        {
            Assert.Equal([], keys);
            Assert.EndsWith("nothing here plays Mod files.", Assert.Single(warnings));
            return;
        }

        Assert.Equal(["tune"], keys);
        float loudest = 0;
        SoundOutput.Recorder = heard => loudest = Math.Max(loudest, heard[^1]);
        Core.Audio.Play("tune");
        run.Host.StepSeconds(0.5f);
        Assert.InRange(loudest, 0.1f, 1);
        Assert.Empty(run.Errors);

        Core.Audio.UnloadAssetBundleSounds(keys);
        using var endless = MakePack(Tune(rounds: 100), "assets/music/tune.mod");
        Assert.Null(Core.Audio.LoadAssetBundleSounds(endless));
        Assert.EndsWith("is longer than 10 minutes.", Assert.Single(run.Errors).Text);
    }

    /// <summary>A humming tone, as slow as it can be written: a round takes two and a half minutes.</summary>
    private static byte[] Tune(byte rounds)
    {
        const int notes = 1084, sound = notes + 1024, length = 64;
        byte[] file = new byte[sound + length];
        file[43] = file[49] = length / 2; // the sound, and how much of it is repeated
        file[45] = 64; // loudness
        file[950] = rounds;
        "M.K."u8.CopyTo(file.AsSpan(1080));
        ((ReadOnlySpan<byte>)[1, 172, 0x1F, 31, 0, 0, 0x0F, 32]).CopyTo(file.AsSpan(notes));
        file.AsSpan(sound, length / 2).Fill(100);
        return file;
    }

    private static AssetBundle MakePack(params string[] names)
    {
        byte[] wave =
        [
            .. "RIFF"u8, 136, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 0x80, 0xBB, 0, 0, 0, 0x77, 1, 0, 2, 0, 16, 0,
            .. "data"u8, 100, 0, 0, 0, .. new byte[100],
        ];
        return MakePack(wave, names);
    }

    private static AssetBundle MakePack(byte[] sound, params string[] names)
    {
        var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (string name in names)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(sound);
            }
        }

        return new AssetBundle(file);
    }
}
