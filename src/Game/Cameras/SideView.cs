using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// From where one sees what comes from the side, with neither the own vehicle nor a house in the way: before a crossing from its corner, along
/// the street there, and elsewhere over the bumper that goes first.
/// </summary>
public static class SideView
{
    /// <summary>Metres from the nose to the end of the lane within which somebody looks at the crossing and not at the lane beside him.</summary>
    private const float before = 10;

    /// <summary>Null: there is no crossing before him.</summary>
    /// <param name="side">Degrees to the right.</param>
    public static (Vector3 Place, Quaternion Rotation)? OverCrossing(float side)
    {
        const float eyes = 2.8f, into = 0.5f; // metres, and share of the way from the lane's end to the middle
        if (GameManager.Instance is not { Vehicle: { IsAlive: true } vehicle, VehicleSize.cabBounds.Max.Z: var nose }
            || TrafficGPS.Instance?.StartGroup is not { crossing: { } crossing, points: [.., var end] })
            return null;

        var (middle, line) = (crossing.Transform.Position, end.cachedGlobalPosition);
        var ahead = vehicle.Transform.Forward;
        float way = Vector3.Dot(line - vehicle.Transform.Position, ahead) - nose;
        if (way > before || Vector3.Dot(middle - vehicle.Transform.Position, ahead) < nose || vehicle is Car { Drivetrain.IsInReverse: true })
            return null;

        var aside = vehicle.Transform.Right * MathF.Sign(side);
        var place = Vector3.Lerp(line, middle, into) + new Vector3(0, eyes, 0);
        return (place, Maths.LookAlong((StreetFrom(crossing, aside) ?? place + aside) - place));
    }

    /// <param name="vehicle">His own.</param>
    /// <param name="side">Degrees to the right.</param>
    public static (Vector3 Place, Quaternion Rotation) OverBumper(Vehicle vehicle, float side)
    {
        const float eyes = 2.2f, over = 0.5f, down = 6; // metres and degrees
        const float turn = 0.87f; // a little of the way that he goes is seen, too
        var size = GameManager.Instance!.VehicleSize.cabBounds;
        bool isBackwards = vehicle is Car { Drivetrain.IsInReverse: true };
        float end = isBackwards ? size.Min.Z - over : size.Max.Z + over;
        float yaw = vehicle.Transform.Angles.Y + side * (isBackwards ? 2 - turn : turn);
        return (vehicle.Transform.PointToWorld(new Vector3(0, eyes, end)), Maths.FromAngles(new Vector3(down, yaw, 0)));
    }

    /// <summary>What comes from behind, over the end of the last trailer.</summary>
    public static (Vector3 Place, Quaternion Rotation) OverTail(Vehicle vehicle)
    {
        const float eyes = 2.2f, down = 6; // metres and degrees
        var size = GameManager.Instance!.VehicleSize;
        var (last, end) = vehicle.Trailers is [.., var trailer]
            ? (trailer.Transform, size.trailersBounds[^1].Min.Z - size.trailersPositions[^1].Z) : (vehicle.Transform, size.cabBounds.Min.Z);
        return (last.PointToWorld(new Vector3(0, eyes, end)), Maths.FromAngles(new Vector3(down, last.Angles.Y + 180, 0)));
    }

    /// <summary>A point of the street that comes to the crossing from there; null: none does.</summary>
    private static Vector3? StreetFrom(TrafficCrossing crossing, Vector3 aside)
    {
        const float far = 35, straight = 0.6f; // metres, and the cosine up to which a street counts
        var middle = crossing.Transform.Position;
        for (var from = CrossroadSide.Bottom; from <= CrossroadSide.Left; from++)
        {
            if (crossing.IncommingGroups(from) is not [{ points: [_, ..] points }, ..])
                continue;

            int last = points.Count - 1;
            while (last > 0 && Vector3.Distance(points[last].cachedGlobalPosition, middle) < far)
                last--;

            var place = points[last].cachedGlobalPosition;
            if (Vector3.Dot(Maths.Normalized(place - middle), aside) > straight)
                return place + Vector3.UnitY;
        }

        return null;
    }
}
