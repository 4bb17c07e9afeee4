namespace Kerbline.Content.Sceneries.Plans;

/// <summary>
/// Reads the notation of plans, described in the README of the sceneries. A mistake ends in a <see cref="FormatException"/> that
/// quotes the statement.
/// </summary>
public sealed class PlanReader
{
    private readonly List<Statement> statements;
    private readonly Statement city;
    private readonly PlanGrid grid;
    private readonly Dictionary<string, PlannedNode> nodes = [];
    private readonly List<PlannedRoad> roads = [];

    private PlanReader(string plan)
    {
        statements = [.. Statement.Read(plan)];
        city = statements.Find(statement => statement[0] == "city") ?? throw new FormatException("The plan names no city.");
        grid = PlanGrid.Read(city);
    }

    public static CityPlan Read(string plan) => new PlanReader(plan).Read();

    private CityPlan Read()
    {
        var street = All("street").FirstOrDefault();
        ReadNodes();
        ReadRoads(street == null ? new RoadForm() : Form(street, new RoadForm()));
        var plan = new CityPlan
        {
            Name = city[1],
            Seed = city.Whole("seed", 1),
            Corner = street?.Number("corner", 7) ?? 7,
            Nodes = [.. nodes.Values],
            Roads = roads,
            Blocks = [.. All("block").Select(block => block[1] == "at" ? new PlannedBlock(block.Pair(block[2], ','), ZoneOf(block, block[3]))
                : new PlannedBlock(grid.Middle(block, block[1]), ZoneOf(block, block[2])))],
            Lots = [.. All("lot").Select(ReadLot)],
            Strips = [.. All("strip").Select(ReadStrip)],
            Rows = [.. All("row").Select(ReadRow)],
            Gates = [.. All("gate").Select(gate => new PlannedGate(Side(gate, gate.Text("by"), gate[3]), gate.Number("at", 0.5f),
                gate.Number("width", 7)))],
            Spots = [.. All("spot").Select(ReadSpot)],
            Bridges = [.. All("bridge")
                .Select(bridge => new PlannedBridge(RoadNumber(bridge, bridge[1]), bridge.Number("at", 0.5f)))],
            Waters = [.. All("water").Select(Outline)],
            Clear = [.. All("clear").Select(Outline)],
            Ice = [.. All("ice").Select(Outline)],
            Things = [.. All("thing").Select(thing => new PlannedThing(thing[1], thing.Pair(thing.Text("at"), ','), thing.Number("yaw", 0),
                thing.Number("size", 0), thing.Number("height", 0), thing.Find("to") is { } to ? thing.Pair(to, ',') : null))],
            Houses = [.. All("house").Select(house => new PlannedHouse(house.Pair(house.Text("at"), ','), house.Number("yaw", 0), ZoneOf(house, house[1])))],
            Quay = city.Number("quay", 16),
            Season = new Season(IsWinter: city.Find("season") == "winter", IsPort: city.Find("palette") == "port")
        };
        statements.ForEach(statement => statement.CheckRead());
        return plan;
    }

    private static Vector2[] Outline(Statement words) => [.. Enumerable.Range(1, words.Count - 1).Select(i => words.Pair(words[i], ','))];

    private IEnumerable<Statement> All(string beginning) => statements.Where(statement => statement[0] == beginning);

    private void ReadNodes()
    {
        foreach (var node in grid.Nodes(new Chance(city.Whole("seed", 1))))
            nodes.Add(node.Id, node);

        foreach (var node in All("node"))
        {
            string id = node[1];
            var known = nodes.GetValueOrDefault(id);
            var at = node.Find("at") is { } place ? node.Pair(place, ',') : known?.At ?? throw node.Wrong("has no place");
            NodeKind? kind = node.Count > 2 ? node[2] switch
            {
                "lights" => NodeKind.Lights,
                "priority" => NodeKind.Priority,
                _ => null
            } : null;
            nodes[id] = new PlannedNode(id, at, node.Number("height", known?.Height ?? 0), kind ?? known?.Kind);
        }
    }

    /// <summary>First the grid's, then the single ones; left-out roads keep their numbers.</summary>
    private void ReadRoads(RoadForm street)
    {
        var skipped = All("skip").SelectMany(skip => Enumerable.Range(1, skip.Count - 1).Select(i => skip[i])).ToHashSet();
        var single = All("road").ToDictionary(road => road[1]);
        int number = 0;
        foreach (var (from, to, isRow, line) in grid.Roads())
        {
            string name = $"{from}-{to}";
            var form = All("avenue").Where(avenue => avenue[1] == (isRow ? "row" : "column") && avenue.Number(avenue[2]) == line)
                .Aggregate(street, (form, avenue) => Form(avenue, form));
            if (single.Remove(name, out var road))
                form = Form(road, form);
            if (!skipped.Remove(name))
                roads.Add(new PlannedRoad(number, from, to, [], form));

            number++;
        }

        if (skipped.FirstOrDefault() is { } unknown)
            throw new FormatException($"There is no road \"{unknown}\" to skip.");

        foreach (var road in All("road").Where(road => single.ContainsKey(road[1])))
        {
            string[] ends = road[1].Split('-');
            if (ends.Length != 2 || !ends.All(nodes.ContainsKey))
                throw road.Wrong("does not join two nodes");

            roads.Add(new PlannedRoad(number++, ends[0], ends[1], [.. road.Pairs("via")], Form(road, street)));
        }
    }

    private static RoadForm Form(Statement words, RoadForm form)
    {
        var lanes = words.Find("lanes") is { } text ? words.Pair(text, '+') : new Vector2(form.Forward, form.Backward);
        return form with
        {
            Forward = (int)lanes.X,
            Backward = (int)lanes.Y,
            Gap = words.Number("gap", form.Gap),
            LaneWidth = words.Number("lane", form.LaneWidth),
            Limit = words.Number("limit", form.Limit),
            Pavement = words.Number("pavement", form.Pavement),
            Gravel = words.Find("surface") is { } surface ? surface == "gravel" : form.Gravel,
            Ice = words.Find("surface") == "ice" || form.Ice
        };
    }

    private static Zone ZoneOf(Statement words, string name) =>
        Enum.TryParse<Zone>(name, ignoreCase: true, out var zone) ? zone : throw words.Wrong("has an unknown zone");

    /// <summary>"lot 1,0 side north" lies in that block of the grid, "lot by r5 F at 0.5" beside any road.</summary>
    private PlannedLot ReadLot(Statement lot)
    {
        bool isFree = lot[1] == "by";
        var side = isFree ? Side(lot, lot[2], lot[3]) : BlockSide(lot);
        int bays = lot.Whole("bays", 1);
        var size = lot.Find("size") is { } text ? lot.Pair(text, 'x') : new Vector2(2.8f, 5.5f);
        return new PlannedLot(lot.Text("name"), side, isFree ? lot.Number("at", 0.5f) : 0.5f,
            lot.Whole("rows", bays > 5 ? 2 : 1), bays,
            lot.Number("fill", 0.5f), lot.Number("angle", 90), size, lot.Number("slope", 0),
            lot.Find("house") is { } house ? ZoneOf(lot, house) : null, lot.Number("ferry", 0));
    }

    private RoadSide BlockSide(Statement lot)
    {
        var (from, to, backward) = grid.Side(lot, lot[1], lot.Text("side"));
        var road = roads.Find(road => road.From == from && road.To == to) ?? throw lot.Wrong("lies at no road");
        return new RoadSide(road.Number, backward);
    }

    private PlannedStrip ReadStrip(Statement strip) => new(strip.Text("name"), Side(strip, strip[1], strip[2]),
        strip.Number("from", 0.2f), strip.Number("to", 0.8f), strip.Number("fill", 0.5f), strip.Number("stalls", 0));

    private static PlannedRow ReadRow(Statement row) => new(row[1], row.Pair(row.Text("at"), ','),
        row.Pair(row.Text("step"), ','),
        row.Whole("bays", 1), row.Number("yaw", 0), row.Pair(row.Find("size") ?? "2.8x5.5", 'x'));

    private PlannedSpot ReadSpot(Statement spot) => spot[2] == "road"
        ? new PlannedSpot(spot[1], $"{spot[3]}.{spot[4]}", spot.Number("at", 0.5f), 0)
        : new PlannedSpot(spot[1], spot[3], 0, spot.Whole("bay", 1));

    private RoadSide Side(Statement words, string road, string direction) => new(RoadNumber(words, road), direction switch
    {
        "F" => false,
        "B" => true,
        _ => throw words.Wrong("needs F or B for the side")
    });

    private int RoadNumber(Statement words, string name) =>
        roads.Find(road => $"r{road.Number}" == name)?.Number ?? throw words.Wrong($"names no road \"{name}\"");
}
