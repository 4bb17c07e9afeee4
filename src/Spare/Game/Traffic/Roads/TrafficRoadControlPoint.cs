namespace VirovovIror.Traffic;

/// <summary>Near this control point of a <see cref="TrafficRoad"/> places may lie closer together, or further apart.</summary>
public class TrafficRoadControlPoint : Behaviour
{
    public bool overrideDistance;

    /// <summary>Metres.</summary>
    public float pointsDistance = 20;
}
