using Kerbline.Content.Measures.Adverts;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Outside;
using PM;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Adverts;

/// <summary>Whatever a network does, the player gets his game back.</summary>
public class Networks
{
    /// <summary>`./measure adverts table` does the same for all.</summary>
    [Fact]
    public void EveryRequestEndsOnceAndLeavesTheGameAsItWas()
    {
        using var table = new AdvertTable();
        string[] some = ["AC", "AL", "CB", "FAN", "LP", "MM", "RTA", "SS"];
        var lines = some.SelectMany(tag => table.Make(tag)).ToList();
        Assert.True(lines.Count > 6 * some.Length);
        Assert.DoesNotContain(lines, line => line.Fault != null);
    }

    [Fact]
    public void ThoseOfTheStartComeInTheirOrder()
    {
        using var game = Start();
        var living = PMProvidersManager.instance!.GetProviders();
        string[] tags = ["AF", "EX", "GA", "TW"];
        Assert.True(game.StepUntil(() => tags.All(living.ContainsKey), limit: 20));
        Assert.Equal(tags, living.Keys.Where(tags.Contains));
    }

    [Fact]
    public void TheInertOnesAnswerAndShowNothing()
    {
        using var game = Start();
        var registry = PMProvidersManager.instance!;
        string[] tags = ["TJ", "UA", "UAP", "EB"];
        Assert.True(game.StepUntil(() => tags.All(registry.GetProviders().ContainsKey), limit: 20));
        var news = new List<string>();
        foreach (string tag in tags.Take(3))
        {
            var videos = (IVideoAds)registry[tag]!;
            videos.FailWhileWathchingVideoEvent += () => news.Add(tag);
            videos.ShowVideoForCoin("");
            Assert.False(videos.IsVideoAvailable());
        }

        Assert.Empty(news);
        game.Step(2);
        Assert.Equal(tags.Take(3), news);

        // Who has no list of games leaves it to the next one.
        Assert.False(((IAdsProvider)registry["EB"]!).ShowAd(""));
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["MORE_GAMES_SEQUENCE"] = "EB;MG" });
        PluginManager.ShowMoreGames();
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<MoreToDriveWindow>() is { IsEnabled: true }, limit: 15));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("videoUnit_^_2", "watched")]
    [InlineData("videoUnit_^_1", "cancelled")]
    [InlineData("videoUnit_^_x", "failed")]
    [InlineData("videoUnit", "failed")]
    [InlineData("videoUnit_^_7", "")]
    [InlineData("another_^_2", "")]
    public void NewsByNameAreRead(string message, string expected)
    {
        using var game = new HeadlessHost();
        var provider = new SceneObject("PMUAProvider").Add<PMUAProvider>();
        string told = "";
        provider.VideoWatchedWithSuccessEvent += _ => told += "watched";
        provider.VideoWatchingCaneceledEvent += () => told += "cancelled";
        provider.FailWhileWathchingVideoEvent += () => told += "failed";
        provider.UADidFinnish(message);
        Assert.Equal("", told);
        provider.IsWhileShowingVideo = true;
        provider.UADidFinnish(message);
        Assert.Equal(expected, told);
    }

    [Fact]
    public void ABannerThatNobodyWantsAnyMoreGoesWhenItComes()
    {
        using var game = Start();
        Assert.True(game.StepUntil(() => PMProvidersManager.instance!.ContainsKey("FAN"), limit: 20));
        var banners = (IBannerProvider)PMProvidersManager.instance!["FAN"]!;
        TrialRules.Current = new TrialRules { End = TrialEnd.Done, Delay = 1 };
        Assert.True(banners.ShowBanner(BannerPosition.bottom_center));
        Assert.True(banners.ShowBanner(BannerPosition.up_center));
        Assert.False(banners.HideBanner());
        int hidden = 0;
        banners.BannerHideEvent += () => hidden++;
        game.StepSeconds(2);
        Assert.Equal((1, false), (hidden, banners.IsBannerShowed));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NewsOfANewerVersionComeOnce()
    {
        using var game = Start();
        var manager = PlatformPluginManager.instance!;
        manager.UpdateConfiguration(new Dictionary<string, object> { ["UPDATE_POPUP_ON"] = "true", ["UPDATE_DESCRIPTION"] = "More roads" });
        int ends = 0;
        PluginManager.UpdatePopupFinnishedEvent += () => ends++;
        manager.ShowUpdatePopup();
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5));
        Assert.Equal(0, ends);
        Assert.False(manager.IsShowingAdsPossible(PMFunctionality.videos));
        game.Input.Tap(Engine.Input.Keys.Enter);
        Assert.True(game.StepUntil(() => ends == 1, limit: 5));
        manager.ShowUpdatePopup();
        Assert.Equal(2, ends);
        Assert.True(manager.IsShowingAdsPossible(PMFunctionality.videos));
    }

    private static HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, limit: 60));
        return game;
    }
}
