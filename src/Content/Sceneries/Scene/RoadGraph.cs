using Kerbline.Content.People;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Content.Traffic;
using Kerbline.Engine.Sound;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Puts the lanes and crossings of a city into the scene, for traffic, people and the guide.</summary>
internal static class RoadGraph
{
    /// <summary>Cars up to which no queue reaches back to the crossing before.</summary>
    private const int CalmTraffic = 20;

    public static IReadOnlyList<TrafficCrossing> Add(City city, Scenery scenery)
    {
        int cars = scenery.Cars, people = scenery.People;
        var streets = city.Streets;
        var traffic = new SceneObject("Traffic");
        traffic.Add<TrafficManager>(manager =>
        {
            (manager.enabledNewTraffic, manager.makeAllPointsOptional) = (true, true);
            (manager.defaultSpeedLimitKMH, manager.maxActiveCars, manager.keepsCrossingsClear) = (50, (int)(cars * StreetShares.Here), cars > CalmTraffic);
            manager.vehicleData = [.. TrafficFleet.For(cars, city.Plan)];
            if (scenery.IsCrowded)
            {
                (manager.aheadOfPlayer, manager.spawnOptionalCarsFromDinstance, manager.spawnOptionalCarsRange) = (60, 30, 90);
                (manager.despawnDistance, manager.spawnDistanceToOtherCars, manager.maxCarsPerGroup) = (140, 11, 6);
            }
        });
        traffic.Add<PassingSounds>(sounds => (sounds.engine, sounds.tyres) =
            (Assets.Load<SoundClip>("Sounds/hatchback_free"), Assets.Load<SoundClip>("Sounds/roll_asphalt")));
        traffic.Add<PedestrianManager>(manager =>
        {
            manager.pedestrianData = [.. PeopleCast.For(people)];
            // Close together round what the player sees next.
            (manager.aheadOfPlayer, manager.spawnFromDinstance, manager.spawnRange, manager.despawnDistance) = (55, 20, 110, 150);
        });
        traffic.Add<TrafficRouteContainer>();

        var root = new SceneObject("Roads").Transform;
        // The lanes of one road lie under one object, its pavements under another: so each finds its side lanes.
        var roads = streets.Roads.Select(road => new SceneObject(road.Name, root).Transform).ToList();
        var pavements = new SceneObject("Pavements").Transform;
        var lanes = AddLanes(streets.Lanes, lane => roads[lane.Road], city.Plan.Name);
        var walks = AddLanes(streets.Walks, _ => pavements, city.Plan.Name);
        OpenCrossings.Add(city, walks);
        return AddCrossings(city, lanes, walks);
    }

    private static TrafficLineGroup[] AddLanes(LaneNet net, Func<Lane, Transform> parentOf, string plan)
    {
        var groups = new TrafficLineGroup[net.Lanes.Length];
        for (int i = 0; i < groups.Length; i++)
        {
            var lane = net.Lanes[i];
            var place = net.PointsOf(i)[0].At;
            var home = new SceneObject(lane.Name, parentOf(lane));
            home.Transform.LocalPosition = place;
            groups[i] = home.Add<TrafficLineGroup>(group =>
            {
                (group.GUID, group.street) = (lane.Name, StreetName.Of(plan, lane.Road));
                group.pointType = lane.Kind switch
                {
                    LaneKind.Traffic => PointType.Traffic,
                    LaneKind.Pavement => PointType.Pavement,
                    _ => PointType.PavementConnector
                };
                group.trafficLine = lane.Backward ? TrafficLine.Left : TrafficLine.Right;
                (group.groupType, group.stopSign, group.maxAllowedSpeed) = (lane.Number, lane.StopSign, lane.Limit);
                (group.lineWidth, group.lineDistance) = (lane.Width, lane.Length);
                (group.incomingSide, group.outgoingSide) = ((CrossroadSide)lane.InSide, (CrossroadSide)lane.OutSide);
                group.points = MakePoints(net.PointsOf(i), place);
            });
        }

        for (int i = 0; i < groups.Length; i++)
        {
            foreach (var link in net.LinksOf(i))
            {
                var connection = new GroupConnection(groups[link.To], link.Turn, link.Shape,
                    link.Control - groups[i].Transform.Position);
                connection.transitionLength = link.Length;
                groups[i].AddNextGroupConnection(connection);
            }
        }

        return groups;
    }

    private static List<TrafficPointData> MakePoints(ReadOnlySpan<LanePoint> points, Vector3 place)
    {
        var made = new List<TrafficPointData>(points.Length);
        foreach (var point in points)
        {
            var (offset, rotation) = (point.At - place, new Vector3(0, point.Yaw, 0));
            var data = point.Control is { } control ? new TrafficPointData(offset, rotation, control)
                : new TrafficPointData(offset, rotation);
            data.transitionLength = point.FromPrevious;
            made.Add(data);
        }

        return made;
    }

    private static List<TrafficCrossing> AddCrossings(City city, TrafficLineGroup[] lanes, TrafficLineGroup[] walks)
    {
        var root = new SceneObject("Crossings").Transform;
        var crossings = new List<TrafficCrossing>();
        foreach (var crossing in city.Streets.Crossings)
        {
            var node = crossing.Node;
            var home = new SceneObject($"Crossing {node.Id}", root);
            home.Transform.LocalPosition = new Vector3(node.At.X, node.Height, node.At.Y);
            home.Transform.LocalAngles = new Vector3(0, node.Yaw, 0);
            crossings.Add(home.Add<TrafficCrossing>(made =>
            {
                (made.allwaysGreen, made.stopLine) = (!crossing.HasLights, RoadSigns.StopLine);
                made.pavementConnectionType = PavementConnectionType.FourSide;
                for (int side = 0; side < 4; side++)
                {
                    made.IncommingGroups((CrossroadSide)side).AddRange(crossing.Incoming[side].Select(lane => lanes[lane]));
                    made.OutgoingGroups((CrossroadSide)side).AddRange(crossing.Outgoing[side].Select(lane => lanes[lane]));
                }
            }));
        }

        Join(city.Streets.Lanes, lanes);
        Join(city.Streets.Walks, walks);
        return crossings;

        void Join(LaneNet net, TrafficLineGroup[] groups)
        {
            for (int i = 0; i < groups.Length; i++)
                groups[i].crossing = net.Lanes[i].Crossing < 0 ? null : crossings[net.Lanes[i].Crossing];
        }
    }
}
