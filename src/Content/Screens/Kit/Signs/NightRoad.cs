using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>
/// A road that leads into a town at night, all of it drawn flat, so that it can be there before any scene is. Distances count
/// from the lower edge of the picture: what lies at 2 is half as large.
/// </summary>
public sealed class NightRoad : Sign
{
    private const float nearest = 0.9f;
    private const float farthest = 26;
    private const float halfRoad = 1510;
    private const float groundDepth = 560;

    private static readonly Color asphalt = Color.Hex(0x0C1220);
    private static readonly Color lampLight = Color.Hex(0xFFC965);

    private Vector2 vanishing;

    public NightRoad() => TakesPointer = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        vanishing = new Vector2(size.X - 740, size.Y * 0.477f);
        PaintSky(painter, size);
        PaintTown(painter, size);
        PaintRoad(painter, size);
        PaintLamps(painter);
        // Behind the words it stays dark.
        var (dark, clear) = (Palette.DeepInk.WithAlpha(0.72f), Palette.DeepInk.WithAlpha(0));
        painter.Gradient(new Rect(0, 0, size.X, size.Y), new(120, 0), new(size.X * 0.62f, 0), dark, clear);
    }

    private void PaintSky(Painter painter, Vector2 size)
    {
        var all = new Rect(0, 0, size.X, size.Y);
        painter.Gradient(all, new(0, size.Y), vanishing with { X = 0 }, Palette.DeepInk, Color.Hex(0x101A30));
        var chance = new Chance(7);
        for (int i = 0; i < 70; i++)
        {
            var place = new Vector2(chance.Range(0f, size.X), chance.Range(vanishing.Y + 190, size.Y));
            painter.Circle(place, chance.Range(0.6f, 1.5f), Color.White.WithAlpha(chance.Range(0.1f, 0.5f)));
        }

        Glow(painter, vanishing + new Vector2(0, 20), 420, lampLight.WithAlpha(0.2f));
    }

    private void PaintTown(Painter painter, Vector2 size)
    {
        var chance = new Chance(11);
        PaintHouses(painter, size, chance, Color.Hex(0x17223D), 60, 165, withWindows: false);
        PaintHouses(painter, size, chance, Color.Hex(0x0B1120), 34, 96, withWindows: true);
        painter.Gradient(
            new Rect(0, 0, size.X, vanishing.Y),
            vanishing with { X = 0 }, Vector2.Zero,
            Color.Hex(0x111B30), Color.Hex(0x090E19));
    }

    private void PaintHouses(
        Painter painter, Vector2 size, Chance chance, Color color, float lowest, float highest, bool withWindows)
    {
        for (float x = -20; x < size.X;)
        {
            float width = chance.Range(46f, 130f), height = chance.Range(lowest, highest);
            painter.Fill(new Rect(x, vanishing.Y - 2, width + 1, height + 2), color);
            for (int i = 0; withWindows && i < 3; i++)
            {
                var window = new Rect(x + chance.Range(6f, width - 10), vanishing.Y + chance.Range(10f, height - 10), 4, 6);
                painter.Fill(window, lampLight.WithAlpha(chance.Range(0.2f, 0.75f)));
            }

            x += width;
        }
    }

    private void PaintRoad(Painter painter, Vector2 size)
    {
        Quad(painter, -halfRoad, halfRoad, nearest, farthest, asphalt);
        float step = 1.13f;
        int stone = 0;
        for (float near = nearest; near < farthest; near *= step, stone++)
        {
            var color = stone % 2 == 0 ? Palette.Main : Color.Hex(0xC9D3E6);
            float cover = Math.Clamp(1.25f - near / farthest, 0, 1);
            Quad(painter, -halfRoad - 74, -halfRoad, near, near * step, color.WithAlpha(0.9f * cover));
            Quad(painter, halfRoad, halfRoad + 74, near, near * step, color.WithAlpha(0.9f * cover));
        }

        for (float near = nearest; near < farthest; near *= 1.36f)
            Quad(painter, -21, 21, near, near * 1.15f, Color.Hex(0xD5DEEE).WithAlpha(0.88f));
    }

    private void PaintLamps(Painter painter)
    {
        for (float far = 8; far >= 1; far /= 1.5f)
        {
            PaintLamp(painter, far, 1);
            if (far > 2.2f)
                PaintLamp(painter, far, -1);
        }
    }

    private void PaintLamp(Painter painter, float far, float side)
    {
        var head = vanishing + new Vector2(484 * side, 380) / far;
        float post = head.X + 165 * side / far;
        var metal = Color.Hex(0x2E3D5F);
        float width = Math.Max(1, 3.4f / far);
        ReadOnlySpan<Vector2> pole =
            [head, new(post - 12 * side / far, head.Y), new(post, head.Y - 12 / far), new(post, vanishing.Y - 236 / far)];
        painter.Lines(pole, metal, width);
        Glow(painter, head, 96 / far + 10, lampLight.WithAlpha(0.5f));
        Glow(painter, head, 34 / far + 5, lampLight.WithAlpha(0.9f));
        var half = new Vector2(9 / far, 0);
        painter.Line(head - half, head + half, Color.Hex(0xFFF3D6), Math.Max(1.5f, 5 / far));
        Glow(painter, On(560 * side, far * 1.6f), 120 / far, lampLight.WithAlpha(0.16f));
    }

    private static void Glow(Painter painter, Vector2 centre, float radius, Color color)
    {
        float core = radius * 0.5f;
        var style = new PlateStyle(Color.Clear) { Shadow = color, ShadowBlur = MathF.Round(radius), Radius = core };
        painter.Plate(new Rect(centre.X - core, centre.Y - core, 2 * core, 2 * core), style);
    }

    /// <summary>A point of the ground.</summary>
    private Vector2 On(float aside, float far) => vanishing + new Vector2(aside, -groundDepth) / far;

    private void Quad(Painter painter, float left, float right, float near, float far, Color color)
    {
        Span<Vector2> corners = [On(left, near), On(right, near), On(right, far), On(left, far)];
        var shape = Outline.FromPoints(corners, closed: true);
        painter.Shape(shape, shape.Bounds, color);
        World.DestroyNow(shape);
    }
}
