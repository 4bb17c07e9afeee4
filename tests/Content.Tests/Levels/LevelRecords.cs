using Kerbline.Content.Missions;
using Kerbline.Content.Levels;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Engine.Hosting;
using VirovovIror.Levels;

namespace Kerbline.Content.Tests.Levels;

public sealed class LevelRecords
{
    [Fact]
    public void EveryLevelHasAStartAndEveryMissionOneFinish()
    {
        using var game = new HeadlessHost(new HostOptions { Start = LevelList.Register });
        foreach (string name in LevelList.Names)
        {
            string[] names = name.Split('/');
            Assert.Contains(names[1], LevelDataManager.Instance.GetLevelList(names[0]));
            var level = LevelDataManager.Instance.GetLevelData(names[1], names[0]);
            Assert.True(level != null, $"{name} cannot be read.");
            Assert.Equal(1, Count(level, LevelDataManager.IsVehiclePath));
            int finishes = names[0].EndsWith("_FreeRoam", StringComparison.Ordinal) ? 0 : 1;
            Assert.Equal(finishes, Count(level, path => path.StartsWith("Finish/", StringComparison.Ordinal)));
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>Parked cars and goods stand where the plan of the town puts them.</summary>
    [Fact]
    public void NoCoinLiesInsideSomethingThatStandsThere()
    {
        const float room = 1.6f; // metres
        using var game = new HeadlessHost(new HostOptions { Start = LevelList.Register });
        var hidden = new List<string>();
        foreach (string name in LevelList.Names)
        {
            string[] names = name.Split('/');
            if (LevelDataManager.Instance.GetLevelData(names[1], names[0])!.Elements.GetValueOrDefault("Pickups/Coin") is not { } coins)
                continue;

            var town = SceneryCatalogue.City(names[0].Split('_')[0])!;
            var things = town.Things.Where(thing => thing.Kind is ThingKind.ParkedCar or ThingKind.Crates or ThingKind.Container or ThingKind.Tank);
            hidden.AddRange(coins.Where(coin => things.Any(thing => Vector3.Distance(thing.At, coin.TransformValue.Position) < room))
                .Select(coin => $"{name} {coin.TransformValue.Position}"));
        }

        Assert.Empty(hidden);
    }

    private static int Count(LevelData level, Func<string, bool> isWanted) =>
        level.Elements.Where(element => isWanted(element.Key)).Sum(element => element.Value.Count);
}
