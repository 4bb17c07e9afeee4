using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>Streets and blocks as a small map shows them, a dozen units over the area's edge on every side.</summary>
public sealed class SampleMap : Widget
{
    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(0x131C2E));
        foreach (float left in (ReadOnlySpan<float>)[-14, 60, 106, 170, 216, 280])
        {
            foreach (float low in (ReadOnlySpan<float>)[-14, 120, 226])
                painter.Fill(new Rect(left, low, left < 0 ? 32 : 40, low == 120 ? 66 : 94), Color.Hex(0x23324E), radius: 6);
        }

        var street = Color.Hex(0x43587F);
        ReadOnlySpan<Rect> streets = [new(28, 0, 20, 300), new(134, 0, 30, 300), new(244, 0, 30, 300), new(0, 191, 300, 30)];
        foreach (var way in streets)
            painter.Fill(way, street);

        var dash = Color.Hex(0x8FA3CC);
        for (float place = 4; place < size.Y; place += 16)
        {
            painter.Fill(new Rect(149, place, 1.5f, 9), dash);
            painter.Fill(new Rect(259, place, 1.5f, 9), dash);
            painter.Fill(new Rect(place, 206, 9, 1.5f), dash);
        }
    }
}
