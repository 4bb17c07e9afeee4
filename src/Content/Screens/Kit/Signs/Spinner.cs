using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A wheel of kerb stones that turns while the game waits for something outside.</summary>
public sealed class Spinner : Sign
{
    private const int stones = 10;
    private const float turnTime = 1.4f;

    public Spinner() => Live = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        const float part = 360f / stones;
        float turn = (float)(Clock.RealNow / turnTime % 1) * 360;
        float radius = Math.Min(size.X, size.Y) / 2;
        for (int i = 0; i < stones; i++)
        {
            var color = i % 2 == 0 ? Palette.Main : Palette.Text;
            color = color.WithAlpha(0.25f + 0.75f * i / stones);
            painter.Arc(size / 2, radius * 0.86f, turn + i * part, part, color, radius * 0.28f);
        }
    }
}
