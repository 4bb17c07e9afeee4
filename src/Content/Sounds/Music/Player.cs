using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>One player of the band: an instrument with its notes, or drums with their blows.</summary>
/// <param name="loudness">LUFS of its loudest three seconds, so that one who plays seldom does not get too loud.</param>
internal sealed class Player(string name, double loudness)
{
    /// <summary>How much of a sound each repeat of an echo keeps.</summary>
    private const double again = 0.34;

    private readonly Luck hand = new(name.Sum(letter => letter * 31));
    private readonly Dictionary<(int Key, int Length, int Strength), double[]> made = [];
    private readonly List<(double Beat, Lazy<Sound> Drum, double Strength)> blows = [];
    private readonly List<Note> notes = [];

    public string Name => name;

    public Instrument? Instrument { get; init; }

    /// <summary>-1 left, 1 right.</summary>
    public double Pan { get; init; }

    /// <summary>Wanders slowly so far to both sides.</summary>
    public double Sway { get; init; }

    /// <summary>Share that goes to the common room.</summary>
    public double Room { get; init; } = 0.25;

    /// <summary>Repeats after so many beats, each softer; 0 is none.</summary>
    public double EchoBeats { get; init; }

    /// <summary>Seconds that a hand is early or late.</summary>
    public double Looseness { get; init; } = 0.005;

    public IReadOnlyList<Note> Notes => notes;

    public void Play(IEnumerable<Note> more) => notes.AddRange(more);

    /// <summary>
    /// Drums for one bar: one letter for each sixteenth, "." is silent, "1" soft, "9" full. Shorter texts repeat.
    /// </summary>
    public Player Beat(Lazy<Sound> drum, int bar, string pattern)
    {
        for (int i = 0; i < 16; i++)
        {
            char letter = pattern[i % pattern.Length];
            if (letter != '.')
                blows.Add((bar * Piece.Beats + i / 4.0, drum, (letter - '0') / 9.0));
        }

        return this;
    }

    /// <summary>Adds all that it plays to both sides and to the room.</summary>
    /// <param name="dry">Room to work in, as long as the piece.</param>
    public void Mix(Piece piece, double[] dry, double[] left, double[] right, double[] room)
    {
        Array.Clear(dry);
        foreach (var note in notes)
        {
            double start = piece.SecondsAt(note.Beat);
            double seconds = piece.SecondsAt(note.Beat + note.Length) - start;
            Put(dry, SoundOf(note, seconds), start, 0.35 + 0.65 * note.Strength, piece.Loops);
        }

        foreach (var (beat, drum, strength) in blows)
            Put(dry, drum.Value.Samples, piece.SecondsAt(beat), strength * (1 + 0.08 * hand.Bell()), piece.Loops);

        if (EchoBeats > 0)
            Repeat(dry, Sound.Frames(EchoBeats * 60 / piece.Tempo), piece.Loops);

        made.Clear(); // they take much memory
        double gain = Sound.Gain(loudness - Loudness.Strongest([dry], 3));
        Spread(dry, gain, left, right, room);
    }

    private void Spread(double[] dry, double gain, double[] left, double[] right, double[] room)
    {
        const int step = 64;
        double turns = Math.Round(dry.Length / (2.0 * Sound.Rate));
        for (int first = 0; first < dry.Length; first += step)
        {
            double side = Pan + Sway * Math.Sin(Math.Tau * turns * first / dry.Length);
            var (toLeft, toRight) = (gain * Math.Sqrt(1 - side), gain * Math.Sqrt(1 + side));
            for (int i = first; i < Math.Min(first + step, dry.Length); i++)
            {
                left[i] += toLeft * dry[i];
                right[i] += toRight * dry[i];
                room[i] += gain * Room * dry[i];
            }
        }
    }

    /// <summary>The same key is struck again and again: each sound is made once for four strengths.</summary>
    private double[] SoundOf(Note note, double seconds)
    {
        int strength = (int)Math.Clamp(note.Strength * 4, 0, 3);
        int length = (int)Math.Round(seconds * 24);
        if (!made.TryGetValue((note.Key, length, strength), out double[]? sound))
        {
            sound = Instrument!(Pitch.Hertz(note.Key), Math.Max(0.04, length / 24.0 * 0.97), (strength + 0.6) / 4);
            made.Add((note.Key, length, strength), sound);
        }

        return sound;
    }

    /// <summary>In a loop, what lasts beyond the end goes on at the beginning.</summary>
    private void Put(double[] target, double[] sound, double seconds, double gain, bool loops)
    {
        int start = Math.Max(0, Sound.Frames(seconds + Looseness * hand.Between(-1, 1)));
        for (int i = 0; i < sound.Length; i++)
        {
            int place = start + i;
            if (place >= target.Length)
            {
                if (!loops)
                    return;

                place %= target.Length;
            }

            target[place] += gain * sound[i];
        }
    }

    private static void Repeat(double[] dry, int gap, bool loops)
    {
        for (int i = gap; i < dry.Length; i++)
            dry[i] += again * dry[i - gap];

        if (!loops)
            return;

        double[] late = dry[^gap..];
        for (int round = 0; round < 5; round++)
        {
            for (int i = 0; i < gap; i++)
                dry[round * gap + i] += late[i] *= again;
        }
    }
}
