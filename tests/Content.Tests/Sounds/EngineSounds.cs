using Kerbline.Content.Sounds;
using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;

namespace Kerbline.Content.Tests.Sounds;

public class EngineSounds
{
    /// <summary>Also between two loops, where both are heard.</summary>
    [Theory]
    [InlineData("hatchback", 4)]
    [InlineData("sports", 8)]
    [InlineData("bus", 6)]
    [InlineData("truck", 6)]
    public void FireAsOftenAsTheNeedleSaysAndAnswerTheFoot(string name, int cylinders)
    {
        using var game = new HeadlessHost();
        GameSounds.Register();
        var voice = EngineVoice.All.Single(voice => voice.Name == name);
        foreach (float share in new[] { 0, 0.2f, 0.5f, 0.8f, 1 })
        {
            float speed = voice.IdleRpm + share * (voice.MostRpm - voice.IdleRpm);
            double[] pull = Hear("pull", speed), free = Hear("free", speed);
            double[] tones = [.. new[] { 0.92, 1, 1.08 }.Select(near => Strength(pull, near * speed / 120 * cylinders))];
            Assert.True(tones[1] > 5 * Math.Max(tones[0], tones[2]), $"{speed} turns: {string.Join(' ', tones)}");
            double louder = Loudness.Average([pull]) - Loudness.Average([free]);
            Assert.True(share < 0.5f || louder > 4, $"{speed} turns: {louder:F1} dB louder with the pedal down");
        }

        double[] Hear(string load, float speed)
        {
            var speaker = new SceneObject("Engine").Add<Speaker>(speaker =>
                (speaker.Clip, speaker.Loop, speaker.Pitch) = (Assets.Load<SoundClip>($"Sounds/{name}_{load}"), true, voice.PitchAt(speed)));
            speaker.Play();
            float[] heard = new float[2 * Sound.Rate];
            SoundOutput.Render(heard);
            speaker.Stop();
            SoundOutput.Render(new float[2 * Sound.Rate / 10]);
            return [.. heard.Where((_, i) => i % 2 == 0).Select(sample => (double)sample)];
        }
    }

    /// <summary>Of one tone.</summary>
    private static double Strength(double[] heard, double hertz)
    {
        double real = 0, imaginary = 0;
        for (int i = 0; i < heard.Length; i++)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * hertz * i / Sound.Rate);
            double window = 1 - Math.Cos(Math.Tau * i / heard.Length);
            (real, imaginary) = (real + window * cos * heard[i], imaginary + window * sin * heard[i]);
        }

        return Math.Sqrt(real * real + imaginary * imaginary);
    }
}
