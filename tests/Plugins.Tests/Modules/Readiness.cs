using PM;

namespace Kerbline.Plugins.Tests.Modules;

public sealed class Readiness
{
    [Fact]
    public void IsToldWhenEverythingIsThere()
    {
        using var run = new FrameworkRun();
        var plugins = new PM.CoreModule.Plugins();
        bool hasProviders = false;
        plugins.Initialized += () => hasProviders = PMProvidersManager.instance!.ContainsKey(QuorvMoreGamesProvider.Tag);
        plugins.Initialize();
        Assert.False(plugins.IsInitialized || PluginManager.IsPluginManagerReady);
        run.Host.Step(3);
        Assert.True(plugins.IsInitialized && hasProviders);
    }
}
