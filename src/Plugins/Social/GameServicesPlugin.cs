using Velmorin.Hosting;
using Velmorin.Plugins;

namespace PM.CoreModule.Leaderboards;

/// <summary>Trophies and lists of the best, as the framework sees them.</summary>
public sealed class GameServicesPlugin : IGameServices
{
    public event Action? LoginSuccess;

    public event Action? LoginFail;

    public event Action? LoggedOut;

    public void Initialize()
    {
        PluginManager.LoggedOutGC += OnLoggedOut;
        PluginManager.LoginInGCSuccessfullEvent += OnLoginSuccess;
        PluginManager.LoginInGCFailEvent += OnLoginFail;
    }

    public void Deinitialize()
    {
        PluginManager.LoggedOutGC -= OnLoggedOut;
        PluginManager.LoginInGCSuccessfullEvent -= OnLoginSuccess;
        PluginManager.LoginInGCFailEvent -= OnLoginFail;
    }

    public bool IsAvailable() => PluginManager.IsFunctionalityEnable(PMFunctionality.game_center);

    public string GetPlayerName() => PluginManager.GetGameCenterPlayerName();

    public bool IsLoggedIn() => PluginManager.GameCenterIsSignedIn();

    public void ShowAchievements() => PluginManager.ShowAchievements();

    public bool IsAchivementCompleted(string achievementId) => PluginManager.IsAchievementReached(achievementId);

    public void ReportAchievement(string achievementId, float progressPercentage) =>
        PluginManager.ReportAchievement(achievementId, progressPercentage);

    public void ReportAchievement(string achievementId, int progressStep) => PluginManager.ReportAchievementStep(achievementId, progressStep);

    public void ResetAchievements() => PluginManager.ResetAchievements();

    public void ShowLeaderboards(TimeScope timeScope) => PluginManager.ShowLeaderboards((LeaderboardTimeScope)timeScope);

    public void ShowLeaderboard(string leaderboardId) => PluginManager.ShowLeaderboard(leaderboardId);

    public void ReportLeaderboardsScore(int score, string leaderboardId) => PluginManager.ReportScore(score, leaderboardId);

    public void LogIn() => PluginManager.GameCenterLogIn();

    public void LogOut() => PluginManager.GameCenterLogOut();

    private void OnLoginSuccess() => EachHandler.Call(LoginSuccess);

    private void OnLoginFail() => EachHandler.Call(LoginFail);

    private void OnLoggedOut() => EachHandler.Call(LoggedOut);
}
