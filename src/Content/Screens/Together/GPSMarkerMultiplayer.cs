using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Together;

/// <summary>Another player's car on a map: an arrow like the player's own, in the other's colour.</summary>
public sealed class GPSMarkerMultiplayer : GPSMarker
{
    private Arrow? arrow;

    public void SetPlayer(Transform car, Color color)
    {
        applyRotation = true;
        arrow ??= Draw(Area);
        arrow.Color = color;
        SetTarget(car);
    }

    internal static Arrow Draw(Area place)
    {
        var sign = place.Add<Arrow>("Arrow").Covering();
        sign.Live = true;
        return sign;
    }

    public sealed class Arrow : Sign
    {
        protected override void Paint(Painter painter, Vector2 size)
        {
            var shape = Outline.FromPoints([new(size.X / 2, size.Y), new(size.X * 0.92f, 0), new(size.X / 2, size.Y * 0.2f), new(size.X * 0.08f, 0)], closed: true);
            painter.Shape(shape, shape.Bounds, Palette.DeepInk, 6);
            painter.Shape(shape, shape.Bounds, Color.White);
        }
    }
}
