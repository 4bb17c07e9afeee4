using System.Collections.Frozen;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries;

/// <summary>Makes a city from its plan, in some milliseconds and on any thread.</summary>
public sealed class CityMaker
{
    private readonly CityPlan plan;
    private readonly StreetNet streets;
    private readonly List<Block> blocks;

    private CityMaker(CityPlan plan)
    {
        this.plan = plan;
        streets = StreetMaker.Make(plan);
        blocks = BlockFinder.Find(streets, plan);
    }

    public static City Make(string plan) => new CityMaker(PlanReader.Read(plan)).Make();

    private City Make()
    {
        var lots = plan.Lots.Select(lot => new LotMaker(lot, SideOf(lot.Side), FreeBays(lot.Name)).Make()).ToList();
        var strips = plan.Strips.SelectMany(strip => StripMaker.Make(SideOf(strip.Side), strip, FreeBays(strip.Name)));
        Bay[] bays = [.. lots.SelectMany(lot => lot.Bays), .. strips, .. plan.Rows.SelectMany(RowBays)];
        var gates = plan.Gates.Select(gate => (Side: SideOf(gate.Side), gate.At, gate.Width))
            .Select(gate => new Entry(gate.Side, gate.Side.WayOf(gate.At), gate.Width));
        Entry[] entries = [.. lots.Select(lot => new Entry(lot.Side, lot.Way, lot.EntryWidth)), .. gates];
        var plots = MakePlots(lots, bays);
        return new City
        {
            Plan = plan,
            Streets = streets,
            Blocks = blocks,
            Lots = lots,
            Bays = bays,
            Plots = plots,
            Things = MakeThings(lots, plots, bays, entries),
            Entries = entries,
            TrafficLights = [.. streets.Crossings.SelectMany(FurnitureMaker.LightsAt)],
            Spots = MakeSpots(lots, bays)
        };
    }

    private List<Plot> MakePlots(List<Lot> lots, Bay[] bays)
    {
        var plots = new List<Plot>();
        for (int i = 0; i < blocks.Count; i++)
            plots.AddRange(PlotMaker.Make(blocks[i], ZoneBeside, lots, ChanceFor(i, 1)));

        plots.AddRange([.. lots.Where(lot => lot.Plan.House != Zone.Containers).Select((lot, i) => PlotMaker.Behind(lot, plots, ChanceFor(i, 6))).OfType<Plot>()]);
        Plot[] docks = [.. lots.SelectMany(StackPlots.Docks)];
        plots.RemoveAll(plot => docks.Any(dock => Polygon.Overlap([.. dock.Corners], [.. plot.Corners])));
        plots.AddRange(docks);
        plots.RemoveAll(plot => plot.Corners.Any(corner => IsWet(corner)) || IsWet(plot.Corners.Aggregate((sum, corner) => sum + corner) / plot.Corners.Count));
        plots.AddRange(plan.Houses.Select((house, i) => PlotMaker.Single(house, ChanceFor(i, 8))));
        foreach (var strip in plan.Strips.Where(strip => Houses.Landmark.Find(strip.Name) != null))
            NameHouse(plots, strip.Name, [.. bays.Where(bay => bay.Place == strip.Name)]);
        return plots.ConvertAll(plot => plot with
        {
            Edges = [.. plot.Edges.Select((edge, i) => edge == PlotEdge.Neighbour && !HasNeighbour(plot, i) ? PlotEdge.Open : edge)]
        });

        bool HasNeighbour(Plot plot, int edge)
        {
            const float beyond = 0.5f; // metres
            Vector2 from = plot.Corners[edge], to = plot.Corners[(edge + 1) % plot.Corners.Count], along = Vector2.Normalize(to - from);
            var outside = (from + to) / 2 + new Vector2(along.Y, -along.X) * beyond;
            return plots.Exists(other => Vector2.DistanceSquared(other.Corners[0], outside) < 10000 && Polygon.Contains([.. other.Corners], outside));
        }

        bool IsWet(Vector2 at) => plan.Waters.Concat(plan.Ice).Any(outline => Polygon.Contains(outline, at))
            || plan.Clear.Any(outline => Polygon.Contains(outline, at));
    }

    /// <summary>The one whose front is nearest to the middle of the bays bears their name.</summary>
    private static void NameHouse(List<Plot> plots, string name, Bay[] bays)
    {
        var middle = bays[bays.Length / 2].At;
        var house = plots.Where(plot => plot is { Zone: Zone.Downtown or Zone.Centre, IsCorner: false, Name: "" })
            .MinBy(plot => Vector2.Distance((plot.Corners[0] + plot.Corners[1]) / 2, new Vector2(middle.X, middle.Z)));
        if (house != null)
            plots[plots.IndexOf(house)] = house with { Name = name };
    }

    private List<Thing> MakeThings(List<Lot> lots, List<Plot> plots, Bay[] bays, Entry[] entries)
    {
        var maker = new FurnitureMaker(streets, entries, plan);
        var landscapes = new LandscapeMaker(plots, lots, entries);
        var placed = plan.Things.Where(thing => thing.Kind == nameof(ThingKind.ParkedCar));
        List<Thing> things = [.. placed.Select(car => new Thing(ThingKind.ParkedCar, new Vector3(car.At.X, Kerb.Height, car.At.Y), car.Yaw, car.Size))];
        for (int i = 0; i < blocks.Count; i++)
        {
            things.AddRange(landscapes.In(blocks[i], ChanceFor(i, 5)));
            var chance = ChanceFor(i, 2);
            foreach (var side in blocks[i].Sides)
                things.AddRange(maker.Along(side, ZoneBeside(side), chance));
            things.AddRange(CornerMaker.Round(blocks[i], plan.IsHarbour, ChanceFor(i, 7)));
        }

        things.AddRange(plots.Where(plot => plot is { Zone: Zone.Housing, Name: "" }).SelectMany(LandscapeMaker.Garden));
        for (int i = 0; i < lots.Count; i++)
            things.AddRange(FurnitureMaker.On(lots[i], plan.IsHarbour, ChanceFor(i, 3)));
        for (int i = 0; i < plan.Strips.Count; i++)
        {
            Bay[] places = [.. bays.Where(bay => bay.Place == plan.Strips[i].Name)];
            var cars = FurnitureMaker.Cars(places, plan.Strips[i].Fill, ChanceFor(i, 4));
            things.AddRange(FurnitureMaker.WithStalls(cars, plan.Strips[i].Stalls, places.FirstOrDefault().Yaw));
        }

        return things;
    }

    /// <summary>One for each matter, so that a change in one place leaves the rest of the town as it is.</summary>
    private Chance ChanceFor(int index, int matter) => new(plan.Seed * 100003 + index * 31 + matter);

    /// <summary>
    /// Along a road without a zone of its own it looks as on the other side. In the country only villages have pavements.
    /// </summary>
    private Zone ZoneBeside(BlockSide side)
    {
        var own = BlockOf(side).Zone;
        var other = own == Zone.Country ? BlockOf(side with { Backward = !side.Backward }).Zone : own;
        if (other == Zone.Containers && own == Zone.Country)
            return Zone.Industry;

        return other is Zone.Country or Zone.Park or Zone.Square or Zone.Yard && own == Zone.Country ? Zone.Housing : other;
    }

    private Block BlockOf(BlockSide side) => blocks.First(block => block.Sides.Contains(side));

    private IEnumerable<Bay> RowBays(PlannedRow row)
    {
        for (int i = 0; i < row.Bays; i++)
        {
            var at = row.At + row.Step * i;
            bool isOnIce = plan.Ice.Any(outline => Polygon.Contains(outline, at));
            yield return new Bay(row.Name, i + 1, new Vector3(at.X, isOnIce ? Ground.Waterside.IceLevel : Kerb.Height, at.Y), row.Yaw, row.BaySize.X, row.BaySize.Y,
                KeepFree: true);
        }
    }

    private BlockSide SideOf(RoadSide side) => blocks.SelectMany(block => block.Sides).First(candidate => candidate.Side == side);

    /// <summary>A mission's bay stays free, and so do its neighbours: it places those cars itself.</summary>
    private Func<int, bool> FreeBays(string place) =>
        number => plan.Spots.Any(spot => spot.On == place && Math.Abs(spot.Bay - number) <= 1);

    private FrozenDictionary<string, Spot> MakeSpots(List<Lot> lots, Bay[] bays)
    {
        var spots = new Dictionary<string, Spot>();
        foreach (var spot in plan.Spots)
            spots.Add(spot.Name, spot.Bay == 0 ? OnLane(spot.On, spot.At) : InBay(spot, bays));
        foreach (var lot in lots)
            spots.Add($"{lot.Name}.In", OnLane($"r{lot.Plan.Side.Road}.{(lot.Plan.Side.Backward ? 'B' : 'F')}0", lot.Plan.At));

        return spots.ToFrozenDictionary();
    }

    private Spot OnLane(string name, float share)
    {
        int lane = streets.Lanes.Find(name);
        if (lane < 0)
            throw new FormatException($"There is no lane \"{name}\" in {plan.Name}.");

        var (at, yaw) = streets.Lanes.Along(lane, share);
        return new Spot(at, yaw, name);
    }

    private Spot InBay(PlannedSpot spot, Bay[] bays)
    {
        int index = Array.FindIndex(bays, bay => bay.Place == spot.On && bay.Number == spot.Bay);
        return index >= 0 ? new Spot(bays[index].At, bays[index].Yaw, null)
            : throw new FormatException($"\"{spot.On}\" in {plan.Name} has no bay {spot.Bay}.");
    }
}
