using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>Places on the lanes where a car can be put.</summary>
public static class MultiplayerSpawnHelper
{
    /// <summary>Metres that must be free all round.</summary>
    private const float overlapRadius = 4;

    /// <summary>Metres that a lane with the same way ahead may be further away than one with another, and the cosine up to which it is the same.</summary>
    private const float detour = 30, sameWay = 0.8f;

    /// <summary>
    /// Puts a vehicle onto the nearest free place, if possible of a lane that goes its way, with its trailers straight behind it. Where none
    /// is free it only stands upright again.
    /// </summary>
    /// <param name="car">At rest afterwards, and in a forward gear: the way lies ahead again.</param>
    /// <param name="wanted">Near this, and looking as it does.</param>
    /// <param name="pivot">From the ground to the car's origin.</param>
    public static (Vector3 Position, Quaternion Rotation) PutOnRoad(Car car, Transform wanted, Vector3 pivot = default)
    {
        var obstacles = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic);
        var free = GetCollisionFreeSpawnPoint(
            wanted.Position, obstacles, GetSpawnPoints(), car.Rigidbody, wanted.Forward,
            point => HasRoom(car, point.cachedGlobalPosition, Maths.FromAngles(point.cachedGlobalRotation), obstacles));
        var position = MultiplayerCarController.CastAtPosition(free?.cachedGlobalPosition ?? car.Transform.Position) + pivot;
        var rotation = Maths.FromAngles(free?.cachedGlobalRotation ?? new Vector3(0, car.Transform.Angles.Y, 0));
        car.JumpTo(position, rotation, isStraight: true);
        if (car.Drivetrain is { IsInReverse: true } drive)
            drive.Shift(drive.first);

        return (position, rotation);
    }

    /// <summary>For a vehicle that has just been made: the place was chosen before anybody knew how long it is.</summary>
    public static void MakeRoom(Car car)
    {
        if (!HasRoom(car, car.Transform.Position, car.Transform.Rotation, Layers.Of(LayerNames.Vehicle, LayerNames.Traffic)))
            PutOnRoad(car, car.Transform);
    }

    /// <summary>The nearest free one; null when none is free.</summary>
    /// <param name="position">Near where.</param>
    /// <param name="selfRigidbody">Does not count as an obstacle.</param>
    /// <param name="ahead">Where the driver looks: no lane turns him round while there is another one near.</param>
    /// <param name="hasRoom">What else the place must have; null: nothing.</param>
    public static TrafficPointData? GetCollisionFreeSpawnPoint(
        Vector3 position, LayerSet mask, IEnumerable<TrafficPointData> spawnPoints, Body? selfRigidbody, Vector3? ahead = null,
        Predicate<TrafficPointData>? hasRoom = null)
    {
        var found = new Collider[1];
        var filter = new CastFilter(mask) { Except = selfRigidbody };
        return spawnPoints
            .OrderBy(point => Vector3.Distance(point.cachedGlobalPosition, position)
                + (ahead is { } wanted && Vector3.Dot(Ahead(point), wanted) < sameWay ? detour : 0))
            .FirstOrDefault(point => Casts.InBall(point.cachedGlobalPosition, overlapRadius, filter, found) == 0 && hasRoom?.Invoke(point) != false);
    }

    /// <summary>
    /// Places for players who begin at the same moment and cannot see each other's cars yet: near the first one, with the same way ahead, and
    /// far enough from each other for the longest vehicles.
    /// </summary>
    /// <param name="number">0: the first one itself.</param>
    public static TrafficPointData GetPlaceInRow(TrafficPointData first, IReadOnlyList<TrafficPointData> spawnPoints, int number)
    {
        const float apart = 16;
        var ahead = Ahead(first);
        var row = new List<TrafficPointData> { first };
        foreach (var point in spawnPoints.OrderBy(point => Vector3.DistanceSquared(point.cachedGlobalPosition, first.cachedGlobalPosition)))
        {
            if (row.Count > number)
                break;

            if (Vector3.Dot(Ahead(point), ahead) > sameWay
                && row.TrueForAll(taken => Vector3.Distance(taken.cachedGlobalPosition, point.cachedGlobalPosition) > apart))
                row.Add(point);
        }

        return row[Math.Min(number, row.Count - 1)];
    }

    /// <summary>All points of lanes for cars but their ends.</summary>
    public static List<TrafficPointData> GetSpawnPoints() =>
    [
        .. (TrafficManager.Instance?.trafficGroups ?? [])
            .Where(lane => lane.pointType == PointType.Traffic)
            .SelectMany(lane => lane.points.Skip(1).SkipLast(1))
    ];

    /// <summary>For the whole of the level's vehicle: a bus and a trailer reach out of the ball.</summary>
    private static bool HasRoom(Car car, Vector3 position, Quaternion rotation, LayerSet obstacles)
    {
        if (GameManager.Instance is not { } level || level.Vehicle != car)
            return true;

        const int most = 32; // also its own parts, which may stand there
        var size = level.VehicleSize;
        var middle = position + Vector3.Transform(size.totalBounds.Centre - size.cabPosition, rotation);
        var found = new Collider[most];
        int count = Casts.InBox(new Bounds(middle, size.totalBounds.Size), rotation, obstacles, found);
        return found.Take(count).All(part => part.Body == car.Rigidbody || car.Trailers.Any(trailer => trailer.Rigidbody == part.Body));
    }

    private static Vector3 Ahead(TrafficPointData point) => Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(point.cachedGlobalRotation));
}
