namespace OBRIN;

/// <summary>
/// Levels that were reached and whose rewards wait to be taken. Saved; each once, in the order in which they came.
/// </summary>
public static class LevelUpManager
{
    private const string key = "BETTING_LEVEL_UP_TO_COLLECT";

    public static void AddCollectedLevelUp(int level)
    {
        if (!GetAllCollectedLevelUps().Contains(level))
            BettingData.SetList<int>(key, [.. GetAllCollectedLevelUps(), level]);
    }

    /// <summary>0 when there is none.</summary>
    public static int GetCollectedLevelUp() => GetAllCollectedLevelUps().FirstOrDefault();

    public static List<int> GetAllCollectedLevelUps() => BettingData.List<int>(key);

    public static void RemoveCollectedLevelUp(int value)
    {
        var left = GetAllCollectedLevelUps();
        if (left.Remove(value))
            BettingData.SetList(key, left);
    }

    public static bool IsCollectedLevelUpAvailable() => GetAllCollectedLevelUps().Count > 0;
}
