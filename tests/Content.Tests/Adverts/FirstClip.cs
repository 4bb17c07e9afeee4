using Kerbline.Content.Adverts;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Advertisements;
using VideoAdBehaviours;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Adverts;

/// <summary>From the button in the window about missing coins over the clip to the coins, or to none.</summary>
public class FirstClip
{
    [Theory]
    [InlineData(TrialEnd.Done, VideoPlaybackResult.Finished, 15)]
    [InlineData(TrialEnd.Cancelled, VideoPlaybackResult.Canceled, 0)]
    [InlineData(TrialEnd.Failed, VideoPlaybackResult.Failed, 0)]
    public void PaysOnlyForAClipThatWasSeenToItsEnd(TrialEnd end, VideoPlaybackResult expected, int coins)
    {
        using var game = Start();
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        TrialRules.Current = new TrialRules { End = end };
        long before = Core.Store.GetCurrencyCount();
        var results = new List<VideoPlaybackResult>();
        var returns = new List<string>();
        Application.Paused += isPaused => returns.Add(isPaused ? "away" : "back");
        PluginManager.BackFromBackgroundEvent += () => returns.Add("a return that was none");

        VideoForCurrency.Show(AdvertPlaces.FreeCoins, results.Add);
        Assert.Empty(results);
        game.StepSeconds(3);

        Assert.Equal([expected], results);
        Assert.Equal(coins, Core.Store.GetCurrencyCount() - before);
        Assert.Equal(["away", "back"], returns);
        Assert.False(Core.Activity.IsEntered);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoClosesTheQuestionBeforeItIsBackAtOnce()
    {
        using var game = Start();
        Assert.True(game.StepUntil(IsOffered, limit: 10));
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["PM_CONSENT_OFF"] = "FALSE", ["PM_CONSENT_WHEN_NEEDED"] = "3" });
        ConsentManager.instance!.ConsentStart();
        var results = new List<VideoPlaybackResult>();
        VideoForCurrency.Show(AdvertPlaces.FreeCoins, results.Add);
        game.WaitForWindow("PrivacyQuestion");
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal([VideoPlaybackResult.Canceled], results);
    }

    [Fact]
    public void APlaceWithoutAWindowForItStillSaysWhyNothingCame()
    {
        using var game = Start();
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.Stake), limit: 10));
        TrialRules.Current = new TrialRules { End = TrialEnd.Failed };
        Core.Adverts.Videos.Show(AdvertPlaces.Stake);
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5));
        Assert.Empty(game.Errors);
    }

    private static bool IsOffered() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.FreeCoins);

    private static HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, limit: 60));
        return game;
    }
}
