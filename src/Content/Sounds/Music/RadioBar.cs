namespace Kerbline.Content.Sounds.Music;

/// <summary>One bar of a radio piece, as its players see it.</summary>
/// <param name="Place">Bars since the part began.</param>
/// <param name="Next">The first chord of the next bar.</param>
/// <param name="Voices">For each chord the keys of four voices.</param>
internal sealed record RadioBar(int Number, char Part, int Place, bool IsLast, Chord[] Chords, Chord Next, int[][] Voices)
{
    /// <summary>The first chord, struck at these beats.</summary>
    public IEnumerable<Note> Strike(params (double Beat, double Length, double Strength)[] hits) =>
        Playing.Strike(Number, Voices[0], hits);

    /// <summary>A bass line on the first chord, see <see cref="Playing.Bass"/>.</summary>
    public IEnumerable<Note> Bass(int lowest, params (double Beat, double Length, char Step, double Strength)[] steps) =>
        Playing.Bass(Number, Chords[0], Next, lowest, steps);

    /// <summary>The chord after this one, in this bar or the next.</summary>
    public Chord After(int chord) => chord + 1 < Chords.Length ? Chords[chord + 1] : Next;
}
