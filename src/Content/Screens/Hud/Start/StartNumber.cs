using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>What is left of a countdown, on a plate edged in red; any word after the last second is edged in green. Nothing without a text.</summary>
public sealed class StartNumber : Label
{
    private const float edge = 6, radius = 24;

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (Text is not { Length: > 0 } words)
            return;

        float width = MathF.Max(size.Y, Style.Measure(words).X + 0.5f * size.Y);
        var plate = new Rect((size.X - width) / 2, 0, width, size.Y);
        painter.Fill(plate, Palette.HudPlate(0).Fill, radius: radius);
        painter.Frame(plate, char.IsDigit(words[0]) ? Palette.Stop : Palette.Go, edge, radius: radius);
        base.Paint(painter, size);
    }
}
