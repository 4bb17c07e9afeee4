using Kerbline.Content.Measures.Adverts;
using Kerbline.Engine.Hosting;
using PM;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Adverts;

/// <summary>Whatever a network does, the player gets his game back.</summary>
public class Networks
{
    /// <summary>`Measure adverts table` does the same for all.</summary>
    [Fact]
    public void EveryRequestEndsOnceAndLeavesTheGameAsItWas()
    {
        using var table = new AdvertTable();
        string[] some = ["AC", "AL", "CB", "FAN", "LP", "MM", "SS"];
        var lines = some.SelectMany(tag => table.Make(tag)).ToList();
        Assert.True(lines.Count > 6 * some.Length);
        Assert.DoesNotContain(lines, line => line.Fault != null);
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

        // It says that it shows a list of games, and never does: the game waits for it, but not for ever.
        var badge = (IAdsProvider)registry["EB"]!;
        Assert.Equal((false, true), (badge.ShowAd(""), badge.ShowMoreGames("")));
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object>
        {
            ["MORE_GAMES_SEQUENCE"] = "EB", ["PM_SAVE_CP"] = "FALSE", ["DOUBLE_ADS"] = "TRUE"
        });
        PluginManager.ShowMoreGames();
        game.StepSeconds(2);
        Assert.True(Core.Activity.IsEntered);
        game.StepSeconds(10);
        Assert.False(Core.Activity.IsEntered);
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
    public void NewsOfANewerVersionComeOnce()
    {
        using var game = Start();
        var manager = PlatformPluginManager.instance!;
        manager.UpdateConfiguration(new Dictionary<string, object> { ["UPDATE_POPUP_ON"] = "true", ["UPDATE_DESCRIPTION"] = "More roads" });
        int ends = 0;
        manager.UpdatePopupFinnishedEvent += () => ends++;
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
