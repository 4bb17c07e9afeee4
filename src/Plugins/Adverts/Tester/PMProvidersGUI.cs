using Kerbline.Engine.Developer;
using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// All providers by tag, with buttons that load and show what each can do, and those that are only described. Above them stands how the
/// test network behaves. While something that was started here covers the game, the panel steps aside.
/// </summary>
public sealed class PMProvidersGUI() : DeveloperPanel("Providers")
{
    private const string adVariant = "TesterGUI", offers = "tester";
    private const float longestDelay = 8; // seconds

    private static readonly string[] ends = ["as the player wants", .. Enum.GetNames<TrialEnd>()];

    /// <summary>Whose banner it has shown.</summary>
    private string? bannerShown;
    private readonly HashSet<IProvider> heard = [];
    private bool adIsDisplayed, isListening;

    /// <summary>Result of the last press.</summary>
    private string news = "";

    protected override bool IsAside => adIsDisplayed;

    protected override void Draw(PanelTools tools)
    {
        if (PMProvidersManager.instance is not { } registry)
        {
            tools.Text(PluginManager.IsPluginManagerReady ? "Not initialized" : "Waiting for PM ready event");
            return;
        }

        Listen();
        DrawRules(tools);
        if (tools.Button("Offer wall"))
            PluginManager.ShowOfferWall(offers);

        tools.SameLine();
        tools.Text(news);
        tools.Text("Provider / Available / TEST SHOW (BETA)");
        foreach (var (tag, provider) in ListedProviders.Made(registry))
        {
            tools.Text($"{tag}  {(provider.IsProviderEnable ? "TRUE" : "FALSE")}", provider.IsProviderEnable ? Color.Hex(0x2FD07A) : Color.Hex(0xFF4B4B));
            if (!provider.IsProviderEnable)
                continue;

            Hear(provider);
            DrawButtons(tools, tag, provider);
        }

        foreach (var data in ListedProviders.Waiting(registry))
            tools.Text($"{data.tag}  not created yet");
    }

    private static void DrawRules(PanelTools tools)
    {
        var rules = TrialRules.Current;
        int end = rules.End is { } wanted ? (int)wanted + 1 : 0, times = rules.Times;
        float delay = rules.Delay;
        bool isChanged = tools.Choice("End", ref end, ends) | tools.Slider("Delay", ref delay, 0, longestDelay) | tools.Number("Times it tells", ref times);
        if (isChanged)
            TrialRules.Current = rules with { End = end == 0 ? null : (TrialEnd)(end - 1), Delay = delay, Times = Math.Clamp(times, 1, 5) };
    }

    private void DrawButtons(PanelTools tools, string tag, IProvider provider)
    {
        if (provider is IAdsProvider adverts)
        {
            tools.SameLine();
            if (provider is ICachedInterstitial cached && !cached.IsInterstitialCached())
            {
                if (tools.Button($"Cache AD##{tag}"))
                    cached.CacheInterstitial(adVariant);
            }
            else if (tools.Button($"Show AD##{tag}"))
            {
                Tell(PMAdType.interstitial, tag, adIsDisplayed = adverts.ShowAd(adVariant));
            }
        }

        if (provider is IBannerProvider banners)
        {
            tools.SameLine();
            if (tools.Button($"{(bannerShown == null ? "Show" : "Hide")} BANNER##{tag}"))
                SwitchBanner(tag, banners);
        }

        if (provider is not IVideoAds videos)
            return;

        tools.SameLine();
        if (!videos.IsVideoAvailable())
        {
            if (tools.Button($"Cache VIDEO##{tag}"))
                videos.CacheVideo(adVariant);
        }
        else if (tools.Button($"Show VIDEO##{tag}"))
        {
            adIsDisplayed = true;
            videos.ShowVideoForCoin(adVariant);
            Tell(PMAdType.video, tag, true);
        }
    }

    private void SwitchBanner(string tag, IBannerProvider banners)
    {
        if (bannerShown is { } shown)
        {
            (PMProvidersManager.instance![shown] as IBannerProvider)?.HideBanner();
            bannerShown = null;
            return;
        }

        bool isShown = banners.ShowBanner(BannerPosition.bottom_center);
        bannerShown = isShown ? tag : null;
        Tell(PMAdType.banner, tag, isShown);
    }

    private void Tell(PMAdType type, string tag, bool isDone) => news = ListedProviders.Tell($"{type}", tag, isDone);

    /// <summary>The player's return brings the panel back.</summary>
    private void Listen()
    {
        if (isListening)
            return;

        isListening = true;
        PluginManager.EnableAllTouchesEvent += Return;
        PluginManager.EarnPointsByOfferWallEvent += points => news = $"Offers have brought {points} points";
        PluginManager.FailWhileShowingOfferWallEvent += () => news = "No offers";
        Application.Paused += isPaused =>
        {
            if (!isPaused)
                Return();
        };
    }

    /// <summary>Before its first advert from here.</summary>
    private void Hear(IProvider provider)
    {
        if (!heard.Add(provider))
            return;

        if (provider is IAdsProvider adverts)
        {
            adverts.EndOfAdEvent += Return;
            adverts.AdFailEvent += Return;
        }

        if (provider is IVideoAds videos)
        {
            videos.VideoWatchedWithSuccessEvent += _ => Return();
            videos.VideoWatchingCaneceledEvent += Return;
            videos.FailWhileWathchingVideoEvent += Return;
        }
    }

    private void Return() => adIsDisplayed = false;
}
