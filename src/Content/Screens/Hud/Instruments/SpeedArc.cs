using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How far a needle of the dial has gone, and the needle itself. Whoever turns the needle moves both.</summary>
public sealed class SpeedArc : Sign
{
    public Transform needle = null!;
    public float radius;
    public float width;
    public Color color;

    /// <summary>Of the needle; clear: the way alone is seen.</summary>
    public Color hand = Color.Clear;

    public SpeedArc() => Live = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        float angle = -Maths.WrapAngle(needle.LocalAngles.Z);
        painter.Arc(centre, radius, SpeedDial.From, angle - SpeedDial.From, color, width);
        if (hand.A <= 0)
            return;

        painter.Move(centre, angle);
        painter.Line(new Vector2(0, 108), new Vector2(0, 143), hand, 7);
        painter.Back();
    }
}
