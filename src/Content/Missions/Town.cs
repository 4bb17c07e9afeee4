using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Streets;
using VirovovIror.Traffic;

namespace Kerbline.Content.Missions;

/// <summary>Places of a scenery by the names of its plan, for missions that lead through it.</summary>
internal sealed class Town(string scenery)
{
    private readonly City city = SceneryCatalogue.City(scenery)
        ?? throw new ArgumentException($"There is no scenery \"{scenery}\".");

    private LaneNet Lanes => city.Streets.Lanes;

    /// <summary>A named place.</summary>
    public Place At(string spot) => city.Spots[spot];

    /// <summary>Bays of a car park where the scenery has left room; those of missions and beside them do not count.</summary>
    public Place[] EmptyBays(string lot) =>
    [
        .. city.Bays.Where(bay => bay.Place == lot && !bay.KeepFree && !city.Things.Any(thing => StandsIn(thing, bay)))
            .Select(bay => new Place(bay.At.X, bay.At.Z, bay.Yaw, bay.At.Y))
    ];

    /// <summary>Whether traffic lights stand at the end of a lane.</summary>
    public bool HasLights(Lane lane) => lane.Crossing >= 0 && city.Streets.Crossings[lane.Crossing].HasLights;

    /// <summary>A place on a lane, looking the way of the traffic.</summary>
    /// <param name="lane">Such as "r12.F0": road 12, forwards, beside the kerb.</param>
    /// <param name="share">Of its length.</param>
    public Place On(string lane, float share)
    {
        int index = Lanes.Find(lane);
        if (index < 0)
            throw new ArgumentException($"There is no lane \"{lane}\" in {scenery}.");

        var (at, yaw) = Lanes.Along(index, share);
        return new Place(at.X, at.Z, yaw, at.Y);
    }

    /// <summary>The way of somebody in the traffic, for <see cref="LevelPlan.Ahead"/>.</summary>
    /// <param name="share">Of the first lane, where he begins.</param>
    /// <param name="lanes">One behind the other.</param>
    public TrafficRoute Route(float share, params string[] lanes)
    {
        var points = Lanes.PointsOf(Lanes.Find(lanes[0]));
        var wanted = On(lanes[0], share).Position;
        int nearest = 0;
        for (int i = 1; i < points.Length - 1; i++)
        {
            if (Vector3.DistanceSquared(points[i].At, wanted) < Vector3.DistanceSquared(points[nearest].At, wanted))
                nearest = i;
        }

        return new TrafficRoute
        {
            GroupsGUIDS = [.. lanes],
            RouteType = RouteType.Predefined,
            SpawnPoints = [new SpawnPoint { PointId = nearest }]
        };
    }

    /// <summary>
    /// The shortest way along the streets: each lane, the turn into it, and the metres from which to which it is driven.
    /// </summary>
    /// <param name="spots">Two or more places at a street, such as "Home", "Station.In" or "Bell4".</param>
    public IEnumerable<(Lane Lane, Direction Turn, float From, float To)> Way(params ReadOnlySpan<string> spots)
    {
        var search = new LaneSearch(Lanes);
        var way = new List<(Lane, Direction, float, float)>();
        for (int i = 1; i < spots.Length; i++)
        {
            LaneSpot from = Find(spots[i - 1]), to = Find(spots[i]);
            var stretches = search.Way(from, to) ?? throw new ArgumentException($"No lane leads from {spots[i - 1]} to {spots[i]}.");
            way.AddRange(stretches.Select(part => (Lanes.Lanes[part.Lane], part.Link?.Turn ?? Direction.None, part.From, part.To)));
        }

        return way;

        LaneSpot Find(string name)
        {
            if (!city.Spots.TryGetValue(name, out var spot))
                throw new ArgumentException($"{scenery} has no place \"{name}\"; there are: {string.Join(", ", city.Spots.Keys)}.");

            return search.Beside(spot.At, spot.Yaw)
                ?? throw new ArgumentException($"{name} lies at no street; a car park has its \".In\".");
        }
    }

    /// <summary>
    /// Where gates belong on the shortest way: on every second street and on the last one, so that nobody comes from elsewhere. Where the way
    /// ends at the kerb, that one stands far ahead of the place, which lights up behind the last gate.
    /// </summary>
    /// <param name="spots">See <see cref="Way"/>.</param>
    public IEnumerable<Place> Gates(params string[] spots)
    {
        const float betweenLanes = -2, behindCrossing = 3, behindTurn = 20; // until a car and its trailer are straight again
        bool endsAtKerb = !spots[^1].EndsWith(".In", StringComparison.Ordinal);
        var streets = Way(spots).GroupBy(step => (step.Lane.Road, step.Lane.Backward)).Select(steps => steps.Last()).ToList();
        for (int i = 1 + streets.Count % 2; i < streets.Count; i += 2)
        {
            var (lane, turn, _, to) = streets[i];
            string side = lane.Name[..^1];
            float way = (i == streets.Count - 1 ? to : lane.Length) / 2;
            if (endsAtKerb && i == streets.Count - 1)
                way = MathF.Min(way, turn == Direction.Straight ? behindCrossing : behindTurn);

            var gate = On(side + "0", way / lane.Length);
            yield return Lanes.Find(side + "1") >= 0 ? gate.Beside(betweenLanes) : gate;
        }
    }

    /// <summary>Where the middle of the road is solid before and behind each turn of the shortest way, but for avenues: there is room.</summary>
    /// <param name="spots">See <see cref="Way"/>.</param>
    public IEnumerable<Place> LinesAtTurns(params string[] spots)
    {
        const float middle = 16; // metres from the junction
        (Lane Lane, Direction Turn, float, float)[] way = [.. Way(spots)];
        for (int i = 1; i < way.Length; i++)
        {
            if (way[i].Turn is not (Direction.Left or Direction.Right))
                continue;

            foreach (var (lane, share, ahead) in new[] { (way[i - 1].Lane, 1f, -middle), (way[i].Lane, 0f, middle) })
            {
                if (city.Streets.Roads[lane.Road].Form is { Forward: 1, Backward: 1 } form)
                    yield return On(lane.Name, share).Beside(-form.OffsetOf(backward: false, 0), ahead);
            }
        }
    }

    /// <summary>A place inside of a turn, where whoever cuts the corner comes along.</summary>
    /// <param name="from">Lane before the turn.</param>
    /// <param name="to">Lane behind it.</param>
    /// <param name="inwards">Metres from the middle of the way that one drives.</param>
    public Place InsideOf(string from, string to, float inwards)
    {
        Place before = On(from, 1), after = On(to, 0);
        Vector3 start = before.Position, end = after.Position, ahead = before.Beside(0, 1).Position - start;
        Vector3 corner = start + ahead * Vector3.Dot(end - start, ahead), middle = (start + end) / 2;
        var at = (corner + middle) / 2 + Vector3.Normalize(middle - corner) * inwards;
        return new Place(at.X, at.Z, before.Yaw, before.Height);
    }

    /// <summary>The entry of a car park, looking in.</summary>
    public Place Into(string lot) => In(lot, right: 0, inwards: 3);

    /// <summary>Metres.</summary>
    public float EntryWidth(string lot) => Lot(lot).EntryWidth;

    /// <summary>A place in a car park or behind it, looking away from its entry.</summary>
    /// <param name="lot">Its name.</param>
    /// <param name="right">Metres to the right of a driver who comes in.</param>
    /// <param name="inwards">Metres from its front edge.</param>
    public Place In(string lot, float right, float inwards)
    {
        var place = Lot(lot);
        var at = place.At(new Vector2(right, inwards));
        return new Place(at.X, at.Y, Bearings.Of(place.Inwards), place.HeightAt(inwards));
    }

    /// <summary>The same place, looking out.</summary>
    public Place OutOf(string lot)
    {
        var entry = Into(lot);
        return entry with { Yaw = Bearings.Wrap(entry.Yaw + 180) };
    }

    private Lot Lot(string name) => city.Lots.FirstOrDefault(lot => lot.Name == name)
        ?? throw new ArgumentException($"There is no car park \"{name}\" in {scenery}.");

    private static bool StandsIn(Thing thing, Bay bay) => thing.Kind == ThingKind.ParkedCar && Vector3.Distance(thing.At, bay.At) < bay.Width / 2;
}
