using VirovovIror.Waypoints;

namespace VirovovIror.Traffic;

/// <summary>A place that the player has to reach.</summary>
/// <param name="Gate">Null: the parking place at the end.</param>
/// <param name="Position">Of itself, in the world.</param>
/// <param name="Place">On the road, the nearest to it. Null: no road leads there.</param>
/// <param name="Area">The car park that it lies in; null: it lies on the road or beside it.</param>
/// <param name="Name">Text key of the car park, for a halt of the one beside it, or of the place itself; empty when there is none.</param>
internal sealed record GuideStop(Waypoint? Gate, Vector3 Position, LanePlace? Place, ParkingArea? Area, string Name)
{
    /// <summary>Metres from the middle of a lane, or between two.</summary>
    private const float onLane = 3;

    public bool IsDone => Gate is { IsVisited: true };

    /// <summary>A gate that he passes while he drives along a road: one that nobody sees, or the first after a yard.</summary>
    public bool IsOnRoad => Gate is { optional: true }
        || Gate is { IsHalt: false } && Area == null && Place is { } place && Vector3.Distance(place.Position, Position) < onLane;

    /// <summary>He stands here for a while, or parks.</summary>
    public bool IsToStop => Gate is null or { IsHalt: true };

    /// <summary>He stops here, or leaves the road: the way does not simply go on.</summary>
    public bool EndsWay => IsToStop || Area != null;
}
