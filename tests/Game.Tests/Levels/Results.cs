using DataManagement;
using PluginAgents;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace Kerbline.Game.Tests.Levels;

public sealed class Results : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AWonLevelIsSavedAndOpensTheNext()
    {
        using (var run = new LevelRun(userFolder: folder))
        {
            run.Play("level01");
            Assert.Equal("Unlocked Locked Locked", States(run.Level));
            Win(run, seconds: 70);
            var score = run.Level.Score!;
            Assert.Equal((2, true, true, true), (score.StarCount, score.isFirst, score.isHighscore, run.Level.NextWasUnlocked));
            Assert.Equal(("level02", null, "Field_Car", null), (
                run.Level.GetNextLevelName("", 0), run.Level.GetNextLevelName("", 2),
                run.Level.GetNextLevelGroup("Yard_Car"), run.Level.GetNextLevelGroup("Field_Car")));
        }

        using (var run = new LevelRun(userFolder: folder))
        {
            run.Play("level01");
            var saved = run.Level.CurrentScoreData!;
            Assert.Equal((2, 4286, 70), (saved.StarCount, saved.ScoreBest, MathF.Round(saved.TimeBest)));
            Assert.Equal("Unlocked Unlocked Locked", States(run.Level));
            Win(run, seconds: 50);
            Assert.False(run.Level.Score!.isFirst);
            Assert.Equal("Gold Unlocked Locked", States(run.Level));
        }
    }

    [Theory]
    [InlineData(ScoringMode.DefaultTime, 60, GameResult.Finished, 3, 5000)]
    [InlineData(ScoringMode.DefaultTime, 120, GameResult.Finished, 2, 2500)]
    [InlineData(ScoringMode.DefaultTime, 121, GameResult.Finished, 1, 2479)]
    [InlineData(ScoringMode.DefaultTime, 10, GameResult.Failed, 0, 0)]
    [InlineData(ScoringMode.ReversedTime, 60, GameResult.Finished, 3, 5000)]
    [InlineData(ScoringMode.ReversedTime, 120, GameResult.Finished, 2, 2500)]
    [InlineData(ScoringMode.ReversedTime, 121, GameResult.Finished, 1, 2479)]
    public void TimeDecidesAboutStars(ScoringMode mode, float seconds, GameResult result, int stars, int points)
    {
        using var run = new LevelRun(new GameConfig { ScoringMode = mode });
        run.Play("level01");
        run.Level.ElapsedTime = seconds;
        run.Level.PlayEndGameAnimation(result);
        var score = run.Level.Score!;
        Assert.Equal((stars, points, seconds), (score.StarCount, score.finalScore, score.ScoredTime));
    }

    /// <summary>State and stars of each level; the player is in the one in brackets.</summary>
    [Theory]
    [InlineData(1, "[U1] L0 L0", "U1 U0 L0")]
    [InlineData(1, "[U0] L0 L0", "U0 L0 L0")]
    [InlineData(1, "U1 [U1] U1 L0", "U1 U1 U1 U0")]
    [InlineData(3, "U1 U1 U1 U1 [U1] U1 L0 L0 L0 L0", "U1 U1 U1 U1 U1 U1 U0 U0 U0 L0")]
    [InlineData(3, "U1 U1 U1 U1 [U1] U0 L0 L0", "U1 U1 U1 U1 U1 U0 L0 L0")]
    [InlineData(3, "U1 [U1] U1 L0", "U1 U1 U1 U0")]
    [InlineData(2, "U1 U1 [U1]", "U1 U1 U1")]
    [InlineData(2, "U1 U0 [U0] L0 L0", "U1 U0 U0 U0 L0")]
    [InlineData(2, "U1 U0 L0 [U1] L0 L0", "U1 U0 U0 U1 L0 L0")]
    [InlineData(2, "U1 U1 U1 [U1] U1 L0", "U1 U1 U1 U1 U1 U0")] // the fifth one was opened for coins, and won first
    public void LevelsOpenInBlocks(int blockSize, string before, string after)
    {
        var words = before.Split(' ');
        List<LevelScoreData> levels = [.. words.Select(word => word.Trim('[', ']')).Select(word => new LevelScoreData
        {
            LevelState = word[0] == 'U' ? LevelState.Unlocked : LevelState.Locked, StarCount = word[1] - '0'
        })];
        bool isOpened = PackResults.OpenNextBlock(levels, Array.FindIndex(words, word => word[0] == '['), blockSize);
        Assert.Equal(after, string.Join(' ', levels.Select(level => $"{level.LevelState.ToString()[0]}{level.StarCount}")));
        Assert.Equal(before.Replace("[", "").Replace("]", "") != after, isOpened);
    }

    /// <summary>They come whenever his account answers, also while he drives.</summary>
    [Fact]
    public void WhatThePlayerWonOnAnotherComputerStays()
    {
        using var run = new LevelRun();
        run.Play("level01");
        LevelScoreData[] other = [new() { LevelState = LevelState.Unlocked, StarCount = 1 }, new() { LevelState = LevelState.Gold, StarCount = 3 }, new()];
        var scores = new ScoresData { ModeScores = [.. other.Select(score => new Dictionary<string, LevelScoreData> { ["Box"] = score })] };
        new DocsDataManager().SaveData("Scores/Yard_Car_Normal", scores);
        CloudSave.TellLoaded();
        Win(run, seconds: 70);
        run.Play("level01");
        Assert.Equal([2, 3, 0], run.Level.CurrentModeScoreData.Select(score => score.StarCount));
    }

    private static string States(GameManager level) =>
        string.Join(' ', level.CurrentModeScoreData.Select(score => score.LevelState));

    private static void Win(LevelRun run, float seconds)
    {
        run.Level.ElapsedTime = seconds;
        ((TestFinish)run.Level.FinishMonitor!).Win();
        run.WaitFor(GameState.EndGameScreen);
    }
}
