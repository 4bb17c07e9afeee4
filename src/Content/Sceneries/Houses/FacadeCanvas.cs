using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>
/// Paints one picture of a wall, in metres from its lower left corner. What crosses an edge goes on at the other side. Cover is
/// glass.
/// </summary>
internal sealed class FacadeCanvas
{
    public const float Width = 6, Height = 6.4f;

    private const int Size = 512;

    private readonly float[] pixels = new float[Size * Size * 4];

    public FacadeCanvas(float light, int seed, float grain = 0.03f)
    {
        Chance = new Chance(seed);
        for (int i = 0; i < pixels.Length; i += 4)
        {
            float value = light * (1 + Chance.Range(-grain, grain));
            (pixels[i], pixels[i + 1], pixels[i + 2]) = (value, value, value);
        }
    }

    public Chance Chance { get; }

    public void Fill(float x, float y, float width, float height, Color color, float glass = 0) =>
        Fill(x, y, width, height, color, color, glass);

    public void Fill(float x, float y, float width, float height, float light, float glass = 0) =>
        Fill(x, y, width, height, new Color(light, light, light), glass);

    /// <summary>From the lower to the upper colour.</summary>
    public void Fill(float x, float y, float width, float height, Color low, Color high, float glass = 0)
    {
        var (left, right) = Span(x, width, Width);
        var (bottom, top) = Span(y, height, Height);
        for (int row = bottom; row < top; row++)
        {
            float share = (row - bottom + 0.5f) / (top - bottom);
            float r = low.R + (high.R - low.R) * share, g = low.G + (high.G - low.G) * share,
                b = low.B + (high.B - low.B) * share;
            for (int column = left; column < right; column++)
            {
                int i = At(column, row);
                (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (r, g, b, glass);
            }
        }
    }

    /// <summary>Makes darker or lighter what is there.</summary>
    public void Shade(float x, float y, float width, float height, float factor)
    {
        var (left, right) = Span(x, width, Width);
        var (bottom, top) = Span(y, height, Height);
        for (int row = bottom; row < top; row++)
        {
            for (int column = left; column < right; column++)
            {
                int i = At(column, row);
                pixels[i] *= factor;
                pixels[i + 1] *= factor;
                pixels[i + 2] *= factor;
            }
        }
    }

    public Picture ToPicture()
    {
        var bytes = new byte[pixels.Length];
        for (int i = 0; i < bytes.Length; i++)
            bytes[i] = (byte)(Math.Clamp(pixels[i], 0, 1) * 255 + 0.5f);

        return Picture.FromPixels(Size, Size, bytes);
    }

    private static (int From, int To) Span(float from, float length, float whole)
    {
        int start = (int)MathF.Round(from / whole * Size);
        return (start, Math.Max(start + 1, (int)MathF.Round((from + length) / whole * Size)));
    }

    private static int At(int column, int row) => ((row & Size - 1) * Size + (column & Size - 1)) * 4;
}
