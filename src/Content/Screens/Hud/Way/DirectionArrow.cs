using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Points somewhere, seen from the camera.</summary>
public sealed class DirectionArrow : Sign
{
    /// <summary>Degrees clockwise; 0 is straight ahead.</summary>
    public float Angle { get; set => Change(ref field, value); }

    public Color Ink { get; set => Change(ref field, value); } = Palette.Ink;

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Move(size / 2, Angle);
        painter.Shape(Icons.StraightOn, new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), Ink, 2.3f);
        painter.Back();
    }
}
