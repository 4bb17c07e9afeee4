using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>The guide leads here from the beginning of the level, in place of its own gates.</summary>
public class SetTargetOnVehicleLoaded : Behaviour
{
    protected override void Created() => GameManager.Instance?.LevelLoaded += Lead;

    protected override void Destroyed() => GameManager.Instance?.LevelLoaded -= Lead;

    private void Lead()
    {
        if (TrafficGPS.Instance is { } guide)
            guide.SetTargetPoint(guide.FindClosestTrafficPointsWithIntersect(Transform.Position, false).closestPoint, true);
    }
}
