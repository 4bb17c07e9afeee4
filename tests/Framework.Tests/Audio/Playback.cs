using System.Runtime.CompilerServices;
using Kerbline.Engine.Sound;
using Velmorin.Audio;

namespace Kerbline.Framework.Tests.Audio;

/// <summary>Sounds of half a second: "tone" and "next" one after another as "row", and "music".</summary>
public sealed class Playback : IDisposable
{
    private const string config =
        """
        {
          'AudioNode': {
            'audioData': [
              { 'key': 'tone', 'pathToAudioFile': 'tone', 'additionalData': { 'defaultPitch': 1 } },
              { 'key': 'next', 'pathToAudioFile': 'tone', 'additionalData': { 'defaultPitch': 1, 'defaultVolume': 0.5 } },
              { 'key': 'music', 'pathToAudioFile': 'tone', 'type': 1, 'additionalData': { 'defaultPitch': 1, 'loop': true } },
              { 'key': 'lost', 'pathToAudioFile': 'nowhere', 'additionalData': { 'defaultPitch': 1 } },
              { 'key': 'odd', 'pathToAudioFile': 'tone', 'soundSource': 'Elsewhere', 'additionalData': { 'defaultPitch': 1 } },
              { 'key': 'packed', 'pathToAudioFile': 'tone', 'soundSource': 'AssetBundle', 'additionalData': { 'defaultPitch': 1 } }
            ],
            'audioGroupKeysData': [
              { 'groupKey': 'row', 'sequenceOfPlay': 3, 'audioGroupKeys': { 'audioKeys': ['tone', 'next'] } }
            ]
          }
        }
        """;

    private readonly FrameworkRun run = new(config);
    private readonly List<float> loudness = [];
    private readonly List<string> told = [];

    public Playback()
    {
        float[] samples = new float[24000];
        Array.Fill(samples, 0.5f);
        Assets.Register("tone", () => SoundClip.FromSamples("tone", samples));
        SoundOutput.Recorder = heard => loudness.Add(heard[^1] * 2);
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void ARowPlaysOnAndTellsOnceThatItIsOver()
    {
        var row = Core.Audio.Play("row", () => told.Add("over"))!;
        row.SoundPlaybackStopped += () => told.Add("stopped");
        run.Host.StepSeconds(0.7f);
        Assert.Equal(("next", true, 0.5f), (row.Key, row.IsPlaying, row.Volume));
        Assert.Empty(told);

        row.Pause();
        run.Host.StepSeconds(2);
        Assert.Empty(told);
        row.Resume();
        run.Host.StepSeconds(0.5f);
        Assert.Equal(["stopped", "over"], told);

        row.Play();
        row.Volume = 1;
        run.Host.StepSeconds(1);
        Assert.False(row.IsPlaying);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void SpeakersAreUsedAgainAlsoAfterTheirObjectIsGone()
    {
        for (int round = 0; round < 3; round++)
        {
            var car = new SceneObject("Car");
            for (int i = 0; i < 7; i++)
            {
                Core.Audio.Play("tone", () => told.Add("done"));
                Core.Audio.Play("tone", car, () => told.Add("done"));
            }

            run.Host.StepSeconds(0.2f);
            if (round == 1)
                World.Destroy(car);

            run.Host.StepSeconds(0.5f);
            Assert.Equal(14 * (round + 1), told.Count);
        }

        Assert.Equal(14, World.FindAll<Speaker>().Length);
        Assert.Empty(run.Errors);
    }

    /// <summary>Else each song of the radio would stay in memory, since it is paused before the menu comes.</summary>
    [Fact]
    public void ADeletedSoundIsForgottenAlsoWhilePaused()
    {
        var song = DeletePaused();
        run.Host.StepSeconds(0.1f);
        GC.Collect();
        Assert.False(song.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // else its values would keep the sound
    private static WeakReference DeletePaused()
    {
        var source = Core.Audio.GetAudioSource("music");
        source!.Play();
        source.Pause();
        var known = new WeakReference(source);
        Core.Audio.DeleteCoreAudioSource(ref source);
        return known;
    }

    [Fact]
    public void EqualSoundsThatBeginTogetherAreAllHeard()
    {
        Core.Audio.Play("next", () => told.Add("over"));
        run.Host.StepSeconds(0.2f);
        float one = loudness[^1];
        run.Host.StepSeconds(0.5f);
        for (int i = 0; i < 2; i++)
            Core.Audio.Play("next", () => told.Add("over"));

        run.Host.StepSeconds(0.2f);
        Assert.InRange(loudness[^1], 1.9f * one, 2.1f * one);
        run.Host.StepSeconds(0.5f);
        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void AMissingSoundIsNamedOnceAndKeepsNobodyWaiting()
    {
        const string cannotPlay = "Error while trying to start playing of audio with key: ";
        var warnings = new List<string>();
        Journal.Written += line => warnings.AddRange(line.Level == JournalLevel.Warning ? [line.Text] : []);
        for (int i = 0; i < 3; i++)
        {
            Assert.Null(Core.Audio.Play("unknown"));
            foreach (string key in (string[])["lost", "odd", "packed"])
                Core.Audio.FadeIn(key, 1, () => told.Add("over"));

            run.Host.Step(2);
        }

        var tone = Core.Audio.Play("tone")!;
        run.Host.StepSeconds(1);
        tone.Play(); // its speaker has gone back

        Assert.Equal(9, told.Count);
        Assert.Equal(["There is no audio with key: lost at Resources/nowhere", "There is no audio with key: odd at Elsewhere/tone"], warnings);
        Assert.Equal(
            [
                "There is no audio key with name: unknown in audio config",
                cannotPlay + "lost.",
                cannotPlay + "odd.",
                "You try to load Audio from AssetBundle, but it appears that you forgot to load it first. Requested asset: tone",
                cannotPlay + "packed.",
                cannotPlay + "tone."
            ],
            run.Errors.Select(line => line.Text));
    }

    [Fact]
    public void VolumesFadeAndMultiply()
    {
        var music = Core.Audio.FadeIn("music", 1)!;
        Assert.Equal(0.5f, LoudnessAfter(0.5f), 0.03f);
        Assert.Equal(1, LoudnessAfter(0.7f), 0.01f);

        Core.Audio.SetVolume(0.5f);
        Core.Audio.SetVolume(0.5f, AudioType.Music);
        Assert.Equal(0.25f, LoudnessAfter(0.1f), 0.01f);

        Core.Audio.SetTemporaryMute(true, 0.2f);
        Core.Audio.SetTemporaryMute(true, 0.2f);
        Core.Audio.SetTemporaryMute(false, 0.2f);
        Assert.Equal(0, LoudnessAfter(0.3f));
        Core.Audio.SetTemporaryMute(false, 0.2f);
        Assert.Equal(0.25f, LoudnessAfter(0.3f), 0.01f);

        music.FadeOut(0.4f);
        Assert.Equal(0.125f, LoudnessAfter(0.2f), 0.02f);
        Assert.Equal(0, LoudnessAfter(0.4f));
        Assert.Equal((false, null), (music.IsPlaying, music.clip));
    }

    [Fact]
    public void MutesComeBackAfterARestart()
    {
        var events = new List<(AudioType, bool)>();
        Core.Audio.MutedAudioType += (type, isMuted) => events.Add((type, isMuted));
        Core.Audio.Play("music");
        Core.Audio.SetVolume(0.3f, AudioType.Sfx);
        Core.Audio.SetMute(true, AudioType.Music, 0.5f);
        Assert.Equal(0.5f, LoudnessAfter(0.25f), 0.05f);
        Assert.False(Core.Audio.IsMuted(AudioType.Music));
        Assert.Equal(0, LoudnessAfter(0.4f));
        Assert.Equal([(AudioType.Music, true)], events);

        bool isSaved = false;
        Core.Data.SaveAll(_ => isSaved = true);
        Assert.True(run.Host.StepUntil(() => isSaved, limit: 5));
        run.Stop();
        run.Start(config);
        Assert.Equal((true, 0.3f), (Core.Audio.IsMuted(AudioType.Music), Core.Audio.GetVolume(AudioType.Sfx)));
        Core.Audio.Play("music");
        Assert.Equal(0, LoudnessAfter(0.1f));
        Core.Audio.SetMute(false, AudioType.Music, 0.2f);
        Assert.Equal(0.5f, LoudnessAfter(0.1f), 0.1f);
        Assert.Equal(1, LoudnessAfter(0.2f), 0.01f);
    }

    private float LoudnessAfter(float seconds)
    {
        run.Host.StepSeconds(seconds);
        return loudness[^1];
    }
}
