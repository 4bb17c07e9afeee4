using System.IO.Compression;
using AndroidTools;
using Kerbline.Content.Player;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Privacy;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using Performance;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Pickups;
using VirovovIror.Pickups.Coins;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Trophies, reminders and figures: they stay on this computer, from one evening to another.</summary>
public sealed class WhatThePlayerKeeps : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void FromOneEveningToAnother()
    {
        using (var game = Start())
        {
            PropertyKeys.IsFirstPlay.Value = false;
            Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
            LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_FreeRoam", Difficulty.Normal)[0].StarCount = 3; // older versions kept that
            Play(game);
            Assert.False(Files.Exists(UsageFile.Path)); // nobody has allowed it

            ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
            Play(game);
            string[] lines = Files.ReadText(UsageFile.Path)!.Split('\n', StringSplitOptions.RemoveEmptyEntries);
            Assert.Single(lines, line => line.Contains("\"FINISHED\"", StringComparison.Ordinal));
            Assert.Equal(UsageFile.Count, lines.Length);

            Assert.Equal(0.1f, Trophies.All.First(trophy => trophy.Name == "Ten").Share, 0.001f);
            Application.Quit();
            game.Step(5);
            Assert.Empty(game.Errors);
        }

        using (var game = Start(() => Clock.Wall = new Later(TimeSpan.FromDays(5))))
        {
            Assert.Equal(0.1f, Trophies.All.First(trophy => trophy.Name == "Ten").Share, 0.001f);
            var greeting = World.Find<Greeting>()!;
            Assert.True(game.StepUntil(() => greeting.reminder.Active, limit: 5));
            Assert.Equal(Core.Locale.GetString("push5"), greeting.message.Text);
            Assert.True(game.StepUntil(() => !greeting.reminder.Active, limit: 6));

            Assert.NotEqual(0, UsageFile.Count);
            PrivacyCommands.DeleteFigures();
            Assert.False(Files.Exists(UsageFile.Path));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void ATrophyIsToldInTheMenuAndShownOnItsScreen()
    {
        using var game = Start();
        Core.Plugins.GameServices.ReportAchievement("Achi_Bus", 100f);
        Core.Plugins.GameServices.ReportAchievement("Achi_Rank20", 60f);
        Core.Plugins.GameServices.ReportAchievement("Achi_Rank20", 50f);
        var greeting = World.Find<Greeting>()!;
        Assert.True(game.StepUntil(() => greeting.trophy.Active, limit: 5));
        Assert.Equal(Core.Locale.GetString("trophyBus"), greeting.trophyName.Text);

        Core.Plugins.GameServices.ShowAchievements();
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is TrophiesWindow, limit: 5));
        var window = (TrophiesWindow)Core.UI.GetCurrentFocusedWindow()!;
        Assert.Equal((Core.Locale.GetString("trophyRankText"), "60 %"), (window.text.Text, window.percent.Text));
        Assert.Single(window.badges, badge => badge.Share >= 1);
        PropertyKeys.EasyModeTurnedOn.Value = true;
        window.Choose(1);
        Assert.Equal("Pass ten missions. Easy missions do not count.", window.text.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ATrophyOfTheLastDriveIsToldTheNextEvening()
    {
        using (var game = Start())
        {
            Core.UI.HideWindow(WindowKeys.MainMenu); // as during a drive
            game.StepSeconds(1);
            Core.Plugins.GameServices.ReportAchievement("Achi_Trailer", 100f);
            Core.Plugins.GameServices.ReportAchievement("Achi_Bus", 100f);
            game.StepSeconds(1);
            Application.Quit();
            game.Step(5);
        }

        using (var game = Start())
        {
            var greeting = World.Find<Greeting>()!;
            foreach (string trophy in (string[])["trophyTrailer", "trophyBus"])
                Assert.True(game.StepUntil(() => greeting.trophy.Active && greeting.trophyName.Text == Core.Locale.GetString(trophy), limit: 6), trophy);

            Assert.True(game.StepUntil(() => !greeting.trophy.Active, limit: 6));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void AnEarlierGameComesBackAndTheLaterOneIsNotLost()
    {
        const string laterDrive = "Ghosts/later (Ida's copy).bin"; // players and programs that share folders give such names
        using (var game = Start())
        {
            PropertyKeys.IsFirstPlay.Value = false;
            Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
            Core.Store.SetCurrencyCount(500);
            LevelScoreDataManager.Instance.LoadScoresForMissionPack("DrivingLicense", Difficulty.Easy)[0].StarCount = 2;
            ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
            OpenSavedGames(game);
            game.Input.Tap(Keys.Enter); // nothing is saved: save here
            game.Step(3);
            Core.Store.SetCurrencyCount(20);
            ConsentManager.instance!.ChangeConsent(ConsentType.analytics, false);
            new SceneObject("Policy").Add<JPrivacyPolicy>().onEnter(); // of a store that wants a yes
            Assert.True(GameCopy.All.Single() is { IsInUse: true, Facts: { Coins: 500, Passed: 1, Vehicles: 1 } });
            Files.Write("shared/other.save", [1, 2, 3]); // of another program
            Files.Write(laterDrive, [1]);

            game.Input.Tap(Keys.Right);
            game.Step(3);
            Core.UI.GetWindow<SavedGamesWindow>()!.Load();
            Assert.True(Application.IsRestarting);
            game.Step(3);
            Assert.Empty(game.Errors);
        }

        using (var game = Start())
        {
            Assert.Equal(500, Core.Store.GetCurrencyCount());
            Assert.False(ConsentManager.instance!.HasConsent(ConsentType.analytics)); // his last word
            Assert.True(JPrivacyPolicy.IsAgreed);
            Assert.False(Files.Exists(laterDrive)); // it would drive beside him where he has never been
            Assert.Equal([20, 500], GameCopy.All.Select(copy => copy.Facts.Coins));
            Assert.Equal([false, true], GameCopy.All.Select(copy => copy.IsInUse));
            Assert.True(GameCopy.All[0].Restore()); // and back
            game.Step(3);
        }

        using (var game = Start())
        {
            Assert.Equal((20, true), (Core.Store.GetCurrencyCount(), Files.Exists(laterDrive)));
            OpenSavedGames(game);
            Assert.Equal(3, GameCopy.All.Count);
            Assert.EndsWith(" 1", Core.UI.GetWindow<SavedGamesWindow>()!.damaged.Text, StringComparison.Ordinal);
            Core.UI.GetWindow<SavedGamesWindow>()!.Delete();
            Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is MessageWindow { IsEnabled: true }, limit: 5));
            game.Input.Tap(Keys.Enter);
            Assert.True(game.StepUntil(() => GameCopy.All.Count == 2, limit: 5));
            Damage(GameCopy.All[0].Name);
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>It may come from another one, which was too slow for the best pictures.</summary>
    [Fact]
    public void AnEarlierGameSaysNothingAboutTheComputer()
    {
        using (var game = Start())
        {
            AndroidQualityChangeManager.Keep(DevicePerformanceClass.Slow);
            GameCopy.Make();
            AndroidQualityChangeManager.Keep(DevicePerformanceClass.Fast);
            Assert.True(GameCopy.All.Single().Restore());
            game.Step(3);
        }

        using (Start())
            Assert.Equal(DevicePerformanceClass.Fast, DevicePerformance.Instance.PerformanceClass);
    }

    /// <summary>Else they would be neither in his purse nor on the road.</summary>
    [Fact]
    public void CoinsThatWereFoundSinceLieThereAgainInAnEarlierGame()
    {
        long before;
        string savedWithThem = "";
        using (var game = Start())
        {
            before = Core.Store.GetCurrencyCount();
            GameCopy.Make();
            Begin(game, "Halvesk_Car");
            ((Pickup)PickupCoinManager.Instance.Coins[0]).HandlePickedUp();
            PickupCoinManager.Instance.PaidOut += _ => savedWithThem = Files.ReadText("settings.json")!;
        }

        Assert.Contains("LevelState/", savedWithThem, StringComparison.Ordinal); // he may lose power in that moment

        using (var game = Start())
        {
            Assert.Equal((before + 10, 1), (Core.Store.GetCurrencyCount(), FoundIn(game)));
            Assert.True(GameCopy.All.Single().Restore());
            game.Step(3);
        }

        using (var game = Start())
            Assert.Equal((before, 0), (Core.Store.GetCurrencyCount(), FoundIn(game)));

        static int FoundIn(HeadlessHost game)
        {
            Begin(game, "Halvesk_Car");
            return PickupCoinManager.Instance.Coins.Count(coin => coin is PersistentPickup { IsGone: true });
        }
    }

    /// <summary>Of the copies that are made by themselves only some stay.</summary>
    [Fact]
    public void WhatThePlayerHasNowIsKeptWhateverTheClockSays()
    {
        using var game = Start();
        GameCopy.Make();
        var first = GameCopy.All.Single();
        for (int day = 6; day > 0; day--)
        {
            Clock.Wall = new Later(TimeSpan.FromDays(day));
            Core.Store.SetCurrencyCount(day);
            Assert.True(first.Restore());
            Assert.Contains(GameCopy.All, copy => copy.Facts.Coins == day);
        }
    }

    /// <summary>A family shares one game, and each goes on from his own: the one who has not played for long finds it, too.</summary>
    [Fact]
    public void WhoeverTakesTurnsLosesNothing()
    {
        const long daughter = 1, mother = 100, father = 200; // coins tell whose game it is
        using var game = Start();
        foreach (long player in (long[])[mother, father])
        {
            Core.Store.SetCurrencyCount(player);
            GameCopy.Make();
        }

        Core.Store.SetCurrencyCount(daughter);
        for (int turn = 0; turn < 8; turn++)
        {
            var own = GameCopy.All.First(copy => copy.Facts.Coins / mother == 1 + turn % 2);
            Assert.True(own.Restore());
            Prefs.Set("GAME_COPY_IN_USE", own.Name); // as the next start finds it
            Core.Store.SetCurrencyCount(own.Facts.Coins + 1);
        }

        Assert.Contains(GameCopy.All, copy => copy.Facts.Coins == daughter);
    }

    /// <summary>He has driven each mission with each vehicle.</summary>
    [Fact]
    public void ACopyCanBeReadHoweverManyDrivesThereAre()
    {
        using var game = Start();
        foreach (string drive in (string[])["one", "two"])
            Files.Write($"Ghosts/{drive}.bin", new byte[30_000_000]);

        GameCopy.Make();
        Files.Write("Ghosts/three.bin", new byte[30_000_000]);
        Assert.True(GameCopy.All.Single().Restore());
        Assert.True(GameCopy.All[0].Restore()); // and back
        Assert.All((string[])["one", "two", "three"], drive => Assert.True(Files.Exists($"Ghosts/{drive}.bin"), drive)); // each copy had room for one
    }

    [Fact]
    public void ANewCopyIsSeenAndChosen()
    {
        using var game = Start();
        for (int i = 0; i < 4; i++)
        {
            GameCopy.Make();
            game.StepSeconds(0.1f);
        }

        OpenSavedGames(game);
        var window = Core.UI.GetWindow<SavedGamesWindow>()!;
        window.Turn(1);
        window.Choose(1);
        Core.Store.SetCurrencyCount(99);
        window.SaveHere();
        Assert.Equal(("99", true), (window.cards[0].coins.Text, window.cards[0].button.IsChosen));
    }

    /// <summary>Others may keep something there, too, and ask the player which one he means.</summary>
    [Fact]
    public void ANamedSaveCanBeChosen()
    {
        using var game = Start();
        var heard = new List<string>();
        PluginManager.SelectCloudSuccessEvent += heard.Add;
        PluginManager.SelectCloudFailEvent += () => heard.Add("closed");
        PluginManager.SaveGame("week", [1], Kerbline.Engine.Drawing.Picture.Paint(16, 9, _ => { }));
        game.Step(3);
        foreach (var key in new[] { Keys.Escape, Keys.Enter })
        {
            PluginManager.ShowSelectUI();
            Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is SavedGamesWindow { IsEnabled: true }, limit: 5));
            var card = Core.UI.GetWindow<SavedGamesWindow>()!.cards[0];
            Assert.NotNull(card.view.Picture);
            Assert.Matches(@"^Saved game at \d{4}-\d\d-\d\d \d\d:\d\d$", card.where.Text);
            Assert.Equal("Select saved game", Core.UI.GetWindow<SavedGamesWindow>()!.title.Text, ignoreCase: true);
            game.StepSeconds(0.7f);
            game.Input.Tap(key);
            game.Step(3);
            if (key == Keys.Enter)
                Core.UI.GetWindow<SavedGamesWindow>()!.Load();

            Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu, limit: 5));
        }

        PluginManager.SaveGame("week", [2]);
        game.Step(3);
        Assert.Null(SavedGames.CoverOf("week")); // it would show what is no longer there
        PluginManager.BackFromBackgroundEvent += () => heard.Add("back");
        game.Input.Minimize(true);
        game.Step();
        game.Input.Minimize(false);
        game.Step();
        Assert.Equal(["closed", "week", "back"], heard);
        Assert.Empty(game.Errors);
    }

    /// <summary>Somebody else's disk, or a copy that broke off: the page opens all the same.</summary>
    private static void Damage(string name)
    {
        byte[] whole = SavedGames.Load(name)!;
        var luck = new Random(5);
        for (int i = 0; i < 200; i++)
        {
            byte[] damaged = whole[..(i % 2 == 0 ? whole.Length : luck.Next(whole.Length))];
            for (int k = luck.Next(8); k > 0 && damaged.Length > 0; k--)
                damaged[^luck.Next(1, Math.Min(damaged.Length, 600) + 1)] = (byte)luck.Next(256); // what lies where stands at the end

            SavedGames.Save(name, damaged);
            Assert.InRange(GameCopy.All.Count, 1, 2);
        }

        using var foreign = new MemoryStream();
        foreign.Write(whole);
        using (var folder = new ZipArchive(foreign, ZipArchiveMode.Update, leaveOpen: true))
            folder.CreateEntry("Ghosts/..");

        SavedGames.Save(name, foreign.ToArray());
        Assert.False(GameCopy.All.Single(copy => copy.Name == name).Restore());
    }

    private static void OpenSavedGames(HeadlessHost game)
    {
        Core.UI.ShowWindow(SavedGamesWindow.WindowKey);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is SavedGamesWindow { IsEnabled: true }, limit: 5));
    }

    private HeadlessHost Start(Action? before = null)
    {
        var game = new HeadlessHost(new HostOptions
        {
            UserFolder = folder,
            Start = () =>
            {
                before?.Invoke();
                GameStart.Begin(new StartChoice());
            }
        });
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu, limit: 30));
        return game;
    }

    private static void Begin(HeadlessHost game, string pack)
    {
        GameplaySettings.Choose(pack, "level02");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.Playing, limit: 60));
    }

    private static void Play(HeadlessHost game)
    {
        Begin(game, "DrivingLicense");
        HalveskCommands.EndGame();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.EndGameScreen, limit: 60));
        CommonCommands.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu, limit: 30));
    }

    private sealed class Later(TimeSpan wait) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + wait;
    }
}
