namespace VirovovIror.Traffic;

/// <summary>
/// The player's way as one line in the world, from where he was when it was laid to where it ends. Places on it are told in
/// metres from its start. Arrows, the ribbon of the map and the distances of the turns come from it.
/// </summary>
public sealed class GuideLine
{
    /// <summary>Metres between two points of a bend.</summary>
    private const float bendStep = 1.5f;

    // Metres: a change of lane begins so far ahead of the driver, and takes so long.
    private const float changeLead = 8;
    private const float changeLength = 26;

    private readonly List<Vector3> places = [];
    private readonly List<float> ways = [];
    private readonly List<GuideTurn> turns = [];
    private readonly List<(float Way, float Length, float Side)> bends = [];

    /// <summary>Its corners, at least two; or none when there is no way.</summary>
    public IReadOnlyList<Vector3> Places => places;

    /// <summary>Of each corner, in metres from the start.</summary>
    public IReadOnlyList<float> Ways => ways;

    /// <summary>In order of driving.</summary>
    public IReadOnlyList<GuideTurn> Turns => turns;

    public float Length => ways.Count > 0 ? ways[^1] : 0;

    public bool IsEmpty => places.Count < 2;

    public void Clear()
    {
        places.Clear();
        ways.Clear();
        turns.Clear();
        bends.Clear();
    }

    /// <summary>Lays it anew along these lanes.</summary>
    /// <param name="lanes">One leads to the next, or lies beside it.</param>
    /// <param name="start">Metres from the start of the first lane.</param>
    /// <param name="end">Metres from the start of the last lane; before the start of the way: it stays empty.</param>
    /// <param name="entry">Null: it ends on the road.</param>
    /// <param name="turn">Metres from the start of the first lane to where the way turns round. Null: it doesn't before a crossing.</param>
    public void Lay(IReadOnlyList<TrafficLineGroup> lanes, float start, float end, GuideEntry? entry, float? turn = null)
    {
        Clear();
        if (lanes.Count == 0 || lanes.Count == 1 && end <= start)
            return;

        float way = start;
        for (int i = 0; i < lanes.Count - 1; i++)
        {
            var (lane, next) = (lanes[i], lanes[i + 1]);
            if (TrafficUtils.IsNeighbor(lane, next))
            {
                way = ChangeLane(lane, next, way, i + 2 == lanes.Count ? end : next.lineDistance);
                continue;
            }

            if (i == 0 && turn is { } there)
            {
                AddLane(lane, way, there);
                way = LanePlace.Nearest(next, new LanePlace(lane, there).Position).Way;
                TurnRound(lane, there, next, way);
                continue;
            }

            AddLane(lane, way, float.PositiveInfinity);
            way = 0;
            if (lane.ConnectionTo(next) is { } connection)
                AddJunction(lane, next, connection);
            else if (lane.WayBack == next)
                TurnRound(lane, lane.lineDistance, next, 0);
        }

        AddLane(lanes[^1], way, end);
        if (entry is { } yard)
            TurnOff(yard);

        turns.Add(new GuideTurn(Length + (entry?.Rest ?? 0), Direction.None));
    }

    public Vector3 At(float way)
    {
        int corner = CornerAfter(way);
        float from = ways[corner - 1], length = ways[corner] - from;
        return Vector3.Lerp(places[corner - 1], places[corner], Math.Clamp((way - from) / length, 0, 1));
    }

    /// <summary>Length 1, without slope.</summary>
    public Vector3 DirectionAt(float way)
    {
        int corner = CornerAfter(way);
        return Maths.Normalized((places[corner] - places[corner - 1]) with { Y = 0 });
    }

    /// <summary>How far one is in a turn: 1 in the middle of a right one, -1 of a left one, 0 where it goes straight on.</summary>
    public float TurnAt(float way)
    {
        for (int i = 0; i < bends.Count; i++)
        {
            var (start, length, side) = bends[i];
            if (way > start && way < start + length)
                return side * (1 - MathF.Abs(2 * (way - start) / length - 1));
        }

        return 0;
    }

    /// <summary>The place on the line that is nearest to somebody, looked for within some metres of where he was.</summary>
    public float Nearest(Vector3 place, float from, float to)
    {
        float best = float.PositiveInfinity, bestWay = Math.Clamp(from, 0, Length);
        for (int i = 1; i < places.Count && ways[i - 1] <= to; i++)
        {
            if (ways[i] < from)
                continue;

            float share = LanePlace.ShareOf(places[i - 1], places[i], place);
            float distance = Vector3.DistanceSquared(Vector3.Lerp(places[i - 1], places[i], share), place);
            if (distance < best)
                (best, bestWay) = (distance, ways[i - 1] + share * (ways[i] - ways[i - 1]));
        }

        return bestWay;
    }

    /// <summary>Index of the first corner behind that place.</summary>
    public int CornerAfter(float way)
    {
        int corner = ways.BinarySearch(way);
        return Math.Clamp(corner < 0 ? ~corner : corner, 1, ways.Count - 1);
    }

    private void AddLane(TrafficLineGroup lane, float from, float to)
    {
        if (to <= from)
            return;

        Add(new LanePlace(lane, from).Position);
        float way = 0;
        for (int i = 1; i < lane.points.Count && way < to; i++)
        {
            var (last, next) = (lane.points[i - 1], lane.points[i]);
            float length = next.transitionLength;
            if (way + length > from)
            {
                Vector3? control = next.transitionType == TransitionType.Line ? null : next.curvePoint1;
                AddBend(last.cachedGlobalPosition, next.cachedGlobalPosition, control, length, from - way, to - way);
            }

            way += length;
        }
    }

    private void AddJunction(TrafficLineGroup lane, TrafficLineGroup next, GroupConnection connection)
    {
        if (lane.crossing != null)
            turns.Add(new GuideTurn(Length, connection.direction, next.street));

        Vector3? control = connection.transitionType == TransitionType.Line
            ? null : lane.Transform.Position + connection.curvePoint;
        float length = connection.transitionLength;
        if (connection.direction is Direction.Left or Direction.Right)
            bends.Add((Length, length, connection.direction == Direction.Left ? -1 : 1));

        AddBend(lane.points[^1].cachedGlobalPosition, next.points[0].cachedGlobalPosition, control, length, 0, length);
    }

    /// <summary>Some metres ahead, and back on the other side of the road.</summary>
    private void TurnRound(TrafficLineGroup lane, float way, TrafficLineGroup next, float nextWay)
    {
        const float depth = 7;
        var (start, end) = (new LanePlace(lane, way).Position, new LanePlace(next, nextWay).Position);
        var ahead = depth * Maths.Normalized(start - new LanePlace(lane, way - 1).Position);
        float length = depth + Vector3.Distance(start, end) / 2;
        turns.Add(new GuideTurn(Length, Direction.Back, next.street));
        bends.Add((Length, 2 * length, -1));
        AddBend(start, (start + end) / 2 + ahead, start + ahead, length, 0, length);
        AddBend((start + end) / 2 + ahead, end, end + ahead, length, 0, length);
    }

    /// <param name="control">Null: a straight line.</param>
    /// <param name="begin">Metres of it that are left out.</param>
    /// <param name="end">Metres after which it is left.</param>
    private void AddBend(Vector3 from, Vector3 to, Vector3? control, float length, float begin, float end)
    {
        int steps = control == null ? 1 : Math.Max(1, (int)(length / bendStep));
        for (int i = 1; i <= steps; i++)
        {
            float share = (float)i / steps;
            if (length * share <= begin)
                continue;

            share = Math.Min(share, end / length);
            Add(control is { } corner ? TrafficUtils.Bezier2(from, to, corner, share) : Vector3.Lerp(from, to, share));
            if (length * share >= end)
                return;
        }
    }

    /// <summary>Leads softly over to the lane beside. Returns the place on that lane where it arrives.</summary>
    private float ChangeLane(TrafficLineGroup from, TrafficLineGroup to, float way, float end)
    {
        // Side lanes begin and end beside each other, but in a bend one of them is longer.
        float scale = to.lineDistance / from.lineDistance, left = Math.Min(from.lineDistance, end / scale) - way;
        if (left <= 0)
            return way * scale;

        // One turns, or turns in, only from that lane, so at least half of the way lies there.
        float first = way + Math.Min(changeLead, left / 6), last = Math.Min(first + changeLength, way + left / 2);
        AddLane(from, way, first);
        int steps = (int)MathF.Ceiling((last - first) / (2 * bendStep));
        for (int i = 1; i <= steps; i++)
        {
            float share = (float)i / steps, at = first + (last - first) * share;
            Add(Vector3.Lerp(new LanePlace(from, at).Position, new LanePlace(to, at * scale).Position, share * share * (3 - 2 * share)));
        }

        return last * scale;
    }

    /// <summary>From the last metres of the way into an entry beside the road.</summary>
    private void TurnOff(in GuideEntry entry)
    {
        const float bend = 7;
        if (IsEmpty)
            return;

        var on = entry.Swing * DirectionAt(Length);
        Vector3 corner = places[^1] + on, inside = entry.Inside + on;
        float begin = Math.Max(Length - bend, 0);
        var start = At(begin);
        while (ways.Count > 0 && ways[^1] >= begin)
        {
            places.RemoveAt(places.Count - 1);
            ways.RemoveAt(ways.Count - 1);
        }

        Add(start);
        float length = Vector3.Distance(start, corner) + Vector3.Distance(corner, inside);
        var (along, inwards) = (corner - start, inside - corner);
        bool isRight = along.Z * inwards.X > along.X * inwards.Z;
        turns.Add(new GuideTurn(Length, isRight ? Direction.Right : Direction.Left, entry.Name, LeavesRoad: true));
        bends.Add((Length, length, isRight ? 1 : -1));
        AddBend(start, inside, corner, length, 0, length);
    }

    private void Add(Vector3 place)
    {
        const float leastWay = 0.05f; // two corners at one place have no direction
        float way = places.Count > 0 ? Vector3.Distance(places[^1], place) : 0;
        if (places.Count > 0 && way < leastWay)
            return;

        ways.Add(Length + way);
        places.Add(place);
    }
}
