using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A switch of the car: grey in rest, coloured with a line below when it is on.</summary>
public sealed class CarSwitchFace : Sign
{
    private const float iconSize = 40;
    private static readonly Color rest = Color.Hex(0xD5DEEC);

    public Outline? Icon { get; set => Change(ref field, value); }

    /// <summary>Null: it is off.</summary>
    public Color? Lit { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (Lit is { } color)
        {
            painter.Fill(new Rect(0, 0, size.X, size.Y), color.WithAlpha(0.22f), radius: 10);
            painter.Fill(new Rect((size.X - 28) / 2, 0, 28, 4), color, radius: 2);
        }

        if (Icon.Alive() is { } icon)
            painter.Shape(icon, new Rect((size.X - iconSize) / 2, size.Y - iconSize - 6, iconSize, iconSize), Lit ?? rest, 2);
    }
}
