namespace Kerbline.Engine.Interface;

/// <summary>Where places between letters are seen, and which one a pointer means. Points are units from the lower left.</summary>
internal static class CaretMap
{
    /// <summary>Number of the line that holds a place of the text.</summary>
    public static int RowOf(TextWidget shown, int index)
    {
        int row = 0;
        while (shown.RowAt(row + 1) is { } next && next.Start <= index)
            row++;

        return row;
    }

    /// <summary>On the base line.</summary>
    public static Vector2 PlaceOf(TextWidget shown, int index)
    {
        var row = shown.RowAt(RowOf(shown, index))!.Value;
        var letters = new LetterWalk(row.Style.Cut, shown.Letters[row.Start..index], row.Style.Spacing);
        while (letters.MoveNext())
        {
        }

        return row.Place + new Vector2(letters.End * row.Style.Size, 0);
    }

    public static int IndexAt(TextWidget shown, Vector2 place)
    {
        int row = 0;
        while (shown.RowAt(row + 1) is { } next && place.Y < next.Place.Y + 0.8f * next.Style.LineHeight)
            row++;

        return IndexIn(shown, row, place.X);
    }

    /// <summary>The place in a line that is nearest to this x.</summary>
    public static int IndexIn(TextWidget shown, int number, float x)
    {
        if (shown.RowAt(number) is not { } row)
            return shown.Letters.Length;

        int end = EndOf(shown, number);
        var letters = new LetterWalk(row.Style.Cut, shown.Letters[row.Start..end], row.Style.Spacing);
        while (letters.MoveNext())
        {
            if (x - row.Place.X < (letters.Start + letters.End) / 2 * row.Style.Size)
                return row.Start + letters.Index;
        }

        return end;
    }

    /// <summary>Before the sign or space that breaks the line.</summary>
    public static int EndOf(TextWidget shown, int number)
    {
        if (shown.RowAt(number + 1) is not { } next)
            return shown.Letters.Length;

        return shown.Letters[next.Start - 1] is '\n' or ' ' ? next.Start - 1 : next.Start;
    }
}
