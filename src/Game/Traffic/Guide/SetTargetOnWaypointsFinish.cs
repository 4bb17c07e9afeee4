using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror.Traffic;

/// <summary>The guide leads here once all gates of the level are done; at once in a level without gates.</summary>
public class SetTargetOnWaypointsFinish : Behaviour
{
    private TrafficPointData? _targetTrafficPoint;

    public void OnWaypointsFinish()
    {
        if (_targetTrafficPoint != null)
            TrafficGPS.Instance?.SetTargetPoint(_targetTrafficPoint, true);
    }

    protected override void Created()
    {
        GameManager.Instance?.LevelLoaded += FindRoad;
        WaypointManager.Instance?.allWaypointsVisited += OnWaypointsFinish;
    }

    protected override void Destroyed()
    {
        GameManager.Instance?.LevelLoaded -= FindRoad;
        WaypointManager.Instance?.allWaypointsVisited -= OnWaypointsFinish;
    }

    private void FindRoad()
    {
        _targetTrafficPoint ??= TrafficGPS.Instance?.FindClosestTrafficPointsWithIntersect(Transform.Position, false).closestPoint;
        if (WaypointManager.Instance is null or { Count: 0 })
            OnWaypointsFinish();
    }
}
