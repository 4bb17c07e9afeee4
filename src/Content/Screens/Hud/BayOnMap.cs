using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The marked place on a map, as large as the vehicle that belongs there.</summary>
public sealed class BayOnMap : Sign
{
    private const float room = 0.5f; // metres round the vehicle

    private ITownMap? map;

    public BayOnMap() => Live = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        map ??= Object.GetInParents<ITownMap>();
        if (map == null || GameManager.Instance is not { } level || level.FinishMonitor.Alive()?.Transform is not { } finish)
            return;

        var vehicle = level.VehicleSize.totalBounds.Size;
        var bay = new Vector2(vehicle.X + room, vehicle.Z + room) * map.Scale;
        painter.Move(size / 2 + map.Place(finish.Position), map.TurnOf(finish));
        painter.Fill(new Rect(-bay.X / 2, -bay.Y / 2, bay.X, bay.Y), Palette.Go, 2);
        painter.Back();
    }
}
