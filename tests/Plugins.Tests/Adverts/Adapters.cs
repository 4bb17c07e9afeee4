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

    private sealed class AskingProvider : NetworkProvider
    {
        public bool? Told => Network.HasConsent;

        protected override string Code => "Test";

        protected override bool WantsConsent => true;

        protected override void Initialize(string?[] ids) { }
    }
}
