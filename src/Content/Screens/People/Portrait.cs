using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.People;

/// <summary>A player's picture, cut round, in a ring of the colour that stands for him. Without a picture nobody is there yet.</summary>
public sealed class Portrait : PictureWidget
{
    public Portrait() => TakesPointer = false;

    /// <summary>Clear: none.</summary>
    public Color Ring
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = Color.Clear;

    public override Vector2 PreferredSize => new(56);

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (Picture.Alive() is not { } picture)
        {
            Face.Paint(painter, size, -1, Ring);
            return;
        }

        float side = Math.Min(size.X, size.Y), ring = Ring.A > 0 ? Math.Max(3, side * 0.065f) : 0;
        var place = new Rect((size.X - side) / 2, (size.Y - side) / 2, side, side);
        if (ring > 0)
        {
            painter.Circle(place.Centre, side / 2, Ring);
            painter.Circle(place.Centre, side / 2 - ring, Palette.Ink);
            place = place.Inset(ring + Math.Max(1.5f, side * 0.02f));
        }

        painter.Clip(place, place.Width / 2);
        painter.Picture(picture, place, Color.White);
        painter.Back();
    }
}
