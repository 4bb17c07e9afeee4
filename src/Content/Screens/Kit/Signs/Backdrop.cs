using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Ground of plain screens: a road at night, seen from above, hardly visible.</summary>
public sealed class Backdrop : Sign
{
    private static readonly Color evening = Color.Hex(0x1A2740);
    private static readonly Color night = Color.Hex(0x101828);
    private static readonly Color deepNight = Color.Hex(0x0B111D);

    /// <summary>It covers everything, so nothing behind it may answer.</summary>
    public Backdrop() => TakesPointer = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        var top = new Vector2(0, size.Y);
        var middle = new Vector2(size.X * 0.2f, size.Y * 0.5f);
        var bottom = new Vector2(size.X * 0.4f, 0);
        painter.Gradient(rect, top, middle, evening, night);
        painter.Gradient(rect, middle, bottom, deepNight.WithAlpha(0), deepNight);
        for (int lane = 0; lane * 620 < size.X + 400; lane++)
        {
            for (int dash = 0; dash * 230 < size.Y; dash++)
            {
                float y = size.Y - 110 - 230 * dash - 90 * (lane % 2);
                float x = 90 + 620 * lane - (size.Y - y) * Slant.Lean;
                Slant.Fill(painter, new Rect(x, y, 28, 110), Color.White.WithAlpha(0.022f));
            }
        }
    }
}
