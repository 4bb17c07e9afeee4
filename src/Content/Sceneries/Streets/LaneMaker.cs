using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>Lays lanes along the roads and joins them at the nodes.</summary>
internal sealed class LaneMaker(IReadOnlyList<Road> roads, IReadOnlyList<Crossing> crossings)
{
    /// <summary>Cars brake on the last piece of a lane, so it has a length of its own.</summary>
    private const float LastPiece = 20;

    private const float LongestPiece = 22, LongestInBend = 10;

    private readonly List<Lane> lanes = [];
    private readonly List<LanePoint[]> points = [];

    /// <summary>Indexes of the lanes that leave a node.</summary>
    private readonly Dictionary<Node, List<int>> leaving = [];

    public LaneNet Make()
    {
        for (int i = 0; i < roads.Count; i++)
        {
            for (int k = 0; k < roads[i].Form.Forward; k++)
                AddLane(i, backward: false, k);
            for (int k = 0; k < roads[i].Form.Backward; k++)
                AddLane(i, backward: true, k);
        }

        var links = Enumerable.Range(0, lanes.Count).Select(LinksOf).ToList();
        return new LaneNet(lanes, points, links);
    }

    private void AddLane(int index, bool backward, int number)
    {
        var road = roads[index];
        var (start, end) = backward ? (road.To, road.From) : (road.From, road.To);
        int outSide = SideOf(start, road, isEnd: backward), inSide = SideOf(end, road, isEnd: !backward);
        var crossing = end.Crossing < 0 ? null : crossings[end.Crossing];
        lanes.Add(new Lane
        {
            Name = $"{road.Name}.{(backward ? 'B' : 'F')}{number}",
            Kind = LaneKind.Traffic,
            Road = index,
            Backward = backward,
            Number = number,
            Crossing = end.Crossing,
            InSide = crossing == null ? 2 : inSide,
            OutSide = start.Crossing < 0 ? 0
                : outSide,
            StopSign = crossing is { HasLights: false } && !GoesFirst(end, inSide),
            Limit = road.Form.Limit,
            Width = road.Form.LaneWidth
        });
        points.Add(PointsAlong(road, backward, road.Form.OffsetOf(backward, number)));

        int lane = lanes.Count - 1;
        crossing?.Incoming[inSide].Add(lane);
        if (start.Crossing >= 0)
            crossings[start.Crossing].Outgoing[outSide].Add(lane);
        if (!leaving.TryGetValue(start, out var list))
            leaving[start] = list = [];
        list.Add(lane);
    }

    private static LanePoint[] PointsAlong(Road road, bool backward, float offset)
    {
        float length = road.End - road.Begin, rest = length - LastPiece;
        int pieces = Math.Max(1, (int)MathF.Ceiling(rest / (road.Line.IsCurved ? LongestInBend : LongestPiece)));
        var points = new LanePoint[pieces + 2];
        for (int i = 0; i < points.Length; i++)
        {
            float driven = i <= pieces ? rest * i / pieces : length;
            float distance = backward ? road.End - driven : road.Begin + driven;
            var direction = road.Line.Direction(distance);
            points[i] = new LanePoint(road.Place(distance, offset), Bearings.Of(backward ? -direction : direction), 0);
            if (i == 0)
                continue;

            // A straight line of that length would cut the corner of a bend.
            var control = i > pieces && road.Line.IsCurved ? Meeting(points[i - 1], points[i]) : null;
            points[i] = points[i] with { Control = control, FromPrevious = Length(points[i - 1].At, points[i].At, control) };
        }

        return points;
    }

    /// <summary>A road that ends gives way to one that goes on; then fewer lanes give way to more, then the later road.</summary>
    private static bool GoesFirst(Node node, int side)
    {
        var own = Rank(side & 1);
        var other = Rank(~side & 1);
        return own.CompareTo(other) < 0;

        (int Ends, int Lanes, int First) Rank(int axis)
        {
            var arms = node.Arms.Where(arm => (arm.Side & 1) == axis).ToList();
            return (arms.Count < 2 ? 1 : 0, -arms.Max(arm => arm.Road.Form.Forward), arms.Min(arm => arm.Road.Number));
        }
    }

    private static int SideOf(Node node, Road road, bool isEnd) =>
        node.Arms.Find(arm => arm.Road == road && arm.AtStart != isEnd)!.Side;

    private List<LaneLink> LinksOf(int from)
    {
        var lane = lanes[from];
        var road = roads[lane.Road];
        var node = lane.Backward ? road.From : road.To;
        int count = lane.Backward ? road.Form.Backward : road.Form.Forward;
        var links = new List<LaneLink>();
        foreach (int to in leaving[node])
        {
            if (lanes[to].Road != lane.Road && TurnTo(node, lane, count, lanes[to]) is { } turn)
                links.Add(Link(from, to, turn));
        }

        return links;
    }

    /// <summary>
    /// Right only from the kerb lane, left only from the innermost one. Null: not from this lane into that one.
    /// </summary>
    private Direction? TurnTo(Node node, in Lane from, int count, in Lane to)
    {
        var form = roads[to.Road].Form;
        int exits = to.Backward ? form.Backward : form.Forward;
        // Where the road goes on with fewer lanes, the surplus ones join the last.
        bool isAhead = to.Number == Math.Min(from.Number, exits - 1);
        if (node.Crossing < 0)
            return isAhead ? Direction.Straight : null;

        return (to.OutSide - from.InSide & 3) switch
        {
            1 when from.Number == 0 && to.Number == 0 => Direction.Right,
            2 when isAhead => Direction.Straight,
            3 when from.Number == count - 1 && to.Number == exits - 1 => Direction.Left,
            _ => null
        };
    }

    private LaneLink Link(int from, int to, Direction turn)
    {
        var (start, end) = (points[from][^1], points[to][0]);
        var control = Meeting(start, end);
        return new LaneLink(to, turn, control == null ? TransitionType.Line : TransitionType.CurveBezier2,
            control ?? (start.At + end.At) / 2, Length(start.At, end.At, control));
    }

    private static float Length(Vector3 start, Vector3 end, Vector3? control) =>
        control is { } bend ? TrafficUtils.Bezier2Length(start, end, bend, 0.02f) : Vector3.Distance(start, end);

    /// <summary>Where the line out of one point meets the line into the other. Null when both are nearly one line.</summary>
    private static Vector3? Meeting(in LanePoint start, in LanePoint end)
    {
        var (from, to) = (Heading(start.Yaw), Heading(end.Yaw));
        var way = new Vector2(end.At.X - start.At.X, end.At.Z - start.At.Z);
        float turn = Cross(from, to);
        if (MathF.Abs(Cross(from, way)) < 0.5f && MathF.Abs(turn) < 0.1f || MathF.Abs(turn) < 0.01f)
            return null;

        float ahead = Cross(way, to) / turn, behind = Cross(from, way) / turn;
        return ahead > 0 && behind > 0 ? start.At + new Vector3(from.X, 0, from.Y) * ahead : null;

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    private static Vector2 Heading(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
        return new Vector2(sin, cos);
    }
}
