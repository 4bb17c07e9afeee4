namespace Kerbline.Engine.Interface;

/// <summary>Draws caret and selection over the text that is being written.</summary>
internal sealed class CaretWidget : Widget
{
    private const double BlinkTime = 0.53;
    private const float Width = 2.5f;

    private double shownSince;

    public CaretWidget() => (Live, TakesPointer) = (true, false);

    public EditedText? Writing { get; set; }

    public Color Highlight { get; set; }

    /// <summary>It has moved: it begins to blink anew, so that it can be seen where it is.</summary>
    public void Wake() => shownSince = Clock.RealNow;

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (Writing is not { } text || Object.GetInParents<TextWidget>() is not { } shown || shown.Letters.Length != text.Text.Length)
            return;

        var (start, end) = text.Selection;
        for (int row = CaretMap.RowOf(shown, start); start < end && row <= CaretMap.RowOf(shown, end); row++)
        {
            int from = Math.Max(start, shown.RowAt(row)!.Value.Start);
            int to = Math.Min(end, CaretMap.EndOf(shown, row));
            if (from < to)
                painter.Fill(Box(shown, from, CaretMap.PlaceOf(shown, to).X), Highlight, 3);
        }

        if ((Clock.RealNow - shownSince) % (2 * BlinkTime) < BlinkTime)
        {
            var box = Box(shown, text.Caret, CaretMap.PlaceOf(shown, text.Caret).X);
            painter.Fill(box with { X = box.X - Width / 2, Width = Width }, shown.Color, Width / 2);
        }
    }

    /// <summary>From a place in the text to an x on the same line, as high as its letters.</summary>
    private static Rect Box(TextWidget shown, int from, float to)
    {
        var place = CaretMap.PlaceOf(shown, from);
        float size = shown.ShownSize;
        return new Rect(place.X, place.Y - 0.24f * size, to - place.X, 1.16f * size);
    }
}
