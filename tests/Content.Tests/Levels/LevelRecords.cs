using Kerbline.Content.Levels;
using Kerbline.Engine.Hosting;
using VirovovIror.Levels;

namespace Kerbline.Content.Tests.Levels;

public sealed class LevelRecords
{
    [Fact]
    public void EveryLevelHasAStartAndEveryMissionOneFinish()
    {
        using var game = new HeadlessHost(new HostOptions { Start = LevelList.Register });
        foreach (var (pack, levels) in LevelList.Packs)
        {
            Assert.Equal(levels.Keys.Order(StringComparer.Ordinal), LevelDataManager.Instance.GetLevelList(pack));
            foreach (string mission in levels.Keys)
            {
                var level = LevelDataManager.Instance.GetLevelData(mission, pack);
                Assert.True(level != null, $"{pack}/{mission} cannot be read.");
                Assert.Equal(1, Count(level, LevelDataManager.IsVehiclePath));
                int finishes = pack.EndsWith("_FreeRoam", StringComparison.Ordinal) ? 0 : 1;
                Assert.Equal(finishes, Count(level, path => path.StartsWith("Finish/", StringComparison.Ordinal)));
            }
        }

        Assert.Empty(game.Errors);
    }

    private static int Count(LevelData level, Func<string, bool> isWanted) =>
        level.Elements.Where(element => isWanted(element.Key)).Sum(element => element.Value.Count);
}
