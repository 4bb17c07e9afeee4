using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Together;

/// <summary>A little of what a player learns in an event.</summary>
public sealed class Spark : Sign
{
    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Circle(size / 2, size.X / 2, Palette.Info.WithAlpha(Color.A * 0.3f));
        painter.Circle(size / 2, size.X / 4, Color.Lerp(Palette.Info, Color.White, 0.5f).WithAlpha(Color.A));
    }
}
