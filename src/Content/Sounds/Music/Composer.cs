using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// Writes a tune over given chords: an idea of two bars, the same idea on the new chords, something else, the idea as a close. It
/// writes thousands and keeps the one that it likes best.
/// </summary>
/// <param name="scale">Tones from 0 to 11 that the tune may use.</param>
/// <param name="rhythms">Each fills two bars with lengths in beats; negative ones are rests.</param>
internal sealed class Composer(int[] scale, int lowest, int highest, double[][] rhythms, int seed)
{
    private const int tries = 3000;

    private readonly Luck luck = new(seed);

    public IReadOnlyList<Note> Write(Chord[][] chords)
    {
        List<Note> best = [];
        double most = double.MinValue;
        for (int i = 0; i < tries; i++)
        {
            var tune = Try(chords);
            double liked = Taste.Like(tune, chords);
            if (liked > most)
                (best, most) = (tune, liked);
        }

        return best;
    }

    private List<Note> Try(Chord[][] chords)
    {
        var idea = Idea();
        var contrast = Idea();
        var tune = new List<Note>();
        int key = Enumerable.Range((lowest + highest) / 2 - 3, 7).First(middle => scale.Contains(middle % 12));
        for (int line = 0; line < chords.Length / 2; line++)
        {
            var (rhythm, steps) = line % 4 == 2 ? contrast : idea;
            double beat = line * 2 * Piece.Beats;
            for (int i = 0; i < rhythm.Length; i++)
            {
                double length = Math.Abs(rhythm[i]);
                if (rhythm[i] > 0)
                {
                    key = Place(tune.Count == 0 ? key : Move(key, steps[i]), beat, length, Taste.ChordAt(chords, beat));
                    double strength = beat % Piece.Beats == 0 ? 0.7 : beat % 1 == 0 ? 0.62 : 0.54;
                    tune.Add(new Note(beat, length * 0.94, key, strength));
                }

                beat += length;
            }
        }

        // The last note is held and rests on the chord.
        var last = tune[^1];
        tune[^1] = last with { Key = Nearest(last.Key, chords[^1][^1]), Length = Math.Max(last.Length, 1.5) };
        return tune;
    }

    /// <summary>A rhythm, and for each note the steps from the one before: mostly one, sometimes a leap.</summary>
    private (double[] Rhythm, int[] Steps) Idea()
    {
        double[] rhythm = luck.Pick<double[]>(rhythms);
        int[] steps = new int[rhythm.Length];
        for (int i = 0; i < steps.Length; i++)
            steps[i] = luck.Happens(0.68) ? luck.Side() : luck.Happens(0.6) ? 2 * luck.Side() : luck.Pick(0, 3, -3, 4);
        return (rhythm, steps);
    }

    /// <summary>Heavy and long notes belong to the chord.</summary>
    private static int Place(int key, double beat, double length, Chord chord)
    {
        bool isHeavy = length >= 1 || beat % 2 == 0 || (length > 0.5 && chord.RubsWith(key));
        return isHeavy ? Nearest(key, chord) : key;
    }

    private int Move(int key, int steps)
    {
        int way = Math.Sign(steps);
        for (int left = Math.Abs(steps); left > 0; left--)
        {
            do
                key += way;
            while (!scale.Contains(key % 12));
        }

        // At the edge of its range the tune goes on an octave away.
        while (key > highest)
            key -= 12;
        while (key < lowest)
            key += 12;
        return key;
    }

    private static int Nearest(int key, Chord chord)
    {
        int away = 0;
        while (!chord.Has(key - away) && !chord.Has(key + away))
            away++;
        return chord.Has(key - away) ? key - away : key + away;
    }
}
