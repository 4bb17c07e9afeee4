namespace VirovovIror.Waypoints;

/// <summary>A gate for templates that differ in their looks only.</summary>
public class OptionalWaypoint : Waypoint;
