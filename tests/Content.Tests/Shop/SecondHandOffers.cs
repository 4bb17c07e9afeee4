using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Garage;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using TarvoStore;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Shop;

/// <summary>The dealer in the menu, from the first offer to those that come back, on other days of the same player.</summary>
public sealed class SecondHandOffers : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()), Seed = 1 });
    private readonly Calendar calendar = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneAfterTheOtherAndNeverWhatThePlayerHas()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        Clock.Wall = calendar;
        PropertyKeys.IsFirstPlay.Value = false;
        ShowMenu();
        Assert.False(Welcome.IsActive); // before the licence

        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        ShowMenu();
        Assert.True(Welcome.IsActive);
        calendar.Place = TimeZoneInfo.CreateCustomTimeZone("X", TimeSpan.FromHours(9), null, null); // he flies, and has as long for it as at home
        game.StepSeconds(1.1f);
        Assert.Equal("71:59", Welcome.timeLabel.text[..5]);
        Assert.False(Special.IsActive);
        Assert.Equal((300, 600), PricesInTheGarage);

        // Too few coins change nothing; with enough the car is his after one question, and the offer is over.
        Core.Store.SetCurrencyCount(299);
        Buy(Welcome, "WelcomeOffer", Keys.Enter);
        game.WaitForWindow(WindowKeys.NotEnoughCoins);
        Core.UI.GetWindow<Window>(WindowKeys.NotEnoughCoins)!.Object.GetAllInChildren<Button>().First(button => button.Name == "coinWaysTitle").Submitted();
        game.WaitForWindow(WindowKeys.Shop); // the offer does not lie over it
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Buy(Welcome, "WelcomeOffer", Keys.Enter);
        game.WaitForWindow(WindowKeys.NotEnoughCoins);
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("WelcomeOffer");
        Assert.False(Core.Store.IsItemPurchased("vehicle02"));
        Core.Store.SetCurrencyCount(1000);
        game.Input.Tap(Keys.Enter);
        WaitForQuestion();
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(2);
        Assert.True(Core.Store.IsItemPurchased("vehicle02"));
        Assert.Equal(700, Core.Store.GetCurrencyCount());
        Assert.True(Welcome.HasEnded);
        Assert.Equal((400, 800), PricesInTheGarage);
        Assert.True(Core.UI.GetWindow("WelcomeOffer")!.IsHidden);
        game.Input.Tap(Keys.Enter); // he wants to see it
        game.WaitForWindow(WindowKeys.Garage);
        Assert.Equal("Pelka_S", NewGarage.GarageManager.Instance!.CurrentCarID);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);

        ShowMenu();
        Assert.False(Special.IsActive);
        string first = ComeBackAfter(days: 4);
        string second = ComeBackAfter(days: 10);
        Assert.NotEqual(first, second);

        // It runs out during a drive, and the next one is not due.
        var offer = Offers.Special.First(thing => thing.Id == second);
        Assert.Equal(offer.Coins, Core.Store.GetItemCurrencyCost(offer.Item));
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        calendar.Passed += TimeSpan.FromDays(5);
        CommonCommands.SwitchState(StateKeys.Menu);
        game.WaitForWindow(WindowKeys.MainMenu);
        ShowMenu();
        Assert.False(Special.IsActive);
        Assert.Equal(offer.UsualCoins, Core.Store.GetItemCurrencyCost(offer.Item));

        // Only one of the three is left.
        foreach (string vehicle in (string[])["vehicle05", "vehicle06"])
            Core.Store.UnlockStoreItem(vehicle);

        Assert.Equal("specialOfferFish3", ComeBackAfter(days: 10));
        Core.Store.UnlockStoreItem("vehicle07");
        game.StepSeconds(2);
        Assert.False(Special.IsActive);
        Assert.Null(TryComeBackAfter(days: 10));
        Assert.Empty(game.Errors);
    }

    /// <summary>An old computer thinks for a day that it is 2040. Then its clock is right again.</summary>
    [Fact]
    public void AWrongDateKeepsNoOfferForYears()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        Clock.Wall = calendar;
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        calendar.Passed = TimeSpan.FromDays(5000);
        ShowMenu();
        Assert.True(Welcome.IsActive);
        calendar.Passed = TimeSpan.Zero;
        Welcome.Init(); // as at the next start
        Assert.False(Welcome.IsActive);

        Welcome.EndOffer();
        calendar.Passed = TimeSpan.FromDays(5000);
        ComeBackAfter(days: 4);
        calendar.Passed = TimeSpan.Zero;
        ShowMenu();
        ComeBackAfter(days: 10);
    }

    [Fact]
    public void WhoeverTakesOneInTheGarageReadsAtOnceWhatTheOtherCosts()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        ShowMenu();
        Core.Store.SetCurrencyCount(2000);
        Core.UI.GetWindow<NewMenuWindow>()!.OpenGarage();
        game.StepSeconds(2);
        Assert.Equal((300, 600), PricesInTheGarage);
        foreach (var key in (Keys[])[Keys.Right, Keys.Enter, Keys.Enter])
        {
            game.Input.Tap(key);
            game.StepSeconds(1);
        }

        Assert.Equal((1700, 800), (Core.Store.GetCurrencyCount(), PricesInTheGarage.Item2));
        Assert.Equal("800", Core.UI.GetWindow<GarageScreenWindow>()!.cards.Find(card => card.Object.Name == "Marnik_Estate")!.price.text);
    }

    /// <summary>As when a duel ends that the other one had still to drive.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyPaysForWhatComesWithARankMeanwhile(bool isAsked)
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        ShowMenu();
        Core.Store.SetCurrencyCount(1000);
        Buy(Welcome, "WelcomeOffer", isAsked ? Keys.Enter : Keys.None);
        if (isAsked)
            WaitForQuestion();

        Core.Store.UnlockStoreItem("vehicle02");
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("NewCar");
        Assert.Equal((1000, true), (Core.Store.GetCurrencyCount(), Core.UI.GetWindow("WelcomeOffer")!.IsHidden));
        Assert.Empty(game.Errors);
    }

    private static (long, long) PricesInTheGarage => (Core.Store.GetItemCurrencyCost("vehicle02"), Core.Store.GetItemCurrencyCost("vehicle03"));

    private static LimitedTimeButton Welcome => Core.UI.GetWindow<NewMenuWindow>()!.welcomeOffer!;

    private static SpecialOfferTimeButton Special => (SpecialOfferTimeButton)Core.UI.GetWindow<NewMenuWindow>()!.specialOffer!;

    private string ComeBackAfter(int days) => TryComeBackAfter(days) ?? throw new InvalidOperationException("Nothing is on offer.");

    /// <returns>What is on offer then.</returns>
    private string? TryComeBackAfter(int days)
    {
        calendar.Passed += TimeSpan.FromDays(days);
        game.StepSeconds(2);
        ShowMenu();
        return Special.IsActive ? Special.GetCurrentOffer() : null;
    }

    private void ShowMenu()
    {
        Core.UI.HideWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);
        Core.UI.ShowWindow(WindowKeys.MainMenu);
        game.StepSeconds(3.5f);
    }

    private void Buy(LimitedTimeButton offer, string window, Keys key)
    {
        Assert.True(game.Input.Click(offer.button));
        game.WaitForWindow(window);
        game.StepSeconds(0.7f);
        game.Input.Tap(key);
    }

    private void WaitForQuestion() =>
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5));

    private sealed class Calendar : TimeProvider
    {
        public TimeSpan Passed { get; set; }

        public TimeZoneInfo Place { get; set; } = TimeZoneInfo.Utc;

        public override TimeZoneInfo LocalTimeZone => Place;

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Passed;
    }
}
