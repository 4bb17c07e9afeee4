using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using PM;
using TarvoStore;
using Velmorin.Store;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Shop;

/// <summary>The whole way of a purchase for money that nobody pays, as a tester goes it with the keys.</summary>
public sealed class TestPurchases : IDisposable
{
    private const string pack = "coinPack2"; // 2,000 coins

    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("trialPay", 2000, "PurchaseSuccess", 5)]
    [InlineData("trialCancel", 0, "PurchaseFail", 5)]
    [InlineData("trialRefuse", 0, "PurchaseFail", 5)]
    [InlineData("trialSilent", 0, "PurchaseFail", 25)]
    [InlineData("trialSlow", 2000, "PurchaseSuccess", 15)]
    public void EachAnswerOfTheShopLeadsBackToTheGame(string answer, int coins, string message, int seconds)
    {
        using var game = Start();
        var results = new List<bool>();
        Core.Store.TryItemPurchaseForRealMoney(pack, (_, isBought) => results.Add(isBought));
        game.WaitForWindow("PurchaseQuery");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("TestPurchase");
        Assert.False(MayAdvertCome());
        Press(answer);
        game.WaitForWindow(message, seconds);
        Assert.True(MayAdvertCome());
        Assert.Equal(coins, Core.Store.GetCurrencyCount());
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal([coins > 0], results);
        Assert.Equal(StoreState.Idle, Core.Store.State);
        Assert.False(Core.Activity.IsEntered);
        Assert.Empty(game.Errors);
    }

    /// <summary>As when the other player of a duel goes. The cover of the purchase came back over its only buttons.</summary>
    [Fact]
    public void WhoIsLedElsewhereMeanwhileHasBoughtNothing()
    {
        using var game = Start();
        GameplaySettings.Choose("Halvesk_Car", "level01");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(2);
        Core.Store.TryItemPurchaseForRealMoney(pack, null);
        game.WaitForWindow("PurchaseQuery");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("TestPurchase");
        game.StepSeconds(1);
        Core.States.SwitchState(VirovovIror.States.StateKeys.Menu);
        game.WaitForWindow("PurchaseFail", 20);
        Assert.False(Core.Activity.IsEntered);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatIsPaidComesWithTheNextStartAndOnlyOnce()
    {
        using (var game = Start())
        {
            Core.Store.TryItemPurchaseForRealMoney(pack, null);
            game.WaitForWindow("PurchaseQuery");
            game.Input.Tap(Keys.Enter);
            game.WaitForWindow("TestPurchase");
            Press("trialSlow"); // sold, but he does not wait for the answer
            game.StepSeconds(1);
            Assert.Equal(0, Core.Store.GetCurrencyCount());
        }

        for (int visit = 0; visit < 2; visit++)
        {
            using var game = Start();
            game.StepSeconds(3);
            Assert.Equal(2000, Core.Store.GetCurrencyCount());
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void OnAnotherDayAllIsBackWithoutItsSaves()
    {
        using (var game = Start())
        {
            TrialRules.Current = new TrialRules { End = TrialEnd.Done };
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.Deluxe, null);
            game.WaitForWindow("PurchaseQuery");
            game.Input.Tap(Keys.Enter);
            game.WaitForWindow("PurchaseSuccess");
            Assert.True(Core.Store.IsItemPurchased("vehicle08"));
        }

        foreach (string save in Directory.GetFiles(folder))
            File.Delete(save);

        using var later = Start();
        bool? isRestored = null;
        Core.Store.RestoreItems(result => isRestored = result);
        later.WaitForWindow("RestoreSuccess");
        later.Input.Tap(Keys.Enter);
        later.WaitForWindow(WindowKeys.MainMenu);
        Assert.True(isRestored);
        Assert.True(Core.Store.IsItemPurchasedForRealMoney(StoreKeys.Deluxe));
        Assert.True(Core.Store.IsItemPurchased("vehicle08"));
        Assert.Empty(later.Errors);
    }

    [Fact]
    public void TheGarageOffersEverythingBesideWhatThePlayerLacks()
    {
        using var game = Start();
        TrialRules.Current = new TrialRules { End = TrialEnd.Done };
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        Core.UI.GetWindow<NewMenuWindow>()!.OpenGarage();
        game.WaitForWindow(WindowKeys.Garage);
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        var offer = window.rent.unlockEverythingObj!;
        Assert.False(offer.Active);
        window.Choose("Pelka_S");
        Assert.True(game.StepUntil(() => offer.Active, limit: 5));
        game.Step(2);
        Assert.True(game.Input.Click(offer));
        game.WaitForWindow("PurchaseQuery");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("PurchaseSuccess");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.Garage);
        Assert.Equal((true, false), (Core.Store.IsItemPurchased("vehicle02"), offer.Active));
        Assert.All(LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", Difficulty.Normal),
            result => Assert.Equal(LevelState.Unlocked, result.LevelState));
        Assert.Empty(game.Errors);
    }

    /// <summary>The first pack brings too little now: whoever saves for a car is led to the second one.</summary>
    [Fact]
    public void ThePackThatIsEnoughIsOfferedWithWhatItBrings()
    {
        using var game = Start();
        PluginManager.RefreshConfig(new Dictionary<string, string>(PlatformPluginManager.GetRemoteParameters()!) { ["STORE_ITEM_PARAMETER_COINPACK1_COUNT"] = "300" });
        Assert.Equal(400, Core.Store.GetItemCurrencyCost("vehicle02"));
        CurrencyMenus.OpenCommon("Pelka_S");
        game.WaitForWindow(CurrencyMenus.CommonNotEnoughCurrencyMenuName);
        var offer = Core.UI.GetWindow<VehicleTooDearView>(CurrencyMenus.CommonNotEnoughCurrencyMenuName)!;
        Assert.Equal("BUY 2,000 FOR €2.99", offer.pack.caption!.text);
        offer.CloseWithoutBuying();

        Core.UI.LoadAndRegisterWindow("Screens/" + CoinPacksScreen.Key)!.Show();
        game.WaitForWindow(CoinPacksScreen.Key);
        var shop = Core.UI.GetWindow<CoinPacksWindow>()!;
        Assert.Equal([false, true, false, false], shop.packs.Select(card => card.chosen.Object.Active));
        shop.BuyChosen();
        game.WaitForWindow("PurchaseQuery");
        Assert.Equal("BUY 2,000", shop.main.caption!.text);

        Core.Store.UnlockStoreItem(StoreKeys.Deluxe); // while the page stands there
        Assert.Equal(("Yours", "ALL OF IT IS YOURS"), (shop.allPrice.Text, shop.goal.title.Text));
        Assert.Empty(game.Errors);
    }

    /// <summary>Its offer stayed open afterwards, and BUY did nothing any more.</summary>
    [Fact]
    public void WhoeverBuysCoinsForAVehicleThenBuysIt()
    {
        using var game = Start();
        TrialRules.Current = new TrialRules { End = TrialEnd.Done };
        CurrencyMenus.OpenCommon("Pelka_S");
        game.WaitForWindow(CurrencyMenus.CommonNotEnoughCurrencyMenuName);
        Core.UI.GetWindow<VehicleTooDearView>(CurrencyMenus.CommonNotEnoughCurrencyMenuName)!.GetMinimalCoinPack();
        foreach (string window in new[] { "PurchaseQuery", "PurchaseSuccess", CurrencyMenus.CommonEnoughCurrencyMenuName })
        {
            game.WaitForWindow(window);
            game.Input.Tap(Keys.Enter);
        }

        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.True(Core.Store.IsItemPurchased("vehicle02"));
        Assert.Empty(game.Errors);
    }

    /// <summary>The answer came when he had given up waiting.</summary>
    [Fact]
    public void WhatWasPaidForPassesOverAMissionLater()
    {
        using var run = new DrivenLevel("Halvesk_Car/level05", isTrial: true);
        var level = GameManager.Instance!;
        level.PlayEndGameAnimation(GameResult.Failed);
        run.Game.WaitForWindow(WindowKeys.EndScreen);
        var next = level.CurrentModeScoreData[level.LevelIndex + 1];
        next.LevelState = LevelState.Locked;
        Core.Store.AddConsumableItems(ShopGoods.NextMission, 1);
        Core.UI.ShowWindow(WindowKeys.SkipLevel);
        run.Game.WaitForWindow(WindowKeys.SkipLevel);
        Press("skipBuy");
        run.Game.WaitForWindow(WindowKeys.EndScreen);
        Assert.Equal((LevelState.Unlocked, 0), (next.LevelState, Core.Store.GetItemCount(ShopGoods.NextMission)));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void AdvertsCanBeBoughtAway()
    {
        using (var game = Start())
        {
            Assert.False(Core.Adverts.DisplayRestrictions.IsLocked);
            TrialRules.Current = new TrialRules { End = TrialEnd.Done };
            Core.Store.TryItemPurchaseForRealMoney(StoreKeys.RemoveAds, null);
            game.WaitForWindow("PurchaseQuery");
            game.Input.Tap(Keys.Enter);
            game.WaitForWindow("PurchaseSuccess");
            game.Input.Tap(Keys.Enter);
            game.WaitForWindow(WindowKeys.MainMenu);
            Assert.True(Core.Adverts.DisplayRestrictions.IsLocked);
        }

        using var later = Start();
        Assert.True(Core.Adverts.DisplayRestrictions.IsLocked);
        Assert.False(PlatformPluginManager.instance!.IsShowingAdsPossible(PMFunctionality.interestitials));
        Assert.True(later.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins), limit: 20));
        Assert.Empty(later.Errors);
    }

    [Fact]
    public void AClosedShopSaysSoAndTakesNothing()
    {
        using var game = new HeadlessHost(new HostOptions
        {
            UserFolder = folder,
            Start = () =>
            {
                TrialRules.Current = new TrialRules { End = TrialEnd.Silent };
                GameStart.Begin(new StartChoice { IsTrial = true });
            }
        });
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.True(game.StepUntil(() => Core.Store.State == StoreState.NotInitialized, limit: 60));
        var results = new List<bool>();
        for (int press = 0; press < 2; press++) // the second one comes before the cover
            Core.Store.TryItemPurchaseForRealMoney(pack, (_, isBought) => results.Add(isBought));

        game.WaitForWindow("ShopNotReady");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal([false, false], results);
        Assert.False(Core.Activity.IsEntered);
        Assert.Empty(game.Errors);
    }

    private static bool MayAdvertCome() => PlatformPluginManager.instance!.IsShowingAdsPossible(PMFunctionality.videos);

    private static bool IsFocused(string key) => Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, IsInTransition: false } window && window.Key == key;

    private static void Press(string name) => ((Component)Core.UI.GetCurrentFocusedWindow()!).Object
        .GetAllInChildren<Button>(inactiveToo: true).First(button => button.Name == name).Press();

    private HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.True(game.StepUntil(() => Core.Store.State == StoreState.Idle, limit: 20));
        return game;
    }
}
