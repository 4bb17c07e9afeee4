using DataManagement;
using Garage;
using VirovovIror.Levels;
using VirovovIror.Statistics;

namespace Kerbline.Content.Tests.Storage;

/// <summary>Records with bytes changed at random: the reader takes them or begins anew, and the game can go on with both.</summary>
public sealed class DamagedRecords : IDisposable
{
    private const int changes = 1000;

    private readonly GameRun game = new();
    private readonly Random chance = new(7);

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheGarageOpens()
    {
        var garage = GarageConfigDataManager.Instance;
        garage.Config.GetSerializableParameters("Kestrel").upgradeLevel = 1;
        garage.Config.GetSerializableParameters("Torvan").currentColorID = 1;
        garage.Config.vehiclesParameters["Gap"] = null!;
        garage.SaveGarageConfig();
        Damage("Garage/GarageConfig", () => Assert.DoesNotContain(null, garage.LoadGarageConfig().vehiclesParameters.Values));
    }

    [Fact]
    public void StatisticsGoOn()
    {
        var manager = StatisticsManager.Instance;
        manager.Stats.VehicleStats.Add(new VehicleStats { VehicleType = "a" });
        manager.Stats.LevelsStats.Add(new LevelStatTotals { LevelName = "b" });
        manager.Stats.LevelHistory.Add(new LevelHistoryData { LevelName = "b" });
        manager.Stats.VehicleStats.Add(null!);
        manager.Stats.LevelsStats.Add(null!);
        manager.Stats.LevelHistory.Add(null!);
        manager.SaveStatistics();
        Damage("Statistics/statistics", () =>
        {
            manager.LoadStatistics();
            Assert.DoesNotContain(null, manager.Stats.VehicleStats);
            Assert.DoesNotContain(null, manager.Stats.LevelsStats);
            Assert.DoesNotContain(null, manager.Stats.LevelHistory);
            Assert.NotNull(manager.Stats.GameStatTotal);
        });
    }

    [Fact]
    public void CoinsLieOnTheRoad()
    {
        var state = new PersistentLevelState { ObjectsState = [new() { ObjectGUID = "a", ObjectState = true }, new() { ObjectGUID = "b" }, null!] };
        new DocsDataManager().SaveData("LevelState/level_pack", state);
        Damage("LevelState/level_pack", () => Assert.DoesNotContain(null, PersistentLevelStateManager.LoadLevelState("level", "pack").ObjectsState));
    }

    private void Damage(string path, Action load)
    {
        byte[] bytes = Convert.FromBase64String(Prefs.GetText(path));
        for (int change = 0; change < changes; change++)
        {
            Prefs.Set(path, Convert.ToBase64String(Changed(bytes)));
            load();
        }
    }

    private byte[] Changed(byte[] bytes)
    {
        byte[] changed = [.. bytes];
        for (int left = chance.Next(1, 4); left > 0; left--)
            changed[chance.Next(changed.Length)] = (byte)chance.Next(256);

        return changed;
    }
}
