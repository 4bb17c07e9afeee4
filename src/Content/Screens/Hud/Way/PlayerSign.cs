using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The arrow that stands for the player on maps. It looks upwards.</summary>
public sealed class PlayerSign : Sign
{
    private static readonly PerRun<Outline> arrow = new(() => Outline.FromPoints(
        [new Vector2(0, 20), new Vector2(15, -17), new Vector2(0, -10), new Vector2(-15, -17)], closed: true));

    public PlayerSign() => Color = Palette.Text;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var place = arrow.Value.Bounds with { X = size.X / 2 - 15, Y = size.Y / 2 - 17 };
        painter.Shape(arrow.Value, place, Palette.DeepInk, 6);
        painter.Shape(arrow.Value, place, Color.White);
    }
}
