namespace Kerbline.Content.Sounds.Music;

/// <summary>Turns chords into what a keyboard, a bass or a guitar plays in one bar.</summary>
internal static class Playing
{
    /// <summary>The upper voices are a touch louder and come a hair later, as fingers do.</summary>
    public static IEnumerable<Note> Strike(int bar, int[] voices, params (double Beat, double Length, double Strength)[] hits) =>
        from hit in hits
        from voice in Enumerable.Range(0, voices.Length)
        let beat = bar * Piece.Beats + hit.Beat + 0.008 * voice
        select new Note(beat, hit.Length, voices[voice], hit.Strength * (0.88 + 0.04 * voice));

    /// <summary>A hand over the strings: down from the lowest, up from the highest.</summary>
    public static IEnumerable<Note> Strum(
        int bar, int[] voices, params (double Beat, double Length, double Strength, bool Down)[] hits) =>
        from hit in hits
        from voice in Enumerable.Range(0, voices.Length)
        let place = hit.Down ? voice : voices.Length - 1 - voice
        select new Note(bar * Piece.Beats + hit.Beat + 0.022 * place, hit.Length, voices[voice], hit.Strength);

    /// <summary>
    /// A bass line in steps of the chord: 'r' root, 't' third, 'f' fifth, 'o' octave, 'a' on the way to the next root.
    /// </summary>
    public static IEnumerable<Note> Bass(
        int bar, Chord chord, Chord next, int lowest, params (double Beat, double Length, char Step, double Strength)[] steps)
    {
        int root = Above(lowest, chord.Root);
        int goal = Above(lowest, next.Root);
        return steps.Select(step => new Note(bar * Piece.Beats + step.Beat, step.Length, Key(step.Step), step.Strength));

        int Key(char step) => step switch
        {
            't' => Above(root, chord.Tones[1]),
            'f' => Above(root, chord.Tones[2]),
            'o' => root + 12,
            'a' when goal > root => goal - (goal - root > 2 ? 2 : 1),
            'a' when goal < root => goal + (root - goal > 2 ? 2 : 1),
            'a' => root - 5 >= lowest ? root - 5 : root + 7,
            _ => root
        };
    }

    /// <summary>Notes of a tune that sound long enough within some beats to rub against a chord.</summary>
    public static int[] Held(IEnumerable<Note> tune, double beat, double beats = Piece.Beats) =>
        [.. from note in tune
            where note.Length >= 0.7 && note.Beat < beat + beats && note.Beat + note.Length > beat + 0.3
            select note.Key];

    /// <summary>The lowest key of a tone that is not below another key.</summary>
    private static int Above(int key, int tone) => key + (tone - key % 12 + 12) % 12;
}
