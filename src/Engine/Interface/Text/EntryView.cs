namespace Kerbline.Engine.Interface;

/// <summary>
/// Shows in a text widget what is being written into it: caret, selection, and always the part of a long line in which the caret
/// stands.
/// </summary>
internal sealed class EntryView(EditedText written)
{
    /// <summary>Room for the caret behind the last letter.</summary>
    private const float End = 4;

    private TextWidget? shown;
    private CaretWidget? caret;
    private TextOverflow overflow;
    private Vector2 home;

    public void Open(TextWidget? widget, Color highlight)
    {
        shown = widget.Alive();
        if (shown == null)
            return;

        (overflow, home) = (shown.Overflow, shown.Area.Position);
        shown.Overflow = TextOverflow.Visible;
        caret = shown.Object.GetInChildren<CaretWidget>(inactiveToo: true) ?? shown.Area.Add<CaretWidget>("Caret");
        caret.Area.Fill();
        (caret.Writing, caret.Highlight, caret.Enabled) = (written, highlight, true);
    }

    public void Close()
    {
        if (caret.Alive() is { } mark)
            mark.Enabled = false;

        if (shown.Alive() is { } widget)
            (widget.Overflow, widget.Area.Position) = (overflow, home);

        shown = null;
    }

    /// <summary>The caret has moved.</summary>
    public void Follow()
    {
        if (shown.Alive() is not { } widget || caret.Alive() is not { } mark)
            return;

        mark.Wake();
        if (widget.Wrap || widget.Align != TextAlign.Left)
            return;

        float room = widget.Area.Size.X - End;
        float place = CaretMap.PlaceOf(widget, written.Caret).X;
        float most = Math.Max(0, CaretMap.PlaceOf(widget, written.Text.Length).X - room);
        float moved = Math.Clamp(home.X - widget.Area.Position.X, place - Math.Max(0, room), place);
        widget.Area.Position = home - new Vector2(Math.Clamp(moved, 0, most), 0);
    }
}
