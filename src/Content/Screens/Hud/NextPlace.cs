using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How far it is to the next gate, and when all are done to the parking place, and in which direction.</summary>
public sealed class NextPlace : Element
{
    /// <summary>Degrees. A place to park that lies further aside needs an arrow: the driver has passed it.</summary>
    private const float aside = 60;

    private bool isParking;
    private int shownLeft = -1;
    private int shownMetres = -1;

    public PlateWidget sign = null!;
    public DirectionArrow arrow = null!;
    public IconWidget parking = null!;
    public Label distance = null!;
    public Label words = null!;

    /// <summary>Where the driver goes now; null without a level.</summary>
    public static Transform? Target(GameManager level) =>
        WaypointManager.Instance?.ActiveWaypoint?.Transform ?? level.FinishMonitor.Alive()?.Transform;

    /// <summary>Metres from the vehicle through all gates that are left to the parking place, as the crow flies between them.</summary>
    public static float WayLeft(GameManager level)
    {
        if (level.Vehicle.Alive() is not { } vehicle)
            return 0;

        float way = 0;
        var last = vehicle.Transform.Position;
        if (WaypointManager.Instance is { } route)
        {
            foreach (var gate in route.Waypoints.Skip(route.ActiveWaypointIndex))
                Go(gate.Transform.Position);
        }

        if (level.FinishMonitor.Alive() is { } finish)
            Go(finish.Transform.Position);

        return way;

        void Go(Vector3 next)
        {
            way += Vector3.Distance(last, next);
            last = next;
        }
    }

    protected override void Frame()
    {
        if (GameManager.Instance is not { } level || level.Vehicle.Alive() is not { } vehicle || Target(level) is not { } target)
            return;

        var way = target.Position - vehicle.Transform.Position;
        way.Y = 0;
        ShowDistance((int)MathF.Round(way.Length()));
        if (CameraSettingsManager.Instance.GetCurrentCamera() is { } eye)
            arrow.Angle = MathF.Round(Maths.SignedAngle(eye.Transform.Forward with { Y = 0 }, way, Vector3.UnitY) / 3) * 3;

        if (WaypointManager.Instance is { } route)
            ShowGates(route);

        bool isAhead = Math.Abs(arrow.Angle) < aside;
        (arrow.Object.Active, parking.Object.Active) = (!isParking || !isAhead, isParking && isAhead);
    }

    private void ShowDistance(int metres)
    {
        if (metres == shownMetres)
            return;

        shownMetres = metres;
        Span<char> text = stackalloc char[12];
        text.TryWrite($"{metres} m", out int length);
        distance.SetText(text[..length]);
    }

    private void ShowGates(WaypointManager route)
    {
        int left = route.VisitedAll ? 0 : route.Count - route.ActiveWaypointIndex;
        if (left == shownLeft)
            return;

        shownLeft = left;
        isParking = left == 0 || route.ActiveWaypoint is Checkpoint;
        sign.Style = sign.Style with { Fill = isParking ? Palette.Go : Palette.Main };
        if (left == 0)
            words.SetText("hudPark");
        else if (isParking)
            words.SetText("hudStopHere");
        else
            words.SetText("hudGate", $"{route.Count - left + 1}", $"{route.Count}");
    }
}
