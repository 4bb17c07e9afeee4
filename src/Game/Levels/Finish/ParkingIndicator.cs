using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace VirovovIror.Levels;

/// <summary>
/// Brings the precision of the present parking place into the two shared values that the parking bar shows. That is the finish,
/// or a checkpoint from the vehicle's coming in until it was visited.
/// </summary>
public class ParkingIndicator : Behaviour
{
    /// <summary>Seconds that the bar lags behind.</summary>
    private const float smoothing = 0.1f;

    private readonly List<Checkpoint> checkpoints = [];
    private IParkingPoint? current;
    private PreciseParkingFinish? finish;
    private float speed;
    private bool wasInZone;

    /// <summary>Takes one of the two colours; may be missing.</summary>
    public Widget? precisionBar;
    public Color colorStart = Color.White;

    /// <summary>Stopping now would do.</summary>
    public Color colorFinish = new(0, 1, 0);

    public string windowName = WindowKeys.ParkingIndicatorHud;

    protected override void Created()
    {
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded += Begin;
        level.LevelLoaded += FindCheckpoints;
        level.GameFinished += HandleGameFinished;
    }

    protected override void Destroyed()
    {
        LeaveCheckpoints();
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded -= Begin;
        level.LevelLoaded -= FindCheckpoints;
        level.GameFinished -= HandleGameFinished;
    }

    protected override void Frame()
    {
        if (current is not EngineObject { IsAlive: true })
            return;

        bool isInZone = current.IsInFinishZone;
        if (isInZone != wasInZone)
            SetState(isInZone);

        if (!isInZone)
            return;

        var shown = PropertyKeys.ParkingPrecision.Property;
        shown.Value = Maths.Follow(shown.Value, current.ParkingPrecision, ref speed, smoothing, Clock.Delta);
        precisionBar?.Color = current.ParkingPrecision > current.RequiredPrecision ? colorFinish : colorStart;
    }

    private void Begin()
    {
        finish = GameManager.Instance?.FinishMonitor as PreciseParkingFinish;
        Show(finish);
    }

    private void Show(IParkingPoint? point)
    {
        current = point;
        if (point != null)
            PropertyKeys.RequiredParkingPrecision.Value = point.RequiredPrecision;

        SetState(point is { IsInFinishZone: true });
    }

    /// <summary>Anew for every level: the old ones have gone with theirs.</summary>
    private void FindCheckpoints()
    {
        LeaveCheckpoints();
        if (WaypointManager.Instance is not { } route)
            return;

        foreach (var checkpoint in route.Waypoints.OfType<Checkpoint>())
        {
            checkpoints.Add(checkpoint);
            checkpoint.ParkingStarted += Show;
        }

        route.WaypointVisited += HandleWaypointVisited;
    }

    private void LeaveCheckpoints()
    {
        foreach (var checkpoint in checkpoints)
            checkpoint.ParkingStarted -= Show;

        checkpoints.Clear();
        if (WaypointManager.Instance is { } route)
            route.WaypointVisited -= HandleWaypointVisited;
    }

    private void HandleWaypointVisited(Waypoint waypoint, bool driven)
    {
        if (ReferenceEquals(waypoint, current))
            Show(finish);
    }

    private void HandleGameFinished() => SetState(false);

    /// <summary>Coming in is shown by the place itself.</summary>
    private void SetState(bool isInZone)
    {
        wasInZone = isInZone;
        if (isInZone)
            return;

        speed = 0;
        PropertyKeys.ParkingPrecision.Value = 0;
        precisionBar?.Color = colorStart;
        Core.UI?.GetWindow(windowName)?.Hide();
    }
}
