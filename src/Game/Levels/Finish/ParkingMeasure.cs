using VirovovIror.Gameplay;

namespace VirovovIror.Levels;

/// <summary>
/// How well the player's vehicle stands in a marked place, 0 to 1. Half of it needs the right direction. Distances count on the
/// ground; those of the trailers count by their mean, on top of the vehicle's own.
/// </summary>
/// <param name="MaxRewardedDistance">Metres in all at which nothing is left.</param>
/// <param name="MaxApproachAngle">Degrees in all at which the direction earns nothing more; null: it does not count.</param>
internal readonly record struct ParkingMeasure(float MaxRewardedDistance, float? MaxApproachAngle)
{
    /// <summary>Directions that are nearly right count in full.</summary>
    private const float angleGift = 0.05f;

    /// <param name="level">Has the vehicle.</param>
    /// <param name="place">Marked for this vehicle; 0 when it is not marked yet.</param>
    public float Of(GameManager level, VehicleMarker? place)
    {
        if (level.Vehicle.Alive() is not { } vehicle || place is not { cabOutline: { } cab })
            return 0;

        float distance = Distance(vehicle.Transform, cab.Transform);
        float angle = Maths.Angle(vehicle.Transform.Forward, cab.Transform.Forward);
        int trailers = Math.Min(level.Trailers?.Length ?? 0, place.trailerOutlines.Length);
        for (int index = 0; index < trailers; index++)
        {
            var (trailer, outline) = (level.Trailers![index].Transform, place.trailerOutlines[index].Transform);
            distance += Distance(trailer, outline) / trailers;
            angle += Maths.Angle(trailer.Forward, outline.Forward) / trailers;
        }

        return Of(distance, angle);
    }

    /// <param name="distance">Metres in all.</param>
    /// <param name="angle">Degrees in all.</param>
    public float Of(float distance, float angle)
    {
        float near = Math.Clamp(1 - distance / MaxRewardedDistance, 0, 1);
        return MaxApproachAngle is { } most
            ? near * (1 + Math.Clamp(1 - angle / most + angleGift, 0, 1)) / 2
            : near;
    }

    private static float Distance(Transform part, Transform target)
    {
        var way = part.Position - target.Position;
        return new Vector2(way.X, way.Z).Length();
    }
}
