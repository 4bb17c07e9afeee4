using Kerbline.Content.Sounds.Music;
using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Interface;

/// <summary>
/// What the sounds of the interface are put together from. All tones are F, G, A, C or D, the scale of the menu music, so that
/// none can clash with it. "Fade" is the time to a third.
/// </summary>
internal static class Chime
{
    /// <summary>A tapped wooden bar.</summary>
    public static Sound Wood(string tone, double fade)
    {
        double hertz = Pitch.Hertz(tone);
        return Strike.Ring((hertz, fade, 1), (hertz * 3.93, fade * 0.35, 0.28), (hertz * 8.2, 0.004, 0.08));
    }

    /// <summary>A round electronic tone, as of a dashboard.</summary>
    public static Sound Lamp(string tone, double seconds) => Vehicles.Cabin.Beep(Pitch.Hertz(tone), seconds, 0.2);

    public static Sound Bell(string tone, double seconds, double strength) =>
        new(Instruments.Bell(Pitch.Hertz(tone), seconds, strength));

    public static Sound Piano(string tone, double seconds, double strength) =>
        new(Instruments.ElectricPiano(Pitch.Hertz(tone), seconds, strength));

    /// <summary>Air that moves past: its colour glides from one pitch to another.</summary>
    public static Sound Breeze(double seconds, double from, double to, int seed)
    {
        var luck = new Luck(seed);
        double low = 0, band = 0;
        return Sound.From(seconds, t =>
        {
            double part = t / seconds;
            double speed = 2 * Math.Sin(Math.PI * from * Math.Pow(to / from, part) / Sound.Rate);
            low += speed * band;
            band += speed * (luck.Between(-1, 1) - low - 0.7 * band);
            return band * Math.Pow(Math.Sin(Math.PI * part), 1.5);
        }).Full();
    }

    /// <summary>Parts at their times, close to the ear.</summary>
    public static Sound Dry(params (Sound Sound, double At, double Gain)[] parts)
    {
        var sum = Sound.Silence(0);
        foreach (var (sound, at, gain) in parts)
            sum.Add(sound, at + 0.001, gain);
        return sum;
    }

    /// <summary>Parts at their times in a small, bright room.</summary>
    /// <param name="room">Seconds until it is silent.</param>
    public static Sound[] Wet(double room, double share, params (Sound Sound, double At, double Gain)[] parts)
    {
        var dry = Dry(parts);
        dry.Add(Sound.Silence(room), (double)dry.Length / Sound.Rate);
        Sound left = new([.. dry.Samples]), right = new([.. dry.Samples]);
        new Room(room, 1, 5500).Fill(dry.Samples, left.Samples, right.Samples, share, loops: false);
        return [left, right];
    }

    /// <summary>Tones one after the other, each a little stronger.</summary>
    public static IEnumerable<(Sound, double, double)> Row(
        Instrument instrument, double gap, double gain, params string[] tones) =>
        tones.Select((tone, i) => (new Sound(instrument(Pitch.Hertz(tone), 0.3, 0.4 + 0.03 * i)), gap * i, gain));

    public static IEnumerable<(Sound, double, double)> Together(
        Instrument instrument, double at, double seconds, double gain, params string[] tones) =>
        tones.Select(tone => (new Sound(instrument(Pitch.Hertz(tone), seconds, 0.5)), at, gain));
}
