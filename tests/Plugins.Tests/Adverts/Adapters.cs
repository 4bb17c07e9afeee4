using Kerbline.Engine.Hosting;

namespace Kerbline.Plugins.Tests.Adverts;

/// <summary>What single networks are told, and what their programs say by name.</summary>
public sealed class Adapters : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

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

    private sealed class AskingProvider : NetworkProvider
    {
        public bool? Told => Network.HasConsent;

        protected override string Code => "Test";

        protected override bool WantsConsent => true;

        protected override void Initialize(string?[] ids) { }
    }
}
