namespace Kerbline.Engine.Interface;

/// <summary>
/// Goes along one line of text, letter by letter, with places as parts of the size. Measuring and drawing both use it.
/// </summary>
internal ref struct LetterWalk(FontCut cut, ReadOnlySpan<char> text, float spacing)
{
    private readonly ReadOnlySpan<char> text = text;
    private int next;
    private bool hasLetter;

    public Letter Letter { get; private set; }

    /// <summary>Where the character stands in the text.</summary>
    public int Index { get; private set; }

    public float Start { get; private set; }

    /// <summary>After the last letter: the width of all.</summary>
    public float End { get; private set; }

    public bool MoveNext()
    {
        while (next < text.Length)
        {
            Index = next;
            bool draws = TextSigns.Read(text[next..], out int character, out int length);
            next += length;
            if (!draws)
                continue;

            var letter = cut.Of(character);
            Start = End + (hasLetter ? cut.Between(Letter, letter) + (Letter.Spaced ? spacing : 0) : 0);
            End = Start + letter.Advance;
            Letter = letter;
            return hasLetter = true;
        }

        return false;
    }
}
