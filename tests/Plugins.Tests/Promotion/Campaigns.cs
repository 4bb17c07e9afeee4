using System.Globalization;
using Kerbline.Engine.Interface;
using PM;

namespace Kerbline.Plugins.Tests.Promotion;

public sealed class Campaigns : IDisposable
{
    private readonly PromotionRun run = new();
    private readonly List<string> news = [];

    public Campaigns()
    {
        Engine.InterstitialFinnishedEvent += _ => news.Add("over");
        Engine.InterstitialFailEvent += _ => news.Add("failed");
    }

    public void Dispose() => run.Dispose();

    private static PMCrossPromoMechanism Engine => PMCrossPromoMechanism.instance!;

    private static PMCrossPromoObject Display => PMCrossPromoObject.Instance!;

    [Fact]
    public void OneThingAtATimeIsShownAndLeadsToItself()
    {
        Read("""["car", [[100, [[0.5625, 1280, 720, "car"]], 2]], 0, 1, "", 1]""", """["bus", [[100, [[0.5625, 1280, 720, "bus"]], 2]], 0, 2, "", 1]""");
        Show();
        Assert.True(Display.IsCovering);
        Engine.ShowInterstitial("DEFAULT", isFirstAd: false);
        run.Step();
        Assert.Equal(["failed"], news);

        Display.getItCollider.Press();
        Assert.Equal(["car"], run.Opened);
        Assert.Equal(["failed", "over"], news);
        Assert.False(Display.IsDisplayed);

        run.Owned.Add("car");
        Show();
        Display.closeCollider.Press();
        Assert.Equal("bus", run.Calls.Last(call => call is "car" or "bus"));
        Assert.Equal(["car"], run.Opened);
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("3", false)] // once a day
    [InlineData("-600", false)]
    [InlineData("0", true)]
    [InlineData("\"often\"", true)]
    public void TheSameThingComesAsOftenAsItsDocumentSays(string frequency, bool isShownAgain)
    {
        Read($$"""["car", [["?", [["0.5625", 1280, "720", "car"]], "2"]], "?", "", "soon", {{frequency}}]""");
        Show();
        Display.closeCollider.Press();
        Show();
        Assert.Equal(isShownAgain, Display.IsDisplayed);
    }

    [Theory]
    [InlineData("""["car", [[100, [[1.5, 720, 1080, "car"]], 2]], 0, 1, "", 1]""", false)] // upright
    [InlineData("""["car", [[100, [[0.75, 800, 600, "car"]], 2]], 0, 1, "", 1]""", true)]
    [InlineData("""["car", [[100, [[0.75, 800, 600, "car"]], 1]], 0, 1, "", 1]""", false)] // has to fill the window
    [InlineData("""["car", [[100, [[0.5625, 1280, 720, "car"]], 2]], 1, 1, "", 1]""", false)] // of a kind that nobody knows
    [InlineData("""["car", [[100, [[0.5625, 1280, 720, "car"]], 2]], 0, 1, "2999-01-01", 1]""", false)]
    [InlineData("""["car", [[100, [[0.5625, 1280, 720, "missing"]], 2]], 0, 1, "", 1]""", false)]
    [InlineData("""["car", [], 0, 1]""", false)]
    [InlineData("""["car", 7, 0, 1, "", 1]""", false)]
    public void OnlyWhatFitsIsShown(string application, bool isShown)
    {
        Read(application);
        Show();
        Assert.Equal(isShown, Display.IsDisplayed);
        Assert.Equal(isShown ? 0 : 1, news.Count);
    }

    /// <param name="kind">1: the picture fills the window.</param>
    /// <param name="inside">How much of the cross's side lies between its middle and the picture's corner.</param>
    [Theory]
    [InlineData(1, 0.5f)]
    [InlineData(2, 0)]
    public void TheCrossIsEasyToHit(int kind, float inside)
    {
        Read($"""["car", [[100, [[0.5625, 1280, 720, "car"]], {kind}]], 0, 1, "", 1]""");
        Show();
        float side = 0.1f * Display.Object.Get<Sheet>()!.Size.X;
        Assert.Equal(new Vector2(side), Display.closeCollider.Area.Size);
        Assert.Equal(Display.getItCollider.Area.Size / 2 - new Vector2(inside * side), Display.closeCollider.Area.Position);
    }

    [Theory]
    [InlineData("{", "car")]
    [InlineData("[]", "car")]
    [InlineData("""{ "campaigns": [{ "applications": [] }] }""", "car")]
    [InlineData("""{ "campaigns": 5 }""", "car")]
    [InlineData(
        """{ "campaigns": [{ "name": "DEFAULT", "applications": [["bus", [[100, [[0.5625, 1280, 720, "http://lists.invalid/bus"]], 2]], 0, 1, "", 1]] }, 5] }""", "bus")]
    public void OfABadDocumentCountsWhatStandsBeforeTheMistake(string bad, string shown)
    {
        Read("""["car", [[100, [[0.5625, 1280, 720, "car"]], 2]], 0, 1, "", 1]""");
        run.Lists["next"] = bad;
        Engine.RefreshConfig(PromotionRun.Service + "next");
        run.Step();
        Assert.True(PMCrossPromoMechanism.IsAfterInitialization);
        Show();
        Display.getItCollider.Press();
        Assert.Equal([shown], run.Opened);
    }

    /// <summary>The game covers itself for it, so whatever becomes of it is told once.</summary>
    [Theory]
    [InlineData("car", "will show, end")]
    [InlineData("missing", "will show, fail")]
    public void TheFirstPromotionOfARunIsAnAdvertLikeOthers(string picture, string expected)
    {
        var told = new List<string>();
        PluginManager.InterstitialWillShowEvent += () => told.Add("will show");
        PluginManager.EndOfAdEvent += () => told.Add("end");
        PluginManager.AdFailEvent += () => told.Add("fail");
        run.Set("PM_CP_START_ON", "TRUE");
        Read($"""["car", [[100, [[0.5625, 1280, 720, "{picture}"]], 2]], 0, 1, "", 1]""");
        run.Step();
        if (Display.IsDisplayed)
            Display.closeCollider.Press();

        run.Step();
        Assert.Equal(expected, string.Join(", ", told));
        Assert.False(PluginManager.IsAdVisible());

        // Not again in this run.
        Read("""["bus", [[100, [[0.5625, 1280, 720, "bus"]], 2]], 0, 1, "", 1]""");
        Assert.False(Display.IsDisplayed);
    }

    /// <summary>Touches are off from its beginning on, so it always has an end, also when the player got the thing after it was prepared.</summary>
    /// <param name="search">Who looks for a video again and finds none.</param>
    /// <param name="hasVideo">That from before can still be shown.</param>
    [Theory]
    [InlineData("nobody", true)]
    [InlineData("provider", false)]
    [InlineData("start", true)]
    public void AVideoThatPaysHasOneEnd(string search, bool hasVideo)
    {
        const string video = """{ "videoAds": { "all": [{ "chance": 100, "videoURL": "http://lists.invalid/v","""
            + """ "videoDuration": 5, "videoExitTime": 1, "loop": "false" }] } }""";
        PMCrossPromoMechanism.AfterFirstConfig = false; // nothing comes by itself yet
        Read($"""["car", [], 0, 1, "", 1, null, null, null, {video}]""");
        var provider = World.Find<PMCrossPromoProvider>()!;
        provider.TouchesDisableEvent += () => news.Add("off");
        provider.TouchesEnableEvent += () => news.Add("on");
        provider.FailWhileWathchingVideoEvent += () => news.Add("failed"); // nobody here plays it
        provider.CacheVideo("");
        run.Owned.Add("car");
        run.Set("PM_CP_START_IS_VIDEO", "TRUE");
        run.Set("PM_CP_START_ON", "TRUE");
        if (search == "provider")
            provider.CacheVideo("");
        else if (search == "start")
            Engine.InitFirstAd(blockAllAds: false);

        run.Step();
        Assert.Equal(hasVideo, provider.IsVideoAvailable());
        provider.ShowVideoForCoin("");
        run.Step(10);
        Assert.Equal(hasVideo ? ["off", "on", "failed"] : ["failed"], news);
    }

    /// <summary>Which programs stand on the computer is told by a service, once the player agrees to that.</summary>
    [Fact]
    public void TheFirstPromotionWaitsForTheListOfWhatThePlayerHas()
    {
        run.Set("app_info_server", "http://lists.invalid");
        run.Lists["cpdev/register"] = """{ "Ss": true }""";
        run.Lists["cpdev/read"] = """{ "Ss": true, "Data": { "As": ["car"] } }""";
        PMIOSApplicationInfo.UpdateRegisteredApps();
        Assert.DoesNotContain("cpdev/read", run.Calls);

        ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
        run.Set("PM_CP_START_ON", "TRUE");
        PMIOSApplicationInfo.UpdateRegisteredApps();
        Assert.False(PMIOSApplicationInfo.RegisteredAppsUpdated);
        Read("""["car", [[100, [[0.5625, 1280, 720, "car"]], 2]], 0, 1, "", 1]""", """["bus", [[100, [[0.5625, 1280, 720, "bus"]], 2]], 0, 2, "", 1]""");
        Assert.True(run.StepUntil(() => Display.IsDisplayed));
        Display.getItCollider.Press();
        Assert.Equal(["bus"], run.Opened);
    }

    [Fact]
    public void TheServiceHearsTheLanguageAndNotTheCountry()
    {
        string asked = "";
        Web.AnswerLocally("words.invalid", request =>
        {
            asked = request.Address;
            return new WebAnswer(404, []);
        });
        var before = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("de-AT");
        try
        {
            Engine.RefreshConfig("http://words.invalid/list");
            run.Step();
        }
        finally
        {
            (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = before;
        }

        Assert.Equal("http://words.invalid/list?lang=de", asked);
    }

    /// <summary>The address comes with the service's own document, when the game has long begun.</summary>
    [Fact]
    public void AnInstallationIsCountedOnceAlsoWhereTheServiceIsNamedLater()
    {
        ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
        run.Step();
        for (int documents = 0; documents < 2; documents++)
        {
            run.Set("PM_AD_TRACKER_URL", PromotionRun.Service.TrimEnd('/'));
            run.Step();
        }

        Assert.Single(run.Calls, "trackcp/installed");
    }

    [Fact]
    public void ParametersAreNotTakenFromAnOpenLine()
    {
        run.Lists["doc"] = """{ "configOverride": { "AD_SEQUENCE": "XX" } }""";
        Engine.RefreshConfig(PromotionRun.Service + "doc");
        run.Step();
        Assert.Equal("", PluginManager.GetRemoteParameter("AD_SEQUENCE"));
    }

    private void Read(params string[] applications)
    {
        run.Lists["doc"] = $$"""{ "domain": "{{PromotionRun.Service}}", "campaigns": [{ "name": "DEFAULT", "applications": [{{string.Join(',', applications)}}] }] }""";
        Engine.RefreshConfig(PromotionRun.Service + "doc");
        run.Step();
    }

    private void Show()
    {
        Engine.ShowInterstitial("DEFAULT", isFirstAd: true);
        run.Step();
    }
}
