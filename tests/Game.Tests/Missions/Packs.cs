using Kerbline.Engine.Hosting;
using VirovovIror.GameConfiguration;
using VirovovIror.Missions;

namespace Kerbline.Game.Tests.Missions;

public sealed class Packs : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void NeighboursEndWhereTheListEnds()
    {
        var packs = new MissionPacksConfigNode { MissionPacks = [Pack("a"), Pack("b")] };
        var (first, last) = (packs.MissionPacks[0], packs.MissionPacks[1]);
        Assert.Equal([last, null, first, first], [Next(first), Next(last), packs.GetNextMissionPack(last, true), Next(Pack("x"))]);
        Assert.Equal([first, null, last], [Previous(last), Previous(first), packs.GetPreviousMissionPack(first, true)]);
        Assert.Null(new MissionPacksConfigNode().GetNextMissionPack(null, true));
        Assert.Equal((1, -1), (first.GetMissionIndex("level02"), first.GetMissionIndex("level03")));
        Assert.Equal([first.Missions![1], null], [first.GetNextMission(first.Missions[0]), first.GetNextMission(first.Missions[1])]);

        MissionPack? Next(MissionPack pack) => packs.GetNextMissionPack(pack, false);

        MissionPack? Previous(MissionPack pack) => packs.GetPreviousMissionPack(pack, false);
    }

    [Fact]
    public void LevelWithAnEntryHidesTheParametersOfItsPack()
    {
        var config = new GameConfig
        {
            ModeConfigs = new()
            {
                ["pack"] = new GameModeConfig
                {
                    SceneryName = "Town",
                    CustomViewParameters = new() { ["reward"] = 5 },
                    LevelsConfig = new() { ["level02"] = new ModeLevelConfig() }
                }
            }
        };
        Assert.True(config.TryGetCustomParameter("pack", "level01", "reward", out object? reward));
        Assert.Equal(5, reward);
        Assert.False(config.TryGetCustomParameter("pack", "level02", "reward", out object? _));
        Assert.True(config.TryGetSceneryName("pack", "level02", out string? scenery));
        Assert.Equal("Town", scenery);
        Assert.False(config.TryGetSceneryName("other", "level01", out _));
    }

    private static MissionPack Pack(string name) => new()
    {
        PackName = name,
        Missions = [new Mission { missionName = "level01" }, new Mission { missionName = "level02" }]
    };
}
