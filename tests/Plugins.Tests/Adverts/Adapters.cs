using Kerbline.Plugins.Outside;
using PM;

namespace Kerbline.Plugins.Tests.Adverts;

/// <summary>What single networks are told, and what their programs say.</summary>
public sealed class Adapters : IDisposable
{
    private readonly FrameworkRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void ANetworkHearsEachAnswerOfThePlayer()
    {
        var provider = new SceneObject("Network").Add<AskingProvider>();
        provider.SetConsent(true);
        provider.Initialize(null, null);
        Assert.True(provider.Told);
        provider.ChangeConsent(false);
        Assert.False(provider.Told);
    }

    [Fact]
    public void ABalanceCountsForOffersOnlyWhileTheyAreOpen()
    {
        var provider = new SceneObject("Tapjoy").Add<TapjoyProvider>();
        provider.SetConsent(true);
        provider.Initialize(null, null);
        string news = "";
        provider.EarnOfferWallRewardEvent += points => news += points;
        provider.EndOfOfferWallEvent += () => news += " closed";
        provider.FailWhileOfferWallEvent += () => news += "failed ";
        provider.ShowOfferWall();
        provider.HandleGetTapPointsSucceeded("points", 1);
        provider.SetOfferwallReady();
        run.Host.StepSeconds(1.1f);
        provider.ShowOfferWall();
        provider.WaitingForVideoReward = true;
        provider.HandleGetTapPointsSucceeded("points", 2);
        provider.HandleGetTapPointsSucceeded("points", 30);
        provider.HandleGetTapPointsSucceeded("points", 4);
        Assert.Equal("failed 30 closed", news);
    }

    [Fact]
    public void NewsByNameOfAVideoThatNobodyAskedForPayNothing()
    {
        var provider = new SceneObject(nameof(AndroidVungleProvider)).Add<AndroidVungleProvider>();
        string news = "";
        provider.VideoDisplayEvent += code => news += code;
        provider.VideoWatchedWithSuccessEvent += _ => news += " paid";
        foreach (string told in (string[])["VideoPlaybackBegin", "VideoPlaybackEnd"])
            ForeignMessages.Send(nameof(AndroidVungleProvider), told, "");

        run.Host.Step(2);
        Assert.Equal("VU", news);
    }

    [Fact]
    public void ANewPlaceWithoutAnAdvertIsTriedOnceMore()
    {
        var provider = new SceneObject("Network").Add<ChartBoostProvider>();
        string news = "";
        provider.GetInterstitialRequestEvent += (_, variant) => news += $"{variant} ";
        provider.InterstitialCachedFailEvent += _ => news += "failed ";
        for (int i = 0; i < 2; i++)
        {
            provider.ShowAdWithLocation("Level_End");
            run.Host.StepSeconds(1);
        }

        Assert.Equal("failed save failed failed ", news);
    }

    [Fact]
    public void TheLogSaysWhyANetworkHasNothing()
    {
        PMLogger.DEBUG = true;
        new SceneObject("Network").Add<SupersonicProvider>().CacheInterstitial("pause");
        run.Host.StepSeconds(1);
        Assert.Contains(Journal.Recent, line => line.Text.EndsWith("SupersonicProvider :: OnInterstitialAdLoadFailed :: NO_FILL"));
    }

    private sealed class AskingProvider : NetworkProvider
    {
        public bool? Told => Network.HasConsent;

        protected override string Code => "Test";

        protected override bool WantsConsent => true;

        protected override void Initialize(string?[] ids) { }
    }
}
