using Kerbline.Engine.Hosting;
using TarvoStore;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Achievements;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Notifications;
using VirovovIror.States;
using VirovovIror.Statistics;
using VirovovIror.UI;
using static VirovovIror.TrackingScenarioController;

namespace Kerbline.Content.Tests.Outside;

public sealed class WhatIsReported
{
    [Fact]
    public void EachAttemptAtAMission()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        var heard = HeardOutside.Listen();
        var settings = World.FindAll<Button>().First(button => button.trackingId == "menuSettings");
        Assert.True(game.StepUntil(() => settings.CanBeUsed, limit: 5)); // the menu is still coming
        settings.Press();
        Assert.StartsWith("LogEvent BUTTON_CLICKED Button=menuSettings,MenuWindow=menu_", heard.Single(line => line.Contains("BUTTON")));
        Assert.True(game.StepUntil(() => heard.Any(line => line.Contains("MAIN_MENU_OPTIONS", StringComparison.Ordinal)), limit: 5));
        Core.UI.ShowWindow(WindowKeys.Shop);
        Assert.True(game.StepUntil(() => Core.UI.GetWindow(WindowKeys.Shop)!.IsVisible, limit: 5));
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        WaitFor(GameState.Playing);
        GameManager.Instance!.RestartLevel();
        game.Step(5);
        WaitFor(GameState.Playing);
        HalveskCommands.EndGame();
        WaitFor(GameState.EndGameScreen);
        Core.UI.ShowWindow(WindowKeys.Shop);
        game.WaitForWindow(WindowKeys.Shop);
        Core.UI.HideWindow(WindowKeys.Shop);
        Core.Store.AddCurrency(1000);
        UnlockLevel.Instance!.OpenMenu(4, autoLoadAfterUnlock: false);
        game.WaitForWindow(WindowKeys.UnlockLevel);
        UnlockLevel.Instance.UnlockWithCoins();
        GameManager.Instance.RestartLevel();
        game.Step(5);
        WaitFor(GameState.Playing);
        CommonCommands.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => GameManager.Instance == null, limit: 30));

        string[] names = [.. heard.Where(line => line.StartsWith("LogEvent ", StringComparison.Ordinal)).Select(line => line.Split(' ')[1])];
        Assert.Equal(
            [
                "MAIN_MENU_OPTIONS", "MAIN_MENU_STORE", "STARTED", "RESTARTED", "STARTED", "FINISHED", "TRIES_FINISHED_LEVEL",
                "REWINDS_USED_LEVEL", "END_SCREEN_STORE_LEVEL", "END_SCREEN_NEXT_LEVEL", "VIDEO_AD_SKIP_LEVEL", "RESTARTED", "END_SCREEN_RETRY_LEVEL",
                "STARTED", "BACK_TO_MAIN_MENU_FAIL_LEVEL"
            ],
            names.Where(name => Enum.TryParse<ActivityEvent>(name, out _)));
        Assert.Contains("LogEvent TRIES_FINISHED_LEVEL LevelIndex=2,triesCount=1", heard);
        Assert.Contains(heard, line => line.Contains("GameMode_Level=DrivingLicense_level02", StringComparison.Ordinal));
        Assert.Empty(game.Errors);

        void WaitFor(GameState state) => Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == state, limit: 60), $"{state}");
    }

    [Fact]
    public void StepsOfANewPlayerOnceEach()
    {
        using var game = new GameRun();
        var heard = HeardOutside.Listen();
        foreach (var step in (ParameterType[])[ParameterType.START, ParameterType.START, ParameterType.MULTIPLAYER_ENTER])
            Reach(step);

        Assert.Equal(["LogEvent SCENARIO_1 STEPS=1", "LogEvent SCENARIO_1_REMOVED STEPS=1", "LogEvent SCENARIO_1 STEPS=9"], heard);
    }

    [Fact]
    public void WhetherAnybodyDoesSomethingWithTheRankings()
    {
        using var game = new GameRun();
        var heard = HeardOutside.Listen();
        var page = new SceneObject("Rankings");
        var notifier = page.Add<TrackingNotifier>();
        game.Host.Step(2);
        page.Active = false;
        page.Active = true;
        notifier.Clicked();
        page.Active = false;
        Assert.Equal(["LogEvent MPLeaderboard CLICKED=False", "LogEvent MPLeaderboard CLICKED=True"], heard);
    }

    [Fact]
    public void RemindersWhileThePlayerIsAway()
    {
        using var game = new GameRun();
        var heard = HeardOutside.Listen();
        var now = Clock.Wall.GetLocalNow().DateTime;
        PropertyKeys.LastDailyBonusDateLocal.Value = now.AddHours(26).AddSeconds(40);
        NotificationsController.ClearNotifications();
        NotificationsController.HandleNotifications();
        Assert.Equal("ClearNotifications", heard[0]);
        Assert.Equal(
            [14, 4, 1, 2, 7, 1], heard.Skip(1).Select(line => (int)(DateTime.Parse(line[^16..]) - now.AddMinutes(-1)).TotalDays));
        Assert.StartsWith("ScheduleNotification Kerbline has kept your bay free for more than 14 days.", heard[1]);
    }

    [Theory]
    [InlineData(5, 50, false)]
    [InlineData(10, 100, true)]
    [InlineData(25, 100, false)]
    public void HowNearAnAchievementIs(int stars, int percent, bool isComplete)
    {
        using var game = new GameRun();
        var heard = HeardOutside.Listen();
        var achievement = new Achievement(AchievementName.Achievement07, 10, AchievementManager.StarCountCheck);
        var statistics = new StatisticsData { GameStatTotal = { starCount = stars } };
        Assert.Equal(isComplete, achievement.WasAchievementCompleted(statistics));
        Assert.Equal($"ReportAchievement achievement_Achievement07 {percent}", heard.Single());
    }

    [Fact]
    public void AnAchievementOnce()
    {
        using var game = new GameRun();
        var heard = HeardOutside.Listen();
        var achievement = new Achievement(AchievementName.Achievement01, (100, 200), AchievementManager.LastScoreRangeCheck);
        foreach (int score in (int[])[201, 0, 200, 100])
            achievement.WasAchievementCompleted(new StatisticsData { LevelHistory = [new() { Score = score }] });

        Assert.Equal(["ReportAchievement achievement_Achievement01 100"], heard);
    }
}
