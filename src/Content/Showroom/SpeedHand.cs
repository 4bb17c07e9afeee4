using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>What moves on the speed display.</summary>
public sealed class SpeedHand : Widget
{
    private static readonly TextStyle twoDigits = TextStyles.Strong(124);
    private static readonly TextStyle threeDigits = TextStyles.Strong(100);

    public SpeedHand() => Live = true;

    public float Speed { get; set; }

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        float way = SpeedDial.Sweep * Math.Clamp(Speed / SpeedDial.Fastest, 0, 1);
        painter.Arc(centre, SpeedDial.RingRadius, SpeedDial.From, way, Palette.Text, SpeedDial.RingWidth);
        painter.Move(centre, SpeedDial.From + way);
        painter.Line(new Vector2(0, 108), new Vector2(0, 143), Palette.Main, 7);
        painter.Back();

        Span<char> digits = stackalloc char[8];
        ((int)MathF.Round(Speed)).TryFormat(digits, out int length);
        var style = length > 2 ? threeDigits : twoDigits;
        painter.Text(digits[..length], style, centre + new Vector2(0, 13 - 0.356f * style.Size), Palette.Text, TextAlign.Centre);
    }
}
