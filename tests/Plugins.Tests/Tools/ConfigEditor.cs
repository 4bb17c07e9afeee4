using System.Text;
using PM;

namespace Kerbline.Plugins.Tests.Tools;

/// <summary>A developer changes the configuration while the game runs.</summary>
public sealed class ConfigEditor : IDisposable
{
    private readonly FrameworkRun run = new(
        "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }", null, typeof(PM.CoreModule.Plugins));

    public void Dispose() => run.Dispose();

    [Fact]
    public void WhatHeLoadsOrWritesHoldsAtOnce()
    {
        Web.AnswerLocally("place", request => request.Address.EndsWith("player_TEST", StringComparison.Ordinal)
            ? new WebAnswer(200, Encoding.UTF8.GetBytes("<config><who>loaded</who></config>"))
            : new WebAnswer(404, []));
        run.Host.Step(20);
        var editor = new PMConfigEditorGUI(new SceneObject("Editor"));
        editor.DownloadConfig("http://place/player_TEST");
        run.Host.Step(20);
        Assert.Equal("loaded", PluginManager.GetParameter("who"));

        editor.AddToConfig("who", "written");
        Assert.Equal("loaded", PluginManager.GetParameter("who"));
        Assert.True(editor.ApplyChanges());
        Assert.Equal("written", PluginManager.GetParameter("who"));

        editor.AddToConfig("who", "too early");
        Assert.True(PluginManager.RefreshConfig("http://place/player_TEST"));
        Assert.False(editor.ApplyChanges()); // that one is still on its way
        run.Host.Step(20);
        Assert.Equal("loaded", PluginManager.GetParameter("who"));
        Assert.True(editor.ApplyChanges());

        editor.AddToConfig("1st", "wrong");
        Assert.False(editor.ApplyChanges());
        Assert.Equal("too early", PluginManager.GetParameter("who"));

        // Where nothing was found, one entry is no configuration. The next look has what holds.
        editor.DownloadConfig("http://place/nowhere");
        run.Host.Step(20);
        editor.AddToConfig("what", "alone");
        Assert.False(editor.ApplyChanges());
        Assert.Equal("too early", PluginManager.GetParameter("who"));
        editor.Show();
        Assert.Contains(editor.Lines, line => line.Key == "who");
    }

    /// <summary>Also when it was meant for one launch only. What it leaves open, such as the way to the tester, stays as packaged.</summary>
    [Fact]
    public void AnAddressSavedForALaunchHoldsForAllOfIt()
    {
        const string mine = "http://place/mine.xml";
        Assets.Register("PluginManager/trial", () => "<config><who>packaged</who><what>all</what></config>");
        Web.AnswerLocally("place", _ => new WebAnswer(200, "<config><who>mine</who></config>"u8.ToArray()));
        Web.AnswerLocally("service", _ => new WebAnswer(200, "<config><who>usual</who></config>"u8.ToArray()));
        OutsideChoice.Current = new OutsideChoice(IsTrial: true);
        PlatformPluginManager.SetNewStartConfigForTest(onlyOnce: false, "http://service/older.xml");
        PlatformPluginManager.SetNewStartConfigForTest(onlyOnce: true, mine);
        ConfigurationDocuments.UseService("http://service/");
        run.Host.Step(20);
        PluginManager.RefreshConfig(); // he comes back after a while
        run.Host.Step(20);
        Assert.Equal("mine all", $"{PluginManager.GetParameter("who")} {PluginManager.GetParameter("what")}");

        var editor = new PMConfigEditorGUI(new SceneObject("Editor"));
        editor.Show();
        Assert.Equal((mine, mine), (editor.CurrentConfigUrl, editor.Fields.Single(field => field.Name == "Custom").Text));
        editor.SwitchConfig(PMConfigEditorGUI.ConfigType.Original);
        run.Host.Step(20);
        Assert.Equal("usual", PluginManager.GetParameter("who"));
    }

    [Theory]
    [InlineData("mine.xml", "Config saved to file SUCCESSFULLY: ")]
    [InlineData(".hidden", "CAN'T save file: ")]
    [InlineData("folder", "CAN'T save file: ")]
    public void TheLogTellsWhetherItIsSaved(string name, string expected)
    {
        Directory.CreateDirectory(Path.Combine(Files.UserFolder, "PMLocalConfigs", "folder"));
        PMConfigDownloader.SaveConfigToFile(name, new Dictionary<string, string> { ["who"] = "me" });
        Assert.Contains(expected, Journal.Recent[^1].Text);
    }

    [Theory]
    [InlineData("http://place/documents/", "winter.xml", "http://place/documents/winter.xml")]
    [InlineData("http://place/documents", "../../winter.xml", "http://place/winter.xml")]
    [InlineData("http://place/a/b", "../c/winter.xml", "http://place/a/c/winter.xml")]
    [InlineData("a/b/c/d/", "../../e.xml", "a/b/e.xml")]
    [InlineData("http://place/a", "https://elsewhere/winter.xml", "https://elsewhere/winter.xml")]
    public void FurtherDocumentsLieBesideTheFirst(string folder, string name, string address) =>
        Assert.Equal(address, PMConfigEditorGUI.AddressOfCampaign(folder, name));
}
