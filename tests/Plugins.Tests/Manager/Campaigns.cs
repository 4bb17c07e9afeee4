using System.Text;
using PM;

namespace Kerbline.Plugins.Tests.Manager;

/// <summary>Further documents for some players. Whatever becomes of them, the layer goes on.</summary>
public sealed class Campaigns : IDisposable
{
    private const string config = "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }";
    private readonly FrameworkRun run = new(config, null, typeof(PM.CoreModule.Plugins));
    private readonly Dictionary<string, string> answers = [];
    private readonly List<string> news = [];

    public Campaigns()
    {
        Web.AnswerLocally("service", request => answers.TryGetValue(new Uri(request.Address).AbsolutePath, out string? text)
            ? new WebAnswer(200, Encoding.UTF8.GetBytes(text))
            : new WebAnswer(404, []));
        PluginManager.RefreshConfigSuccessEvent += () => news.Add("fine");
        PluginManager.RefreshConfigFailEvent += () => news.Add("failed");
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("<ADS_CAMPAIGN>winter</ADS_CAMPAIGN>", "first winter")]
    [InlineData("<ADS_CAMPAIGN>summer</ADS_CAMPAIGN>", "first ")] // it does not exist
    [InlineData("<ADS_CAMPAIGN>../secret</ADS_CAMPAIGN>", "first ")]
    [InlineData("<ADS_CAMPAIGN_URL>http://elsewhere/winter.xml</ADS_CAMPAIGN_URL>", "first ")]
    [InlineData("<OVERRIDED_URL>winter</OVERRIDED_URL>", "first winter")]
    [InlineData("<PM_TIERS>{\"a\":[1]}</PM_TIERS><ADS_CAMPAIGN>winter</ADS_CAMPAIGN>", "first winter")]
    [InlineData("<ACTUAL_VERSION_ON_APPSTORE>0.0.1</ACTUAL_VERSION_ON_APPSTORE><REVIEW_CAMPAIGN>winter</REVIEW_CAMPAIGN>", "first winter")]
    [InlineData("<ADS_CAMPAIGN>circle</ADS_CAMPAIGN>", "first circle")]
    public void AddWhatTheFirstDocumentLeavesOpen(string choice, string expected)
    {
        answers["/documents/outside/player.xml"] = $"<config><who>first</who>{choice}</config>";
        answers["/documents/outside/winter.xml"] = "<config><who>second</who><what>winter</what></config>";
        answers["/documents/outside/circle.xml"] = "<config><what>circle</what><ADS_CAMPAIGN>circle</ADS_CAMPAIGN></config>";
        ConfigurationDocuments.UseService("http://service/");
        run.Host.Step(20);
        Assert.Equal(["fine"], news);
        Assert.Equal(expected, $"{PluginManager.GetParameter("who")} {PluginManager.GetParameter("what")}");

        PluginManager.RefreshConfig(); // it is not stuck
        run.Host.Step(20);
        Assert.Equal(["fine", "fine"], news);
    }
}
