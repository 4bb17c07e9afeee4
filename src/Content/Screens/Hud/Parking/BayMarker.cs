using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Hangs a sign over the parking place once all gates are done. It goes when the car is near, so that nothing covers the place.</summary>
public sealed class BayMarker : Element
{
    public TranslatePosition marker = null!;

    public static void Add(Area page)
    {
        var pin = page.Add<TranslatePosition>("Sign over the place");
        (pin.Area.Size, pin.Area.Pivot) = (new Vector2(52, 52), new Vector2(0.5f, 0));
        pin.targetOffsetOutsideCam = pin.targetOffsetCabCam = new Vector3(0, 2.2f, 0);
        var plate = pin.Area.Field("Plate", new PlateStyle(Palette.Go) { Radius = 12, Edge = Palette.Ink.WithAlpha(0.5f), EdgeWidth = 2 }).Covering();
        plate.Live = true; // it moves all the time
        var letter = plate.Area.Text(Caption.Plain("P"), TextStyles.Strong(40), Palette.Ink).Centred(26, 26, 52);
        letter.Live = true;
        pin.Object.Active = false;
        page.Object.Add<BayMarker>(made => made.marker = pin);
    }

    protected override void Frame()
    {
        bool isWanted = GameManager.Instance is { IsGameStarted: true } level && level.Vehicle.Alive() is { } vehicle
            && WaypointManager.Instance is { VisitedAll: true } && level.FinishMonitor.Alive() is { } finish
            && !finish.IsNear(vehicle.Transform.Position);
        if (isWanted)
            marker.worldTarget = GameManager.Instance!.FinishMonitor!.Transform;

        marker.Object.Active = isWanted;
    }
}
