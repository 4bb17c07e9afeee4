namespace Kerbline.Engine.Interface;

/// <summary>Breaks a text into lines: at its own line ends, and where a line would become wider than allowed.</summary>
/// <param name="widest">As a part of the size; 0: only at the text's own line ends.</param>
internal ref struct LineWalk(FontCut cut, ReadOnlySpan<char> text, float spacing, float widest)
{
    private const float tolerance = 0.001f; // a text must fit into the width that was measured for it

    private readonly ReadOnlySpan<char> text = text;
    private int next;
    private bool isOver;

    /// <summary>Place in the text, without the spaces at the end of the line.</summary>
    public Range Line { get; private set; }

    public float Width { get; private set; }

    public bool MoveNext()
    {
        if (isOver)
            return false;

        var rest = text[next..];
        int end = rest.IndexOf('\n');
        isOver = end < 0;
        var paragraph = isOver ? rest : rest[..end];

        var letters = new LetterWalk(cut, paragraph, spacing);
        int breakAt = 0, inkEnd = 0, before = 0;
        float width = 0, breakWidth = 0;
        int breakEnd = 0;
        while (letters.MoveNext())
        {
            int character = letters.Letter.Character;
            if (before != 0 && TextSigns.CanBreak(before, character))
                (breakAt, breakEnd, breakWidth) = (letters.Index, inkEnd, width);

            if (character != ' ')
            {
                if (widest > 0 && letters.End > widest + tolerance && before != 0)
                {
                    if (breakAt == 0) // one long word: it breaks where it must
                        (breakAt, breakEnd, breakWidth) = (letters.Index, inkEnd, width);

                    Line = next..(next + breakEnd);
                    Width = breakWidth;
                    next += breakAt;
                    isOver = false;
                    return true;
                }

                width = letters.End;
                inkEnd = letters.Index + (character > char.MaxValue ? 2 : 1);
            }

            before = character;
        }

        Line = next..(next + inkEnd);
        Width = width;
        next += paragraph.Length + 1;
        return true;
    }
}
