using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Account;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;
using OBRIN;
using PM;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Matches;

public sealed class BestListPage : IDisposable
{
    private readonly DuelRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void AMissionBringsThePlayerIntoTheLists()
    {
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance?.GameState == GameState.Playing));
        HalveskCommands.EndGame();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance!.GameState == GameState.EndGameScreen));
        CommonCommands.SwitchState(StateKeys.Menu);
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        long stars = ScoreBook.ScoreOf("stars", LeaderboardTimeScope.today);
        Assert.InRange(stars, 1, 3);
        Assert.InRange(ScoreBook.ScoreOf("comfort", LeaderboardTimeScope.all), 1, 1000);

        Core.Plugins.GameServices.ShowAchievements();
        run.Game.WaitForWindow(GamesAccount.TrophiesWindow);
        run.Game.Input.Tap(Keys.E);
        run.Game.WaitForWindow(ConsentWindow.WindowKey);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.WaitForWindow(GamesAccount.ListsWindow);
        var lists = Core.UI.GetWindow<BestListsWindow>()!;
        Assert.True(run.Game.StepUntil(() => lists.list.Active, limit: 5));
        var own = lists.rows.Single(row => row.isUserRanking);
        Assert.Equal($"{stars}", own.prize.Text);
        Assert.Equal(own.displayedRanking!.rank > BestListsWindow.First + 1, lists.gap.Active);

        run.Game.Input.Tap(Keys.Down); // the next list comes with the focus
        run.Game.StepSeconds(1);
        Assert.Equal($"{ScoreBook.ScoreOf("comfort", LeaderboardTimeScope.week)}", lists.rows.Single(row => row.isUserRanking).prize.Text);

        // Nobody has more stars than there are.
        ScoreBook.Report("stars", 3 * MissionPacksConfigNode.Current.MissionPacks.Where(pack => pack.HasTask).Sum(pack => pack.Missions!.Length));
        run.Game.Input.Tap(Keys.Up);
        run.Game.StepSeconds(1);
        Assert.Equal(1, lists.rows.Single(row => row.isUserRanking).displayedRanking!.rank);
        run.Game.Input.Tap(Keys.Q);
        run.Game.WaitForWindow(GamesAccount.TrophiesWindow);
        run.Game.Input.Tap(Keys.Escape);
        run.Game.WaitForWindow(WindowKeys.MainMenu);

        // Never over an open question, also while adverts are blocked.
        PluginManager.BlockAllAds();
        PluginManager.ShowPopup("More roads", "There is a new town.", "OK");
        Assert.True(run.Game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5));
        Core.Plugins.GameServices.ShowLeaderboard("leaderboard_Distance");
        run.Game.StepSeconds(1);
        Assert.True(Core.UI.DefinedWindows.MessageDialog.IsEnabled && !lists.IsVisible);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.WaitForWindow(WindowKeys.MainMenu);
        run.Game.Step(3);

        // From elsewhere, to one of them.
        Core.Plugins.GameServices.ShowLeaderboard("leaderboard_Distance");
        run.Game.WaitForWindow(GamesAccount.ListsWindow);
        Assert.True(lists.marks[3].Active && lists.times.choices[2].isOn);
        foreach (var (i, list) in Leaderboards.All.Index())
        {
            lists.names[i].Focus();
            run.Game.StepSeconds(1);
            Assert.True(lists.list.Active, $"The service does not know the list '{list.Id}'.");
        }

        run.Game.Input.Tap(Keys.E);
        run.Game.WaitForWindow(GamesAccount.TrophiesWindow);
        Assert.Empty(run.Game.Errors);
    }
}
