using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>The ten steps of a value, as dots on its bar.</summary>
public sealed class StepDots : Sign
{
    private const int steps = 10;

    protected override void Paint(Painter painter, Vector2 size)
    {
        for (int i = 0; i <= steps; i++)
            painter.Circle(new Vector2(5 + (size.X - 10) * i / steps, size.Y / 2), 2, Palette.Off.WithAlpha(0.9f));
    }
}
