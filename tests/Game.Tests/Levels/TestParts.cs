using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Levels;

/// <summary>The real level with results in memory.</summary>
internal sealed class TestLevel : GameManager
{
    private static readonly PerRun<TestScores> scores = new(() => new TestScores());

    public static TestScores Saved => scores.Value;

    protected internal override LevelScoreDataManager ScoreData => Saved;

    protected override IScore MakeScore(ScoringMode mode) => new TestScore(this);
}

internal sealed class TestScores : LevelScoreDataManager
{
    public readonly Dictionary<string, List<LevelScoreData>> Packs = [];

    public int Saves { get; private set; }

    public override List<LevelScoreData> LoadModeScores(string levelGroup, string gameDifficulty, string vehicleType)
    {
        if (!Packs.TryGetValue(levelGroup, out var levels))
            Packs[levelGroup] = levels = [new() { LevelState = LevelState.Unlocked }, new(), new()];

        return levels;
    }

    public override void SaveModeScores(List<LevelScoreData> scoreList, string levelGroup, string gameDifficulty, string vehicleType) => Saves++;
}

/// <summary>Three stars for a win within ten seconds, else one.</summary>
internal sealed class TestScore(GameManager level) : IScore
{
    public int finalScore { get; set; }

    public int prevScore { get; set; }

    public bool isHighscore { get; set; }

    public bool isFirst { get; set; }

    public bool AllStars => StarCount == 3;

    public int StarCount { get; private set; }

    public float ScoredTime { get; private set; }

    public void CalculatePoints()
    {
        ScoredTime = level.ElapsedTime;
        StarCount = level.GameResult == GameResult.Failed ? 0 : ScoredTime < 10 ? 3 : 1;
        finalScore = 100 * StarCount;
    }

    public float CalculateStarsLimit() => 1;

    public int CalculateStarsCount() => StarCount;

    public int CalculateTimeScore() => finalScore;
}

internal sealed class TestVehicle : Vehicle;

/// <summary>Won when the test says so.</summary>
internal sealed class TestFinish : GameFinishMonitor
{
    public void Win() => EndGame();

    protected override bool CanEndGame() => false;
}

/// <summary>Plays for three frames.</summary>
internal sealed class TestEndAnimation : EndGameAnimation
{
    private FrameTask? playing;

    public override void Play()
    {
        IsPlaying = true;
        playing = RunTask(Run());
    }

    public override void Stop()
    {
        playing?.Stop();
        IsPlaying = false;
    }

    private IEnumerator<Wait> Run()
    {
        yield return Wait.Frames(3);
        IsPlaying = false;
        OnAnimationFinished();
    }
}

/// <summary>Passes bumps over, and keeps the rest open until the test answers.</summary>
internal sealed class TestJudge : CrashHandling
{
    public bool PassesOver { get; set; } = true;

    public int Asked { get; private set; }

    public void Answer(CrashHandlingResult result) => OnShouldGameEnd(result);

    public override void HandleCrash(CrashContext crashContext, float startHandlingDelay = 0)
    {
        Asked++;
        if (PassesOver)
            Answer(CrashHandlingResult.ContinueGame);
        else
            OnCrashHandlingStarted();
    }

    public override void HandleContinue() => Asked++;
}
