using Kerbline.Content.Measures.Routes;
using Kerbline.Contracts;
using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;
using TarvoGhost;
using VirovovIror.Gameplay;
using VirovovIror.States;

namespace Kerbline.Content.Tests.Matches;

public sealed class WholeDuel
{
    [Fact]
    public void TheBetterDriveWinsThePot()
    {
        using var run = new DuelRun();
        Battle? result = null;
        Duel.Decided += battle => result = battle;
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.Equal(DuelRun.Purse - 50, DuelRun.Coins);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.True(TarvoAsyncMultiplayerManager.IsChallengeRunning);
        Assert.Equal(GhostPlayer.State.play, GhostManager.Instance!.ghostCar!.state);
        int stars = GameManager.Instance!.CurrentScoreData!.StarCount;

        new DrivenLevel(run.Game).Drive();
        Assert.True(run.Game.StepUntil(() => result != null && Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.NotNull(result!.score);
        Assert.NotNull(result.opponentScore);
        Assert.Equal(result.winner == EloWinner.Player ? DuelRun.Purse + 50 : DuelRun.Purse - 50, DuelRun.Coins);
        Assert.Equal(1, BettingStatistics.stats.wins + BettingStatistics.stats.loses);
        Assert.Null(Duel.Current);
        Assert.False(TarvoAsyncMultiplayerManager.IsChallengeRunning);
        Assert.Equal(0, stars);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoLeavesLosesAndAStakeWithoutADuelComesBack()
    {
        using var run = new DuelRun();
        BettingManager.forceBot = true;
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 10));
        MatchmakingManager.PlayWithOpponent(run.Found!);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(run.Game.StepUntil(() => Duel.Current == null));
        Assert.Equal((DuelRun.Purse - 50, 1), (DuelRun.Coins, BettingStatistics.stats.loses));

        Assert.True(run.Game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        run.Game.StepSeconds(1);
        BettingManager.currentLevel = Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake);
        Duel.Begin("no such room", DuelRun.Stake, isRematch: false);
        Assert.Equal(DuelRun.Purse - 100, DuelRun.Coins);
        Assert.True(run.Game.StepUntil(() => Duel.Current == null, limit: 10));
        Assert.Equal(DuelRun.Purse - 50, DuelRun.Coins);
    }
}
