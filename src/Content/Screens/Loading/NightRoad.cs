using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Loading;

/// <summary>
/// A road at night that runs towards a town, with a car on its way there. Drawn without any scene. Its right part keeps its place in
/// windows of every shape; words stand at the left.
/// </summary>
public sealed class NightRoad : Sign
{
    private const float horizon = 0.482f; // of the height, from below
    private const float vanishing = 740; // units from the right edge
    private const int lampPairs = 7;

    private static readonly Color asphalt = Color.Hex(0x0E1626);
    private static readonly Color lamp = Color.Hex(0xFFC765);
    private static readonly PerRun<RearView> car = new(() => new RearView());

    public NightRoad() => TakesPointer = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var eye = new Vector2(size.X - vanishing, size.Y * horizon);
        PaintSky(painter, size, eye);
        PaintTown(painter, size, eye);
        PaintGround(painter, size, eye);
        PaintRoad(painter, size, eye);
        for (int i = lampPairs; i >= 1; i--)
            PaintLamps(painter, eye, 1f / i);

        // Dark behind the words.
        painter.Gradient(new Rect(0, 0, size.X, size.Y), Vector2.Zero, new Vector2(eye.X, 0), Palette.DeepInk.WithAlpha(0.8f), Palette.DeepInk.WithAlpha(0));
        car.Value.Paint(painter, new Rect(size.X - 470, 150, 390, 300));
    }

    private static void PaintSky(Painter painter, Vector2 size, Vector2 eye)
    {
        var sky = new Rect(0, eye.Y, size.X, size.Y - eye.Y);
        painter.Gradient(sky, new(0, size.Y), new(0, eye.Y), Color.Hex(0x060A13), Color.Hex(0x16213A));
        var chance = new Chance(3);
        for (int i = 0; i < 90; i++)
        {
            var place = new Vector2(chance.Range(0, size.X), chance.Range(eye.Y + 190, size.Y));
            painter.Circle(place, chance.Range(0.7f, 1.7f), Color.White.WithAlpha(chance.Range(0.06f, 0.3f)));
        }

        Glow(painter, eye + new Vector2(0, 30), 620, Color.Hex(0xB98A3E), 0.16f);
    }

    /// <summary>Two rows of houses; the nearer one is darker and has windows.</summary>
    private static void PaintTown(Painter painter, Vector2 size, Vector2 eye)
    {
        var chance = new Chance(11);
        foreach (var (color, low, high, hasWindows) in (ReadOnlySpan<(int, float, float, bool)>)[(0x16223C, 60, 165, false), (0x0D1526, 28, 98, true)])
        {
            for (float x = -20; x < size.X; )
            {
                float width = chance.Range(46, 120), height = chance.Range(low, high);
                painter.Fill(new Rect(x, eye.Y - 2, width + 1, height), Color.Hex(color));
                for (int i = 0; hasWindows && i < 3; i++)
                {
                    var at = new Vector2(x + chance.Range(8, width - 8), eye.Y + chance.Range(10, Math.Max(12, height - 10)));
                    painter.Fill(new Rect(at.X, at.Y, 4, 6), lamp.WithAlpha(chance.Range(0.25f, 0.85f)));
                }

                x += width;
            }
        }
    }

    private static void PaintGround(Painter painter, Vector2 size, Vector2 eye) =>
        painter.Gradient(new Rect(0, 0, size.X, eye.Y), new(0, eye.Y), Vector2.Zero, Color.Hex(0x141F33), Color.Hex(0x090F1B));

    private static void PaintRoad(Painter painter, Vector2 size, Vector2 eye)
    {
        Fill(painter, asphalt, eye, new(eye.X - 1480, 0), new(eye.X + 1480, 0));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            PaintKerb(painter, eye, side);

        for (int i = 0; i < 22; i++)
        {
            float near = Depth(i), far = Depth(i + 0.52f);
            if (eye.Y * (1 - near) < -80)
                continue;

            Quad(painter, eye, -0.019f, 0.019f, near, far, Color.Hex(0xD5DFEE, Math.Clamp(0.25f + near * 0.6f, 0, 0.9f)));
        }
    }

    private static void PaintKerb(Painter painter, Vector2 eye, int side)
    {
        for (int i = 0; i < 34; i++)
        {
            float near = Depth(i * 0.62f), far = Depth((i + 1) * 0.62f);
            var color = i % 2 == 0 ? Palette.Main : Color.Hex(0xC7D2E4);
            Quad(painter, eye, side * 1.0f, side * 1.06f, near, far, Color.Lerp(asphalt, color, Math.Clamp(0.15f + near * 0.75f, 0, 0.8f)));
        }
    }

    private static void PaintLamps(Painter painter, Vector2 eye, float near)
    {
        float height = 560 * near, arm = 118 * near;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            if (side < 0 && near > 0.3f)
                continue; // it would stand behind the words

            var foot = eye + new Vector2(side * 980 * near, -eye.Y * near * 0.66f);
            var head = foot + new Vector2(-side * arm, height + eye.Y * near * 0.66f);
            var top = new Vector2(foot.X, head.Y);
            painter.Line(foot, top, Color.Hex(0x2C3B58), Math.Max(1, 5 * near));
            painter.Line(top, head, Color.Hex(0x2C3B58), Math.Max(1, 5 * near));
            Glow(painter, head, 150 * near + 14, lamp, 0.5f);
            painter.Line(head - new Vector2(11 * near, 0), head + new Vector2(11 * near, 0), Color.Hex(0xFFF1CF), Math.Max(2, 7 * near));
        }
    }

    /// <summary>Share of the way from the horizon (0) to the player (1); steps grow as they come nearer.</summary>
    private static float Depth(float step) => 1.12f / (1 + 0.34f * step);

    /// <summary>A piece of the road between two distances.</summary>
    private static void Quad(Painter painter, Vector2 eye, float left, float right, float near, float far, Color color)
    {
        var shape = Outline.FromPoints([At(left, near), At(right, near), At(right, far), At(left, far)], closed: true);
        painter.Shape(shape, shape.Bounds, color);

        Vector2 At(float side, float depth) => eye + new Vector2(side * 1480 * depth, -eye.Y * depth);
    }

    private static void Fill(Painter painter, Color color, params ReadOnlySpan<Vector2> points)
    {
        var shape = Outline.FromPoints(points, closed: true);
        painter.Shape(shape, shape.Bounds, color);
    }

    private static void Glow(Painter painter, Vector2 centre, float radius, Color color, float strength)
    {
        const int rings = 14;
        for (int i = rings; i >= 1; i--)
            painter.Circle(centre, radius * i / rings, color.WithAlpha(strength * 0.9f / rings * (1 + (rings - i) * 0.16f)));
    }
}
