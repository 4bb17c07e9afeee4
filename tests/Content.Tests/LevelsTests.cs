using Kerbline.Content.Levels;
using Kerbline.Engine.Hosting;
using VirovovIror.Levels;

namespace Kerbline.Content.Tests;

public sealed class LevelsTests
{
    [Fact]
    public void EveryLevelHasAStartAndOneFinish()
    {
        using var game = new HeadlessHost(new HostOptions { Start = LevelList.Register });
        foreach (var (pack, levels) in LevelList.Packs)
        {
            Assert.Equal(levels.Keys.Order(StringComparer.Ordinal), LevelDataManager.Instance.GetLevelList(pack));
            foreach (string mission in levels.Keys)
            {
                var level = LevelDataManager.Instance.GetLevelData(mission, pack);
                Assert.True(level != null, $"{pack}/{mission} cannot be read.");
                Assert.Single(level.Elements.Where(element => LevelDataManager.IsVehiclePath(element.Key)).SelectMany(element => element.Value));
                Assert.Single(level.Elements.Where(element => element.Key.StartsWith("Finish/", StringComparison.Ordinal)).SelectMany(element => element.Value));
            }
        }

        Assert.Empty(game.Errors);
    }
}
