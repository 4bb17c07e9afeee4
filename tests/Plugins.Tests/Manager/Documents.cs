using PM;

namespace Kerbline.Plugins.Tests.Manager;

public sealed class Documents : IDisposable
{
    private const string config = "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }";
    private readonly FrameworkRun run = new(config, null, typeof(PM.CoreModule.Plugins));

    public void Dispose() => run.Dispose();

    [Fact]
    public void ThoseOfAServiceCountTogetherOrNotAtAll()
    {
        var answers = new Dictionary<string, string>
        {
            ["/documents/outside/trial.xml"] = "<config><who> trial </who><who>twice</who></config>",
            ["/documents/outside/player.xml"] = "<config><who>player</who><what>all</what></config>"
        };
        Web.AnswerLocally("service", request =>
            answers.TryGetValue(new Uri(request.Address).AbsolutePath, out string? text)
                ? new WebAnswer(200, System.Text.Encoding.UTF8.GetBytes(text))
                : new WebAnswer(404, []));
        OutsideChoice.Current = new OutsideChoice(IsTrial: true);
        var news = new List<string>();
        PluginManager.RefreshConfigSuccessEvent += () => news.Add($"{PluginManager.GetParameter("who")} {PluginManager.GetParameter("what")}");
        PluginManager.RefreshConfigFailEvent += () => news.Add("failed");

        ConfigurationDocuments.UseService("http://service/");
        run.Host.Step(10);
        answers["/documents/outside/player.xml"] = "<!DOCTYPE config [<!ENTITY a SYSTEM 'file:///etc/hostname'>]><config><what>&a;</what></config>";
        PluginManager.RefreshConfig();
        run.Host.Step(10);
        string opened = string.Concat(Enumerable.Repeat("<a>", 140_000)), closed = string.Concat(Enumerable.Repeat("</a>", 140_000));
        answers["/documents/outside/player.xml"] = $"<config>{opened}{closed}</config>";
        PluginManager.RefreshConfig();
        run.Host.Step(10);

        Assert.Equal(["trial all", "failed", "failed"], news);
        Assert.Equal("all", PluginManager.GetParameter("what"));
    }
}
