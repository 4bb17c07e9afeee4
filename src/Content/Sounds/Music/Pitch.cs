namespace Kerbline.Content.Sounds.Music;

/// <summary>Keys count semitones: 60 is the middle C, 69 the A of 440 hertz.</summary>
internal static class Pitch
{
    private const string letters = "C D EF G A B";

    public static double Hertz(int key) => 440 * Math.Pow(2, (key - 69) / 12.0);

    /// <summary>Of a tone such as "F5", "Bb3" or "C#4".</summary>
    public static int Key(string name)
    {
        int tone = Tone(name, out int used);
        return tone + 12 * (int.Parse(name.AsSpan(used)) + 1);
    }

    public static double Hertz(string name) => Hertz(Key(name));

    /// <summary>Reads the letter that a tone's or chord's name begins with: C is 0, B is 11.</summary>
    public static int Tone(string name, out int used)
    {
        int tone = letters.IndexOf(name[0]);
        char sign = name.Length > 1 ? name[1] : ' ';
        used = sign is 'b' or '#' ? 2 : 1;
        return (tone + (sign == '#' ? 1 : sign == 'b' ? 11 : 0)) % 12;
    }
}
