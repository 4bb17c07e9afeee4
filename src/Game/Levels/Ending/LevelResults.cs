using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.Gameplay;

/// <summary>The saved results of the pack that is being played: read at each load, written at each end.</summary>
internal sealed class LevelResults(GameManager level)
{
    private static MissionPack? Pack => GameplaySettings.MissionPack.Value;

    private static string Vehicle => GameplaySettings.VehicleId.Value ?? "";

    /// <summary>Reads them anew, and opens what the player has earned meanwhile.</summary>
    public void Reload()
    {
        if (Pack is not { } pack)
            return;

        level.LevelIndex = GameplaySettings.Mission.Value is { } mission ? pack.GetMissionIndex(mission.missionName) : -1;
        level.CurrentModeScoreData = LevelScoreDataManager.Instance.LoadModeScores(pack.PackName, level.Difficulty, Vehicle);
        if (level.Score != null)
            OpenNext(pack);

        level.OnLevelDataReloaded();
    }

    /// <summary>Takes the ended run over and saves the pack. A mission that is in no pack leaves no result, and neither does a free drive.</summary>
    public void Save()
    {
        if (Pack is { HasTask: false })
            return;

        if (Pack is not { } pack || level.Score is not { } run || level.CurrentScoreData is not { } saved)
        {
            Log.Warning("The level belongs to no pack: its result is not kept.");
            return;
        }

        PackResults.Merge(run, level.GameResult, saved);
        OpenNext(pack);
        LevelScoreDataManager.Instance.SaveModeScores(level.CurrentModeScoreData, pack.PackName, level.Difficulty, Vehicle);
        if (level.GameResult == GameResult.Finished)
            ReportTotal(pack);
    }

    private void OpenNext(MissionPack pack)
    {
        int blockSize = LevelScoreDataManager.BlockSize(pack.PackName);
        if (PackResults.OpenNextBlock(level.CurrentModeScoreData, level.LevelIndex, blockSize))
            level.NextWasUnlocked = true;
    }

    /// <summary>The best scores of all packs together.</summary>
    private void ReportTotal(MissionPack pack)
    {
        int total = LevelScoreDataManager.Instance.LoadScoresOfAllMissions(level.Difficulty).Sum(result => result.ScoreBest);
        string mission = GameplaySettings.Mission.Value?.missionName ?? "";
        LeaderboardManager.Instance.RegisterScore(pack.PackName, level.Difficulty, Vehicle, mission, total);
    }
}
