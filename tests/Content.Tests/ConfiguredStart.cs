using Kerbline.Engine.Hosting;
using Velmorin.Advertisements;
using Velmorin.Data;
using Velmorin.Initialization;

namespace Kerbline.Content.Tests;

/// <summary>What the section "modulesFacade" decides.</summary>
public sealed class ConfiguredStart
{
    [Fact]
    public void AdvertsOfAnUnknownClassStayAway()
    {
        using var game = Begin(section => section.modulesConfig.advertsModuleType = "No.Such.Class");
        Assert.True(game.StepUntil(() => Core.IsInitialized, limit: 5));
        Assert.IsType<QuietAdverts>(Core.Adverts);
        Assert.StartsWith("The reflected type No.Such.Class was not found in Assembly.", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void TheStartCanBeLeftToSomebodyElse()
    {
        using var game = Begin(section => section.initializeCoreAutomatically = false);
        game.StepSeconds(1);
        Assert.False(Core.IsInitialized);
        Core.Initialize();
        Assert.True(game.StepUntil(() => Core.IsInitialized, limit: 5));
    }

    private static HeadlessHost Begin(Action<ModulesFacadeConfig> change) => new(new HostOptions
    {
        Start = () =>
        {
            ConfigTools.AddSection(() =>
            {
                var section = new ModulesFacadeConfig { modulesConfig = { pluginsModuleType = "PM.CoreModule.Plugins" } };
                change(section);
                return section;
            });
            GameStart.Begin(new StartChoice());
        }
    });
}
