using PM;

namespace Kerbline.Plugins.Tests.Adverts;

public sealed class Tags : IDisposable
{
    private const string config = "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }";
    private readonly FrameworkRun run = new(config, null, typeof(PM.CoreModule.Plugins));

    public void Dispose() => run.Dispose();

    [Fact]
    public void ANewerOneIsFetchedOnceAndKeptUntilTheConfigurationForbidsIt()
    {
        int calls = 0;
        Web.AnswerLocally("tags", _ =>
        {
            calls++;
            return new WebAnswer(200, "<advert>new</advert>"u8.ToArray());
        });
        _ = PluginManager.Instance;
        var manager = PlatformPluginManager.instance!;
        manager.UpdateConfiguration(new Dictionary<string, object> { ["PM_TAG_FILE"] = "http://tags/one" });
        new SceneObject("Tags").Add<IOSPMTagsProvider>().Initialize(null, null);
        run.Host.Step(5);
        manager.UpdateConfiguration(new Dictionary<string, object> { ["PM_TAG_FILE"] = "http://tags/one", ["other"] = "1" });
        run.Host.Step(5);
        Assert.Equal((1, 1, "<advert>new</advert>"), (calls, Prefs.GetInt("default_inter_tag"), Files.ReadText("PMXmls/default_inter_tag")));

        manager.UpdateConfiguration(new Dictionary<string, object> { ["PM_TAGS_REMOTE_ON"] = "FALSE" });
        Assert.False(Prefs.Has("default_inter_tag"));
        manager.UpdateConfiguration(new Dictionary<string, object> { ["PM_TAGS_REMOTE_ON"] = "TRUE" });
        run.Host.Step(5);
        Assert.Equal((2, 1), (calls, Prefs.GetInt("default_inter_tag")));
    }
}
