using System.Globalization;

namespace Kerbline.Content.Sounds.Music;

/// <summary>One played note.</summary>
/// <param name="Beat">From the beginning of the piece.</param>
/// <param name="Length">Beats.</param>
/// <param name="Strength">0 to 1.</param>
internal readonly record struct Note(double Beat, double Length, int Key, double Strength)
{
    /// <summary>
    /// Reads a tune: "C5:0.5 D5 -:1 F5:2" are tones with their lengths in beats. A length holds until the next one; "-" is a
    /// rest, "|" only helps the eye.
    /// </summary>
    public static IReadOnlyList<Note> Read(double beat, double strength, string text)
    {
        var notes = new List<Note>();
        double length = 1;
        foreach (string word in text.Split([' ', '|', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = word.Split(':');
            if (parts.Length > 1)
                length = double.Parse(parts[1], CultureInfo.InvariantCulture);

            double weight = beat % Piece.Beats == 0 ? 1.08 : beat % 1 == 0 ? 1 : 0.92;
            if (parts[0] != "-")
                notes.Add(new Note(beat, length, Pitch.Key(parts[0]), strength * weight));
            beat += length;
        }

        return notes;
    }
}
