using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>
/// Lays two walking lines along each pavement, one for each direction, and leads them round corners and over crosswalks.
/// </summary>
internal sealed class WalkMaker(IReadOnlyList<Node> nodes, IReadOnlyList<Road> roads)
{
    /// <summary>Metres from the kerb. People who meet need more than 2.2 between them.</summary>
    private const float NearKerb = 1.2f, FarFromKerb = 3.4f;

    /// <summary>Middle and far edge of a crosswalk, from where the lanes end.</summary>
    private const float Crosswalk = 3.25f, CrosswalkEnd = 5;

    private const float PointDistance = 15;

    private readonly List<Lane> lanes = [];
    private readonly List<LanePoint[]> points = [];
    private readonly List<List<LaneLink>> links = [];
    private readonly Dictionary<string, int> byName = [];

    public LaneNet Make()
    {
        for (int i = 0; i < roads.Count; i++)
        {
            if (roads[i].Form.Pavement <= 0)
                continue;

            foreach (bool left in (ReadOnlySpan<bool>)[false, true])
            {
                AddAlong(i, left, number: 0);
                AddAlong(i, left, number: 1);
            }
        }

        var gaps = nodes.SelectMany(GapsOf).ToList();
        foreach (var gap in gaps)
            AddCorners(gap);
        foreach (var gap in gaps)
            Join(gap);

        return new LaneNet(lanes, points, links);
    }

    /// <summary>Line 0 goes with the cars beside it, line 1 against them.</summary>
    private void AddAlong(int index, bool left, int number)
    {
        var road = roads[index];
        bool backward = left != (number == 1);
        float offset = road.HalfWidth + road.Extra(left) + (number == 0 ? NearKerb : FarFromKerb);
        float begin = road.Begin + CrosswalkEnd, length = road.End - CrosswalkEnd - begin;
        int pieces = Math.Max(2, (int)MathF.Round(length / PointDistance));
        var places = new Vector3[pieces + 1];
        for (int i = 0; i <= pieces; i++)
            places[i] = OnPavement(road.Place(begin + length * (backward ? pieces - i : i) / pieces, left ? -offset : offset));

        var node = backward ? road.From : road.To;
        var other = road.Other(node);
        Add(new Lane
        {
            Name = $"{road.Name}.{(left ? 'L' : 'R')}{number}",
            Kind = LaneKind.Pavement,
            Road = index,
            Backward = backward,
            Number = number,
            Crossing = node.Crossing,
            InSide = SideOf(node, road),
            OutSide = SideOf(other, road)
        }, places);
    }

    private static int SideOf(Node node, Road road) => node.Arms.Find(arm => arm.Road == road)!.Side;

    private static IEnumerable<Gap> GapsOf(Node node) =>
        node.Arms.Count < 2 ? [] : node.Arms.Select((arm, i) => new Gap(node, arm, node.Arms[(i + 1) % node.Arms.Count]));

    /// <summary>From the crosswalk over one arm to the one over the other, both ways.</summary>
    private void AddCorners(Gap gap)
    {
        if (gap.Node.Arms.All(arm => arm.Road.Form.Pavement <= 0))
            return;

        AddCorner(gap, towards: gap.First, from: gap.Second);
        AddCorner(gap, towards: gap.Second, from: gap.First);
    }

    private void AddCorner(Gap gap, Arm towards, Arm from)
    {
        if (towards.Road.Form.Pavement <= 0)
            return;

        // Beside a road without pavement there is only the way from the own pavement to the crosswalk.
        var start = from.Road.Form.Pavement > 0 ? gap.Place(from, Crosswalk, NearKerb)
            : gap.Place(towards, Crosswalk, FarFromKerb);
        bool isBend = gap.Node.Crossing < 0;
        Add(new Lane
        {
            Name = gap.Corner(towards),
            Kind = isBend ? LaneKind.Pavement : LaneKind.Corner,
            Road = -1,
            Crossing = gap.Node.Crossing,
            // People may walk while the cars that they would stop have red: the lights are those of the next side.
            InSide = towards.Side + 3 & 3,
            OutSide = from.Side + 3 & 3
        }, isBend ? Round(start, -from.Out, gap.Place(towards, Crosswalk, NearKerb), towards.Out)
            : [OnPavement(start), OnPavement(gap.Place(towards, Crosswalk, NearKerb))]);
    }

    /// <summary>With the kerb round a bend.</summary>
    private static Vector3[] Round(Vector3 start, Vector2 ahead, Vector3 end, Vector2 leaving)
    {
        const int parts = 5;
        const float widest = 17.5f; // metres; a longer arc would lead over the kerb on the outside of the bend
        Vector2 first = new(start.X, start.Z), way = new Vector2(end.X, end.Z) - first;
        float turn = ahead.X * leaving.Y - ahead.Y * leaving.X;
        if (MathF.Abs(turn) < Arc.LeastTurn)
            return [OnPavement(start), OnPavement(end)];

        float toCorner = (way.X * leaving.Y - way.Y * leaving.X) / turn;
        var arc = new Arc(first + ahead * toCorner, ahead, leaving, MathF.Min(toCorner - Crosswalk, widest));
        var places = new Vector3[parts + 3];
        (places[0], places[^1]) = (OnPavement(start), OnPavement(end));
        for (int i = 0; i <= parts; i++)
        {
            var at = arc.At((float)i / parts);
            places[i + 1] = OnPavement(new Vector3(at.X, start.Y, at.Y));
        }

        return places;
    }

    private void Join(Gap gap)
    {
        foreach (var arm in (ReadOnlySpan<Arm>)[gap.First, gap.Second])
        {
            if (arm.Road.Form.Pavement <= 0)
                continue;

            Link(gap.Along(arm) + (arm == gap.First ? 1 : 0), Entry(gap, arm));
            Link(gap.Corner(arm), Leaving(gap, arm));
            var other = arm == gap.First ? gap.Second : gap.First;
            if (gap.Node.Crossing < 0)
                continue;

            if (other.Road.Form.Pavement > 0)
                Link(gap.Corner(arm), Leaving(gap, other));
            Link(gap.Corner(arm), Entry(gap.Beyond(arm), arm));
        }
    }

    private static string Leaving(Gap gap, Arm arm) => gap.Along(arm) + (arm == gap.First ? 0 : 1);

    /// <summary>The corner piece that begins at this arm.</summary>
    private static string Entry(Gap gap, Arm arm)
    {
        var other = arm == gap.First ? gap.Second : gap.First;
        return gap.Corner(other.Road.Form.Pavement > 0 ? other : arm);
    }

    private void Link(string from, string to)
    {
        int start = byName[from], end = byName[to];
        var (leaves, enters) = (points[start][^1].At, points[end][0].At);
        links[start].Add(new LaneLink(end, Direction.Straight, TransitionType.Line, (leaves + enters) / 2,
            Vector3.Distance(leaves, enters)));
    }

    private void Add(in Lane lane, ReadOnlySpan<Vector3> places)
    {
        var way = new LanePoint[places.Length];
        for (int i = 0; i < way.Length; i++)
        {
            float yaw = Bearings.Of(i > 0 ? places[i] - places[i - 1] : places[1] - places[0]);
            way[i] = new LanePoint(places[i], yaw, i == 0 ? 0 : Vector3.Distance(places[i - 1], places[i]));
        }

        byName.Add(lane.Name, lanes.Count);
        lanes.Add(lane);
        points.Add(way);
        links.Add([]);
    }

    private static Vector3 OnPavement(Vector3 place) => place + new Vector3(0, Kerb.Height, 0);

    /// <summary>The corner between two neighbouring arms of a node, clockwise.</summary>
    private sealed record Gap(Node Node, Arm First, Arm Second)
    {
        public string Corner(Arm towards) => $"{Node.Id}.{towards.Side}{(towards == First ? 'R' : 'L')}";

        /// <summary>
        /// The pavement along the arm on this side. Looking away from the node, the first arm has the corner on its right.
        /// </summary>
        public string Along(Arm arm) => $"{arm.Road.Name}.{(arm == First != arm.AtStart ? 'L' : 'R')}";

        public Vector3 Place(Arm arm, float beyondLanes, float fromKerb)
        {
            bool isFirst = arm == First;
            float aside = arm.Road.HalfWidth + arm.Road.Extra(left: isFirst != arm.AtStart) + fromKerb;
            var at = arm.At(Node.Reach + beyondLanes, isFirst ? aside : -aside);
            return new Vector3(at.X, Node.Height, at.Y);
        }

        /// <summary>The corner on the other side of the arm.</summary>
        public Gap Beyond(Arm arm)
        {
            int index = Node.Arms.IndexOf(arm), count = Node.Arms.Count;
            return arm == First ? new Gap(Node, Node.Arms[(index + count - 1) % count], arm)
                : new Gap(Node, arm, Node.Arms[(index + 1) % count]);
        }
    }
}
