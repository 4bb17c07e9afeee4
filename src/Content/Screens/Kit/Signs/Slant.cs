using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>The slanted blocks of a painted kerb stone, which come back everywhere.</summary>
internal static class Slant
{
    /// <summary>Way aside for each unit upwards: 15 degrees.</summary>
    public const float Lean = 0.268f;

    private static readonly PerRun<Dictionary<Vector2, Outline>> blocks = new(() => []);

    /// <param name="rect">Lower edge of the block; it leans over the right end.</param>
    public static void Fill(Painter painter, Rect rect, Color color)
    {
        float lean = rect.Height * Lean;
        painter.Shape(Block(rect.Size), rect with { Width = rect.Width + lean }, color);
    }

    /// <summary>A row of blocks with gaps of the same width, from a little before the left edge on.</summary>
    public static void FillRow(Painter painter, Rect rect, float width, Color color, float shift = 0)
    {
        float first = rect.X - 2 * width + shift % (2 * width);
        for (float x = first; x < rect.Max.X; x += 2 * width)
            Fill(painter, new Rect(x, rect.Y, width, rect.Height), color);
    }

    private static Outline Block(Vector2 size)
    {
        if (blocks.Value.TryGetValue(size, out var known))
            return known;

        float lean = size.Y * Lean;
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(size.X, 0), new(size.X + lean, size.Y), new(lean, size.Y)];
        return blocks.Value[size] = Outline.FromPoints(corners, closed: true);
    }
}
