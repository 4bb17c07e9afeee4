using Kerbline.Engine.Drawing;

namespace PM;

// Leaderboards, achievements and saved games. Results come as events.
public sealed partial class PluginManager
{
    public static void GameCenterLogIn() => Platform?.GameCenterLogIn();

    public static void GameCenterLogOut() => Platform?.GameCenterLogOut();

    public static bool GameCenterIsSignedIn() => Platform?.GameCenterIsSignedIn() ?? false;

    public static bool IsSocialGamingSignedIn() => Platform?.IsSocialGamingSignedIn() ?? false;

    public static string GetGameCenterPlayerName() => Platform?.GetGameCenterPlayerName() ?? "";

    public static void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope = LeaderboardTimeScope.all) =>
        Platform?.ShowLeaderboard(leaderboardId, timeScope);

    public static void ShowLeaderboards(LeaderboardTimeScope timeScope) => Platform?.ShowLeaderboards(timeScope);

    public static void ShowAchievements() => Platform?.ShowAchievements();

    public static void ReportScore(int score, string leaderboardId) => Platform?.ReportScore(score, leaderboardId);

    public static void GetWorldRank(string leaderboard) => Platform?.GetWorldRank(leaderboard);

    public static void GetLeaderboardBestScore(string leaderboardId, LeaderboardTimeScope timeScope = LeaderboardTimeScope.all) =>
        Platform?.GetLeaderboardBestScore(leaderboardId, timeScope);

    public static bool IsAchievementReached(string achievementId) => Platform?.IsAchievementReached(achievementId) ?? false;

    public static void ReportAchievement(string achievementId, float percent) =>
        Platform?.ReportAchievement(achievementId, percent);

    public static void ReportAchievementStep(string achievementId, int step) =>
        Platform?.ReportAchievementStep(achievementId, step);

    public static void ResetAchievements() => Platform?.ResetAchievements();

    public static void CheckCloudSaves() => Platform?.CheckCloudSaves();

    public static void ShowSelectUI() => Platform?.ShowSelectUI();

    public static void SaveGame(string fileName, byte[] data) => Platform?.SaveGame(fileName, data);

    public static void SaveGame(string fileName, byte[] data, Picture texture) => Platform?.SaveGame(fileName, data, texture);

    public static void DeleteGame(string fileName) => Platform?.DeleteGame(fileName);

    public static void LoadGameData(string fileName) => Platform?.LoadGameData(fileName);
}
