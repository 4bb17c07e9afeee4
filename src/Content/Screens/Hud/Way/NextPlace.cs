using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Shows the turn list as long as there is a way over the streets. Without one it says what comes next and how far it is: a gate, or
/// the place to park in.
/// </summary>
public sealed class NextPlace : Element
{
    private (Waypoint? Gate, GameFinishMonitor? Finish, bool IsWayOut, bool IsBesidePlace, bool IsThere)? shown;
    private int shownRows = -1;

    public GPSHUDDirection turns = null!;
    public PlateWidget ground = null!;

    /// <summary>Between the next turn and those after it.</summary>
    public PlateWidget line = null!;
    public SceneObject turnList = null!;
    public SceneObject place = null!;

    public PlateWidget sign = null!;
    public IconWidget gate = null!;
    public IconWidget parking = null!;
    public IconWidget street = null!;
    public Label distance = null!;
    public Label words = null!;

    protected override void Frame()
    {
        if (turns.Count != shownRows)
            ShowRows(turns.Count);

        var guide = TrafficGPS.Instance;
        var next = guide?.WayOut ?? guide?.NextPlace;
        ground.Enabled = turns.Count > 0 || next != null; // nowhere to go: a free drive
        place.Active = turns.Count == 0 && next != null;
        if (!place.Active || next is not { } target || GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        float away = Vector3.Distance(target, vehicle.Transform.Position);
        if (guide!.WayOut == null && (IsThere ? 0 : HaltDistance.Now(away)) is { } toHalt)
            HaltDistance.Write(toHalt, distance);
        else
            DistanceUnit.Write(away, distance);

        if (WaypointManager.Instance is { } route)
            ShowPlace(route, guide!.WayOut != null);
    }

    /// <summary>The place to park in lies here, but he has to take some streets first.</summary>
    private static bool IsBesidePlace => GameManager.Instance?.FinishMonitor.Alive() is { } finish
        && TrafficGPS.Instance?.Area?.Holds(finish.Transform.Position) == true;

    /// <summary>Stopping now would do: nobody is sent farther, who would then stand worse.</summary>
    private static bool IsThere => GameManager.Instance?.FinishMonitor.Alive() is PreciseParkingFinish { IsInFinishZone: true } finish
        && finish.ParkingPrecision >= finish.RequiredPrecision;

    private void ShowRows(int count)
    {
        shownRows = count;
        (turnList.Active, line.Enabled) = (count > 0, count > 1);
        this.At(48, 32, WayPanel.Width, WayPanel.Height + WayPanel.RowHeight * Math.Max(0, count - 1));
    }

    private void ShowPlace(WaypointManager route, bool isWayOut)
    {
        var next = route.ActiveWaypoint;
        var finish = GameManager.Instance?.FinishMonitor; // each mission has its own
        var now = (next, finish, isWayOut, IsBesidePlace: isWayOut && IsBesidePlace, IsThere);
        if (shown == now)
            return;

        shown = now;
        bool isStreet = isWayOut || next is { optional: true }, isParking = !isStreet && next is null or { IsHalt: true };
        sign.Style = sign.Style with { Fill = isParking ? Palette.Go : Palette.Main };
        (gate.Object.Active, parking.Object.Active, street.Object.Active) = (!isParking && !isStreet, isParking, isStreet);
        if (isStreet)
            words.SetText(now.IsBesidePlace ? "hudStreetFirst" : "hudStreet");
        else if (isParking)
        {
            words.SetText(next != null || now.IsThere ? "hudStopHere" : finish switch
            {
                EnterZoneFinish => "hudReach",
                PreciseParkingFinish { IsBackwards: true } => "hudParkBackwards",
                _ => "hudPark"
            });
        }
        else
            words.SetText("hudGate", $"{CountSeen(route, next!.Index) + 1}", $"{CountSeen(route, int.MaxValue)}");
    }

    /// <summary>Gates that the player sees, up to that index.</summary>
    private static int CountSeen(WaypointManager route, int end) => route.Waypoints.Count(gate => !gate.optional && gate.Index < end);
}
