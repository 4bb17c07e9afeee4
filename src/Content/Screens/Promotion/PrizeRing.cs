using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>What a clip brings, in the ring of its remaining seconds.</summary>
public sealed class PrizeRing : Sign
{
    private const int stones = 20;

    /// <summary>1 at the beginning, 0 at the end.</summary>
    public float Left { get; set => Change(ref field, MathF.Ceiling(value * stones) / stones); } = 1;

    public int Coins { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float side = Math.Min(size.X, size.Y), width = side * 0.09f, radius = side / 2 - width / 2;
        for (int i = 0; i < stones; i++)
        {
            bool isLeft = i < MathF.Round(Left * stones);
            var color = !isLeft ? Color.Hex(0x1A2438) : i % 2 == 0 ? Palette.Main : Color.Lerp(Palette.Main, Color.White, 0.62f);
            painter.Arc(size / 2, radius, i * 360f / stones, 360f / stones - 1.4f, color, width);
        }

        Coin.Paint(painter, size / 2 + new Vector2(0, side * 0.13f), side * 0.16f);
        Span<char> text = stackalloc char[12];
        text.TryWrite($"+{Coins}", out int length);
        painter.Text(text[..length], TextStyles.Strong(side * 0.26f), size / 2 - new Vector2(0, side * 0.25f), Palette.Text, TextAlign.Centre);
    }
}
