using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Stands where a pack has no picture yet: a town before sunrise.</summary>
public sealed class PackSky : Sign
{
    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Gradient(new Rect(0, 0, size.X, size.Y), new(0, size.Y), new(0, size.Y * 0.2f), Color.Hex(0x1B2A4A), Color.Hex(0x3A4A70));
        var chance = new Chance(5);
        foreach (var (color, low, high) in (ReadOnlySpan<(int, float, float)>)[(0x2C3D63, 210, 330), (0x223153, 130, 240), (0x182540, 60, 150)])
        {
            for (float x = -10; x < size.X;)
            {
                float width = chance.Range(48f, 96f);
                painter.Fill(new Rect(x, 0, Math.Min(width + 1, size.X - x), chance.Range(low, high)), Color.Hex(color));
                x += width;
            }
        }
    }
}
