using Kerbline.Engine.Drawing;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Spawning;

public class CarsRoundThePlayer
{
    [Fact]
    public void FillTheStreetsNearHim()
    {
        using var town = new TrafficTown();
        var places = town.Traffic.activeTrafficCars.ConvertAll(car => car.CarPosition);
        Assert.Equal(20, places.Count);
        Assert.All(places, place =>
        {
            Assert.InRange(Vector3.Distance(place, town.Player), 0, 152);
            Assert.False(Math.Abs(place.X) <= 5 && Math.Abs(place.Z) <= 10, $"A car stands on the player: {place}");
            Assert.True(places.Count(other => Vector3.Distance(other, place) < 14) == 1, $"Two cars stand at {place}");
        });
        Assert.Equal(2, town.Traffic.activeTrafficCars.Select(car => car.vehicleType).Distinct().Count());
        town.CheckLists();
        Assert.Empty(town.Run.Errors);
    }

    [Fact]
    public void FollowHimOutOfSight()
    {
        using var town = new TrafficTown();
        var camera = new SceneObject("Eyes").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 2, 250);
        var before = town.Traffic.activeTrafficCars.ToHashSet();
        town.GoTo(new Vector3(0, 0, 250), seconds: 0.05f);
        int appeared = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            town.Run.Host.Step();
            foreach (var car in town.Traffic.activeTrafficCars.Where(before.Add))
            {
                appeared++;
                Assert.InRange(Vector3.Distance(car.CarPosition, town.Player), 98, 152);
                var seen = camera.PointToView(car.CarPosition);
                Assert.False(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"A car appears before the camera at {car.CarPosition}");
            }

            before.IntersectWith(town.Traffic.activeTrafficCars);
        }

        Assert.InRange(appeared, 5, 100);
        Assert.All(town.Traffic.activeTrafficCars, car => Assert.InRange(Vector3.Distance(car.CarPosition, town.Player), 0, 202));
        town.CheckLists();
        Assert.Empty(town.Run.Errors);
    }

    [Fact]
    public void BeginAnewWithEachRunAndLevel()
    {
        using var town = new TrafficTown();
        int made = World.FindAll<TrafficCarBehaviour>(inactiveToo: true).Length;
        int places = town.Traffic.spawnPoints.Count;
        foreach (string level in (string[])["", "level02", "level01"])
        {
            if (level == "")
                town.Run.Level.RestartLevel();
            else
                town.Run.Play(level);

            town.Run.WaitFor(VirovovIror.Gameplay.GameState.Playing);
            Assert.Equal(20, town.Traffic.activeTrafficCars.Count);
            Assert.Equal(made, World.FindAll<TrafficCarBehaviour>(inactiveToo: true).Length);
            Assert.Equal(places, town.Traffic.spawnPoints.Count);
            town.CheckLists();
        }

        town.Traffic.DisableVehicle(town.Traffic.activeTrafficCars[0], true);
        town.CheckLists();
        Assert.Empty(town.Run.Errors);
    }
}
