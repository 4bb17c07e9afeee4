using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>Horns sound in chords. Their tone swells from slightly flat, as a diaphragm does.</summary>
internal static class Horns
{
    private const int overtones = 39;

    public static Sound Hatchback() => Blow(0.55, 0.02, 2600, 415, 523);

    public static Sound Sports() => Blow(0.55, 0.02, 3000, 440, 554);

    public static Sound Bus() => Blow(0.8, 0.05, 1900, 311, 392);

    public static Sound Truck() => Blow(1.1, 0.12, 1500, 185, 233, 277);

    /// <param name="breath">Share of air in the tone.</param>
    /// <param name="bright">Overtones above this pitch get weak.</param>
    private static Sound Blow(double seconds, double breath, double bright, params double[] notes)
    {
        var luck = new Luck(31);
        var chord = Sound.Silence(seconds);
        foreach (double note in notes)
            chord.Add(Note(luck, seconds, breath, bright, note));

        // The street answers twice.
        return chord.Fade(0.003, 0.07)
            .Through(Filter.Open.Lift(bright * 0.7, 1.2, 5).Above(notes.Min() * 0.7).Echo(0.041, 0.09).Echo(0.067, 0.06), 0.2);
    }

    private static Sound Note(Luck luck, double seconds, double breath, double bright, double note)
    {
        int highest = (int)Math.Min(overtones, 9000 / note);
        double[] phases = new double[highest + 1];
        double[] shares = new double[highest + 1];
        for (int k = 1; k <= highest; k++)
        {
            phases[k] = luck.Between(0, Math.Tau);
            shares[k] = Math.Pow(k, -0.55) / (1 + Math.Pow(k * note / bright, 3));
        }

        double turn = luck.Unit();
        return Sound.From(seconds, t =>
        {
            double swell = 1 - Math.Exp(-t / 0.014);
            turn += note * (1 - 0.03 * Math.Exp(-t / 0.02)) * (1 + 0.0008 * Math.Sin(t * 37)) / Sound.Rate;

            // Upper tones come later: each has a higher power of the swell.
            double step = Math.Pow(swell, 0.12);
            double strength = Math.Pow(swell, 0.6);
            double sum = 0;
            for (int k = 1; k <= highest; k++)
                sum += shares[k] * (strength *= step) * Math.Sin(Math.Tau * k * turn + phases[k]);
            return sum * (1 + breath * luck.Between(-1, 1));
        });
    }
}
