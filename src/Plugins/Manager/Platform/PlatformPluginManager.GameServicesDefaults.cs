using Kerbline.Engine.Drawing;

namespace PM;

// Leaderboards, achievements and saved games. Results come as events. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public virtual void GameCenterLogIn() => PMLogger.Log("GameCenterLogIn Not implemented on current platform");

    public virtual void GameCenterLogOut() => PMLogger.Log("GameCenterLogOut Not implemented on current platform");

    public virtual bool GameCenterIsSignedIn() => Missing("GameCenterIsSignedIn Not implemented on current platform", true);

    public abstract bool IsSocialGamingSignedIn();

    public abstract string GetGameCenterPlayerName();

    public abstract void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope);

    public abstract void ShowLeaderboards(LeaderboardTimeScope timeScope);

    public abstract void ShowAchievements();

    public abstract void ReportScore(int score, string leaderboardId);

    public abstract void GetWorldRank(string leaderboard);

    public virtual void GetLeaderboardBestScore(string leaderboardId, LeaderboardTimeScope timeScope) =>
        PMLogger.Log("GetLeaderboardBestScore is not implemented for thisplatform");

    public abstract bool IsAchievementReached(string achievementId);

    public abstract void ReportAchievement(string achievementId, float percent);

    public virtual void ReportAchievementStep(string achievementId, int step) =>
        PMLogger.LogWarning("ReportAchievementStep is not implemented for this platform");

    public abstract void ResetAchievements();

    public virtual void CheckCloudSaves() => PMLogger.Log("CheckCloudSaves not implemented for this platform");

    public virtual void ShowSelectUI() => PMLogger.Log("ShowSelectUI not implemented for this platform");

    public virtual void SaveGame(string fileName, byte[] data) => PMLogger.Log("SaveGame not implemented for this platform");

    public virtual void SaveGame(string fileName, byte[] data, Picture texture) =>
        PMLogger.Log("SaveGame not implemented for this platform");

    public virtual void DeleteGame(string fileName) => PMLogger.Log("DaleteGame not implemented for this platform");

    public virtual void LoadGameData(string fileName) => PMLogger.Log("LoadGameData not implemented for this platform");
}
