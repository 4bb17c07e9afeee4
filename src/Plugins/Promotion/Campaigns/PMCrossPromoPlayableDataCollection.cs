using PM;

/// <summary>Adverts that one can play. Each is the last document's, or one from the configuration.</summary>
public static class PMCrossPromoPlayableDataCollection
{
    public static IReadOnlyList<PMCrossPromoPlayableData> playableAds_inter { get => interstitials.Value; set => interstitials.Value = value; }

    public static IReadOnlyList<PMCrossPromoPlayableData> playableAds_video { get => videos.Value; set => videos.Value = value; }

    /// <summary>Empty: there is none.</summary>
    public static string getPlayableAdURL_inter() => Choose(playableAds_inter, "PM_PLAYABLE_INTERSTITIAL");

    public static string getPlayableAdURL_video() => Choose(playableAds_video, "PM_PLAYABLE_VIDEO");

    private static string Choose(IReadOnlyList<PMCrossPromoPlayableData> all, string usual)
    {
        if (all.Count == 0)
            return PluginManager.GetRemoteParameter(usual);

        float draw = 100 * PromotionLuck.Unit(), sum = 0;
        return all.FirstOrDefault(playable => draw <= (sum += playable.Chance))?.PlayableURL ?? "";
    }

    private static readonly PerRun<IReadOnlyList<PMCrossPromoPlayableData>> interstitials = new(() => []);
    private static readonly PerRun<IReadOnlyList<PMCrossPromoPlayableData>> videos = new(() => []);
}
