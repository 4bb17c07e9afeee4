using PluginAgents;

namespace PM;

/// <summary>All devices of the player know what he has bought, as far as the configuration wants it and their values are shared.</summary>
internal sealed class SharedBoughtFlags : BoughtFlags
{
    private static bool IsInCloud => Wants("PM_SAVE_INAPP_ON_ICLOUD");

    private static bool IsInBoth => !IsInCloud && Wants("PM_SAVE_INAPP_ON_ICLOUD_AND_PREFS");

    /// <summary>Where both have it, only a plain purchase counts from elsewhere: who was told of it is a matter of each device.</summary>
    public override int Of(string key) =>
        IsInCloud ? CloudSave.GetInt(NameOf(key))
        : IsInBoth && CloudSave.GetInt(NameOf(key)) == Bought ? Bought
        : base.Of(key);

    public override void Set(string key, int value)
    {
        if (!IsInCloud)
            base.Set(key, value);

        if (!IsInCloud && !IsInBoth)
            return;

        CloudSave.SetInt(NameOf(key), value);
        CloudSave.Synchronize();
    }

    private static bool Wants(string parameter) => CloudSave.isAvailable && PluginManager.GetParameter(parameter) == "TRUE";

    private static string NameOf(string key) => "PM_CLOUD_BOUGHT_" + key;
}
