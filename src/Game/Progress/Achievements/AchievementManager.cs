namespace VirovovIror.Achievements;

/// <summary>
/// Tells the game services of the platform how far the player is. A class that follows statistics derives from it and binds its
/// achievements to the checks; the game itself binds none.
/// </summary>
public partial class AchievementManager
{
    /// <param name="achievementID">As the services call it.</param>
    /// <param name="percent">100: it is done.</param>
    public static void ReportAchievement(string achievementID, float percent) =>
        Core.Plugins.GameServices.ReportAchievement(achievementID, percent);

    /// <summary>The same, but never for one that the player has already.</summary>
    public static void RegisterAchievement(string achievementId, float progress)
    {
        if (!Core.Plugins.GameServices.IsAchivementCompleted(achievementId))
            ReportAchievement(achievementId, progress);
    }

    public static void RegisterAchievement(Achievement achievement, float progress = 100) =>
        RegisterAchievement(achievement.GetAchievementID(), progress);

    public static void ShowAchievements() => Core.Plugins.GameServices.ShowAchievements();

    public virtual void InitAchievements() { }

    /// <summary>A run has ended, and the statistics know it.</summary>
    protected virtual void HandleStatisticsManagerInstanceLevelStatsRegistered() { }
}
