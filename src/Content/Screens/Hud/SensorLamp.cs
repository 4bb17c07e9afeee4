using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A bar across the way of the car, bent round its corner.</summary>
public sealed class SensorLamp : Sign
{
    private const float width = 10;

    /// <summary>-1 at the left corner, 1 at the right one, 0 between them.</summary>
    public int Bend { get; set => Change(ref field, value); }

    public bool IsFront { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float drop = Bend == 0 ? 0 : size.Y / 2 - width / 2;
        float away = IsFront ? 1 : -1;
        var left = new Vector2(width / 2, size.Y / 2 + away * drop * Bend);
        var right = new Vector2(size.X - width / 2, size.Y / 2 - away * drop * Bend);
        painter.Line(left, right, Color.White, width);
    }
}
