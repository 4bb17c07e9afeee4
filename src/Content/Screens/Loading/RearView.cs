using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Loading;

/// <summary>A small car from behind, with its lamps on.</summary>
internal sealed class RearView
{
    private const float width = 130;
    private const float height = 100;

    private readonly Outline body = Make("M8 92V58Q8 50 15 46L20 43L32 15Q35 8 43 8H87Q95 8 98 15L110 43L115 46Q122 50 122 58V92Q122 95 118 95H12Q8 95 8 92Z");
    private readonly Outline glass = Make("M27 42L37 17Q39 13 43 13H87Q91 13 93 17L103 42Z");
    private readonly Outline lid = Make("M24 48H106L110 66H20Z");

    public void Paint(Painter painter, Rect place)
    {
        float unit = place.Width / width;
        painter.Move(place.Min, scale: unit);
        foreach (float x in (ReadOnlySpan<float>)[14, 95])
            painter.Fill(new Rect(x, -1, 21, 18), Color.Hex(0x05080E), 4);

        Shape(painter, body, Color.Hex(0x1D5FB8));
        painter.Fill(new Rect(8, 8, 114, 14), Color.Hex(0x133F7C), 5);
        Shape(painter, lid, Color.Hex(0x2A74D3));
        Shape(painter, glass, Color.Hex(0x0C1524));
        painter.Fill(new Rect(40, 62, 50, 3), Color.Hex(0x3B5E8F, 0.5f), 1.5f);
        painter.Fill(new Rect(50, 24, 30, 8), Color.Hex(0xE8EDF5), 1.5f);
        foreach (float x in (ReadOnlySpan<float>)[21, 109])
        {
            for (int ring = 8; ring > 0; ring--)
                painter.Circle(new Vector2(x, 42), 5 * ring, Palette.Stop.WithAlpha(0.035f));

            painter.Fill(new Rect(x - 10, 37, 20, 10), Color.Hex(0xFF4B3E), 3);
            painter.Fill(new Rect(x - 7, 40, 14, 4), Color.Hex(0xFFB3A6), 2);
        }

        painter.Back();
    }

    private static void Shape(Painter painter, Outline shape, Color color) =>
        painter.Shape(shape, new Rect(0, height - width, width, width), color);

    private static Outline Make(string path) => Outline.Parse(path, width)!;
}
