using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>
/// Looks down on the player from above and turns with him, so that his way ahead leads upwards on the small map. Comes closer where he parks.
/// </summary>
public class GPSCameraPlayer : Behaviour, ITownMap
{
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
    public float WantedScale => IsParking ? scaleToPark : scaleOnRoad;

    /// <summary>The player looks for his place, and sees it on the map as it lies there.</summary>
    public bool IsParking { get; private set; }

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

    protected override void Created() => Scale = scaleOnRoad;

    protected override void LateFrame()
    {
        if (World.Single<MRCameraFollowAfterTarget>() is { } eye)
            Middle = MapPlane.Of(eye.Transform.Position);

        if (GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        var forward = MapPlane.Of(vehicle.Transform.Forward);
        if (forward.LengthSquared() > 0.01f) // else it stands on its nose
            ahead = Vector2.Normalize(forward);

        IsParking = TrafficGPS.Instance is { InParkingZone: true }
            || GameManager.Instance.FinishMonitor.Alive()?.IsNear(vehicle.Transform.Position) == true;
        Scale = Maths.Follow(Scale, WantedScale, ref zoomSpeed, 0.25f, Clock.Delta);
    }

    private Vector2 Turn(Vector2 way) => new(way.X * ahead.Y - way.Y * ahead.X, Vector2.Dot(way, ahead));
}
