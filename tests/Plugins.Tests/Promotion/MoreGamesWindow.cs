using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Tests.Promotion;

public sealed class MoreGamesWindow : IDisposable
{
    private readonly PromotionRun run = new();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("", 0.8f)]
    [InlineData("0.3", 0.3f)]
    [InlineData("1.7", 1)]
    [InlineData("dark", 0)]
    public void TheConfigurationSaysHowMuchOfTheGameIsSeenBehindIt(string wanted, float dimness)
    {
        run.Set("PM_MG_DIMNESS", wanted);
        var window = new SceneObject("Window").Add<TarvoMoreGamesWindowManager>();
        window.Dimmer = new SceneObject("Ground").Add<PlateWidget>();
        window.SetDimness();
        Assert.Equal(dimness, window.Dimmer.Color.A, 0.001f);
    }
}
