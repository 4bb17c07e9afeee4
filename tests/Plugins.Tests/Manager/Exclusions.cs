using PM;

namespace Kerbline.Plugins.Tests.Manager;

public sealed class Exclusions : IDisposable
{
    private const string config = "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }";
    private readonly FrameworkRun run = new(config, null, typeof(PM.CoreModule.Plugins));

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("1.2", "1.2.0", 0)]
    [InlineData("1.2.1", "1.2", 1)]
    [InlineData("1.10", "1,9", 1)]
    [InlineData("1.x", "1.0", 0)]
    [InlineData("", "0.1", -1)]
    public void VersionsCompareByTheirNumbers(string one, string other, int expected) =>
        Assert.Equal(expected, PlatformPluginManager.CompareVersion(PlatformPluginManager.ParseVersion(one), PlatformPluginManager.ParseVersion(other)));

    [Fact]
    public void ProvidersThatAreStillToComeLoseWhatIsSwitchedOff()
    {
        _ = PluginManager.Instance;
        var manager = PMProvidersManager.instance!;
        var data = new PMProvider { tag = "XX", providerName = "x", className = "x" };
        ((IDictionary<string, PMProvider>)manager.GetProvidersData())["XX"] = data;
        manager.ExcludeVideoProvider("XX");
        manager.ExcludeAdProvider("XX");
        manager.ExcludeAdProvider("nobody");
        Assert.Equal((false, false, true), (data.enableAds, data.enableVideo, data.enableBanners));
        manager.ExcludeProvider("XX");
        Assert.Empty(manager.GetProvidersData());
    }

    /// <summary>The packaged documents hold first, those of a service come when all is there.</summary>
    [Fact]
    public void ALaterConfigurationMaySwitchOffWhatLives()
    {
        Assert.True(run.Host.StepUntil(() => PluginManager.IsPluginManagerReady, limit: 5));
        var living = PMProvidersManager.instance!.GetProviders();
        Assert.Contains(QuorvMoreGamesProvider.Tag, living);
        PluginManager.RefreshConfig(new Dictionary<string, string> { ["PM_EXCLUDE_PROVIDERS"] = QuorvMoreGamesProvider.Tag });
        Assert.DoesNotContain(QuorvMoreGamesProvider.Tag, living);
    }
}
