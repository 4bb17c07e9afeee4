using Kerbline.Content.Tests.Adverts;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PluginAgents;
using PM;
using TarvoStore;
using Velmorin.Advertisements;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>What the trial tells by itself: a newer version, an advert on return, the page of the game in the shop.</summary>
public sealed class PluginManagerInTrial : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private HeadlessHost game;

    public PluginManagerInTrial() => game = Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachNewerVersionIsToldOnce()
    {
        foreach (string version in new[] { "99.0", "100.0" })
        {
            Offer(version);
            Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 10), version);
            Offer(version); // a service's documents come while he reads
            game.Step(3);
            Assert.False(PlatformPluginManager.instance!.IsShowingAdsPossible(PMFunctionality.videos)); // it would lie over the question
            Core.UI.DefinedWindows.MessageDialog.Hide();
            game.StepSeconds(2);
            Offer(version);
            Assert.False(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5), $"{version} again");
        }
    }

    /// <summary>It came over the result of a drive, half a second after that.</summary>
    [Fact]
    public void ANewerVersionWaitsUntilNothingCoversTheMenu()
    {
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.WaitForWindow(WindowKeys.Settings);
        Offer("99.0");
        Assert.False(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5));
        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 10));
    }

    [Fact]
    public void AnAdvertComesOnReturnAfterAWhile()
    {
        int shows = 0;
        PluginManager.InterstitialWillShowEvent += () => shows++;
        game.StepSeconds(40);
        StayAway(60);
        game.StepSeconds(10);
        Assert.Equal(1, shows);
    }

    /// <summary>The first start spares everybody. Then a rank is enough, without any errand.</summary>
    [Fact]
    public void AnAdvertComesAtTheSecondStartAndOnEachWayBack()
    {
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        game.Dispose();
        game = Start();
        Assert.True(game.StepUntil(PluginManager.IsAdVisible, limit: 20), "At the start nothing comes.");
        Close();
        foreach (bool leadsToGarage in new[] { false, true })
        {
            GameplaySettings.Choose("Halvesk_Car", "level01");
            Core.States.SwitchState(StateKeys.Gameplay);
            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            HalveskCommands.EndGame();
            Assert.True(game.StepUntil(() => GameManager.Instance!.GameState == GameState.EndGameScreen, limit: 10));
            if (game.StepUntil(PluginManager.IsAdVisible, limit: 5))
                Close(); // one after the drive

            game.StepSeconds(5);
            MenuState.showGarage = leadsToGarage;
            Core.States.SwitchState(StateKeys.Menu);
            Assert.True(game.StepUntil(PluginManager.IsAdVisible, limit: 20), $"On the way back nothing comes. To the garage: {leadsToGarage}");
            Close();
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheGameHasAPageInTheShop()
    {
        string? page = null;
        World.Find<AndroidStoreKitProvider>()!.StoreFailToOpenEvent += address => page = address; // nobody sits here who has a browser
        PluginManager.DisplayAppReviewPage(PlatformPluginManager.AppId);
        game.StepSeconds(1);
        Assert.Equal("https://example.com/", page);
    }

    /// <summary>Nobody sees what a player does on a page: he has to stay there for some seconds.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FriendsOfTheGameArePaidOnce(bool isBrowserInFront)
    {
        Configure(("REWARD_FACEBOOK", "100"));
        foreach (var (seconds, coins) in new[] { (4, 0), (6, 100), (6, 0) })
        {
            long before = Core.Store.GetCurrencyCount();
            SocialAgent.LikeFacebook();
            StayAway(seconds, isBrowserInFront);
            Assert.Equal(coins, Core.Store.GetCurrencyCount() - before);
        }
    }

    [Fact]
    public void TheLogTellsAClipFromItsRequestToItsEnd()
    {
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable("rentCar"), limit: 20));
        PMLogger.DEBUG = true;
        PM.Console.Open();
        VideoPlaybackResult? end = null;
        Core.Adverts.Videos.Show("rentCar", (_, result) => end = result);
        Assert.True(game.StepUntil(() => end != null, limit: 60));
        game.Step(3);
        string log = string.Join('\n', PM.Console.Open().Messages.Select(line => line.message));
        Assert.Equal(VideoPlaybackResult.Finished, end);
        Assert.Contains("-----> Reporting OnVideoDisplayEvent for: ", log);
    }

    [Fact]
    public void TheLogSaysWhyNothingComes()
    {
        Configure(("AD_VARIANT_TESTER", "XX"), ("XAD_VARIANT_TESTER", "YY"), ("PM_DEBUG_ON", "TRUE"), ("PM_LOG_LEVEL", "LOW"));
        PM.Console.Open();
        PluginManager.CacheAdWithVariant("TESTER");
        PluginManager.CacheAdWithVariant("_TESTER"); // a sign before the key moves the name
        PluginManager.CacheAdWithVariant("NOWHERE");
        PluginManager.GetParameter("nothing");
        game.Step(3);
        string log = string.Join('\n', PM.Console.Open().Messages.Select(line => line.message));
        Assert.Contains("IsCacheAvailable :: adsProviders don't contains ad with name XX", log);
        Assert.Contains("IsCacheAvailable :: adsProviders don't contains ad with name YY", log);
        Assert.Contains("There is no sequence on server with this name NOWHERE, ", log);
        Assert.Contains("WARNING: Plugin Manager dont have parameter with key=nothing in server xml", log);
        Assert.Contains("WARNING: Plugin Manager dont have parameter with key=nothing\n", log + '\n');
    }

    /// <summary>Below 0 an interval stops its place.</summary>
    [Theory]
    [InlineData("-1", false)]
    [InlineData("1", true)]
    public void AnIntervalCanStopAPlace(string interval, bool comes)
    {
        Configure(("GAMEOVER_INTERVAL", interval));
        game.StepSeconds(5);
        PluginManager.CacheAdWithVariant("GAMEOVER");
        game.StepSeconds(5);
        Core.Adverts.Interstitials.Show("gameOver");
        Assert.Equal(comes, game.StepUntil(PluginManager.IsAdVisible, limit: 5));
    }

    /// <summary>Every second pause has its advert, also when there was none to show before.</summary>
    [Fact]
    public void AnIntervalCountsEachMoment()
    {
        string usual = PluginManager.GetRemoteParameter("AD_VARIANT_PAUSE");
        Configure(("PAUSE_INTERVAL", "2"), ("AD_VARIANT_PAUSE", "Empty"));
        bool isCovered = false;
        Core.Adverts.Interstitials.WillShow += _ => isCovered = true;
        Core.Adverts.Interstitials.Show("pause", onlyLoaded: true);
        game.StepSeconds(1);
        Assert.False(isCovered);

        Configure(("AD_VARIANT_PAUSE", usual));
        Assert.True(game.StepUntil(() => PMProvidersManager.instance?.ContainsKey("SS") == true, limit: 20));
        PluginManager.CacheAdWithVariant("PAUSE");
        Assert.True(game.StepUntil(() => PluginManager.IsAdCached("PAUSE"), limit: 20));
        Core.Adverts.Interstitials.Show("pause", onlyLoaded: true);
        Assert.True(game.StepUntil(PluginManager.IsAdVisible, limit: 5));
    }

    [Fact]
    public void TheStarsCanStandInThePlaceOfAnAdvert()
    {
        Assert.True(game.StepUntil(() => PMProvidersManager.instance?.ContainsKey("RTA") == true, limit: 20));
        Assert.True(((IAdsProvider)PMProvidersManager.instance!["RTA"]!).ShowAd("TESTER"));
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<PMRTA>() is { IsEnabled: true }, limit: 5));
    }

    private HeadlessHost Start()
    {
        var started = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(started.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, limit: 60));
        return started;
    }

    private void Close()
    {
        game.StepSeconds(8); // networks let nobody go at once
        if (PluginManager.IsAdVisible())
            game.Input.Tap(Keys.Escape);

        Assert.True(game.StepUntil(() => !PluginManager.IsAdVisible(), limit: 10));
    }

    /// <param name="seconds">So long.</param>
    /// <param name="isBrowserInFront">The game can still be seen behind it.</param>
    private void StayAway(float seconds, bool isBrowserInFront = false)
    {
        Action<bool> leave = isBrowserInFront ? isAway => game.Input.Focus(!isAway) : game.Input.Minimize;
        leave(true);
        game.StepSeconds(seconds);
        leave(false);
        game.StepSeconds(0.5f);
    }

    private static void Offer(string version) =>
        Configure(("ACTUAL_VERSION_ON_APPSTORE", version), ("UPDATE_POPUP_ON", "TRUE"), ("UPDATE_DESCRIPTION", "News"));

    private static void Configure(params (string Key, string Value)[] changes)
    {
        var parameters = PlatformPluginManager.instance!.RemoteParameters.ToDictionary();
        foreach (var (key, value) in changes)
            parameters[key] = value;

        PlatformPluginManager.instance.RefreshConfig(parameters);
    }
}
