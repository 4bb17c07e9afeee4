using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror.Levels;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Spawning;

public class RoutesOfALevel
{
    [Fact]
    public void ComeAndGoWithIt()
    {
        using var town = new TrafficTown();
        TestContent.Template("Traffic/Routes", root => root.Add<TrafficRouteSerializer>());
        TestContent.Template("Traffic/Start", root =>
        {
            root.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new Vector3(4), true));
            root.Add<TrafficGroupTrigger>();
        });
        var level = TestContent.MakeLevel();
        var routes = TestContent.At(0, 0, 0);
        routes.ElementParameters!["route"] = new List<TrafficRoute>
        {
            new()
            {
                GroupsGUIDS = ["street 1"], RouteType = RouteType.Predefined, Triggered = true,
                SpawnPoints = [new() { PointId = 4, PreferedVehicle = PreferedVehicle.Defined, VehicleType = TrafficVehicleType.Car1 }],
            },
        };
        routes.ElementParameters["disabled"] = new List<string> { "street 0", "street 2" };
        level.Elements["Traffic/Routes"] = [routes];
        var start = TestContent.At(0, 0, 30);
        start.ElementParameters!["trafficGroupId"] = 0;
        level.Elements["Traffic/Start"] = [start];
        TestContent.Level("Yard_Car/level02", level);

        town.Run.Play("level02");
        var waiting = Assert.Single(town.Traffic.activeTrafficCars, car => car.TriggeredStart);
        Assert.Equal(TrafficVehicleType.Car1, waiting.vehicleType);
        Assert.Equal(town.Traffic.trafficGroups[1].points[4].cachedGlobalPosition, waiting.CarPosition);
        Assert.False(waiting.Triggered);
        Assert.Equal([0, 2], town.Traffic.trafficGroups.Where(lane => lane.Disabled).Select(lane => lane.GroupId));
        Assert.All(town.Traffic.trafficGroups, lane => Assert.True(!lane.Disabled || lane.ObjectsOnGroup == 0));

        town.GoTo(new Vector3(0, 0, 30), seconds: 0.2f);
        Assert.True(waiting.Triggered);

        town.Run.Play("level01");
        Assert.DoesNotContain(town.Traffic.activeTrafficCars, car => car.TriggeredStart);
        Assert.DoesNotContain(town.Traffic.trafficGroups, lane => lane.Disabled);
        Assert.Empty(town.Run.Errors);
    }
}
