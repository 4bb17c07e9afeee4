using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>Makes the roads, junctions and lanes of a plan. The same plan gives the same streets on every machine.</summary>
public static class StreetMaker
{
    public static StreetNet Make(CityPlan plan)
    {
        var nodes = plan.Nodes.Select(node => new Node(node.Id, node.At, node.Height)).ToList();
        var roads = MakeRoads(plan, nodes);
        nodes.RemoveAll(node => node.Arms.Count == 0);
        foreach (var node in nodes)
            Arrange(node, plan);

        var crossings = nodes.Where(node => node.Kind != NodeKind.Bend).Select(node => new Crossing(node)).ToList();
        for (int i = 0; i < crossings.Count; i++)
            crossings[i].Node.Crossing = i;

        return new StreetNet
        {
            Nodes = nodes,
            Roads = roads,
            Crossings = crossings,
            Lanes = new LaneMaker(roads, crossings).Make(),
            Walks = new WalkMaker(nodes, roads).Make()
        };
    }

    private static List<Road> MakeRoads(CityPlan plan, List<Node> nodes)
    {
        var roads = new List<Road>();
        foreach (var planned in plan.Roads)
        {
            var (from, to) = (Find(planned.From), Find(planned.To));
            var line = RoadLine.Make(from.At, planned.Via, to.At);
            var road = new Road(planned.Number, from, to, planned.Form, line)
            {
                RightStrip = Strip(planned, backward: false),
                LeftStrip = Strip(planned, backward: true)
            };
            roads.Add(road);
            from.Arms.Add(new Arm(road, AtStart: true, line.Direction(0)));
            to.Arms.Add(new Arm(road, AtStart: false, -line.Direction(line.Length)));
        }

        return roads;

        Node Find(string id) => nodes.Find(node => node.Id == id)!;

        PlannedStrip? Strip(PlannedRoad road, bool backward) =>
            plan.Strips.FirstOrDefault(strip => strip.Side == new RoadSide(road.Number, backward));
    }

    private static void Arrange(Node node, CityPlan plan)
    {
        node.Arms.Sort((a, b) => a.Bearing.CompareTo(b.Bearing));
        node.Reach = node.Arms.Max(arm => arm.Road.HalfWidth) + plan.Corner;
        node.CornerRadius = plan.Corner - 1;
        if (node.Arms.Count > 2)
        {
            bool meetsAvenue = node.Arms.Any(arm => arm.Road.Form.Forward + arm.Road.Form.Backward > 2);
            node.Kind = plan.Nodes.First(planned => planned.Id == node.Id).Kind ??
                (meetsAvenue ? NodeKind.Lights : NodeKind.Priority);
        }

        // Roads that meet at odd angles may not fit the main road's frame; then that of another one serves.
        foreach (var arm in node.Arms.OrderBy(arm => arm != MainArm(node)))
        {
            if (SetSides(node, arm.Bearing - 90 * MathF.Round(arm.Bearing / 90)))
                return;
        }

        throw new FormatException($"Two roads leave node {node.Id} on the same side.");
    }

    /// <summary>False when two arms fall on one side.</summary>
    private static bool SetSides(Node node, float yaw)
    {
        node.Yaw = yaw;
        foreach (var arm in node.Arms)
            arm.Side = 2 - (int)MathF.Round(Bearings.Wrap(arm.Bearing - yaw) / 90) & 3;

        return node.Arms.DistinctBy(arm => arm.Side).Count() == node.Arms.Count;
    }

    /// <summary>Of the road that goes on at this node; of those with most lanes; the first.</summary>
    private static Arm MainArm(Node node) => node.Arms
        .OrderByDescending(arm => node.Arms.Any(other => MathF.Abs(Bearings.Wrap(other.Bearing - arm.Bearing)) > 135))
        .ThenByDescending(arm => arm.Road.Form.Forward + arm.Road.Form.Backward)
        .ThenBy(arm => arm.Road.Number).First();
}
