namespace Kerbline.Content.Sounds.Music;

/// <summary>Says how much it likes a tune. Its rules are those of any textbook of song writing.</summary>
internal static class Taste
{
    public static double Like(IReadOnlyList<Note> tune, Chord[][] chords) =>
        Shape(tune) + Movement(tune) + Variety(tune) + Harmony(tune, chords);

    public static Chord ChordAt(Chord[][] chords, double beat)
    {
        var bar = chords[Math.Min(chords.Length - 1, (int)(beat / Piece.Beats))];
        return bar[(int)(beat % Piece.Beats / Piece.Beats * bar.Length)];
    }

    /// <summary>A voice can sing it: about an octave, with one summit past the middle.</summary>
    private static double Shape(IReadOnlyList<Note> tune)
    {
        int top = tune.Max(note => note.Key);
        int range = top - tune.Min(note => note.Key);
        double liked = -Math.Max(0, Math.Abs(range - 12) - 4);

        int summits = tune.Count(note => note.Key == top);
        liked += summits switch { 1 => 2, 2 => 1, _ => -summits };

        int first = 0;
        while (tune[first].Key != top)
            first++;
        return liked + ((double)first / tune.Count is > 0.5 and < 0.9 ? 2 : 0);
    }

    /// <summary>Mostly steps; a leap is answered by a step back.</summary>
    private static double Movement(IReadOnlyList<Note> tune)
    {
        double liked = 0;
        int steps = 0, repeats = 0;
        for (int i = 1; i < tune.Count; i++)
        {
            int move = tune[i].Key - tune[i - 1].Key;
            int size = Math.Abs(move);
            repeats += size == 0 ? 1 : 0;
            steps += size is 1 or 2 ? 1 : 0;
            liked -= size > 9 ? 3 : 0;
            if (size <= 4 || i + 1 == tune.Count)
                continue;

            int answer = tune[i + 1].Key - tune[i].Key;
            bool isAnswered = Math.Sign(answer) == -Math.Sign(move) && Math.Abs(answer) <= 4;
            liked += isAnswered ? 0.3 : -1;
        }

        liked -= 12 * Math.Max(0, Math.Abs((double)steps / (tune.Count - 1) - 0.6) - 0.12);
        return liked - 14 * Math.Max(0, (double)repeats / tune.Count - 0.08);
    }

    /// <summary>It goes somewhere: each line begins on another tone, and no tone is worn out.</summary>
    private static double Variety(IReadOnlyList<Note> tune)
    {
        Span<int> counts = stackalloc int[128];
        var beginnings = new HashSet<int>();
        int line = -1, different = 0, most = 0;
        foreach (var note in tune)
        {
            different += counts[note.Key] == 0 ? 1 : 0;
            most = Math.Max(most, ++counts[note.Key]);
            if ((int)(note.Beat / (2 * Piece.Beats)) == line)
                continue;

            line = (int)(note.Beat / (2 * Piece.Beats));
            beginnings.Add(note.Key);
        }

        return 0.8 * beginnings.Count + 0.35 * Math.Min(7, different) - 12 * Math.Max(0, (double)most / tune.Count - 0.24);
    }

    /// <summary>Long notes belong to the chord. Its third, seventh and ninth sing; too many roots sound like a signal.</summary>
    private static double Harmony(IReadOnlyList<Note> tune, Chord[][] chords)
    {
        double liked = 0;
        foreach (var note in tune)
        {
            if (note.Length < 0.9)
                continue;

            var chord = ChordAt(chords, note.Beat);
            liked -= chord.Has(note.Key) ? 0 : 2;
            liked -= chord.RubsWith(note.Key) ? 1.5 : 0;
            liked += note.Key % 12 == chord.Root ? 0 : 0.25;
        }

        return liked;
    }
}
