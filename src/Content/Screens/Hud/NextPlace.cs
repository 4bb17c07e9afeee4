using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Shows the turn list as long as there is a way over the streets. Without one it says what comes next and how far it is: a gate, or
/// the place to park in.
/// </summary>
public sealed class NextPlace : Element
{
    private int shownLeft = -1;
    private int shownRows = -1;
    private float shownDistance = -1;

    public GPSHUDDirection turns = null!;
    public SceneObject turnList = null!;
    public SceneObject place = null!;

    public PlateWidget sign = null!;
    public IconWidget gate = null!;
    public IconWidget parking = null!;
    public Label distance = null!;
    public Label words = null!;

    /// <summary>Where the driver goes now; null without a level.</summary>
    public static Transform? Target(GameManager level) =>
        WaypointManager.Instance?.ActiveWaypoint?.Transform ?? level.FinishMonitor.Alive()?.Transform;

    protected override void Frame()
    {
        if (turns.Count != shownRows)
            ShowRows(turns.Count);

        if (turns.Count > 0 || GameManager.Instance is not { } level || level.Vehicle.Alive() is not { } vehicle
            || Target(level) is not { } target)
            return;

        ShowDistance(Vector3.Distance(target.Position, vehicle.Transform.Position));
        if (WaypointManager.Instance is { } route)
            ShowGates(route);
    }

    private void ShowRows(int count)
    {
        shownRows = count;
        (turnList.Active, place.Active) = (count > 0, count == 0);
        this.At(48, 32, WayPanel.Width, WayPanel.Height + WayPanel.RowHeight * Math.Max(0, count - 1));
    }

    private void ShowDistance(float metres)
    {
        metres = MathF.Round(metres);
        if (metres == shownDistance)
            return;

        shownDistance = metres;
        Span<char> text = stackalloc char[DistanceUnit.Room];
        distance.SetText(text[..DistanceUnit.Write(metres, text)]);
    }

    private void ShowGates(WaypointManager route)
    {
        int left = route.VisitedAll ? 0 : route.Count - route.ActiveWaypointIndex;
        if (left == shownLeft)
            return;

        shownLeft = left;
        bool isParking = left == 0 || route.ActiveWaypoint is Checkpoint;
        sign.Style = sign.Style with { Fill = isParking ? Palette.Go : Palette.Main };
        (gate.Object.Active, parking.Object.Active) = (!isParking, isParking);
        if (left == 0)
            words.SetText("hudPark");
        else if (isParking)
            words.SetText("hudStopHere");
        else
            words.SetText("hudGate", $"{route.Count - left + 1}", $"{route.Count}");
    }
}
