namespace PM;

/// <summary>What was ever bought for real money on this computer, by item. It survives a lost answer, and is no proof of owning.</summary>
internal class BoughtFlags
{
    public const int No = 0, Bought = 1;

    /// <summary>And those who count purchases know of it.</summary>
    public const int Reported = 2;

    public virtual int Of(string key) => Prefs.GetInt(NameOf(key));

    public virtual void Set(string key, int value) => Prefs.Set(NameOf(key), value);

    /// <summary>Never back to a lower value.</summary>
    public void Raise(string key, int value) => Set(key, Math.Max(Of(key), value));

    private static string NameOf(string key) => "PM_BOUGHT_" + key;
}
