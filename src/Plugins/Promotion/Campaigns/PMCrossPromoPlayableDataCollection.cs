/// <summary>Adverts that one can play: those of the last document that has some.</summary>
public static class PMCrossPromoPlayableDataCollection
{
    public static IReadOnlyList<PMCrossPromoPlayableData> playableAds_inter { get => interstitials.Value; set => interstitials.Value = value; }

    public static IReadOnlyList<PMCrossPromoPlayableData> playableAds_video { get => videos.Value; set => videos.Value = value; }

    /// <summary>Empty: there is none.</summary>
    public static string getPlayableAdURL_inter() => Choose(playableAds_inter);

    public static string getPlayableAdURL_video() => Choose(playableAds_video);

    private static string Choose(IReadOnlyList<PMCrossPromoPlayableData> all)
    {
        float draw = 100 * PromotionLuck.Unit(), sum = 0;
        return all.FirstOrDefault(playable => draw <= (sum += playable.Chance))?.PlayableURL ?? "";
    }

    private static readonly PerRun<IReadOnlyList<PMCrossPromoPlayableData>> interstitials = new(() => []);
    private static readonly PerRun<IReadOnlyList<PMCrossPromoPlayableData>> videos = new(() => []);
}
