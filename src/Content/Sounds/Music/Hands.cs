namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// Spreads chords over four voices as a good pianist does: each voice moves as little as it can, nothing rubs, and the root is
/// left to the bass.
/// </summary>
internal sealed class Hands(int lowest, int highest)
{
    private int[]? last;

    /// <param name="above">Longer notes that are sung over the chord.</param>
    public int[] Find(Chord chord, params int[] above)
    {
        var tones = chord.Tones.Count > 4 ? chord.Tones.Skip(1) : chord.Tones;
        int[] keys = [.. Enumerable.Range(lowest, highest - lowest + 1).Where(key => tones.Contains(key % 12))];
        last = Fours(keys).MinBy(voices => Cost(chord, voices, above));
        return last ?? throw new InvalidOperationException($"There is no room for {chord}.");
    }

    private static IEnumerable<int[]> Fours(int[] keys)
    {
        for (int a = 0; a < keys.Length; a++)
        {
            for (int b = a + 1; b < keys.Length; b++)
            {
                for (int c = b + 1; c < keys.Length; c++)
                {
                    for (int d = c + 1; d < keys.Length; d++)
                        yield return [keys[a], keys[b], keys[c], keys[d]];
                }
            }
        }
    }

    private double Cost(Chord chord, int[] voices, int[] above) =>
        Rubbing(voices, above) + Missing(chord, voices) + Way(voices);

    private static double Rubbing(int[] voices, int[] above)
    {
        double cost = 0;
        for (int i = 0; i < 4; i++)
        {
            for (int k = i + 1; k < 4; k++)
                cost += voices[k] - voices[i] is 13 or 25 ? 40 : 0;

            foreach (int key in above)
                cost += (key > voices[i] && (key - voices[i]) % 12 == 1) || voices[i] - key == 1 ? 45 : 0;

            if (i == 0)
                continue;

            // Semitones are worst on top, narrow steps turn muddy below, wide gaps fall apart.
            int gap = voices[i] - voices[i - 1];
            cost += gap == 1 ? (i == 3 ? 30 : 12) : 0;
            cost += gap < 3 && voices[i] < 58 ? 6 : 0;
            cost += 3 * Math.Max(0, gap - 7);
        }

        return cost;
    }

    private static double Missing(Chord chord, int[] voices)
    {
        int tones = 0, different = 0;
        foreach (int voice in voices)
        {
            int tone = 1 << voice % 12;
            different += (tones & tone) == 0 ? 1 : 0;
            tones |= tone;
        }

        double cost = 8 * (4 - different);
        cost += (tones & 1 << chord.Tones[1]) == 0 ? 40 : 0;
        cost += chord.Tones.Count > 3 && (tones & 1 << chord.Tones[3]) == 0 ? 15 : 0;
        return cost;
    }

    private double Way(int[] voices)
    {
        double middle = Math.Abs((voices[0] + voices[1] + voices[2] + voices[3]) / 4.0 - (lowest + highest) / 2.0);
        if (last == null)
            return middle;

        double cost = 0.4 * middle; // keeps the whole hand from wandering off
        for (int i = 0; i < 4; i++)
        {
            int move = Math.Abs(voices[i] - last[i]);
            cost += move + (move > 4 ? 3 : 0);
        }

        return cost;
    }
}
