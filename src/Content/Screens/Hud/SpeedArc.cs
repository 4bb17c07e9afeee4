using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The needle of the speedometer, and the way that it has gone. Whoever turns the needle moves both.</summary>
public sealed class SpeedArc : Sign
{
    public Transform needle = null!;

    public SpeedArc() => Live = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        float angle = -Maths.WrapAngle(needle.LocalAngles.Z);
        painter.Arc(centre, SpeedDial.RingRadius, SpeedDial.From, angle - SpeedDial.From, Palette.Text, SpeedDial.RingWidth);
        painter.Move(centre, angle);
        painter.Line(new Vector2(0, 108), new Vector2(0, 143), Palette.Main, 7);
        painter.Back();
    }
}
