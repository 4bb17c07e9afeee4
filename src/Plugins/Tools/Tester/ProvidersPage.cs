using System.Globalization;
using Kerbline.Plugins.Outside;
using static PM.ListedProviders;

namespace PM;

/// <summary>All providers, those that are still to come among them: loads and shows whatever each can do, and tells the stand-ins how to answer.</summary>
public sealed class ProvidersPage() : TesterPage("Providers")
{
    private const string Variant = "TesterGUI";

    private static readonly IReadOnlyList<(string, float)> columns = Array.AsReadOnly(
        [("Tag", 0f), ("Provider", 0.075f), ("Kinds", 0.34f), ("State", 0.53f), ("Loaded", 0.64f), ("Shown", 0.73f), ("Failed", 0.81f), ("Answer", 0.89f)]);

    private static readonly IReadOnlyList<(Type Kind, string Name)> kinds = Array.AsReadOnly(
        [(typeof(IAdsProvider), "inter"), (typeof(IVideoAds), "video"), (typeof(IBannerProvider), "banner"), (typeof(IOfferWallProvider), "offers")]);

    private readonly Dictionary<IProvider, ProviderFigures> figures = [];

    public override IReadOnlyList<(string Name, float Left)> Columns => columns;

    public override string Summary => PMProvidersManager.instance is { } registry
        ? $"{Made(registry).Count} made, {Waiting(registry).Count} described, {Made(registry).Count(made => !made.Provider.IsProviderEnable)} off"
        : "Waiting for PM ready event";

    public override IReadOnlyList<TesterLine> Lines => PMProvidersManager.instance is not { } registry ? [] :
    [
        .. Made(registry).Select(made => LineOf(made.Tag, made.Provider)),
        .. Waiting(registry).Select(data => new TesterLine(data.tag, [data.tag, data.className, data.type.ToString(), "waits", "-", "-", "-", "-"]))
    ];

    public override IReadOnlyList<(string Name, string Value)> Facts(string? key)
    {
        if (key == null || PMProvidersManager.instance is not { } registry)
            return [];

        var data = registry.GetProvidersData().GetValueOrDefault(key);
        var provider = registry.GetProviders().GetValueOrDefault(key);
        bool isAd = data is not { type: PMProviderType.utility };
        var purpose = isAd ? ConsentType.advertisements : ConsentType.analytics;
        var consents = ConsentManager.instance!;
        return
        [
            ("class", provider?.GetType().Name ?? data?.className ?? ""),
            ("keys", string.Join(' ', data?.keys.Select(name => PluginManager.GetParameter(name) is { Length: > 0 } value ? value : $"({name})") ?? [])),
            ("loaded", provider == null ? $"not created yet, comes {data?.priority}" : Loaded(provider)),
            ("next answer", TrialRules.Current is { End: { } end } rules
                ? $"{end}, {rules.Delay.ToString(CultureInfo.InvariantCulture)} s, {rules.Times}x"
                : "as the player wants"),
            ("consent", $"{purpose}: {consents.HasConsent(purpose)}, required: {consents.IsConsentRequired(purpose)}")
        ];
    }

    public override IReadOnlyList<TesterAction> Actions(string? key)
    {
        List<TesterAction> actions =
        [
            Answer("Good", TrialEnd.Done, 0.5f), Answer("Slow", TrialEnd.Done, 6), Answer("No fill", TrialEnd.Failed, 0.5f), Answer("Left", TrialEnd.Cancelled, 0.5f),
            Answer("Never", TrialEnd.Silent, 0.5f), Answer("Twice", TrialEnd.Done, 0.5f, times: 2), Answer("Ask me", null, 0.5f)
        ];
        if (key == null || PMProvidersManager.instance is not { } registry)
            return actions;

        if (!registry.GetProviders().TryGetValue(key, out var provider))
        {
            actions.Add(new("Do now", "Create", () => registry.ContainsKey(key)));
            return actions;
        }

        if (provider is ICachedInterstitial cached)
            Add("Load inter", () => cached.CacheInterstitial(Variant));

        if (provider is IAdsProvider adverts)
        {
            Add("Inter", () => Tell("interstitial", key, adverts.ShowAd(Variant)));
            Add("More games", () => Tell("more games", key, adverts.ShowMoreGames(Variant)));
        }

        if (provider is IVideoAds videos)
        {
            Add("Load video", () => videos.CacheVideo(Variant));
            Add("Video", () => videos.ShowVideoForCoin(Variant));
        }

        if (provider is IBannerProvider banners)
            Add("Banner", () => Tell("banner", key, banners.IsBannerShowed ? banners.HideBanner() : banners.ShowBanner(BannerPosition.bottom_center)));

        if (provider is IOfferWallProvider wall)
        {
            Add("Offers", wall.ShowOfferWall);
            Add("Points", wall.GetOfferWallPoints);
        }

        if (provider is IKillShowedAd shown)
            Add("Take away", shown.KillShowedAd);

        Add(provider.IsProviderEnable ? "Switch off" : "Switch on", () => provider.IsProviderEnable ^= true);
        return actions;

        void Add(string caption, Action call) => actions.Add(new("Do now", caption, call));
    }

    private static TesterAction Answer(string caption, TrialEnd? end, float delay, int times = 1) =>
        new("Next answer", caption, () => TrialRules.Current = new TrialRules { End = end, Delay = delay, Times = times });

    private static string Loaded(IProvider provider) => string.Join(", ", new[]
    {
        provider is ICachedInterstitial inter ? $"inter {inter.IsInterstitialCached()}" : "",
        provider is IVideoAds video ? $"video {video.IsVideoAvailable()}" : "",
        provider is IBannerProvider banner ? $"banner shown {banner.IsBannerShowed}" : ""
    }.Where(text => text != ""));

    private TesterLine LineOf(string tag, IProvider provider)
    {
        if (!figures.TryGetValue(provider, out var known))
            figures[provider] = known = new ProviderFigures(provider);

        string offered = string.Join(' ', kinds.Where(kind => kind.Kind.IsInstanceOfType(provider)).Select(kind => kind.Name));
        string state = provider.IsProviderEnable ? "ready" : "off";
        return new TesterLine(
            tag, [tag, provider.GetType().Name, offered, state, $"{known.Loaded}", $"{known.Shown}", $"{known.Failed}", known.Answer],
            provider.IsProviderEnable);
    }
}
