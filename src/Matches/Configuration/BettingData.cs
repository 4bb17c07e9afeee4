using Velmorin;

namespace OBRIN;

/// <summary>
/// Saved values of this mode. All of them lie in the container that <see cref="BettingConfig.dataContainerKey"/> names.
/// </summary>
public static class BettingData
{
    public static SmartProperty<T> Property<T>(string key, T first) =>
        Core.Data.GetProperty(key, first, BettingConfig.Current.dataContainerKey);

    /// <summary>Live: write it back with <see cref="SetList"/> after a change, or nobody hears of it.</summary>
    public static List<T> List<T>(string key) => Property(key, new List<T>()).Value;

    public static void SetList<T>(string key, List<T> list) => Property(key, new List<T>()).Value = [.. list];

    /// <summary>
    /// For coins and what is owed for them: they reach the disk together or not at all. They are there when it returns, so that the
    /// service may hear of it. False: the disk is full, and they are only in memory until it takes them.
    /// </summary>
    public static bool Change(Action change)
    {
        Prefs.SaveTogether(() =>
        {
            change();
            Core.Data.Save(BettingConfig.Current.dataContainerKey);
        });
        try
        {
            Prefs.Save();
            return true;
        }
        catch (IOException error)
        {
            Log.WarningFormat("Coins cannot be saved yet: {0}", error.Message);
            return false;
        }
    }

    internal static string Text(string key) => Property(key, "").Value;

    internal static void SetText(string key, string value) => Property(key, "").Value = value;

    internal static bool Flag(string key) => Property(key, false).Value;

    internal static void SetFlag(string key, bool value) => Property(key, false).Value = value;
}
