namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// A piece of about a minute for the car radio. Chords, rhythm and band are fixed; the tune is written by the
/// <see cref="Composer"/>, always the same one.
/// </summary>
/// <param name="low">The lowest key of the hands that play the chords.</param>
/// <param name="high">Their highest one.</param>
internal abstract class RadioPiece(string name, double tempo, int bars, int low, int high) : Piece($"radio_{name}", tempo, bars)
{
    private static readonly int[] steps = [0, 2, 4, 5, 7, 9, 11];

    /// <summary>
    /// Lays out the parts one after the other. A and B get a tune, which returns whenever the part does; then the hands find
    /// their voices below it.
    /// </summary>
    /// <param name="parts">'i' begins, 'e' ends; chords as in <see cref="Chord.Bars"/>.</param>
    protected IReadOnlyList<RadioBar> Arrange(Player lead, Composer composer, params (char Part, string Chords)[] parts)
    {
        var tunes = new Dictionary<char, IReadOnlyList<Note>>();
        var all = new List<(char Part, int Place, Chord[] Chords)>();
        foreach (var (part, text) in parts)
        {
            var chords = Chord.Bars(text);
            if (part is 'A' or 'B')
            {
                if (!tunes.TryGetValue(part, out var tune))
                    tunes.Add(part, tune = composer.Write(chords));

                int start = all.Count * Beats;
                lead.Play(from note in tune
                          where note.Beat < chords.Length * Beats
                          select note with { Beat = note.Beat + start });
            }

            all.AddRange(chords.Select((bar, place) => (part, place, bar)));
        }

        if (all.Count != Bars)
            throw new InvalidOperationException($"{Name} has {all.Count} bars in place of {Bars}.");

        return Voice(all, lead.Notes);
    }

    protected static int[] MajorScale(int root) => [.. steps.Select(step => (root + step) % 12)];

    private List<RadioBar> Voice(List<(char Part, int Place, Chord[] Chords)> all, IReadOnlyList<Note> tune)
    {
        var hands = new Hands(low, high);
        var bars = new List<RadioBar>();
        for (int number = 0; number < all.Count; number++)
        {
            var (part, place, chords) = all[number];
            bool isLast = number == all.Count - 1;
            double share = (double)Beats / chords.Length;
            int[][] voices = new int[chords.Length][];
            for (int i = 0; i < chords.Length; i++)
                voices[i] = hands.Find(chords[i], Playing.Held(tune, number * Beats + i * share, share));

            bars.Add(new RadioBar(number, part, place, isLast, chords, isLast ? chords[^1] : all[number + 1].Chords[0], voices));
        }

        return bars;
    }
}
