using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Outside;
using SocialIncentive;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Coins for those who tell others of the game: once each, and only for what was really done.</summary>
public sealed class FriendlyDeeds
{
    [Fact]
    public void EachPaysOnce()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        var ways = Core.UI.ShowWindow(CoinWaysScreen.Key)!;
        Assert.True(game.StepUntil(() => ways.IsVisible, limit: 5));
        var deeds = World.FindAll<ActivateWithIncentive>();
        Assert.Equal(3, deeds.Count(deed => deed.Object.ActiveInScene));

        TrialRules.Current = new TrialRules { End = TrialEnd.Failed };
        Assert.Equal(0, Gain(Twitter.Follow));
        TrialRules.Current = new TrialRules();
        Assert.Equal(200, Gain(Twitter.Follow));
        Assert.Equal(0, Gain(Twitter.Follow));
        Assert.Equal(100, Gain(() =>
        {
            Facebook.Like();
            Facebook.Like(); // too soon
        }));
        Assert.Equal(0, Gain(Facebook.Like));
        Assert.Equal(150, Gain(Rating.Rate));
        Assert.Equal(0, Gain(Rating.Rate));
        Assert.DoesNotContain(deeds, deed => deed.Object.ActiveInScene);
        Assert.Empty(game.Errors);

        long Gain(Action deed)
        {
            long before = Core.Store.GetCurrencyCount(StoreKeys.Coins);
            deed();
            game.StepSeconds(2);
            return Core.Store.GetCurrencyCount(StoreKeys.Coins) - before;
        }
    }
}
