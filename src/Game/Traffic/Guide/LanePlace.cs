namespace VirovovIror.Traffic;

/// <summary>A place on a lane, in metres from its start.</summary>
internal readonly record struct LanePlace(TrafficLineGroup Lane, float Way)
{
    /// <summary>In the world.</summary>
    public Vector3 Position
    {
        get
        {
            var points = Lane.points;
            float left = Way;
            for (int i = 1; i < points.Count; i++)
            {
                var (last, next) = (points[i - 1], points[i]);
                if (left > next.transitionLength && i + 1 < points.Count)
                {
                    left -= next.transitionLength;
                    continue;
                }

                return new WayPiece(last, next).At(Math.Clamp(left / next.transitionLength, 0, 1));
            }

            return points[0].cachedGlobalPosition;
        }
    }

    /// <summary>The place on this lane that is nearest to one beside it.</summary>
    public static LanePlace Nearest(TrafficLineGroup lane, Vector3 place)
    {
        float best = float.PositiveInfinity, bestWay = 0, way = 0;
        for (int i = 1; i < lane.points.Count; i++)
        {
            float length = lane.points[i].transitionLength;
            var (from, to) = (lane.points[i - 1].cachedGlobalPosition, lane.points[i].cachedGlobalPosition);
            float share = ShareOf(from, to, place), distance = Vector3.DistanceSquared(Vector3.Lerp(from, to, share), place);
            if (distance < best)
                (best, bestWay) = (distance, way + share * length);

            way += length;
        }

        return new LanePlace(lane, bestWay);
    }

    /// <summary>How much of a line lies before the point of it that is nearest to a place; 0 to 1.</summary>
    public static float ShareOf(Vector3 from, Vector3 to, Vector3 place)
    {
        var way = to - from;
        float length = way.LengthSquared();
        return length > 0 ? Math.Clamp(Vector3.Dot(place - from, way) / length, 0, 1) : 0;
    }

    /// <summary>This lane, or one beside it.</summary>
    public bool IsOnRoadOf(TrafficLineGroup lane) => lane == Lane || TrafficUtils.IsNeighbor(lane, Lane);
}
