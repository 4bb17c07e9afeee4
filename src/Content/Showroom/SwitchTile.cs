using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>A switch of the car with its key: grey in rest, coloured with a line below when it is on.</summary>
public sealed class SwitchTile : Widget
{
    private static readonly PlateStyle ground = new(Color.White) { Radius = 10 };

    private IconWidget icon = null!; // from Begin on
    private TextWidget letter = null!;
    private Color lit;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Show();
        }
    }

    public void Begin(Outline sign, char key, Color color)
    {
        lit = color;
        icon = Area.Icon(sign, Palette.SoftText, 32, 26, 40);
        letter = Area.Text(key.ToString(), TextStyles.Strong(22), Palette.SoftText, 0, 59, 64, TextAlign.Centre);
        Show();
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (!IsOn)
            return;

        painter.Plate(new Rect(0, 0, size.X, size.Y), ground with { Fill = lit.WithAlpha(0.22f) });
        painter.Fill(new Rect(18, 0, 28, 4), lit, radius: 2);
    }

    private void Show()
    {
        icon.Color = IsOn ? lit : Color.Hex(0xD5DEEC);
        letter.Color = IsOn ? Palette.Text : Palette.SoftText;
        Redraw();
    }
}
