namespace Kerbline.Engine.Interface;

/// <summary>A text that is being written, with its caret and selection. Signs of two halves stay whole.</summary>
internal sealed class EditedText
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret itself when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public (int Start, int End) Selection => (Math.Min(Caret, Anchor), Math.Max(Caret, Anchor));

    public string Selected => Text[Selection.Start..Selection.End];

    public void Set(string text)
    {
        Text = text;
        Select(Math.Min(Anchor, text.Length), Math.Min(Caret, text.Length));
    }

    public void Select(int anchor, int caret)
    {
        Anchor = Math.Clamp(anchor, 0, Text.Length);
        Caret = Math.Clamp(caret, 0, Text.Length);
    }

    /// <param name="selects">The anchor stays.</param>
    public void MoveTo(int place, bool selects) => Select(selects ? Anchor : place, place);

    /// <summary>One sign or one word to the left (-1) or right (1); a selection first shrinks to its end.</summary>
    public void Move(int side, bool wholeWord, bool selects)
    {
        bool shrinks = !selects && !wholeWord && Caret != Anchor;
        MoveTo(shrinks ? side < 0 ? Selection.Start : Selection.End : Next(side, wholeWord), selects);
    }

    /// <summary>Puts a text in place of the selection.</summary>
    public void Write(string text)
    {
        var (start, end) = Selection;
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(end));
        Select(start + text.Length, start + text.Length);
    }

    public void Erase(int side, bool wholeWord)
    {
        if (Caret == Anchor)
            Caret = Next(side, wholeWord);

        Write("");
    }

    public void SelectWord(int place)
    {
        int start = place, end = place;
        while (start > 0 && IsPartOfWord(start - 1))
            start--;

        while (end < Text.Length && IsPartOfWord(end))
            end++;

        Select(start, end);
    }

    private int Next(int side, bool wholeWord)
    {
        int place = Step(Caret, side);
        if (!wholeWord)
            return place;

        // Over what lies between, then over the word.
        while (place > 0 && place < Text.Length && !IsPartOfWord(side < 0 ? place - 1 : place))
            place = Step(place, side);

        while (place > 0 && place < Text.Length && IsPartOfWord(side < 0 ? place - 1 : place))
            place = Step(place, side);

        return place;
    }

    private int Step(int from, int side)
    {
        int place = Math.Clamp(from + side, 0, Text.Length);
        bool isInside = place > 0 && place < Text.Length && char.IsSurrogatePair(Text[place - 1], Text[place]);
        return isInside ? place + side : place;
    }

    private bool IsPartOfWord(int index) => char.IsLetterOrDigit(Text[index]) || char.IsSurrogate(Text[index]);
}
