using Kerbline.Content.Adverts;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Tests.Adverts;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Performance;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>The packaged documents hold from the first frame on; those of a service come when the menu stands.</summary>
public sealed class LateParameters : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });

    public LateParameters() => game.WaitForWindow(WindowKeys.MainMenu);

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheyCountForMatchesAndDevelopersToo()
    {
        string town = MultiplayerModule.GetWeeklyMissionPack()!.PackName;
        Tell(("MULTI_SCENERY_QUEUE", "1"), ("ENABLE_PEDESTRIAN_IN_MULTIPLAYER", "FALSE"), ("DISABLE_CONFIG_GESTURE", "TRUE"));
        Assert.NotEqual(town, MultiplayerModule.GetWeeklyMissionPack()!.PackName);
        Assert.Equal((false, true), (MultiplayerModule.pedestriansEnabled, DevGUITools.Instance.disableDevConfig));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheyCountForThePictureToo()
    {
        Tell(("RAM_MEMORY_TO_SLOW_PERFORMANCE", "100000000"));
        Assert.Equal(DevicePerformanceClass.Medium_Slow, DevicePerformance.Instance.PerformanceClass);
        Tell(("QUALITY_SETTINGS", "classes=Fast@quality:Low"));
        Assert.Equal("Low", Quality.Current.Name);
    }

    [Fact]
    public void TheyCountForWhatTheMenuOffers()
    {
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        OwnPromotionTests.PassErrands(3);
        OwnPromotionTests.OpenMenuAnew(game);
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins), limit: 10));
        Tell(("ENABLE_MORE_GAMES", "FALSE"), ("VIDEO_VARIANT_freeCoins", "Empty"));
        Assert.Equal((false, false), Offered());
        Tell(("ENABLE_MORE_GAMES", "TRUE"), ("VIDEO_VARIANT_freeCoins", "OWN*2"));
        Assert.Equal((true, true), Offered());

        static (bool More, bool Clip) Offered() => (
            World.FindAll<ShowElementWithMoreGamesAvailable>(inactiveToo: true).Single().Object.Active,
            Core.UI.GetWindow<OwnedWindow>(WindowKeys.MiscHUD)!.clip.Object.Active);
    }

    /// <summary>The price changes while he reads it.</summary>
    [Fact]
    public void NobodyPaysAnotherPriceThanHeHasRead()
    {
        const string pack = "scenery02";
        Core.Store.SetCurrencyCount(1000);
        Core.UI.ShowWindow(WindowKeys.ScenerySelect);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        var price = World.FindAll<DisplayStoreItemCurrencyCost>(inactiveToo: true).First(shown => shown.ItemID == pack).label!;
        PayQuestion.Ask(pack, () => Core.Store.TryItemPurchaseForCurrency(pack, 1));
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5));
        Tell(("STORE_ITEM_COST_SCENERY02_COINS", "700"));
        Assert.StartsWith("700 ", price.text);
        foreach (int left in (int[])[1000, 300]) // he is asked anew
        {
            game.StepSeconds(1);
            game.Input.Tap(Keys.Enter);
            game.Step(3);
            Assert.Equal(left, Core.Store.GetCurrencyCount());
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheGarageTellsThePricesThatHoldNow()
    {
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.UI.GetWindow<NewMenuWindow>()!.OpenGarage();
        game.WaitForWindow(WindowKeys.Garage);
        var garage = Core.UI.GetWindow<GarageScreenWindow>()!;
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        game.Input.Tap(Keys.Right);
        game.StepSeconds(1);
        Tell(("STORE_ITEM_COST_VEHICLE02_COINS", "777"), ("VEHICLE_RENT_PRICE", "x;55;55;55"));
        Assert.Contains(garage.cards, card => card.price.text == "777");
        Assert.True(game.StepUntil(() => garage.offer.text.StartsWith("777 "), limit: 1), garage.offer.text);
        Assert.Equal("55", garage.rent.rentForCoinsValue.text);
        Assert.Empty(game.Errors);
    }

    private static void Tell(params ReadOnlySpan<(string Key, string Value)> parameters)
    {
        var all = new Dictionary<string, string>(PlatformPluginManager.GetRemoteParameters()!);
        foreach (var (key, value) in parameters)
            all[key] = value;

        Assert.True(PluginManager.RefreshConfig(all));
    }
}
