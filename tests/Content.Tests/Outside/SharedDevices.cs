using Garage;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Tests.Adverts;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Outside;
using PluginAgents;
using PM;
using TarvoStore;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Where devices share their values, the game goes on with those of the other computer.</summary>
public sealed class SharedDevices
{
    [Fact]
    public void TheGameTakesWhatComesAndSendsWhatChanges()
    {
        const string visits = nameof(PrefNamesInt.RunsCount);
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        Assert.True(game.StepUntil(PluginManager.GameCenterIsSignedIn, limit: 10));
        Assert.False(CloudSave.isAvailable); // it is off
        SavedGames.Save("cloudsave", SomeUtils.GetBytes($$"""{"{{visits}}":41,"lastSave":"2999-01-01T00:00:00Z"}"""));
        AndroidSave.Open();
        Assert.True(game.StepUntil(() => CloudSave.isAvailable, limit: 5));
        Assert.Equal(41, CustomPluginAgent.StartsCount);

        CustomPluginAgent.StartsCount++;
        RemotePrefsAgent.Save();
        game.StepSeconds(0.5f);
        Assert.Contains($"\"{visits}\":42", SomeUtils.GetString(SavedGames.Load("cloudsave")!));
        Core.UI.ShowWindow(SavedGamesWindow.WindowKey);
        game.WaitForWindow(SavedGamesWindow.WindowKey);
        Assert.False(Core.UI.GetWindow<SavedGamesWindow>()!.damaged.Object.Active);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Coins and vehicles of one computer are there on the other one; neither one that has more itself nor a file that was cut off costs anything.
    /// </summary>
    [Fact]
    public void CoinsAndVehiclesAreShared()
    {
        byte[] shared = [];
        foreach (string computer in new[] { "first", "second", "rich", "cut" })
        {
            using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
            Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
            Assert.True(game.StepUntil(PluginManager.GameCenterIsSignedIn, limit: 10));
            if (computer != "first")
                SavedGames.Save("cloudsave", computer == "cut" ? shared[..(shared.Length / 2)] : shared);

            Core.Store.SetCurrencyCount(computer == "rich" ? 5000 : 70);
            if (computer == "rich")
                Core.Store.UnlockStoreItem("vehicle07");

            var garage = GarageConfigDataManager.Instance;
            var (first, won) = (garage.Config.GetSerializableParameters("Torvan_T150"), "Pelka_Gelato");
            first.upgradeLevel = computer == "rich" ? 2 : 0;
            garage.SaveGarageConfig();
            AndroidSave.Open();
            Assert.Equal(computer != "cut", game.StepUntil(() => CloudSave.isAvailable, limit: 5));
            if (computer == "first")
            {
                Core.Store.AddCurrency(StoreKeys.Rank, 1);
                Core.Store.SetCurrencyCount(1234);
                Core.Store.UnlockStoreItem("vehicle18");
                OwnPromotionTests.PassErrands(1);
                (first.upgradeLevel, first.currentColorID) = (1, 3);
                garage.Config.SelectVehicle(won, VehicleInfo.VehicleType.Car);
                garage.SaveGarageConfig();
                game.StepSeconds(0.5f);
                shared = SavedGames.Load("cloudsave")!;
            }

            Assert.Equal(computer switch { "cut" => 70, "rich" => 5000, _ => 1234 }, Core.Store.GetCurrencyCount());
            if (computer == "second")
                Assert.True(Core.UI.GetWindow<MainMenuWindow>()!.continueRow.Object.Active, "The menu that stands already takes him for a newcomer.");

            Assert.Equal(computer == "rich", Core.Store.IsItemPurchased("vehicle07"));
            Assert.Equal(computer != "cut", Core.Store.IsItemPurchased("vehicle18"));
            Assert.Equal(computer == "cut" ? 0 : 1, LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", Difficulty.Normal)[0].StarCount);

            garage.SaveGarageConfig(); // as after each look into the garage
            first = new GarageConfigDataManager().Config.GetSerializableParameters("Torvan_T150");
            Assert.Equal(computer switch { "cut" => (0, 0), "rich" => (2, 3), _ => (1, 3) }, (first.upgradeLevel, first.currentColorID));
            Assert.Equal(computer is "second" or "rich" ? won : "Torvan_T150", GameplaySettings.VehicleId.Value); // which stands in the menu
        }
    }
}
