using System.Collections.Frozen;

namespace Kerbline.Content.Sounds.Music;

/// <summary>A chord, read from a name such as "Bbmaj9" or "C9sus4".</summary>
internal sealed class Chord
{
    /// <summary>Semitones above the root; the second tone gives the colour.</summary>
    private static readonly FrozenDictionary<string, int[]> kinds = new Dictionary<string, int[]>
    {
        [""] = [0, 4, 7],
        ["add9"] = [0, 4, 7, 2],
        ["6"] = [0, 4, 7, 9],
        ["6/9"] = [0, 4, 7, 9, 2],
        ["maj7"] = [0, 4, 7, 11],
        ["maj9"] = [0, 4, 7, 11, 2],
        ["m6"] = [0, 3, 7, 9],
        ["m7"] = [0, 3, 7, 10],
        ["m9"] = [0, 3, 7, 10, 2],
        ["7"] = [0, 4, 7, 10],
        ["9"] = [0, 4, 7, 10, 2],
        ["13"] = [0, 4, 10, 2, 9],
        ["7sus4"] = [0, 5, 7, 10],
        ["9sus4"] = [0, 5, 7, 10, 2]
    }.ToFrozenDictionary();

    private readonly string name;

    public Chord(string name)
    {
        this.name = name;
        Root = Pitch.Tone(name, out int used);
        Tones = [.. kinds[name[used..]].Select(step => (Root + step) % 12)];
    }

    public int Root { get; }

    /// <summary>0 to 11, the root first.</summary>
    public IReadOnlyList<int> Tones { get; }

    public bool Has(int key) => Tones.Contains(key % 12);

    /// <summary>
    /// The key lies a semitone, or that and some octaves, above one of the tones: held, it always seems a mistake.
    /// </summary>
    public bool RubsWith(int key) => Tones.Contains((key + 11) % 12);

    /// <summary>One entry for each bar; chords joined by "," share one.</summary>
    public static Chord[][] Bars(string text) =>
        [.. text.Split(' ').Select(bar => bar.Split(',').Select(name => new Chord(name)).ToArray())];

    public override string ToString() => name;
}
