using PM;

/// <summary>Chooses what a campaign promotes next.</summary>
public interface IPMCrossPromoLogic
{
    void AddApplication(PMCrossPromoApplication app);

    /// <summary>Null: nothing is possible now. So are the others.</summary>
    PMCrossPromoApplication? GetNextApp();

    /// <param name="lastApp">Not this one again.</param>
    PMCrossPromoApplication? GetNextAppWithBanner(PMCrossPromoApplication? lastApp);

    PMCrossPromoApplication? GetNextAppWithScreenAd();

    PMCrossPromoApplication? GetNextAppWithVideoAd();

    PMCrossPromoApplication? GetNextAppWithInterstitialVideoAd();

    void CrossPromoWasClicked(PMCrossPromoApplication app);

    /// <summary>It still belongs to this campaign.</summary>
    bool CanShowApp(PMCrossPromoApplication app);
}

/// <summary>One of those with the smallest priority that are possible, each as likely.</summary>
public sealed class PMCrossPromoStandardLogic : IPMCrossPromoLogic
{
    private readonly Dictionary<int, PMCrossPromoApplication> applications = [];
    private readonly List<int> queue = [];
    private int appCounter;

    public void AddApplication(PMCrossPromoApplication app)
    {
        app.id = appCounter++;
        applications[app.id] = app;
        int place = queue.FindIndex(id => applications[id].Priority > app.Priority);
        queue.Insert(place < 0 ? queue.Count : place, app.id);
    }

    public PMCrossPromoApplication? GetNextApp() => GetNextApp(PMCrossPromoCreativeType.rect, null);

    public PMCrossPromoApplication? GetNextAppWithBanner(PMCrossPromoApplication? lastApp) => GetNextApp(PMCrossPromoCreativeType.banner, lastApp);

    public PMCrossPromoApplication? GetNextAppWithScreenAd() => GetNextApp(PMCrossPromoCreativeType.screen_ad, null);

    public PMCrossPromoApplication? GetNextAppWithVideoAd() => GetNextApp(PMCrossPromoCreativeType.video, null);

    public PMCrossPromoApplication? GetNextAppWithInterstitialVideoAd() => GetNextApp(PMCrossPromoCreativeType.interstitialVideo, null);

    /// <summary>There is nobody here who would count it; the page itself is opened elsewhere.</summary>
    public void CrossPromoWasClicked(PMCrossPromoApplication app)
    {
        if (app.trackingLink != "")
            PMLogger.Log($"PMTryOpenUrl {app.trackingLink}");
    }

    public bool CanShowApp(PMCrossPromoApplication app) => applications.GetValueOrDefault(app.id)?.AppId == app.AppId;

    public PMCrossPromoApplication? GetNextApp(PMCrossPromoCreativeType type, PMCrossPromoApplication? lastApp)
    {
        PMLogger.Log("PMCrossPromoMechanism :: GetNextApp");
        if (queue.Count == 0)
            return null;

        var keyword = KeywordsFor(type)?.GetNextAd();
        var group = new List<PMCrossPromoApplication>();
        foreach (int id in queue)
        {
            if (group.Count > 0 && applications[id].Priority > group[0].Priority)
                break;

            if (IsAppPossibleToDisplay(id, type, lastApp, keyword))
                group.Add(applications[id]);
        }

        if (group.Count == 0)
            return null;

        var chosen = group[PromotionLuck.Below(group.Count)];
        chosen.LastKeyword = keyword;
        return chosen;
    }

    public bool IsAppPossibleToDisplay(
        int id, PMCrossPromoCreativeType type = PMCrossPromoCreativeType.rect, PMCrossPromoApplication? lastApp = null, Ad? keyword = null)
    {
        var app = applications[id];
        bool hasContent = type switch
        {
            PMCrossPromoCreativeType.rect => app.IsAnyInterstitial(),
            PMCrossPromoCreativeType.banner => app.IsAnyBanner(),
            PMCrossPromoCreativeType.screen_ad => app.IsAnyScreenAd(),
            PMCrossPromoCreativeType.video => app.IsAnyVideoAd(),
            PMCrossPromoCreativeType.interstitialVideo => app.IsAnyInterstitialVideo(),
            _ => true
        };
        return hasContent
            && !app.AppIsInstalled()
            && PMCrossPromoApplication.Now >= app.startTime && app.CanBeDisplayed()
            && app.AppId != lastApp?.AppId
            && (keyword == null || app.keywords?.Contains(keyword.Name) != false);
    }

    private static AdSequenceReader? KeywordsFor(PMCrossPromoCreativeType type) => type switch
    {
        PMCrossPromoCreativeType.banner => PMCrossPromoMechanism.BannerKeywordsSequence,
        PMCrossPromoCreativeType.screen_ad => PMCrossPromoMechanism.InterstitialKeywordsSequence,
        PMCrossPromoCreativeType.video or PMCrossPromoCreativeType.interstitialVideo => PMCrossPromoMechanism.VideoKeywordsSequence,
        _ => null
    };
}
