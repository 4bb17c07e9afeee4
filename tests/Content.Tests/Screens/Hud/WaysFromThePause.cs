using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Missions;
using VirovovIror.Pickups;
using VirovovIror.Pickups.Coins;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens.Hud;

/// <summary>The map and other missions lie one step behind the pause, and the pause is there again afterwards.</summary>
public sealed class WaysFromThePause : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Car/level01" })
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneMissionLeadsToAnother()
    {
        WaitForPlay();
        Core.Store.UnlockStoreItem("scenery01");
        string? own = GameplaySettings.VehicleId.Value;
        LevelScoreDataManager.Instance.UnlockLevel("Halvesk_Car", Difficulty.Normal, "", 1);
        GameplaySettings.VehicleId.Value = "ArdenVan"; // as if it were lent
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);

        Assert.Equal("ERRANDS IN HALVESK 1 · CAR", Core.UI.GetWindow<PauseWindow>()!.levelNameLabel.Text);
        Assert.All(MissionPacksConfigNode.Current.MissionPacks.Where(pack => pack.IsAvailableLesson), pack =>
            Assert.True(Core.Locale.TryGetString(pack.PackName.Split('_')[1].ToLowerInvariant(), out _), pack.PackName));
        Assert.True(Camera.WindowIsCovered); // nobody sees the town now
        Press("mapTitle");
        game.WaitForWindow(WindowKeys.Map);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Press("pauseMissions");
        game.WaitForWindow(WindowKeys.ChooseMission);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Assert.True(GameManager.Instance!.IsPaused);

        Press("pauseMissions");
        game.WaitForWindow(WindowKeys.ChooseMission);
        var second = Core.UI.GetWindow<ChooseMissionWindow>()!.Object.GetAllInChildren<LevelButton>().First(button => button.LevelID == 2);
        Assert.True(game.Input.Click(second.Object));
        game.Step(3);
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(1);
        WaitForPlay();
        Assert.Equal("level02", GameplaySettings.Mission.Value?.missionName);
        Assert.Equal(own, GameplaySettings.VehicleId.Value);
        Assert.False(GameManager.Instance!.IsPaused);
        Assert.False(Camera.WindowIsCovered);
        Assert.Null(Core.UI.GetCurrentFocusedWindow());
        Assert.True(Core.UI.GetWindow(WindowKeys.Background)!.IsHidden);

        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Press("mapTitle");
        game.WaitForWindow(WindowKeys.Map);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        game.Input.Tap(Keys.Escape); // the drive goes on after a look at the map
        Assert.True(game.StepUntil(() => !GameManager.Instance!.IsPaused, limit: 6));
        Assert.True(game.StepUntil(() => Core.UI.GetWindow(WindowKeys.Background)!.IsHidden, limit: 2));

        HalveskCommands.EndGame();
        game.WaitForWindow(WindowKeys.EndScreen);
        game.Input.Tap(Keys.M);
        game.WaitForWindow(WindowKeys.ChooseMission);
        var panel = Core.UI.GetWindow<ChooseMissionWindow>()!.currentPanel;
        Assert.Equal("level01", panel.selectedMissionButton!.LevelName); // the other one is passed now
        LevelScoreDataManager.Instance.UnlockAllLevels();
        Assert.DoesNotContain(panel.Object.GetAllInChildren<LevelButton>(), button => button.State == LevelState.Locked);
        Assert.Empty(game.Errors);
    }

    /// <summary>To the menu, and to the missions of other packs.</summary>
    [Theory]
    [InlineData("mainMenu", Keys.None)]
    [InlineData("pauseMissions", Keys.C)]
    public void WhoLeavesALongDriveIsAsked(string row, Keys then)
    {
        WaitForPlay();
        Core.Store.AddCurrency(TarvoStore.StoreKeys.Rank, 1);
        game.StepSeconds(21);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Press(row);
        game.StepSeconds(1);
        if (then != Keys.None)
            game.Input.Tap(then);

        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 2));
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        Assert.True(GameManager.Instance!.IsPaused);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheNextStreetIsNamedInTheLanguageThatWasChosenOnTheWay()
    {
        WaitForPlay();
        game.Step(2);
        var turn = World.Find<GPSHUDDirection>()!.gpsDirectionEntries[0].directionLabel;
        Assert.Equal("Turn right, Station Road", turn.Text);
        Languages.Choose("zh");
        Assert.DoesNotContain(turn.Text, char.IsAsciiLetter);
    }

    [Fact]
    public void CoinsOfAMissionStayCountedWhenAPausePaysThem()
    {
        WaitForPlay();
        var purse = World.Find<CollectedCoinsDisplay>()!.displayCount!;
        long owned = Core.Store.GetCurrencyCount();
        foreach (var (coin, sum) in PickupCoinManager.Instance.Coins.Cast<Pickup>().ToArray().Zip([10, 20]))
        {
            coin.HandlePickedUp();
            game.StepSeconds(1);
            Assert.True(purse.Object.ActiveInScene);
            Assert.Equal($"{sum}", purse.label!.Text);
            game.Input.Tap(Keys.Escape);
            game.WaitForWindow(WindowKeys.Pause);
            game.StepSeconds(0.6f);
            Assert.Equal((owned + sum, $"{sum}"), (Core.Store.GetCurrencyCount(), purse.label!.Text));
            game.Input.Tap(Keys.Escape);
            WaitForPlay();
        }

        GameManager.Instance!.RestartLevel();
        WaitForPlay();
        Assert.Equal("0", purse.label!.Text);
        Assert.Empty(game.Errors);
    }

    private void Press(string button)
    {
        var row = Core.UI.GetWindow<PauseWindow>()!.Object.GetAllInChildren<Control>().First(control => control.Name == button && control.CanBeUsed);
        Assert.True(game.Input.Click(row.Object), button);
        game.Step(3);
    }

    private void WaitForPlay()
    {
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } && Core.UI.DefinedWindows.LoadingWindow.IsHidden, limit: 60));
        game.StepSeconds(0.5f);
    }
}
