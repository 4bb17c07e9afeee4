using Garage;
using Kerbline.Engine.Drawing;
using Performance;
using TarvoStore;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Catalogue;

/// <summary>What a player has and does with the real goods, kept over several visits.</summary>
public sealed class Player : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void NewPlayerOwnsTheFirstCarAndEasyModeOnly()
    {
        using var game = new GameRun(folder);
        Assert.Equal(["vehicle01", "easyMode"], Core.Store.GetAllItemIDs().Where(Core.Store.IsItemPurchased));
        Assert.Equal("Torvan_T150", GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(VehicleInfo.VehicleType.Car));
        Assert.Equal((0, 0), (Core.Store.GetCurrencyCount(), Core.Store.GetCurrencyCount(StoreKeys.Rank)));
    }

    [Fact]
    public void UpgradesAreBoughtOneAfterTheOtherForTheVehicleInTheGarage()
    {
        using (var game = new GameRun(folder))
        {
            Core.Store.AddCurrency(1000);
            Assert.False(Core.Store.TryItemPurchaseForCurrency("upgrade1", 1)); // the garage shows nothing yet
            GarageConfigDataManager.Instance.Config.CurrentVehicleType = "Torvan_T150";
            Assert.False(Core.Store.TryItemPurchaseForCurrency("upgrade3", 1));
            Assert.False(Core.Store.TryItemPurchaseForCurrency("upgrade1", 2));
            Assert.Equal([true, true, true, false], new[] { 1, 2, 3, 3 }.Select(level => Core.Store.TryItemPurchaseForCurrency($"upgrade{level}", 1)));
            Assert.Equal(300, Core.Store.GetCurrencyCount());
        }

        using (var game = new GameRun(folder))
        {
            var garage = GarageConfigDataManager.Instance.Config;
            Assert.Equal((3, 3), (garage.GetSerializableParameters("Torvan_T150").upgradeLevel, garage.GetSerializableParameters("Torvan_T150").maxUpgradeLevel));
            Assert.Equal(0, garage.GetSerializableParameters("Pelka_S").upgradeLevel);
            Assert.Equal(300, Core.Store.GetCurrencyCount());
        }
    }

    [Fact]
    public void ExperienceMakesRanksAndRanksBringGoods()
    {
        using (var game = new GameRun(folder))
        {
            var experience = Core.GetModule<ExperienceModule>()!;
            Assert.Equal(0, experience.AddExperience(149));
            Assert.Equal(1, experience.GiveExperienceForEndGame(1, 4, 1));
            Assert.True(Core.Store.IsItemPurchased("scenery01"));
            Assert.Equal(0, experience.AddExperience(float.NaN) + experience.AddExperience(-5) + experience.AddExperience(float.PositiveInfinity));

            // 19 more: 110 for the first of them, a little more for each next.
            Assert.Equal(19, experience.AddExperience(2150));
            Assert.Equal(550, Core.Store.GetCurrencyCount()); // the licence, and ranks 5, 10, 15 and 20
            Assert.Equal("Orvik_P4_Box", GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(VehicleInfo.VehicleType.CarAndTriler));
        }

        using (var game = new GameRun(folder))
        {
            Assert.Equal((20, 550), (PropertyKeys.RankDisplay.Value, Core.Store.GetCurrencyCount()));
            Assert.InRange(PropertyKeys.ExperienceNormalized.Value, 0.01f, 0.99f);
            Core.BehaviourHost.StartTask(Core.GetModule<ExperienceModule>()!.ExperienceAnimation(1, 0.1f)); // a duel tells its rank late
            game.Host.StepSeconds(2);
            Assert.Equal(20, PropertyKeys.RankDisplay.Value);
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void ChosenPictureQualityComesBack()
    {
        using (var game = new GameRun(folder))
        {
            Assert.Equal("Ultra", Quality.Current.Name);
            PropertyKeys.Quality.Value = "Low";
            Core.Data.SaveAll();
        }

        using (var game = new GameRun(folder))
        {
            Assert.True(game.Host.StepUntil(() => DevicePerformance.Instance.IsInitialized, limit: 5));
            Assert.Equal(("Low", 0.02f), (Quality.Current.Name, Clock.Step));
        }
    }
}
