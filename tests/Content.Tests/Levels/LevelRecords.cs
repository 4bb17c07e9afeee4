using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Hosting;
using VirovovIror.Levels;

namespace Kerbline.Content.Tests.Levels;

public sealed class LevelRecords
{
    [Fact]
    public void EveryLevelHasAStartAndEveryMissionOneFinish()
    {
        using var game = new HeadlessHost(new HostOptions { Start = MissionLevels.Register });
        foreach (string name in MissionLevels.Names)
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
        using var game = new HeadlessHost(new HostOptions { Start = MissionLevels.Register });
        var hidden = new List<string>();
        foreach (string name in MissionLevels.Names)
        {
            string[] names = name.Split('/');
            if (LevelDataManager.Instance.GetLevelData(names[1], names[0])!.Elements.GetValueOrDefault("Pickups/Coin") is not { } coins)
                continue;

            var town = SceneryCatalogue.City(names[0].Split('_')[0])!;
            var things = town.Things.Where(thing => thing.Kind is ThingKind.ParkedCar or ThingKind.Crates or ThingKind.Container or ThingKind.Tank);
            hidden.AddRange(coins.Where(coin => things.Any(thing => MetresTo(thing, coin.TransformValue.Position) < room))
                .Select(coin => $"{name} {coin.TransformValue.Position}"));
        }

        Assert.True(hidden.Count == 0, string.Join('\n', hidden));
    }

    /// <summary>From the middle line of a car, or the middle of anything else.</summary>
    private static float MetresTo(Thing thing, Vector3 coin)
    {
        float half = thing.Kind == ThingKind.ParkedCar ? thing.Size / 2 - 1 : 0;
        var (sin, cos) = MathF.SinCos(thing.Yaw * MathF.PI / 180);
        var ahead = new Vector3(sin, 0, cos);
        return Vector3.Distance(thing.At + ahead * Math.Clamp(Vector3.Dot(coin - thing.At, ahead), -half, half), coin);
    }

    /// <summary>Whoever takes it would pay for the line as much as it is worth. A coin looks the way of the lane on which it was put.</summary>
    [Fact]
    public void NoCoinLiesOnOrBeyondASolidLine()
    {
        using var game = new HeadlessHost(new HostOptions { Start = MissionLevels.Register });
        var dear = new List<string>();
        foreach (string name in MissionLevels.Names)
        {
            string[] names = name.Split('/');
            if (LevelDataManager.Instance.GetLevelData(names[1], names[0])!.Elements.GetValueOrDefault("Pickups/Coin") is not { } coins)
                continue;

            var town = SceneryCatalogue.City(names[0].Split('_')[0])!;
            var roads = town.Streets.Roads.Where(road => !road.Form.Gravel).ToArray();
            dear.AddRange(coins.Where(coin => roads.Any(road => IsBeyondLine(town, road, coin.TransformValue)))
                .Select(coin => $"{name} {coin.ElementParameters!["GUID"]}"));
        }

        Assert.True(dear.Count == 0, string.Join('\n', dear));
    }

    private static bool IsBeyondLine(City town, Road road, TransformValue coin)
    {
        const float room = 1.6f, around = 8; // metres from the line to the middle of a car, and along it to its ends
        var (sin, cos) = MathF.SinCos(coin.Rotation.Y * MathF.PI / 180);
        Vector2 at = new(coin.Position.X, coin.Position.Z), right = new(cos, -sin);
        foreach (var (from, to) in SolidLines.Of(town, road))
        {
            for (float way = from - around; way <= to + around; way++)
            {
                var aside = at - road.Line.At(way);
                bool isBeside = MathF.Abs(Vector2.Dot(aside, road.Line.Direction(way))) < 1 && aside.Length() < road.HalfWidth;
                if (isBeside && Vector2.Dot(aside, right) < room)
                    return true;
            }
        }

        return false;
    }

    private static int Count(LevelData level, Func<string, bool> isWanted) =>
        level.Elements.Where(element => isWanted(element.Key)).Sum(element => element.Value.Count);
}
