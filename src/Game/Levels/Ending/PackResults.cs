using VirovovIror.Scoring;

namespace VirovovIror.Gameplay;

/// <summary>How the saved results of a pack change when one of its levels has ended.</summary>
internal static class PackResults
{
    /// <summary>
    /// Takes the run over into the level's saved result, and tells the run how it compares. Points of lost runs count only until the first
    /// win: nobody is paid for them, and they would stand above all that he wins later.
    /// </summary>
    public static void Merge(IScore run, GameResult result, LevelScoreData saved)
    {
        bool isWon = result == GameResult.Finished, wasWon = saved.StarCount > 0;
        run.isFirst = !saved.IsReplay;
        run.prevScore = saved.ScoreBest;
        if (isWon == wasWon ? run.finalScore > saved.ScoreBest || !saved.IsReplay : isWon)
        {
            saved.ScoreBest = run.finalScore;
            saved.IsReplay = true;
            run.isHighscore = true;
        }

        if (!isWon)
            return;

        if (run.AllStars)
            saved.LevelState = LevelState.Gold;

        if (run.ScoredTime < saved.TimeBest || saved.TimeBest == 0)
            saved.TimeBest = run.ScoredTime;

        saved.StarCount = Math.Max(saved.StarCount, run.StarCount);
    }

    /// <summary>
    /// Levels open in blocks: the next block when every level from the present block on is open and has a star. One of which a level was
    /// opened before its time opens whole. True when a level was opened.
    /// </summary>
    /// <param name="levels">In order of the pack.</param>
    /// <param name="present">Index of the level that is being played; negative: none of them.</param>
    /// <param name="blockSize">At least 1.</param>
    public static bool OpenNextBlock(List<LevelScoreData> levels, int present, int blockSize)
    {
        if (present < 0)
            return false;

        int end = present / blockSize * blockSize;
        while (end < levels.Count && levels[end] is { LevelState: not LevelState.Locked, StarCount: > 0 })
            end++;

        if (end < blockSize)
            return false;

        bool isOpened = false;
        foreach (var level in levels.Skip(end / blockSize * blockSize).Take(blockSize).Where(level => level.LevelState == LevelState.Locked))
        {
            level.LevelState = LevelState.Unlocked;
            isOpened = true;
        }

        return isOpened;
    }
}
