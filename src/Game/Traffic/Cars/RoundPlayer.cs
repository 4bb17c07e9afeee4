using VirovovIror.Multiplayer;

namespace VirovovIror.Traffic;

/// <summary>
/// A driver who has waited behind a player who stands in the road drives round him: where there is room on his own lane, else over the
/// next one while nobody comes there. Not past a row of cars, where he only waits like everybody. Nor before a crossing, until it is sure that
/// the player has parked there; then he waits for his turn beside him, if nobody else needs that room.
/// </summary>
internal sealed class RoundPlayer(TrafficCarBehaviour car, CarWay way)
{
    /// <summary>Seconds that the player has to stand, and while he parks or backs.</summary>
    private const float patience = 4, whileHeParks = 12;

    /// <summary>m/s; slower than that he stands. And metres within which he has not moved on.</summary>
    private const float standing = 0.25f, samePlace = 1;

    /// <summary>Metres left beside him, and beside the middle of the next lane at most.</summary>
    private const float space = 0.7f, overMiddle = 0.6f;

    /// <summary>
    /// Metres along the lane for each metre aside: on the way out, where there may be little room, and back. Whoever has more metres between
    /// his axles than a car takes so much longer.
    /// </summary>
    private const float steepest = 1.9f, back = 3, axlesOfCar = 2.8f;

    /// <summary>Metres to the stop line that stay free behind the bow, or it would wait there beside him.</summary>
    private const float beforeLine = 6;

    /// <summary>Metres that vehicles on the next lane are wide at most, and that stay free between them and the car.</summary>
    private const float widest = 2.6f, between = 0.7f;

    /// <summary>Metres in which nobody may come on the next lane, and seconds to whoever comes from behind on it.</summary>
    private const float clear = 110, fromBehind = 4;

    /// <summary>Cosine: so far the lane may bend there.</summary>
    private const float leastStraight = 0.96f;

    private float waited;

    /// <summary>Where he stood when this car went back to have room for its bow: it has waited for him already.</summary>
    private Vector3? madeRoomFor;

    /// <summary>m/s on the way round him.</summary>
    public const float Pace = 5;

    /// <summary>He could drive round him, but stands too near to turn out.</summary>
    public bool IsTooNear { get; private set; }

    public void Reset() => (waited, IsTooNear, madeRoomFor) = (0, false, null);

    public void Consider(TrafficMoment now)
    {
        if (way.Bow is { } bow)
        {
            if (bow.Along(car.CarPosition) > bow.End)
                way.Bow = null;

            return;
        }

        bool isHeld = now.IsBefore(car) && now.PlayerVelocity.Length() < standing;
        waited = isHeld ? waited + Clock.Delta : 0;
        if (IsTooNear)
            madeRoomFor = now.PlayerPlace;

        IsTooNear &= isHeld;
        bool hasRoom = isHeld && madeRoomFor is { } place && Vector3.Distance(place, now.PlayerPlace) < samePlace;
        if (!hasRoom && waited < (now.PlayerBacks || PlayerManners.IsParking(now) ? whileHeParks : patience) || car.CurrentVelocity > Pace)
            return;

        IsTooNear = false;
        way.Bow = Find(now);
        waited = 0; // if there is none, he looks again later
    }

    private WayBow? Find(TrafficMoment now)
    {
        if (TrafficManager.Instance is not { } traffic || car.Route.Count == 0 || car.Route[0].groupId >= traffic.trafficGroups.Count)
            return null;

        var lane = traffic.trafficGroups[car.Route[0].groupId];
        var him = LanePlace.Nearest(lane, now.PlayerPlace);
        var (place, next) = (him.Position, new LanePlace(lane, MathF.Min(him.Way + 1, lane.lineDistance)).Position);
        var ahead = Maths.Normalized((next - place) with { Y = 0 });
        if (ahead == Vector3.Zero)
            return null;

        var right = Vector3.Cross(Vector3.UnitY, ahead);
        var (first, last, left, rightmost) = Extent(now, place, ahead, right);
        float half = car.width / 2 + space, front = car.wheelbase / 2;
        float toLeft = left - half, toRight = rightmost + half;
        float kerb = (lane.lineWidth - car.width) / 2;
        float aside = toRight <= kerb ? toRight : toLeft;
        float nextLane = WidthToLeft(traffic, lane, place, right);
        if (aside < -kerb && -aside > nextLane + overMiddle)
            return null;

        float begin = Vector3.Dot(car.CarPosition - place, ahead) + front, outAt = first - (car.nose - front) - 0.3f;
        float gently = MathF.Max(1, car.wheelbase / axlesOfCar) * MathF.Abs(aside);
        float inAt = last + car.nose + front, end = inAt + MathF.Max(8, back * gently), toCrossing = lane.lineDistance - him.Way;
        if (end + car.nose + beforeLine > toCrossing)
        {
            // It waits for its turn beside him.
            (inAt, end) = (last + front, toCrossing);
            if (!now.IsPlayerParked || end < inAt + back * gently || aside < -kerb && -aside > nextLane - (car.width + widest) / 2 - between)
                return null;
        }

        var bow = new WayBow(place, ahead, begin, outAt, inAt, end, aside);
        if (!IsStraight(lane, him.Way, bow) || !IsFree(traffic, now, bow, isOnNextLane: aside < -kerb))
            return null;

        IsTooNear = outAt - begin < steepest * gently;
        return IsTooNear ? null : bow;
    }

    /// <summary>Of his vehicle and its trailers, in metres from the place on the lane.</summary>
    private static (float First, float Last, float Left, float Right) Extent(TrafficMoment now, Vector3 place, Vector3 ahead, Vector3 right)
    {
        var (first, last, left, rightmost) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        foreach (ref readonly var outline in now.PlayerOutlines)
        {
            var middle = new Vector3(outline.Middle.X, place.Y, outline.Middle.Y) - place;
            float along = Vector3.Dot(middle, ahead), aside = Vector3.Dot(middle, right);
            float length = outline.ReachAlong(new Vector2(ahead.X, ahead.Z)), width = outline.ReachAlong(new Vector2(right.X, right.Z));
            (first, last) = (MathF.Min(first, along - length), MathF.Max(last, along + length));
            (left, rightmost) = (MathF.Min(left, aside - width), MathF.Max(rightmost, aside + width));
        }

        return (first, last, left, rightmost);
    }

    /// <summary>Metres to the middle of the next lane of the same road on the left, whichever way it leads; 0 when there is none.</summary>
    private static float WidthToLeft(TrafficManager traffic, TrafficLineGroup lane, Vector3 place, Vector3 right)
    {
        float nearest = 0;
        foreach (var other in traffic.trafficGroups)
        {
            if (other == lane || other.Disabled || other.Transform.Parent != lane.Transform.Parent)
                continue;

            float aside = -Vector3.Dot(LanePlace.Nearest(other, place).Position - place, right);
            if (aside > 1 && (nearest == 0 || aside < nearest))
                nearest = aside;
        }

        return nearest;
    }

    private static bool IsStraight(TrafficLineGroup lane, float way, in WayBow bow)
    {
        var (from, to) = (new LanePlace(lane, MathF.Max(way + bow.Begin, 0)).Position, new LanePlace(lane, way + bow.End).Position);
        return Vector3.Dot(Maths.Normalized((bow.Place - from) with { Y = 0 }), bow.Ahead) > leastStraight &&
            Vector3.Dot(Maths.Normalized((to - bow.Place) with { Y = 0 }), bow.Ahead) > leastStraight;
    }

    /// <summary>Nobody stands where it leads, and nobody comes there.</summary>
    private bool IsFree(TrafficManager traffic, TrafficMoment now, in WayBow bow, bool isOnNextLane)
    {
        const float halfLength = 2.5f, width = 2; // of a player's car
        foreach (var other in traffic.activeTrafficCars)
        {
            if (other != car && IsInTheWay(bow, isOnNextLane, other.CarRigidbody!, other.nose, other.width))
                return false;
        }

        foreach (var player in MultiplayerModule.cars)
        {
            if (player.Alive()?.Object.Get<Body>() is { Touches: true } body && body != now.PlayerBody
                && IsInTheWay(bow, isOnNextLane, body, halfLength, width))
            {
                return false;
            }
        }

        return true;
    }

    private bool IsInTheWay(in WayBow bow, bool isOnNextLane, Body other, float nose, float width)
    {
        const float ownLane = 1.8f;
        float along = bow.Along(other.Position), aside = Vector3.Dot(other.Position - bow.Place, Vector3.Cross(Vector3.UnitY, bow.Ahead));
        float speed = Vector3.Dot(other.Velocity, bow.Ahead);
        if (MathF.Abs(aside) < ownLane)
            return along > 0 && along < bow.End + nose + car.nose + 2 && speed < Pace; // he waits in a row

        if (!isOnNextLane || MathF.Abs(aside - bow.Aside) > (car.width + width) / 2 + between)
            return false;

        float from = bow.Begin - car.nose - nose - MathF.Max(speed, 0) * fromBehind;
        float to = bow.End + (Vector3.Dot(Vector3.Transform(Vector3.UnitZ, other.Rotation), bow.Ahead) < 0 ? clear : nose);
        return along > from && along < to;
    }
}
