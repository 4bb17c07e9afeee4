using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>The ground of the speed display: scale, forbidden part, gears. It changes only with limit and gear.</summary>
public sealed class SpeedDial : Widget
{
    public const float From = -132;
    public const float Sweep = 264;
    public const float RingRadius = 136;
    public const float RingWidth = 12;
    public const float Fastest = 140;

    private static readonly string[] gears = ["P", "R", "N", "D"];

    public float Limit { get; set => Change(ref field, value); } = 50;

    public int Gear { get; set => Change(ref field, value); } = 3;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        painter.Plate(new Rect(0, 0, size.X, size.Y), Palette.HudPlate(size.X / 2) with { Fill = Color.Hex(0x0A101C, 0.86f) });
        float limit = Sweep * Limit / Fastest;
        painter.Arc(centre, RingRadius, From, limit, Palette.Edge, RingWidth);
        painter.Arc(centre, RingRadius, From + limit, Sweep - limit, Palette.Stop.WithAlpha(0.62f), RingWidth);
        for (int speed = 0; speed <= Fastest; speed += 20)
        {
            painter.Move(centre, From + Sweep * speed / Fastest);
            painter.Line(new Vector2(0, 114), new Vector2(0, 122), Color.Hex(0x8193B5), 3);
            painter.Back();
        }

        painter.Text("km/h", TextStyles.Value(28), centre + new Vector2(0, -63), Palette.SoftText, TextAlign.Centre);
        for (int i = 0; i < gears.Length; i++)
        {
            var place = centre + new Vector2(44 * i - 66, -108);
            if (i == Gear)
                painter.Fill(new Rect(place.X - 19, place.Y - 21, 38, 42), Palette.Main, radius: 8);

            var color = i == Gear ? Palette.Ink : Palette.Off;
            painter.Text(gears[i], TextStyles.Strong(31), place - new Vector2(0, 11), color, TextAlign.Centre);
        }
    }

    private void Change<T>(ref T place, T value)
    {
        if (Equals(place, value))
            return;

        place = value;
        Redraw();
    }
}
