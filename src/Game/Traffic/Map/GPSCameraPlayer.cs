using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror.Traffic;

/// <summary>
/// Looks down on the player from above and turns with him, so that his way ahead leads upwards on the small map. Comes closer where he parks.
/// </summary>
public class GPSCameraPlayer : Behaviour, ITownMap
{
    /// <summary>Metres to the parking place from which on he looks for it.</summary>
    private const float near = 30;

    private Vector2 ahead = Vector2.UnitY;
    private float zoomSpeed;

    // Units of the map for a metre: on the road, and where he parks.
    public float scaleOnRoad = 1.5f;
    public float scaleToPark = 4.5f;

    /// <summary>Where the player is on the map, in units from its middle.</summary>
    public Vector2 playerPlace;

    /// <summary>Units of the map for a metre.</summary>
    public float Scale { get; private set; }

    /// <summary>The scale to which it is on its way.</summary>
    public float WantedScale { get; private set; }

    /// <summary>The player in the world from above, x to the east. In the mirrored view x goes to the west.</summary>
    public Vector2 Middle { get; private set; }

    /// <summary>Degrees clockwise from the north, on the map.</summary>
    public float Heading => float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Y));

    public Vector2 Place(Vector3 world) => Turn(MapPlane.Of(world) - Middle) * Scale + playerPlace;

    public float TurnOf(Transform thing)
    {
        var way = Turn(MapPlane.Of(thing.Forward));
        return float.RadiansToDegrees(MathF.Atan2(way.X, way.Y));
    }

    protected override void Created() => Scale = WantedScale = scaleOnRoad;

    protected override void LateFrame()
    {
        if (GameManager.Instance is not { } level || level.Vehicle.Alive() is not { } vehicle)
            return;

        Middle = MapPlane.Of(vehicle.Transform.Position);
        var forward = MapPlane.Of(vehicle.Transform.Forward);
        if (forward.LengthSquared() > 0.01f) // else it stands on its nose
            ahead = Vector2.Normalize(forward);

        WantedScale = IsParking(level, vehicle.Transform.Position) ? scaleToPark : scaleOnRoad;
        Scale = Maths.Follow(Scale, WantedScale, ref zoomSpeed, 0.25f, Clock.Delta);
    }

    private static bool IsParking(GameManager level, Vector3 player) =>
        TrafficGPS.Instance is { InParkingZone: true }
        || WaypointManager.Instance is { VisitedAll: true } && level.FinishMonitor.Alive() is { } finish
        && Vector3.Distance(player, finish.Transform.Position) < near;

    private Vector2 Turn(Vector2 way) => new(way.X * ahead.Y - way.Y * ahead.X, Vector2.Dot(way, ahead));
}
