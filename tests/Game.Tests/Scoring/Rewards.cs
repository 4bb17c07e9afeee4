using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Pickups.Coins;

namespace Kerbline.Game.Tests.Scoring;

public sealed class Rewards : IDisposable
{
    private readonly ScoredRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>Points at the end of each run of the same level, and the coins that it pays. Gold at 80, most 120 points.</summary>
    [Theory]
    [InlineData(new[] { 80 }, new[] { 100 })]
    [InlineData(new[] { 100 }, new[] { 125 })]
    [InlineData(new[] { 300, 300 }, new[] { 150, 0 })]
    [InlineData(new[] { -5, 10, 80, 100, 90 }, new[] { 25, 25, 50, 25, 0 })]
    [InlineData(new[] { 10, 80 }, new[] { 50, 50 })]
    public void OnlyWhatIsNewIsPaid(int[] points, int[] coins)
    {
        var paid = new List<long>();
        run.Play();
        foreach (int reached in points)
        {
            long before = Core.Store.GetCurrencyCount();
            run.Points.currentPoints = reached;
            run.Win();
            paid.Add(Core.Store.GetCurrencyCount() - before);
            run.Level.RestartLevel();
            run.Levels.WaitFor(GameState.Playing);
        }

        Assert.Equal(coins, paid.Select(amount => (int)amount));
    }

    [Fact]
    public void EachDifficultyPaysItsOwnStars()
    {
        var balances = new List<long>();
        foreach (var (difficulty, points) in new[] { ("Easy", 10), ("Normal", 10), ("Normal", 80), ("Easy", 80) })
        {
            run.Play(difficulty: difficulty);
            run.Points.currentPoints = points;
            run.Win();
            balances.Add(Core.Store.GetCurrencyCount());
        }

        Assert.Equal([50, 100, 150, 200], balances);
    }

    [Fact]
    public void ALostRunPaysNothingAndStandsAboveNoWin()
    {
        foreach (var (points, result, coins) in new[]
        {
            (120, GameResult.Failed, 0), (100, GameResult.Finished, 125), (120, GameResult.Failed, 0), (110, GameResult.Finished, 12)
        })
        {
            run.Play();
            long before = Core.Store.GetCurrencyCount();
            run.Points.currentPoints = points;
            run.Level.PlayEndGameAnimation(result);
            run.Levels.WaitFor(GameState.EndGameScreen);
            Assert.Equal(coins, Core.Store.GetCurrencyCount() - before);
            Assert.Equal(result == GameResult.Finished || run.Level.Score!.isFirst, run.Level.Score!.isHighscore);
        }
    }

    [Fact]
    public void CoinsOnTheRoadAreTakenOnce()
    {
        TestContent.Template("Test/Coin", root =>
        {
            root.Add<BoxShape>(box => box.IsVolume = true);
            root.Add<PersistentCoin>().value = 10;
        });
        var level = TestContent.MakeLevel();
        level.Elements["Test/Coin"] = [TestContent.At(0, 0.8f, 8), TestContent.At(0, 0.8f, 30)];
        level.Elements["Test/Coin"][0].ElementParameters!["GUID"] = "near";
        level.Elements["Test/Coin"][1].ElementParameters!["GUID"] = "far";
        TestContent.Level("Yard_Car/level01", level);

        run.Play();
        Assert.Equal("near far", Left());
        run.Drive(10);
        run.Levels.Host.StepSeconds(1);
        Assert.Equal((10, 0), (PickupCoinManager.Instance.CurrentlyCollectedCoinsCount, Core.Store.GetCurrencyCount()));

        run.Level.RestartLevel();
        run.Levels.WaitFor(GameState.Playing);
        Assert.Equal(("far", 10), (Left(), Core.Store.GetCurrencyCount()));
        run.Drive(10);
        run.Levels.Host.StepSeconds(1);

        run.Play("level02");
        run.Play();
        Assert.Equal(("far", 10), (Left(), Core.Store.GetCurrencyCount()));
        Assert.Empty(run.Errors);
    }

    private static string Left() => string.Join(' ', World.FindAll<PersistentCoin>().Select(coin => coin.ElementGUID));
}
