using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;
using PM;
using SocialIncentive;
using TarvoStore;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Coins for those who tell others of the game: once each, and only for what was really done.</summary>
public sealed class FriendlyDeeds
{
    [Fact]
    public void NetworksAnswerOnlyWhoHasSignedIn()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        var (friends, messages) = (Core.Plugins.Social.Facebook, Core.Plugins.Social.Twitter);
        List<string> heard = [];
        friends.LoginSuccess += result => heard.Add($"in {result.accessToken.userId == friends.GetUserId()}");
        friends.LoginFail += () => heard.Add("refused");
        friends.LogoutSuccess += () => heard.Add("out");
        friends.InviteSuccess += () => heard.Add("invited");
        friends.InviteFail += () => heard.Add("not invited");

        TrialRules.Current = new TrialRules { End = TrialEnd.Failed, Delay = 0 };
        Do(friends.Login);
        TrialRules.Current = new TrialRules { Delay = 0 };
        Do(() => friends.Invite("Come", "Park with me", ""));
        Do(friends.Login);
        Do(() => friends.Invite("Come", "Park with me", ""));
        Do(() => friends.GraphRequest("/me?fields=first_name", (fault, answer) => heard.Add($"{fault}{(answer as IReadOnlyDictionary<string, object>)?.Keys.Single()}")));
        Do(friends.Logout);
        Assert.Equal(["refused", "not invited", "in True", "invited", "first_name", "out"], heard);

        Assert.True(game.StepUntil(() => PMProvidersManager.instance!.ContainsKey(AndroidTwitterProvider.Tag), limit: 10));
        foreach (var key in (Keys[])[Keys.Escape, Keys.Enter])
        {
            Assert.DoesNotContain("Parked", Files.ReadText(EventFile.Path) ?? "");
            Do(() =>
            {
                if (!messages.CanTweet())
                    messages.Tweet("Parked"); // the next one takes its place

                messages.Tweet("Parked at last");
            });
            // First he signs in, then he sees it.
            Assert.True(game.StepUntil(IsAsked, limit: 5));
            game.Input.Tap(key);
            game.StepSeconds(1);
            Assert.Equal(key == Keys.Enter, IsAsked()); // or rather told that it is sent
        }

        Assert.Contains("Parked at last", Files.ReadText(EventFile.Path));
        Assert.True(messages.CanTweet());
        heard.Clear();
        PluginManager.BackFromBackgroundEvent += () => heard.Add("back");
        Do(() => game.Input.Minimize(true));
        Do(() => game.Input.Minimize(false));
        Assert.Equal(["back"], heard); // the game itself has asked, so he was never away
        Assert.Empty(game.Errors);

        static bool IsAsked() => Core.UI.GetCurrentFocusedWindow() is MessageDialogWindow { IsEnabled: true };

        void Do(Action deed)
        {
            deed();
            game.StepSeconds(0.2f);
        }
    }

    [Fact]
    public void StepsOfATrophyAddUp()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        Core.Plugins.GameServices.ReportAchievement("Achi_Bus", 5);
        Core.Plugins.GameServices.ReportAchievement("Achi_Bus", 5);
        Assert.Equal(0.1f, TrophyCabinet.ShareOf("Achi_Bus"), 0.001f);
    }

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
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["RATING_REWARD"] = "175" });
        Assert.Equal("+175", ((Label)World.Find<DisplayRatingIncentiveReward>()!.label!).Text);
        Assert.Equal(0, Gain(Rating.Rate)); // how many stars?
        Assert.Equal(175, Gain(Core.UI.GetWindow<PMRTA>()!.Stars[^1].Give));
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
