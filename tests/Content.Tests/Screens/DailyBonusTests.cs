using System.Text.Json;
using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Menu;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using TarvoStore;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

/// <summary>A player who comes back on other days; the service tells which day it is.</summary>
public sealed class DailyBonusTests : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
    private DateTimeOffset now = new(2030, 5, 1, 23, 58, 0, TimeSpan.Zero);

    public void Dispose() => game.Dispose();

    [Fact]
    public void AServiceWithoutAClockKnowsNoDay()
    {
        var hello = new Hello { Service = Hello.Name, Version = Hello.CurrentVersion, Now = long.MaxValue };
        Assert.Equal(0, Hello.Read(JsonSerializer.SerializeToUtf8Bytes(hello, Wire.Default.Hello))!.Now);
    }

    [Fact]
    public void EachDayBringsMoreAndTheSeventhAVehicle()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.UI.HideWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);
        AnswerAsService();
        Core.UI.ShowWindow(WindowKeys.MainMenu);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.StepSeconds(60);
        ServiceAddress.Set("http://service/"); // found only after the menu stands, as when he had to sign in to the network of a hotel
        Assert.True(game.StepUntil(() => Menu.bonusButton.Active, limit: 5));
        game.StepSeconds(2);
        Assert.False(Bonus.IsVisible); // he may be about to press something else
        Core.UI.HideWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);

        // Nor does it cover the page of somebody who has pressed a key as soon as the menu stood.
        Menu.Shown += OpenSettings;
        Core.UI.ShowWindow(WindowKeys.MainMenu);
        game.WaitForWindow(WindowKeys.Settings);
        Menu.Shown -= OpenSettings;
        game.StepSeconds(3);
        Assert.True(Bonus.IsHidden);
        Core.UI.HideWindow(WindowKeys.Settings);
        game.WaitForWindow("DailyBonus");
        Assert.Equal(50, Take());
        Assert.False(Bonus.IsDue);
        Assert.False(SignViewInfo.IsOpen); // the calendar of the other edition
        Assert.Equal(0, Take());

        int[] later = [75, 100, 150, 200, 250];
        foreach (int coins in later)
        {
            ComeBackAfter(days: 1);
            Assert.Equal(coins, Take());
        }

        ComeBackAfter(days: 1);
        Assert.False(Core.Store.IsItemPurchased("vehicle18"));
        Assert.Equal(0, Take());
        Assert.True(Core.Store.IsItemPurchased("vehicle18"));

        ComeBackAfter(days: 1);
        Assert.Equal(50, Take());
        ComeBackAfter(days: 1);
        Assert.Equal(75, Take());
        ComeBackAfter(days: 3);
        Assert.Equal(50, Take()); // the row was broken
        for (int day = 2; day < 7; day++)
        {
            ComeBackAfter(days: 1);
            Take();
        }

        ComeBackAfter(days: 1);
        Assert.Equal(300, Take()); // the vehicle is his already

        ComeBackAfter(days: 9000); // the clock was wrong, and somebody has set it right
        Assert.Equal(50, Take());
        ComeBackAfter(days: -8999);
        Assert.Equal(50, Take());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoDrivesOverMidnightFindsTheNextOneAtItsButton()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        now = now.AddSeconds(115);
        AnswerAsService();
        ServiceAddress.Set("http://service/");
        ComeBackAfter(days: 0);
        Assert.Equal(50, Take());

        GameplaySettings.Choose("DrivingLicense", "level01");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        game.StepSeconds(5);
        CommonCommands.SwitchState(StateKeys.Menu);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(75, TakeByButton());
        now = now.AddMinutes(5);
        Application.ShowModal(new WholeDay(this)); // the clock of the game stands while something else has the screen
        Assert.Equal(100, TakeByButton());
        now = now.AddDays(1);
        game.Step(frameTime: 86400); // the computer sleeps, and the menu stands there when it wakes
        Assert.Equal(150, TakeByButton());
        Assert.Empty(game.Errors);
    }

    /// <summary>Ahead, back, and to and fro; then the days come that were ahead.</summary>
    [Fact]
    public void AWrongDateEndsNoRowAndNoDatePaysTwice()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        AnswerAsService();
        ServiceAddress.Set("http://service/");
        var first = now;
        (int Day, int Coins)[] visits =
        [
            (0, 50), (1, 75), (2, 100), (5, 50), (3, 150), (5, 0), (3, 0), (-9000, 50), (3, 0), (4, 200), (5, 0), (6, 250), (8, 50),
        ];
        foreach (var (day, coins) in visits)
        {
            now = first.AddDays(day);
            AskForDate();
            long before = Core.Store.GetCurrencyCount(StoreKeys.Coins);
            Bonus.OpenLadder();
            Bonus.GetReward();
            Assert.Equal((day, coins), (day, Core.Store.GetCurrencyCount(StoreKeys.Coins) - before));
            game.WaitForWindow(WindowKeys.MainMenu);
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>There the calendar of the edition for app stores is eight hours ahead of the service.</summary>
    [Fact]
    public void WhoHasSignedInBeforeBreakfastInChinaHasHadThatDay()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        AnswerAsService();
        ServiceAddress.Set("http://service/");
        now = new DateTimeOffset(2030, 5, 2, 7, 0, 0, TimeSpan.FromHours(8));
        Clock.Wall = new InChina(this);
        SignInScreen.Reward(day: 1, isToday: true);
        foreach (var (hours, isDue) in new[] { (0.5f, false), (2, false), (20, false), (26, true) })
        {
            now = new DateTimeOffset(2030, 5, 2, 7, 0, 0, TimeSpan.FromHours(8)).AddHours(hours);
            AskForDate();
            Assert.Equal((hours, isDue), (hours, Bonus.IsDue));
        }
    }

    /// <summary>By itself it has come in this run already.</summary>
    private long TakeByButton()
    {
        Assert.True(game.StepUntil(() => Menu.bonusButton.Active, limit: 5));
        game.StepSeconds(2);
        Assert.True(Bonus.IsHidden);
        Menu.bonusButton.Get<Control>()!.Focus();
        game.Input.Tap(Keys.Enter);
        game.WaitForWindow("DailyBonus", limit: 0.3f); // he has asked for it
        return Take();
    }

    private static void OpenSettings() => Core.UI.ShowWindow(WindowKeys.Settings);

    private void AnswerAsService() => Web.AnswerLocally("service", request => request.Address.EndsWith(Hello.Path, StringComparison.Ordinal)
        ? new WebAnswer(200, JsonSerializer.SerializeToUtf8Bytes(
            new Hello { Service = Hello.Name, Version = Hello.CurrentVersion, Now = now.ToUnixTimeSeconds() }, Wire.Default.Hello))
        : new WebAnswer(503, []));

    private static MainMenuWindow Menu => Core.UI.GetWindow<MainMenuWindow>()!;

    private static DailyBonus Bonus => Core.UI.GetWindow<DailyBonus>()!;

    private void ComeBackAfter(int days)
    {
        now = now.AddDays(days);
        AskForDate();
        Menu.bonusButton.Get<Control>()!.Focus();
        Bonus.OpenLadder();
        game.WaitForWindow("DailyBonus");
    }

    private void AskForDate()
    {
        var asking = Core.BehaviourHost.StartTask(Bonus.RequestServerTime());
        Assert.True(game.StepUntil(() => asking.IsDone, limit: 5));
    }

    /// <summary>By Enter, in a hurry.</summary>
    /// <returns>Coins gained.</returns>
    private long Take()
    {
        long before = Core.Store.GetCurrencyCount(StoreKeys.Coins);
        if (Bonus.IsVisible)
        {
            game.StepSeconds(0.7f);
            game.Input.Tap(Keys.Enter);
            game.Input.Tap(Keys.Enter);
        }
        else
            Bonus.GetReward();

        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(Menu.firstControl!.Object, InterfaceInput.Current!.Focused); // its button has gone; beside it stands the one that quits
        return Core.Store.GetCurrencyCount(StoreKeys.Coins) - before;
    }

    private sealed class InChina(DailyBonusTests test) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("China", TimeSpan.FromHours(8), "China", "China");

        public override DateTimeOffset GetUtcNow() => test.now;
    }

    private sealed class WholeDay(DailyBonusTests test) : ModalSurface
    {
        protected override void Opened()
        {
            test.now = test.now.AddDays(1);
            Close();
        }

        protected override void Paint(Painter painter, Vector2 size) { }
    }
}
