namespace VirovovIror.Waypoints;

/// <summary>
/// Place of the template in <see cref="Waypoint.waypointVisualPathTab"/>; Default and Other take the usual gate.
/// </summary>
public enum WaypointVisualType
{
    Default = 0,
    Ring = 1,
    Letterbox = 2,
    Column = 3,
    Other = 4,
    Arrow4 = 5,
    Arrow3 = 6,
    Arrow2 = 7,
}
