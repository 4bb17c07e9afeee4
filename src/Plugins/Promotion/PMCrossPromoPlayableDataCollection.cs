using PM;

/// <summary>Addresses of adverts that one can play. One for each kind, from the configuration; empty: there is none.</summary>
public static class PMCrossPromoPlayableDataCollection
{
    public static string getPlayableAdURL_inter() => PluginManager.GetRemoteParameter("PM_PLAYABLE_INTERSTITIAL");

    public static string getPlayableAdURL_video() => PluginManager.GetRemoteParameter("PM_PLAYABLE_VIDEO");
}
