using System.Threading;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;

namespace Kerbline.Engine.Tests.Sound;

public class SpeakerTests
{
    private const int rate = 48000;

    [Fact]
    public void NothingClicksWhateverIsChanged()
    {
        using var game = new HeadlessHost();
        var speaker = Play(Sine(441, rate), loop: true);
        var heard = new List<float>();
        var chance = new Chance(3);
        for (int frame = 0; frame < 200; frame++)
        {
            speaker.Volume = chance.Unit();
            speaker.Pan = chance.Range(-1f, 1f);
            speaker.Pitch = chance.Range(0.5f, 1f);
            speaker.Muted = chance.Happens(0.1f);
            SoundOutput.Paused = chance.Happens(0.1f);
            if (frame % 20 == 10)
                speaker.Time = chance.Unit();
            if (frame % 30 == 10)
                speaker.Pause();
            if (frame % 30 == 15)
                speaker.Resume();
            if (frame % 50 == 25)
                speaker.Play();
            heard.AddRange(Hear(800));
        }

        // A full sine of 441 Hz bends by 0.0033 from sample to sample; a cut would bend it by up to 1.
        Assert.InRange(LargestBend(heard), 0.001f, 0.02f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void LoopsHaveNoSeamAndEndWhenTheirLoopIsSwitchedOff()
    {
        using var game = new HeadlessHost();
        var speaker = Play(Sine(480, 4800), loop: true);
        speaker.Pitch = 0.93f;
        var heard = Hear(rate / 2);
        Assert.InRange(LargestBend(heard.Skip(4000)), 0, 0.006f);

        speaker.Loop = false;
        Assert.True(speaker.IsPlaying);
        game.StepSeconds(0.2f);
        Assert.False(speaker.IsPlaying);
    }

    [Fact]
    public void SoundsEndInTimeWithoutASoundCard()
    {
        using var game = new HeadlessHost();
        Assert.False(SoundOutput.IsAudible);
        var speaker = Play(Sine(480, rate));
        game.StepSeconds(0.5f);
        Assert.InRange(speaker.Time, 0.45f, 0.55f);

        SoundOutput.Paused = true;
        game.StepSeconds(3);
        Assert.True(speaker.IsPlaying);
        SoundOutput.Paused = false;
        speaker.Pitch = 0;
        game.StepSeconds(3);
        Assert.True(speaker.IsPlaying);

        speaker.Pitch = 1;
        Assert.True(game.StepUntil(() => !speaker.IsPlaying, limit: 0.7f));
        speaker.PlayOnce(Sine(480, 4800));
        Assert.True(speaker.IsPlaying);
        speaker.Enabled = false;
        Assert.False(speaker.IsPlaying);
    }

    [Fact]
    public void FollowersStayInStepWithTheirLeader()
    {
        using var game = new HeadlessHost();
        float[] wave = Noise(rate);
        var leader = Play(SoundClip.FromSamples("pull", wave), loop: true);
        leader.Volume = 0.5f;
        game.Step(3);
        var follower = Play(SoundClip.FromSamples("free", [.. wave.Select(sample => -sample)]), loop: true);
        follower.Volume = 0.5f;
        follower.Pitch = 3;
        follower.InStepWith = leader;
        Hear(4800);
        for (int frame = 0; frame < 30; frame++)
        {
            leader.Pitch = 0.5f + frame * 0.05f;
            Assert.InRange(Hear(800).Max(Math.Abs), 0, 1e-5f);
        }
    }

    [Fact]
    public void PlacedSoundsComeFromTheirSideAndFadeWithDistance()
    {
        using var game = new HeadlessHost();
        new SceneObject("Ears").Add<Listener>();
        var speaker = Play(Sine(480, rate), loop: true);
        speaker.Placed = 1;
        speaker.NearDistance = 5;
        speaker.Transform.Position = new Vector3(10, 0, 0);
        var (left, right) = Levels();
        Assert.InRange(right, 0.4f, 0.55f);
        Assert.True(left < right / 3);

        speaker.Transform.Position = new Vector3(-40, 0, 0);
        (left, right) = Levels();
        Assert.InRange(left, 0.1f, 0.14f);
        Assert.True(right < left / 3);

        speaker.Falloff = Falloff.Linear;
        speaker.FarDistance = 30;
        Assert.Equal((0, 0), Levels());

        static (float Left, float Right) Levels()
        {
            Hear(9600);
            float[] heard = Hear(4800);
            return (heard.Where((_, index) => index % 2 == 0).Max(), heard.Where((_, index) => index % 2 == 1).Max());
        }
    }

    [Fact]
    public void TheCrowdIsHeardByPriorityAndNeverTooLoud()
    {
        using var game = new HeadlessHost();
        var important = Play(Sine(960, rate), loop: true);
        important.Priority = 0;
        var crowd = new SceneObject("Crowd");
        for (int i = 0; i < 200; i++)
        {
            var speaker = crowd.Add<Speaker>();
            speaker.Clip = Sine(480, rate);
            speaker.Loop = true;
            speaker.Play();
        }

        game.Step(2);
        Assert.InRange(Hear(rate).Max(), 0.8f, 1);
        Assert.All(crowd.GetAll<Speaker>(), speaker => Assert.True(speaker.IsPlaying));
        World.DestroyNow(crowd);
        Hear(4800);
        Assert.InRange(Hear(4800).Max(), 0.79f, 0.95f);
    }

    [Fact]
    public void StreamsAreReadInOrderAndEnd()
    {
        using var game = new HeadlessHost();
        var speaker = Play(SoundClip.FromStream("ramp", new Ramp(rate)));
        float[] heard = Hear(rate / 2 + 1);
        Assert.InRange(LargestBend(heard.Skip(10)), 0, 1e-5f);
        Assert.Equal(0.25f, heard[rate], 3);
        Assert.True(game.StepUntil(() => !speaker.IsPlaying, limit: 0.6f));
        speaker.Clip = SoundClip.FromStream("broken", new Ramp(-1));
        speaker.Play();
        game.Step(3);
        Assert.False(speaker.IsPlaying);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void ClipsAreMadeOnlyForListeners()
    {
        using var game = new HeadlessHost();
        bool isMade = false;
        var speaker = Play(SoundClip.FromMaker("late", rate, () =>
        {
            Thread.Sleep(50);
            isMade = true;
            return [.. Enumerable.Repeat((short)8192, rate)];
        }));
        game.StepSeconds(0.5f);
        Assert.Equal(0.5f, speaker.Time, 2);
        Assert.False(isMade);
        Assert.Equal(0.25f, Hear(1)[0], 3);
        Assert.True(game.StepUntil(() => !speaker.IsPlaying, limit: 0.6f));

        speaker.Clip = SoundClip.FromMaker("wrong", rate, () => [1, 2]);
        speaker.Play();
        Assert.Equal(0, Hear(9).Max());
        game.Step(2);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void SteadyPlayMakesNoGarbage()
    {
        using var game = new HeadlessHost();
        var speakers = Enumerable.Range(0, 40).Select(i => Play(Sine(480, rate), loop: true)).ToArray();
        float[] buffer = new float[1600];
        for (int round = 0; round < 2; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int frame = 0; frame < 100; frame++)
            {
                foreach (var speaker in speakers)
                    speaker.Pitch = 1 + frame * 0.01f;
                SoundOutput.Render(buffer);
            }

            if (round == 1)
                Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        }
    }

    [Fact]
    public void UncompressedFilesAreRead()
    {
        using var game = new HeadlessHost();
        byte[] wave =
            [.. "RIFF"u8, 0, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 2, 0, 0x44, 0xAC, 0, 0, 0, 0, 0, 0, 4, 0, 16, 0,
            .. "data"u8, 0xFF, 0xFF, 0, 0, 0, 0x40, 0, 0xC0, 0, 0x40, 0, 0xC0];
        byte[] aiff =
            [.. "FORM"u8, 0, 0, 0, 0, .. "AIFFCOMM"u8, 0, 0, 0, 18, 0, 2, 0, 0, 0, 2, 0, 16, 0x40, 0x0E, 0xAC, 0x44, 0, 0, 0, 0, 0, 0,
            .. "SSND"u8, 0xFF, 0xFF, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0x40, 0, 0xC0, 0, 0x40, 0, 0xC0, 0];
        foreach (byte[] file in (byte[][])[wave, aiff])
        {
            var loading = SoundClip.Decode("tone", file);
            Assert.True(game.StepUntil(() => loading.IsDone));
            var clip = loading.Result!;
            Assert.Equal((2, 44100), (clip.Channels, clip.Rate));
            var speaker = Play(clip, loop: true);
            Assert.Equal(0.5f, Hear(4800)[^2], 3);
            speaker.Stop();
        }

        var broken = SoundClip.Decode("noise", [1, 2, 3]);
        Assert.True(game.StepUntil(() => broken.IsDone));
        Assert.IsType<InvalidDataException>(broken.Error);
    }

    private static Speaker Play(SoundClip clip, bool loop = false)
    {
        var speaker = new SceneObject("Speaker").Add<Speaker>(speaker => (speaker.Clip, speaker.Loop) = (clip, loop));
        speaker.Play();
        return speaker;
    }

    private static float[] Hear(int frames)
    {
        float[] heard = new float[2 * frames];
        SoundOutput.Render(heard);
        return heard;
    }

    private static SoundClip Sine(float tone, int frames) => SoundClip.FromSamples(
        "sine", [.. Enumerable.Range(0, frames).Select(i => MathF.Sin(i * tone * MathF.Tau / rate) * 0.8f)]);

    private static float[] Noise(int frames)
    {
        var chance = new Chance(1);
        return [.. Enumerable.Range(0, frames).Select(_ => chance.Range(-1f, 1f))];
    }

    /// <summary>How much the left channel leaves a straight line at most.</summary>
    private static float LargestBend(IEnumerable<float> heard)
    {
        float[] left = [.. heard.Where((_, index) => index % 2 == 0)];
        return Enumerable.Range(1, left.Length - 2).Max(i => Math.Abs(left[i - 1] - 2 * left[i] + left[i + 1]));
    }

    /// <summary>Rises from 0 to 0.5 in a second; without a length it fails.</summary>
    private sealed class Ramp(int frames) : SoundStream
    {
        private int done;

        public override int Read(Span<float> samples)
        {
            if (frames < 0)
                throw new InvalidOperationException("No sound here.");

            int count = Math.Min(samples.Length / 2, frames - done);
            for (int i = 0; i < 2 * count; i++)
                samples[i] = (done + i / 2) * 0.5f / frames;
            done += count;
            return 2 * count;
        }
    }
}
