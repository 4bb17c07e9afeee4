using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>How many of three stars were won. A part of a star fills it from the left.</summary>
public sealed class Stars : Sign
{
    public float Won { get; set => Change(ref field, value); }

    public int Of { get; set => Change(ref field, value); } = 3;

    /// <summary>Not yet tried: all are pale.</summary>
    public Color Missing { get; set => Change(ref field, value); } = Color.Hex(0x435883);

    public override Vector2 PreferredSize => new(Of * 39, 39);

    protected override float Overhang => 8;

    protected override void Paint(Painter painter, Vector2 size)
    {
        float step = size.X / Of;
        float side = Math.Min(size.Y, step) * 1.28f; // the star itself is smaller than its square
        for (int i = 0; i < Of; i++)
        {
            var place = new Rect(step * (i + 0.5f) - side / 2, (size.Y - side) / 2, side, side);
            float share = Math.Clamp(Won - i, 0, 1);
            if (share < 1)
                PaintStar(painter, place, Missing);

            if (share is > 0 and < 1)
                painter.Clip(new Rect(step * i, place.Y, step * share, side));

            if (share > 0)
                PaintStar(painter, place, Palette.Main);

            if (share is > 0 and < 1)
                painter.Back();
        }
    }

    private static void PaintStar(Painter painter, Rect place, Color color)
    {
        painter.Shape(Icons.Star, place, color);
        painter.Shape(Icons.Star, place, color, lineWidth: 1.2f); // takes the sharpness from its points
    }
}
