using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror.Traffic;

/// <summary>The guide leads here once all gates of the level are done; at once in a level without gates.</summary>
public class SetTargetOnWaypointsFinish : Behaviour
{
    private TrafficPointData? _targetTrafficPoint;
    private bool areGatesDone;

    public void OnWaypointsFinish()
    {
        areGatesDone = true;
        if (_targetTrafficPoint != null)
            TrafficGPS.Instance?.SetTargetPoint(_targetTrafficPoint, true);
    }

    protected override void Created()
    {
        GameManager.Instance?.LevelLoaded += FindRoad;
        WaypointManager.Instance?.allWaypointsVisited += OnWaypointsFinish;
        Object.Add<SettingsRecorder>().Remember(() => areGatesDone, GoBack);
    }

    protected override void Destroyed()
    {
        GameManager.Instance?.LevelLoaded -= FindRoad;
        WaypointManager.Instance?.allWaypointsVisited -= OnWaypointsFinish;
    }

    /// <summary>A rewind over the last gate, or to behind it again.</summary>
    private void GoBack(bool wereDone)
    {
        if (wereDone == areGatesDone)
            return;

        areGatesDone = wereDone;
        if (wereDone)
            OnWaypointsFinish();
        else
            TrafficGPS.Instance?.LeadAsLevelSays();
    }

    private void FindRoad()
    {
        areGatesDone = false; // another run
        _targetTrafficPoint ??= TrafficGPS.Instance?.FindClosestTrafficPointsWithIntersect(Transform.Position, false).closestPoint;
        if (WaypointManager.Instance is null or { Count: 0 })
            OnWaypointsFinish();
    }
}
