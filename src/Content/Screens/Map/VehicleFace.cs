using Kerbline.Engine.Interface;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>A vehicle from above. Where the map is near, it grows to its true size.</summary>
public sealed class VehicleFace : PointerFace
{
    private static readonly Vector2 trueSize = new(1.9f, 4.5f); // metres
    private static readonly Vector2 leastSize = new(6, 11); // units; smaller ones would not be seen
    private static readonly Color paint = Color.Hex(0xC6D2E6);

    public override void Paint(Painter painter, MRObjectDetectedOnRadar pointed, ITownMap map)
    {
        var size = Vector2.Max(leastSize, trueSize * map.Scale);
        painter.Move(Vector2.Zero, map.TurnOf(pointed.Transform));
        painter.Fill(new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), paint);
        painter.Back();
    }
}
