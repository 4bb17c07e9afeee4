using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The marked place on the small map, as large as the vehicle that belongs there.</summary>
public sealed class BayOnMap : Sign
{
    private const float room = 0.5f; // metres round the vehicle

    private GPSCameraPlayer? view;

    public BayOnMap() => Live = true;

    protected override void Paint(Painter painter, Vector2 size)
    {
        view ??= Object.GetInParents<GPSCameraPlayer>();
        if (view == null || GameManager.Instance is not { } level || level.FinishMonitor.Alive()?.Transform is not { } finish)
            return;

        var vehicle = level.VehicleSize.totalBounds.Size;
        var bay = new Vector2(vehicle.X + room, vehicle.Z + room) * view.Scale;
        painter.Move(size / 2 + view.Place(finish.Position), view.TurnOf(finish));
        painter.Fill(new Rect(-bay.X / 2, -bay.Y / 2, bay.X, bay.Y), Palette.Go, 2);
        painter.Back();
    }
}
