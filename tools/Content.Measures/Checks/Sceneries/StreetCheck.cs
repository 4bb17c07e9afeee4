/*
 * Reads a finished street net and gathers sentences about lanes, their links, crossings,
 * reachability, points and slopes. Run joins the checks; CheckLane hands each outgoing link to
 * CheckLink, while CheckReach and CheckPoints serve both the net of lanes and the net of walks.
 * Links and crossings refer to lanes by their index in the net, and the checks compare these
 * indices. The checks share no changing state, so their order only decides the order of the
 * sentences.
 */
using Kerbline.Content.Sceneries.Streets;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Checks;

/// <summary>
/// Finds what traffic, people and guide would trip over. Every problem is one sentence; none means that the streets are sound.
/// </summary>
public static class StreetCheck
{
    /// <summary>Shown limits: others have no name in miles.</summary>
    private static readonly float[] signs = [10, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100];

    /// <summary>
    /// The slope is rise over distance, so 0.06 is 6 m in 100 m.
    /// </summary>
    private const float SteepestSlope = 0.06f, NearestOncoming = 4.5f;

    public static IEnumerable<string> Run(StreetNet streets) =>
    [
        .. Enumerable.Range(0, streets.Lanes.Lanes.Length).SelectMany(lane => CheckLane(streets, lane)),
        .. streets.Crossings.SelectMany(crossing => CheckCrossing(streets, crossing)),
        .. CheckReach(streets.Lanes, "lane"),
        .. CheckReach(streets.Walks, "pavement"),
        .. CheckPoints(streets.Lanes),
        .. CheckPoints(streets.Walks),
        .. streets.Roads.SelectMany(CheckRoad)
    ];

    private static List<string> CheckLane(StreetNet streets, int index)
    {
        var problems = new List<string>();
        var lane = streets.Lanes.Lanes[index];
        var points = streets.Lanes.PointsOf(index);
        if (points.Length < 3) problems.Add($"{lane.Name} has only {points.Length} points.");
        // Needs at least one point. A lane with one or two is reported above, and the other tests
        // still run.
        float last = points[^1].FromPrevious;
        if (last is < 18 or > 22) problems.Add($"The last piece of {lane.Name} is {last:0.0} m long.");
        if (lane.Length < 45) problems.Add($"{lane.Name} is only {lane.Length:0} m long.");
        if (!signs.Contains(lane.Limit)) problems.Add($"There is no sign for the limit of {lane.Name}, {lane.Limit}.");
        // A negative crossing means that the lane ends at none, so there is no side whose list
        // could hold it.
        if (lane.Crossing >= 0)
        {
            var incoming = streets.Crossings[lane.Crossing].Incoming;
            // The first count wants the lane once on its own side, the second once over all sides.
            // Together they also find a lane that stands on a second side.
            if (incoming[lane.InSide].Count(item => item == index) != 1
                || incoming.Sum(side => side.Count(item => item == index)) != 1)
                problems.Add($"{lane.Name} is not once in the list of its own side.");
        }

        foreach (var link in streets.Lanes.LinksOf(index))
            problems.AddRange(CheckLink(streets, lane, points[^1], link));

        return problems;
    }

    /// <summary>Geometry and side numbers have to name the same turn.</summary>
    private static IEnumerable<string> CheckLink(StreetNet streets, Lane from, LanePoint end, LaneLink link)
    {
        var to = streets.Lanes.Lanes[link.To];
        if (link.Length <= 0)
            yield return $"The way from {from.Name} to {to.Name} has no length.";
        // Without a crossing there are no sides to compare, so only the length is tested.
        if (from.Crossing < 0)
            yield break;

        // The difference is taken first, then brought into 0 to 3, as the four sides form a ring.
        // From side 3 to side 0 it is -3 & 3 = 1, a right turn.
        int turn = to.OutSide - from.InSide & 3;
        // Does not stop here: 0 fits none of the turns below, so such a link gets a second
        // sentence too.
        if (turn == 0)
            yield return $"{from.Name} leads back to its own side.";

        // The wrap matters where the yaw passes north. From 350 to 80 degrees the plain difference
        // is -270, which would count as left although the road turns right by 90.
        float degrees = Bearings.Wrap(streets.Lanes.PointsOf(link.To)[0].Yaw - end.Yaw);
        var seen = degrees > 45 ? Direction.Right : degrees < -45 ? Direction.Left : Direction.Straight;
        if (seen != link.Turn || turn != link.Turn switch { Direction.Right => 1, Direction.Straight => 2, _ => 3 })
            yield return $"From {from.Name} to {to.Name} the road turns by {degrees:0} degrees, but the sides say {link.Turn}.";
    }

    private static IEnumerable<string> CheckCrossing(StreetNet streets, Crossing crossing)
    {
        foreach (var lanes in crossing.Incoming)
        {
            for (int i = 0; i < lanes.Count; i++)
            {
                // The place in the list has to equal the lane's own number, starting with 0.
                if (streets.Lanes.Lanes[lanes[i]].Number != i)
                    yield return $"The lanes that come to node {crossing.Node.Id} are not numbered from the kerb.";
            }
        }
    }

    private static List<string> CheckReach(LaneNet net, string kind)
    {
        var problems = new List<string>();
        // The net lists only where a lane leads. This holds the reverse, the lanes that lead into
        // each one, for the second flood.
        var back = new List<int>[net.Lanes.Length];
        for (int i = 0; i < back.Length; i++) back[i] = [];
        for (int i = 0; i < back.Length; i++)
        {
            if (net.Lanes[i].Links == 0) problems.Add($"The {kind} {net.Lanes[i].Name} leads nowhere.");
            foreach (var link in net.LinksOf(i)) back[link.To].Add(i);
        }

        // Two floods from lane 0 are enough: if it reaches every lane and every lane reaches it,
        // there is a way between any two by way of lane 0.
        var ahead = Flood(lane => net.LinksOf(lane).ToArray().Select(link => link.To));
        var behind = Flood(lane => back[lane]);
        for (int i = 0; i < back.Length; i++)
        {
            if (!ahead[i]) problems.Add($"From {net.Lanes[0].Name} no way leads to the {kind} {net.Lanes[i].Name}.");
            if (!behind[i]) problems.Add($"From the {kind} {net.Lanes[i].Name} no way leads to {net.Lanes[0].Name}.");
        }

        return problems;

        bool[] Flood(Func<int, IEnumerable<int>> next)
        {
            var seen = new bool[back.Length];
            // A net without lanes has no lane 0, so the flood starts with nothing and returns an
            // empty array.
            var open = new Stack<int>(seen.Length > 0 ? [0] : []);
            while (open.TryPop(out int lane))
            {
                // A lane can be pushed several times before it is taken, so the test belongs here.
                // It also ends the flood in loops.
                if (seen[lane]) continue;
                seen[lane] = true;
                foreach (int other in next(lane)) open.Push(other);
            }

            return seen;
        }
    }

    private static List<string> CheckPoints(LaneNet net)
    {
        var problems = new List<string>();
        // Shared by all lanes of the net, so points where lanes join add up. Only exactly equal
        // positions count as one place.
        var places = new Dictionary<Vector3, int>();
        for (int lane = 0; lane < net.Lanes.Length; lane++)
        {
            var points = net.PointsOf(lane);
            for (int i = 0; i < points.Length; i++)
            {
                // The first point has no previous one in its lane and is passed over.
                if (i > 0 && points[i].FromPrevious <= 0) problems.Add($"Two points of {net.Lanes[lane].Name} lie at one place.");
                places[points[i].At] = places.GetValueOrDefault(points[i].At) + 1;
            }
        }

        if (places.Values.Any(count => count > 16)) problems.Add("More than 16 points lie at one place.");
        return problems;
    }

    private static IEnumerable<string> CheckRoad(Road road)
    {
        // Tests the gap plus one lane width: a gap of 1 and lanes of 3.25 give 4.25, which is too
        // close. One-way roads have nobody oncoming.
        if (!road.Form.IsOneWay && road.Form.Gap + road.Form.LaneWidth < NearestOncoming)
            yield return $"The two directions of {road.Name} are too close.";

        // Measures whole steps of 5 m, each of which may rise or fall by 0.3 m. A step has to end
        // before the road does, so the last stretch of up to 5 m is not measured.
        for (float distance = road.Begin; distance + 5 < road.End; distance += 5)
        {
            if (MathF.Abs(road.HeightAt(distance + 5) - road.HeightAt(distance)) / 5 > SteepestSlope)
            {
                yield return $"{road.Name} is too steep.";
                yield break;
            }
        }
    }
}
