using Kerbline.Content.Adverts;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Advertisements;
using VideoAdBehaviours;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Adverts;

/// <summary>
/// Asks each provider for all that it can do, of a network that behaves well, badly or not at all. Each time there must be one result, and
/// afterwards no cover, no silence, a game that goes on, and the right coins.
/// </summary>
public sealed class AdvertTable : IDisposable
{
    private const string place = "TABLE";
    private const float loadLimit = AdvertNetwork.LongestSilence + 2, showLimit = 14; // seconds
    private const float beforeChange = 1;

    /// <summary>What the network does, and what comes of it. The last one answers when the player is in another level.</summary>
    private static readonly (string Name, TrialRules Rules)[] behaviours =
    [
        ("seen", new() { End = TrialEnd.Done }),
        ("closed", new() { End = TrialEnd.Cancelled }),
        ("failed", new() { End = TrialEnd.Failed }),
        ("never", new() { End = TrialEnd.Silent }),
        ("thrice", new() { End = TrialEnd.Done, Times = 3 }),
        (afterChange, new() { End = TrialEnd.Late })
    ];

    private const string afterChange = "after-another-level";

    /// <summary>Networks whose videos pay, however they are closed.</summary>
    private static readonly string[] generous = ["AC", "AL", "MZ", "MZW", "SS"];

    private static readonly TrialRules good = new() { Delay = 0.1f, End = TrialEnd.Done };

    private readonly HeadlessHost game;
    private int levels;

    /// <summary>Of the player, to the game. An advert is no absence.</summary>
    private int returns;

    public AdvertTable()
    {
        game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        if (!game.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }))
            throw new InvalidOperationException("The menu never came.");

        PluginManager.BackFromBackgroundEvent += () => returns++;
        Set("PM_DISABLE_GAMEPLAY_STATE", "TRUE"); // providers work in levels, too
        Set("DELAY_BETWEEN_ADS", "0");
        Set("PM_SAVE_CP", "FALSE"); // with the next one: nothing takes the place of one that fails
        Set("DOUBLE_ADS", "TRUE");
        game.StepUntil(() => Registry.GetProvidersData().Keys.All(Registry.GetProviders().ContainsKey), limit: 20);
    }

    /// <param name="Provider">Its tag.</param>
    /// <param name="Action">What it was asked for.</param>
    /// <param name="Behaviour">Of the network.</param>
    /// <param name="Results">How many there were.</param>
    /// <param name="Outcome">The last one.</param>
    /// <param name="Fault">Null: all was well.</param>
    public sealed record Line(string Provider, string Action, string Behaviour, int Results, string Outcome, string? Fault);

    private static PMProvidersManager Registry => PMProvidersManager.instance!;

    /// <param name="only">Tag of one provider; null: all.</param>
    public IEnumerable<Line> Make(string? only = null)
    {
        foreach (var (tag, provider) in Registry.GetProviders().OrderBy(pair => pair.Key).ToArray())
        {
            if (tag is "empty" or "EMPTY" or "Rate" or "PWF" or "CP" or OwnClipProvider.Tag || only != null && tag != only)
                continue;

            foreach (var (name, rules) in behaviours)
            {
                if (provider is IAdsProvider)
                    yield return Check(tag, "interstitial", name, rules, () => Interstitial(tag, provider));

                if (provider is IVideoAds)
                    yield return Check(tag, "video", name, rules, () => Video(tag));

                if (provider is IOfferWallProvider)
                    yield return Check(tag, "offers", name, rules, () => Offers(tag));

                if (provider is IBannerProvider banners && name != afterChange)
                    yield return Check(tag, "banner", name, rules, () => Banner(banners));
            }

            if (provider is IVideoAds videos)
                yield return CheckLoad(tag, videos);
        }
    }

    public void Dispose() => game.Dispose();

    private static void Set(string key, string value) =>
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { [key] = value });

    /// <param name="tag">Of the provider.</param>
    /// <param name="action">What is asked for.</param>
    /// <param name="behaviour">Name of the rules.</param>
    /// <param name="rules">Of the network, once something is loaded.</param>
    /// <param name="begin">Loads, and returns what asks for it and tells the results.</param>
    private Line Check(string tag, string action, string behaviour, TrialRules rules, Func<Action<List<string>>> begin)
    {
        TrialRules.Current = good;
        var ask = begin();
        long before = Core.Store.GetCurrencyCount();
        int errors = game.Errors.Count, returnsBefore = returns;
        var results = new List<string>();
        TrialRules.Current = rules;
        ask(results);
        bool isInside = results.Count > 0;
        if (behaviour == afterChange)
        {
            game.StepSeconds(beforeChange);
            ChangeLevel();
        }

        for (float waited = 0; waited < showLimit && results.Count == 0; waited++)
        {
            if (tag is "LP" or "AA")
                Answer();
            else if (tag is "Quorv" or "RTA")
                game.Input.Tap(Keys.Escape);

            game.StepUntil(() => results.Count > 0, limit: 1);
        }

        game.StepSeconds(5); // whatever comes too much
        long paid = Core.Store.GetCurrencyCount() - before;
        double then = Clock.Now;
        game.StepSeconds(0.2f);
        string outcome = results.LastOrDefault() ?? "nothing";
        int expected = action == "video" && outcome == nameof(VideoPlaybackResult.Finished) ? VideoForCurrency.GetVideoReward(AdvertPlaces.FreeCoins) : 0;
        string? fault = results.Count != 1 ? $"{results.Count} results"
            : isInside ? "result inside the call"
            : Core.Activity.IsEntered ? "still covered"
            : Core.Audio.IsTemporarilyMuted ? "still silent"
            : Clock.Scale > 0 && Clock.Now <= then ? "the game stands"
            : returns != returnsBefore ? "it counts as a return"
            : PluginManager.IsAdVisible() ? "others have to wait"
            : paid != expected ? $"{paid} coins"
            : game.Errors.Count > errors ? game.Errors[errors].Text
            : FindWrong(tag, action, behaviour, outcome);
        return new Line(tag, action, behaviour, results.Count, outcome, fault);
    }

    /// <summary>Those that ask the player lie over the cover and get his keys and clicks.</summary>
    private void Answer()
    {
        game.Input.Tap(Keys.Enter);
        game.Step();
        game.Input.MoveMouse(new Vector2(Display.Width, Display.Height) / 2);
        game.Input.Press(MouseButton.Left);
        game.Step();
        game.Input.Release(MouseButton.Left);
    }

    /// <summary>A closed video pays only with some networks, a failed one with none.</summary>
    private static string? FindWrong(string tag, string action, string behaviour, string outcome)
    {
        if (action != "video" || outcome == nameof(VideoPlaybackResult.Failed))
            return null;

        bool pays = behaviour is "seen" or "thrice" or afterChange || behaviour == "closed" && generous.Contains(tag);
        return pays == (outcome == nameof(VideoPlaybackResult.Finished)) ? null : "wrong result";
    }

    private Action<List<string>> Interstitial(string tag, IProvider provider)
    {
        Set("AD_VARIANT_" + place, tag);
        (provider as ICachedInterstitial)?.CacheInterstitial(place);
        game.StepUntil(() => provider is ICachedInterstitial cached && cached.IsInterstitialCached(), limit: 1);

        return results =>
        {
            var adverts = Core.Plugins.Ads.Interstitial;
            adverts.InterstitialHide += _ => results.Add("shown");
            adverts.InterstitialShowFail += _ => results.Add("failed");
            adverts.Show(place);
        };
    }

    private Action<List<string>> Video(string tag)
    {
        Set("VIDEO_VARIANT_" + AdvertPlaces.FreeCoins, tag);
        game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins), loadLimit);
        return results => VideoForCurrency.Show(AdvertPlaces.FreeCoins, result => results.Add($"{result}"));
    }

    private static Action<List<string>> Offers(string tag)
    {
        Set("OFFER_WALL_VARIANT_" + place, tag);
        return results =>
        {
            PluginManager.EarnPointsByOfferWallEvent += points => results.Add($"{points} points");
            PluginManager.FailWhileShowingOfferWallEvent += () => results.Add("failed");
            ((IOfferWallProvider)Registry[tag]!).EndOfOfferWallEvent += () =>
            {
                if (results.Count == 0)
                    results.Add("closed");
            };
            PluginManager.ShowOfferWall(place);
        };
    }

    /// <summary>Shown and taken away again, or not shown.</summary>
    private static Action<List<string>> Banner(IBannerProvider banners) => results =>
    {
        var teller = (banners as IFrontProvider)?.Behind as IBannerProvider ?? banners;
        teller.BannerHideEvent += () => results.Add("hidden");
        teller.BannerIsNotShownEvent += () => results.Add("not shown");
        if (!banners.ShowBanner(BannerPosition.up_center))
        {
            MainThread.Post(() => results.Add("refused"));
            return;
        }

        Core.BehaviourHost.InvokeAfterRealtime(() =>
        {
            if (results.Count == 0)
                banners.HideBanner();
        }, AdvertNetwork.LongestSilence + 1);
    };

    /// <summary>One that was never answered must not keep the next from coming.</summary>
    private Line CheckLoad(string tag, IVideoAds videos)
    {
        TrialRules.Current = new TrialRules { End = TrialEnd.Silent };
        videos.CacheVideo(place);
        game.StepSeconds(AdvertNetwork.LongestSilence + 1);
        TrialRules.Current = good;
        videos.CacheVideo(place);
        bool isThere = game.StepUntil(videos.IsVideoAvailable, loadLimit);
        bool isInert = videos is TapjoyProvider or UAdsProvider or PMUAProvider;
        return new Line(tag, "load", "never", isThere ? 1 : 0, isThere ? "loaded the next time" : "has none", isThere || isInert ? null : "never loads again");
    }

    private void ChangeLevel()
    {
        GameplaySettings.Choose("DrivingLicense", $"level0{1 + levels++ % 2}");
        LevelLoader.LoadLevel();
        game.StepUntil(() => GameManager.Instance is not { GameState: GameState.Playing }, limit: 5);
        game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing });
    }
}
