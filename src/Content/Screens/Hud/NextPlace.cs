using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How far it is to the next gate, and when all are done to the parking place, and in which direction.</summary>
public sealed class NextPlace : Element
{
    private int shownLeft = -1;
    private PlacePointer? pointer;

    public PlateWidget sign = null!;
    public DirectionArrow arrow = null!;
    public IconWidget parking = null!;
    public Label distance = null!;
    public Label words = null!;

    /// <summary>Where the driver goes now; null without a level.</summary>
    public static Transform? Target(GameManager level) =>
        WaypointManager.Instance?.ActiveWaypoint?.Transform ?? level.FinishMonitor.Alive()?.Transform;

    protected override void Frame()
    {
        if (GameManager.Instance is not { } level || level.Vehicle.Alive() == null || Target(level) is not { } target)
            return;

        pointer ??= new PlacePointer(arrow, distance);
        pointer.PointTo(target.Position);
        if (WaypointManager.Instance is { } route)
            ShowGates(route);
    }

    private void ShowGates(WaypointManager route)
    {
        int left = route.VisitedAll ? 0 : route.Count - route.ActiveWaypointIndex;
        if (left == shownLeft)
            return;

        shownLeft = left;
        bool isParking = left == 0 || route.ActiveWaypoint is Checkpoint;
        sign.Style = sign.Style with { Fill = isParking ? Palette.Go : Palette.Main };
        (arrow.Object.Active, parking.Object.Active) = (!isParking, isParking);
        if (left == 0)
            words.SetText("hudPark");
        else if (isParking)
            words.SetText("hudStopHere");
        else
            words.SetText("hudGate", $"{route.Count - left + 1}", $"{route.Count}");
    }
}
