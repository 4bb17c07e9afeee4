namespace PM;

/// <summary>Classes that a provider record may name. A new provider is one line here and one in the packaged list; nothing else can be made.</summary>
public static class ProviderClasses
{
    private static readonly IReadOnlyDictionary<string, Func<SceneObject, Component>> all = new Dictionary<string, Func<SceneObject, Component>>
    {
        [nameof(AdColonyProvider)] = place => place.Add<AdColonyProvider>(),
        [nameof(AmazonAdsProvider)] = place => place.Add<AmazonAdsProvider>(),
        [nameof(AndroidAdbuddizProvider)] = place => place.Add<AndroidAdbuddizProvider>(),
        [nameof(AndroidAdMobProvider)] = place => place.Add<AndroidAdMobProvider>(),
        [nameof(AndroidAppLovinProvider)] = place => place.Add<AndroidAppLovinProvider>(),
        [nameof(AndroidEverbadgeProvider)] = place => place.Add<AndroidEverbadgeProvider>(),
        [nameof(AndroidFlurryProvider)] = place => place.Add<AndroidFlurryProvider>(),
        [nameof(AndroidLeadboltProvider)] = place => place.Add<AndroidLeadboltProvider>(),
        [nameof(AndroidLinkPopupProvider)] = place => place.Add<AndroidLinkPopupProvider>(),
        [nameof(AndroidMdotMProvider)] = place => place.Add<AndroidMdotMProvider>(),
        [nameof(AndroidTwitterProvider)] = place => place.Add<AndroidTwitterProvider>(),
        [nameof(AndroidVungleProvider)] = place => place.Add<AndroidVungleProvider>(),
        [nameof(AppOnboardProvider)] = place => place.Add<AppOnboardProvider>(),
        [nameof(AppsFlyerProvider)] = place => place.Add<AppsFlyerProvider>(),
        [nameof(ChartBoostProvider)] = place => place.Add<ChartBoostProvider>(),
        [nameof(CPChartBoostProvider)] = place => place.Add<CPChartBoostProvider>(),
        [nameof(DFPProvider)] = place => place.Add<DFPProvider>(),
        [nameof(ExponeaProvider)] = place => place.Add<ExponeaProvider>(),
        [nameof(FANProvider)] = place => place.Add<FANProvider>(),
        [nameof(IOSGameAnalyticsProvider)] = place => place.Add<IOSGameAnalyticsProvider>(),
        [nameof(IOSPMTagsProvider)] = place => place.Add<IOSPMTagsProvider>(),
        [nameof(IOSPMWKTagsProvider)] = place => place.Add<IOSPMWKTagsProvider>(),
        [nameof(PMCrossPromoIVProvider)] = place => place.Add<PMCrossPromoIVProvider>(),
        [nameof(PMUAProvider)] = place => place.Add<PMUAProvider>(),
        [nameof(SupersonicProvider)] = place => place.Add<SupersonicProvider>(),
        [nameof(TapjoyProvider)] = place => place.Add<TapjoyProvider>(),
        [nameof(UAdsProvider)] = place => place.Add<UAdsProvider>(),
    }.AsReadOnly();

    /// <summary>Null when the list does not name it.</summary>
    public static IProvider? Make(string className, Transform parent)
    {
        if (all.TryGetValue(className, out var make))
            return (IProvider)make(new SceneObject(className, parent));

        Log.Error($"There is no provider class '{className}'.");
        return null;
    }
}
