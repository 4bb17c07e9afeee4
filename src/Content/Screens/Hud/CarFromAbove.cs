using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A car as a bird sees it, its front upwards.</summary>
public sealed class CarFromAbove : Sign
{
    protected override void Paint(Painter painter, Vector2 size)
    {
        var glass = Palette.DeepInk;
        painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(0xC6D2E6), radius: size.X * 0.3f);
        painter.Fill(new Rect(size.X * 0.14f, size.Y * 0.56f, size.X * 0.72f, size.Y * 0.17f), glass, radius: 6);
        painter.Fill(new Rect(size.X * 0.18f, size.Y * 0.12f, size.X * 0.64f, size.Y * 0.1f), glass, radius: 5);
    }
}
